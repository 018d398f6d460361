using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.GameQuestions;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Play;

/// <summary>Whole games in which every question about the island is answered with the pointer.</summary>
public sealed class WholeGameByHandTests : DecisionTest
{
    private const int MostSteps = 40;

    private Random _random = new(0);

    [Theory]
    [InlineData(1, "A", River, BoardStyle.Textured3D)]
    [InlineData(2, "B,C", River + "," + Earth, BoardStyle.Textured3D)]
    [InlineData(3, "D", Earth, BoardStyle.Classic2D)]
    public void EveryQuestionAboutTheIslandIsAnswered(int seed, string boards, string spirits, BoardStyle style)
    {
        var answered = new Dictionary<Type, int>();
        _random = new(seed);
        Play(seed, boards.Split(','), spirits.Split(','), style);

        while (true)
        {
            LetPlay(rules => new GreedyPlayer(rules, seed), until: () => FindQuestion() != null);

            if (Rules.IsGameOver)
                break;

            var question = FindQuestion()!;
            int uses = question.NumberOfTimesUsed;

            // Whoever looks for something else moves the map back.
            if (question is not DealDamageActivation)
                Screen.IslandView!.Start(Screen.IslandView.ResetCamera(force: false));

            Player.Rest(2);
            Answer(question);
            Player.Until(() => question.IsProceeding || question.NumberOfTimesUsed > uses, seconds: 20);
            Player.Until(() => Screen.IsWaitingForPlayer || Rules.IsGameOver, seconds: 60);
            answered[question.GetType()] = answered.GetValueOrDefault(question.GetType()) + 1;
        }

        Assert.True(answered.Count >= 3, string.Join(", ", answered));
    }

    /// <summary>A piece, a land or a spirit waits for a click, or a presence to be dragged. All others are answered by a player without hands.</summary>
    private Activation? FindQuestion() => Screen.FindActivations<Activation>().FirstOrDefault(question => Screen.FindWays(question).Exists(static way => way.View is PieceView or LocationView or SpiritView));

    /// <summary>Step after step, until the answer has left.</summary>
    private void Answer(Activation question)
    {
        for (int step = 0; step < MostSteps && question is { CanBeUsedByView: true, HasViewGivenInfo: false, NumberOfTimesUsed: 0 }; step++)
        {
            var ways = Screen.FindWays(question).FindAll(static way => !way.View.CanBeTakenBack);

            if (ways.Exists(way => way.View.IsTargetOf(question)))
                ways.RemoveAll(way => !way.View.IsTargetOf(question));

            var (view, target) = ways[_random.Next(ways.Count)];

            if (target == null)
                Player.Click(view.FindClickTarget(question));
            else
                Player.Drag(view, target);

            Wait(0.5f);
        }
    }
}

/*
 * Plays whole games in which a GreedyPlayer answers until one of the questions listed in Kinds
 * appears, and the test then answers that one by clicking or dragging on the screen.
 * EveryQuestionAboutTheIslandIsAnswered repeats this until the rules report the end of the game.
 * Answer picks the gesture by the question's type and hands pieces to ClickPieces, places to
 * ChoosePlace and presence to DragPresence. Their choices are drawn from _random, which is seeded
 * for each case. In the end at least three kinds of question must have been answered.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Actions;

/// <summary>Whole games in which every question about the island is answered with the pointer.</summary>
public sealed class WholeGameByHandTests : DecisionTest
{
    /// <summary>All others are answered by a player without hands.</summary>
    private static readonly Type[] Kinds =
    [
        typeof(PushPiecesActivation), typeof(GatherPiecesActivation), typeof(DealDamageActivation), typeof(SelectPieceActivation), typeof(SelectPiecesActivation),
        typeof(SelectLocationActivation), typeof(SelectSpiritActivation), typeof(MovePresenceActivation),
    ];

    /// <summary>
    /// Replaced at the start of a case by one with the case's seed, before anything is drawn from
    /// it. A case repeats its choices as long as the order of the draws stays the same.
    /// </summary>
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
            // Read before the answer, because the wait below also recognises an accepted answer by
            // a higher count.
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

    /// <summary>
    /// Compares the exact type, so a class derived from one of the Kinds is left to the greedy
    /// player.
    /// </summary>
    private Activation? FindQuestion() => Screen.FindActivations<Activation>().FirstOrDefault(static activation => Kinds.Contains(activation.GetType()));

    /// <summary>
    /// The cases have to match Kinds one for one. A type listed only there would stop the greedy
    /// player and then get no answer.
    /// </summary>
    private void Answer(Activation question)
    {
        switch (question)
        {
            case SelectLocationActivation location:
                ChoosePlace(Screen.FindLocationView(Any(location.LocationChoices))!);
                break;
            case SelectSpiritActivation spirit:
                Player.Click(Screen.FindSpiritView(Any(spirit.SpiritChoices)).Node.Find("Choice")!.Get<Button>()!);
                break;
            case MovePresenceActivation move:
                DragPresence(move);
                break;
            case PushPiecesActivation push:
                ClickPieces(push, push.PieceChoices, () => Player.Click(Screen.IslandView!.FindLandView(Any(push.PushDestinationChoices))!));
                break;
            case GatherPiecesActivation gather:
                ClickPieces(gather, gather.PieceChoices);
                break;
            case SelectPiecesActivation pieces:
                ClickPieces(pieces, pieces.PieceChoices);
                break;
            case SelectPieceActivation piece:
                ClickPieces(piece, piece.PieceChoices);
                break;
            case DealDamageActivation damage:
                // One pass clicks a target once at the most, but a piece may have to be hit again.
                // So the targets are read anew for each pass, until the question has its answer.
                while (damage is { CanBeUsedByView: true, HasViewGivenInfo: false })
                    ClickPieces(damage, [.. damage.DamageTargets.OfType<PieceController>()]);

                break;
        }
    }

    /// <summary>One after another, until the answer leaves by itself.</summary>
    private void ClickPieces(Activation question, IReadOnlyList<PieceController> pieces, Action? then = null)
    {
        // Random keys shuffle the pieces. The list is finished before the first click, so clicks
        // that change the choices don't disturb the loop.
        foreach (var piece in pieces.OrderBy(_ => _random.Next()).ToList())
        {
            if (question is not { CanBeUsedByView: true, HasViewGivenInfo: false } || question.NumberOfTimesUsed > 0)
                return;

            var view = FindUppermost(piece);

            if (!view.UpdateInteractions())
                continue;

            Player.Click(view);
            then?.Invoke();
            Wait(0.5f);
        }
    }

    /// <summary>From a track if there is one with presence, otherwise from a land.</summary>
    private void DragPresence(MovePresenceActivation question)
    {
        var decision = (MovePresenceActivationView)Screen.ActivationViewFactory!.GetViewForActivation(question)!;
        var tracks = Screen.FindSpiritView(question.SpiritMovingPresence).PresencePanel;
        var view = question.PresenceChoices.Select(presence => tracks?.FindPresenceView(presence)).FirstOrDefault(static view => view != null);

        if (view == null)
        {
            // Toggling would switch the mode off if it were already on, so its state is asked
            // first.
            if (!decision.IsMovingPresenceOnBoard(question))
                decision.ToggleMovingPresenceOnBoard(question);

            view = (PresenceView)FindUppermost(question.PresenceChoices.First(static presence => presence.IsOnIsland));
        }

        // The land where the presence stands may be among the choices, but a drag to it would move
        // nothing.
        var lands = question.DestinationChoices.Where(land => land != view.Piece.OwnerLandController && question.CanPresenceBeMovedToDestination((PresenceController)view.Piece, land));
        Player.Drag(view, Screen.FindLocationView(Any([.. lands]))!);
    }

    private PieceView FindUppermost(PieceController piece) => Screen.FindUppermost(piece)!;

    private void ChoosePlace(LocationView view)
    {
        Player.Click(view);
        Wait(0.5f);

        if (view.ButtonPanel is { IsActiveInScene: true } panel)
            Player.Click(FindAll<ActivationButton>(panel)[0].Button!);
    }

    /// <summary>
    /// Needs at least one choice: for an empty list Next(0) gives 0, and that index is already out
    /// of range.
    /// </summary>
    private T Any<T>(IReadOnlyList<T> choices) => choices[_random.Next(choices.Count)];
}

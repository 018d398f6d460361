using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Plays the game on the screen with the pointer: it reads, looks for what can be clicked, and clicks it.</summary>
public sealed partial class PointerPlayer : Component
{
    /// <summary>A question may take several clicks, and a thing may be on its way when it is clicked.</summary>
    private const int Attempts = 8, AttemptsForEach = 3;

    private const float Patience = 0.6f;

    public int Seed;
    public Hand Hand = null!;

    /// <summary>Questions that the pointer could not answer. The rules then got an answer without it, so that the game goes on.</summary>
    public List<string> Unanswered { get; } = [];

    public int Answers { get; private set; }

    private Random _random = new(0);
    private GameViewController _game = null!;

    /// <summary>Answers until the condition holds or the game is over.</summary>
    public Routine Play(GameViewController game, Func<bool> until)
    {
        (_game, _random) = (game, new(Seed));

        while (game is { Node.IsDestroyed: false, GameController.IsGameOver: false } && !until())
        {
            if (ScreenReader.Find(game)?.HideButton is { } dimmer)
                yield return Start(Hand.Click(dimmer));
            else if (game.IsWaitingForPlayer && ChooseQuestion() is { } question)
            {
                yield return Start(Answer(question));

                // Somebody else may have answered meanwhile: the next frame knows.
                yield return null;
            }
            else if (!game.IsWaitingForPlayer && FindWindow() is { } ground)
                yield return Start(Hand.Click(ground));
            else
                yield return null;
        }
    }

    /// <summary>For whoever chooses the questions himself.</summary>
    internal Routine Answer(GameViewController game, Activation question)
    {
        (_game, _random) = (game, new(Seed + Answers));
        yield return Start(Answer(question));
    }

    private Routine Answer(Activation question)
    {
        int uses = question.NumberOfTimesUsed;
        int attempts = Attempts + AttemptsForEach * question.FindChoices().Count;

        for (int attempt = 0; attempt < attempts && IsOpen(question, uses); attempt++)
        {
            // A card that has slid under the resting pointer answers only after that has moved.
            if (attempt == 1 && _game.HUDView?.MenuButton is { } elsewhere)
                yield return Start(Hand.PointAt(elsewhere));

            yield return Start(Try(question));

            for (float time = 0; time < Patience && IsOpen(question, uses); time += Clock.RealDelta)
                yield return null;
        }

        Answers++;

        if (!IsOpen(question, uses))
            yield break;

        Unanswered.Add(question.Identifier);

        if (new RandomPlayer(_game.GameController!, Seed).Answer([question]) is { } answered && _game.IsAllowedToProceed(answered))
            _game.IntentManager!.AddIntent(new GivenIntent(answered));

        // The game takes it up in the next frame.
        yield return Wait.Seconds(Patience);
    }

    private bool IsOpen(Activation question, int uses) =>
        _game is { Node.IsDestroyed: false, GameController.IsGameOver: false }
        && question is { CanBeUsedByView: true, HasViewGivenInfo: false }
        && question.NumberOfTimesUsed == uses
        && !_game.IntentManager!.HasIntent(question);

    /// <summary>Whatever is asked comes before what ends the phase, most of the time. What has been played stays played.</summary>
    private Activation? ChooseQuestion()
    {
        var questions = _game.FindActivations<Activation>()
            .Where(static question => question is { HasAnswer: true } and not (UnplayPowerCardActivation or StartOfGameActivation)).ToList();

        // Cards from which a spirit chooses lie over the island.
        if (questions.Find(static question => question is SelectCardActivation) is { } cards)
            return cards;

        var others = questions.FindAll(static question => question is not ContinueActivation);
        return others.Count > 0 && (others.Count == questions.Count || _random.Next(4) > 0) ? Any(others) : Any(questions);
    }

    /// <summary>A click on something that isn't asked about may have opened one, and the game waits for it. The ground around it closes it.</summary>
    private Component? FindWindow() => Array.Find(_game.BlockingPanels, static panel => panel.IsOpen) switch
    {
        TutorialPanel tutorial => tutorial.OpenButton,
        MultiInspectorPanel { Outside: { } outside } => outside.Get<HideOnClick>(),
        { } panel => panel.Node.Get<Button>(),
        _ => null,
    };

    private T? Any<T>(IReadOnlyList<T> choices)
        where T : class => choices.Count == 0 ? null : choices[_random.Next(choices.Count)];
}

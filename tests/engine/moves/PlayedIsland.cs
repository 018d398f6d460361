/*
 * Drives the rules without a user interface, on an island whose lands have been cleared. Run
 * starts a routine on the runner and steps it frame by frame until it is done. When the rules put
 * up prompts, they call Answer, which takes the next text from Answers, lets Give translate it for
 * that kind of prompt, and then proceeds. Answers must therefore be queued before the routine
 * runs; Asked can be read afterwards.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Moves;

/// <summary>A game that runs its rules on empty lands. Prompts get the answers that the test has written down, then their first choice.</summary>
internal sealed class PlayedIsland
{
    private readonly Runner _runner = new();
    private readonly TestIsland _island;

    public PlayedIsland(params string[] boards)
    {
        // Without arguments the island consists of board A alone.
        _island = new TestIsland(boards.Length == 0 ? ["A"] : boards).Clear();
        Rules.DebugDoNotAllowGameOver = true;
        Rules.HasStartGameCompleted = true;
        // Routines that the rules start on their own go to the same runner that Run steps.
        Rules.StartRoutine = routine => _runner.Start(routine);
        Rules.OnExclusiveActivationInvoker += Answer;
    }

    public GameController Rules => _island.Rules;
    public Game Game => _island.Game;
    public SpiritController Spirit => Rules.SpiritControllers[0];

    /// <summary>A choice by its name, "Town1>A3" for a push, "-" to skip. Several choices are separated by blanks.</summary>
    public Queue<string> Answers { get; } = [];

    /// <summary>The prompts that were put to the player.</summary>
    public List<Activation> Asked { get; } = [];

    public LandController this[string land] => _island[land];

    public List<IslandPieceController> Add(IslandPieceType type, string land, int count = 1, int strifes = 0, int damage = 0) =>
        [.. Enumerable.Range(0, count).Select(_ => _island.Add(type, land, strifes, damage))];

    public PresenceController AddPresence(string land, int spirit = 0) => _island.AddPresence(land, spirit);

    /// <summary>
    /// A type that the game has no state for makes First throw.
    /// </summary>
    public void SetState(StateType type) => Game.SetState(Game.States.First(state => state.StateType == type));

    /// <summary>Where the pieces stand, like "A2:2 A4:1".</summary>
    public string Look(Func<LandController, int> count) =>
        string.Join(' ', Rules.IslandController.LandControllers.Where(land => count(land) > 0).Select(land => $"{NameOf(land)}:{count(land)}"));

    public void Run(Routine routine)
    {
        var handle = _runner.Start(routine);

        // The limit of 1000 frames turns an endless wait into a failed test. A routine that is
        // done on starting takes no step.
        for (int frame = 0; frame < 1000 && !handle.IsDone; frame++)
            _runner.Step();

        // The error is looked at before IsDone, so a broken rule is reported with its own message
        // and stack and not as a routine that waits.
        if (handle.Error != null)
            throw new InvalidOperationException(handle.Error.Message, handle.Error);

        Assert.True(handle.IsDone, "The rules wait for something that never comes.");
    }

    /// <summary>
    /// Hands back the same action after it has run, so that a test can read its results.
    /// </summary>
    public T Do<T>(T action)
        where T : GameAction?
    {
        Run(Rules.DoAction(action));
        return action;
    }

    public void Give(Activation prompt, string answer)
    {
        // An empty text or "-" gives no choices. The single-choice prompts then receive null, as
        // they also do for a name that is not on offer; gathers and pushes receive an empty list.
        string[] choices = answer is "" or "-" ? [] : answer.Split(' ');

        switch (prompt)
        {
            case SelectLocationActivation location:
                location.GiveInfo(location.Choices.FirstOrDefault(choice => choices.Contains(NameOf(choice))));
                break;
            case SelectPieceActivation piece:
                piece.GiveInfo(piece.Choices.FirstOrDefault(choice => choices.Contains(choice.Identifier)));
                break;
            case SelectCardActivation card:
                card.GiveInfo(card.Choices.FirstOrDefault(choice => choices.Contains(choice.Identifier)));
                break;
            case GatherPiecesActivation gather:
                gather.GiveInfo(choices.Select(FindPiece));
                break;
            case PushPiecesActivation push:
                var moves = choices.Select(choice => choice.Split('>'));
                push.GiveInfo(new(moves.Select(move => KeyValuePair.Create(FindPiece(move[0]), (LocationController)this[move[1]]))));
                break;
            default:
                throw new InvalidOperationException($"No answer for {prompt}.");
        }
    }

    private static string NameOf(LocationController location) => location.ShortTitle!.Replace("Ocean", "");

    private PieceController FindPiece(string identifier) => Rules.FindPieceController(identifier)!;

    private Routine Answer(IReadOnlyList<Activation> activations, ActivationGroup group)
    {
        // A prompt whose answer was refused is still open, so it comes round again, is noted in
        // Asked once more and uses up another answer.
        while (!group.IsFinished)
        {
            var prompt = group.Activations.First(activation => activation.IsEnabled);
            Asked.Add(prompt);

            // Once the answers are used up, the choice with index 0 is taken. The cast fails for
            // prompts that are no ISelectionActivation; those need a written answer.
            if (Answers.TryDequeue(out string? answer))
                Give(prompt, answer);
            else
                ((ISelectionActivation)prompt).GiveInfo(0);

            yield return Rules.Run(prompt.Proceed());
        }
    }
}

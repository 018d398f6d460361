using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Core;

/// <summary>Runs the rules of a small game without a screen and writes down what they tell it, in order.</summary>
internal sealed class RecordingClient : IDisposable
{
    private readonly Runner _runner = new();

    public RecordingClient(Game? game = null, bool hasPlayBegun = true)
    {
        Game = game ?? CreateGame();
        Rules = new GameController(Game) { HasStartGameCompleted = hasPlayBegun };
        Rules.StartRoutine = routine => _runner.Start(routine);
        Rules.OnSuggestSaveInvoker += () => Calls.Add("save");
        Rules.OnClearSaveInvoker += () => Calls.Add("clear");
        Rules.OnExclusiveActivationInvoker += Answer;

        // What the content lacks is reported when the controllers are made, and is no matter of these tests.
        Log.Warnings.Clear();
    }

    public Game Game { get; }
    public GameController Rules { get; }
    public LogCapture Log { get; } = new();
    public List<string> Calls { get; } = [];

    /// <summary>Answers one of the prompts that the rules wait for and names it. Each is used once a frame until the group has ended.</summary>
    public Func<IReadOnlyList<Activation>, Activation> Choose { get; set; } = prompts => throw new InvalidOperationException($"No answer for {prompts[0]}.");

    public static Game CreateGame(params PracticeModeType[] practiceModes) =>
        new(["A"], null, ["VitalStrengthOfTheEarth"], "Blight", randomSeed: 1, practiceModes: practiceModes);

    public LandController this[string land] => Rules.FindLandController(land, includeOutOfPlay: true)!;

    /// <summary>Goes through as many frames as the routine needs.</summary>
    public void Run(Routine routine)
    {
        var handle = _runner.Start(routine);

        for (int frame = 0; frame < 100 && !handle.IsDone; frame++)
            _runner.Step();

        if (handle.Error != null)
            throw new InvalidOperationException(handle.Error.ToString());

        Assert.True(handle.IsDone, $"The rules wait for something that never comes. On offer: {string.Join(", ", Rules.Activations)}");
    }

    public void Dispose() => Log.Dispose();

    private Routine Answer(IReadOnlyList<Activation> prompts, ActivationGroup group)
    {
        while (!group.IsFinished)
        {
            yield return Rules.Run(Choose(prompts).Proceed());
            yield return null;
        }
    }
}

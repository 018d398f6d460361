using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>A moment in which the game stands still and the player reads, on the real screen.</summary>
/// <param name="name">Of the scene.</param>
/// <param name="seconds">After the event has begun.</param>
/// <param name="show">Begins the event.</param>
public sealed class ReadingScene(string name, float seconds, Func<GameViewController, Routine> show) : GameScene
{
    private const int Seed = 11;

    /// <summary>Until the island stands.</summary>
    private const float Arrival = 1;

    public override string Name => name;
    public override bool NeedsGpu => true;
    public override float Seconds => Arrival + seconds;

    /// <summary>The first turn is 0.</summary>
    public int Turn { get; init; } = 3;
    public StateType State { get; init; } = StateType.SlowPower;
    public IReadOnlyList<string> Boards { get; init; } = ["A", "B"];

    protected override void Build(Node canvas)
    {
        DebugHelper.Use(new());
        var screen = GameScreenTemplate.Create(canvas.Scene!);
        screen.SavesGame = false;
        var game = GalleryGame.Play(Seed, Boards, GalleryGame.TwoSpirits[..Boards.Count], Turn, State).Game;
        canvas.Add<Starter>(starter => starter.Begin = () => starter.Start(Show(starter, screen, game)));
    }

    private Routine Show(Starter starter, GameViewController screen, Engine.Model.Game game)
    {
        starter.Schedule("Event", Arrival, () =>
        {
            // The game has gone on by itself: from here on only the event is seen.
            screen.IntentManager!.StopAndClearQueue();
            screen.StatePanel!.Cancel();
            screen.Enabled = false;
            screen.IntentManager.Start(show(screen));
        });
        yield return screen.Start(screen.DisplayGame(game, continuingGame: true));
    }
}

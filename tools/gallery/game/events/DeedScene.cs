using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>An event that seldom comes by itself: the rules do it in the middle of a game, and each page shows a later moment.</summary>
/// <param name="name">Of the scene.</param>
/// <param name="deed">What the rules do.</param>
/// <param name="moments">Seconds since the event has begun, one for each page.</param>
public sealed class DeedScene(string name, Func<GameController, Routine> deed, params float[] moments) : GameScene
{
    private const int Seed = 11;

    /// <summary>Until the island stands.</summary>
    private const float Arrival = 1;

    private static readonly string[] Boards = ["A", "B"];

    public override string Name => name;
    public override bool NeedsGpu => true;
    public override int Pages => moments.Length;
    public override bool IsFilm => true;
    public override float Seconds => Arrival + moments[Page];
    public BoardStyle Style { get; init; } = BoardStyle.Textured3D;

    protected override void Build(Node canvas)
    {
        DebugHelper.Use(new() { BoardStyle = Style });
        var screen = GameScreenTemplate.Create(canvas.Scene!);
        screen.SavesGame = false;
        var game = GalleryGame.Play(Seed, Boards, GalleryGame.TwoSpirits, turn: 2, StateType.SpiritPhase).Game;
        canvas.Add<Starter>(starter => starter.Begin = () => starter.Start(Show(starter, screen, game)));
    }

    private Routine Show(Starter starter, GameViewController screen, Engine.Model.Game game)
    {
        starter.Schedule("Deed", Arrival, () =>
        {
            // The game has gone on by itself: from here on only the event is seen.
            screen.IntentManager!.StopAndClearQueue();
            screen.StatePanel!.Cancel();
            screen.IntentManager.Drive(deed(screen.GameController!));
        });
        yield return screen.Start(screen.DisplayGame(game, continuingGame: true));
    }
}

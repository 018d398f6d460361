/*
 * Plays a game up to a spirit phase, shows it on the game screen and a second later forces the
 * given ending. A component watches each step for the fade panel, and the time of its first
 * appearance becomes the moment of the scene.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The way from the island to the last screen, from the moment on in which a colour begins to cover the island.</summary>
public sealed class EndOfGameScene(EndingResult ending) : GameScene
{
    private const int Seed = 11;
    private const float Arrival = 1, Longest = 60;

    private static readonly string[] Boards = ["A", "B"];

    private GameOverActionView _view = null!;
    private float? _begin;
    private float _time;

    public override string Name => "end-of-game";
    public override bool NeedsGpu => true;
    /// <summary>
    /// Not fixed from the start: it is 60 until the fade has begun, then the time at which it did.
    /// </summary>
    public override float Seconds => _begin ?? Longest;

    protected override void Build(Node canvas)
    {
        GalleryRecords.Clear();
        AllScreens.Register();
        var screen = GameScreenTemplate.Create(canvas.Scene!);
        screen.SavesGame = false;
        screen.Node.Add<ScreenReader>(reader => (reader.GameViewController, reader.Pause) = (screen, Arrival));
        _view = screen.GameActionViewFactory!.Find<GameOverActionView>();
        canvas.Add<EachFrame>(frame => frame.Call = Watch);
        // Turns count from 0, so this is the fifth.
        var game = GalleryGame.Play(Seed, Boards, GalleryGame.TwoSpirits, turn: 4, StateType.SpiritPhase).Game;
        canvas.Add<Starter>(starter => starter.Begin = () =>
        {
            screen.Start(screen.DisplayGame(game, continuingGame: true));
            starter.Schedule("End", Arrival, () => End(screen));
        });
    }

    private void End(GameViewController screen)
    {
        // It leads on to the last screen.
        var menu = new Node(nameof(MenuController));
        menu.Add<MenuController>();
        Scenes.Keep(menu);

        var rules = screen.GameController!;
        // Whatever the screen was still playing is dropped first, so that the end of the game
        // doesn't have to wait behind it.
        screen.IntentManager!.StopAndClearQueue();
        screen.StatePanel!.Cancel();
        screen.IntentManager.Drive(rules.DoAction(rules.GameOver(null, ending)));
    }

    private void Watch()
    {
        _time += Clock.RealDelta;

        // Only the first sighting is kept; later steps leave the time as it is.
        if (_view.FadePanel.Node.IsActive)
            _begin ??= _time;
    }

    private sealed class EachFrame : Component, IStep
    {
        public Action Call = null!;

        public void Step() => Call();
    }
}

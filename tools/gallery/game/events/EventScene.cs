using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>An event as the real screen tells it: a game plays itself up to it, and each page shows a later moment.</summary>
/// <param name="name">Of the scene.</param>
/// <param name="boards">Identifiers with blanks between them.</param>
/// <param name="moments">Seconds since the event has begun, one for each page.</param>
public sealed class EventScene(string name, string boards, params float[] moments) : GameScene
{
    /// <summary>An event that doesn't come is not waited for any longer.</summary>
    private const float LongestGame = 1000;

    private Watch _watch = null!;

    public override string Name => name;
    public override bool NeedsGpu => true;
    public override int Pages => moments.Length;

    /// <summary>Asked again in every frame.</summary>
    public override float Seconds => _watch.Begin is { } begin ? begin + moments[Page] : LongestGame;

    public int Seed { get; init; } = 1;

    /// <summary>Not before this turn; the first one is 0.</summary>
    public int Turn { get; init; }
    public BoardStyle Style { get; init; } = BoardStyle.Textured3D;
    public required Predicate<GameAction> Event { get; init; }

    protected override void Build(Node canvas)
    {
        string[] places = boards.Split(' ');
        DebugHelper.Use(new() { BoardStyle = Style });
        var screen = GameScreenTemplate.Create(canvas.Scene!);
        screen.SavesGame = false;
        screen.Node.Add<ScreenPlayer>(player => (player.GameViewController, player.CreatePlayer) = (screen, rules => new GreedyPlayer(rules, Seed)));
        _watch = screen.Node.Add<Watch>(watch => watch.HasBegun = () =>
            screen.GameController is { } rules && rules.TurnIndex >= Turn && rules.UnresolvedGameActions.Any(action => Event(action)));
        var game = PlayableContent.CreateGame(Seed, places, GalleryGame.TwoSpirits[..Math.Min(2, places.Length)]);
        canvas.Add<Starter>(starter => starter.Begin = () => screen.Start(screen.DisplayGame(game, continuingGame: false)));
    }

    /// <summary>Notices when the event begins.</summary>
    private sealed class Watch : Component, ILateStep
    {
        public Func<bool> HasBegun = null!;
        private float _time;

        public float? Begin { get; private set; }

        public void LateStep()
        {
            _time += Clock.RealDelta;

            if (Begin == null && HasBegun())
                Begin = _time;
        }
    }
}

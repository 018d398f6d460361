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
    public override bool IsFilm => true;

    /// <summary>Asked again in every frame.</summary>
    public override float Seconds => _watch.Begin is { } begin ? begin + moments[Page] : LongestGame;

    /// <summary>Of the first game that is tried; the event may come only in one of the next.</summary>
    public int Seed { get; init; } = 1;

    /// <summary>Not before this turn; the first one is 0.</summary>
    public int Turn { get; init; }
    public BoardStyle Style { get; init; } = BoardStyle.Textured3D;

    /// <summary>Identifiers with blanks between them. Without them the first two of the gallery play.</summary>
    public string? Spirits { get; init; }
    public string? Adversary { get; init; }
    public int Level { get; init; } = 6;
    public string? Scenario { get; init; }

    /// <summary>Seconds for which banners and large cards stand. Answers take a third of it.</summary>
    public float ReadingPause { get; init; }
    public required Predicate<GameAction> Event { get; init; }

    /// <summary>The event is known only when it has happened.</summary>
    public bool IsKnownAfterwards { get; init; }

    protected override void Build(Node canvas)
    {
        string[] places = boards.Split(' ');
        int seed = FindSeed(places);
        DebugHelper.Use(new() { BoardStyle = Style });
        var screen = GameScreenTemplate.Create(canvas.Scene!);
        screen.SavesGame = false;
        screen.Node.Add<ScreenPlayer>(player =>
        {
            (player.GameViewController, player.CreatePlayer) = (screen, rules => new GreedyPlayer(rules, seed));
            (player.ReadingPause, player.Pause) = (ReadingPause, ReadingPause / 3);
        });
        _watch = screen.Node.Add<Watch>(watch => (watch.Screen, watch.Scene) = (screen, this));
        var game = CreateGame(seed, places);
        canvas.Add<Starter>(starter => starter.Begin = () => screen.Start(screen.DisplayGame(game, continuingGame: false)));
    }

    private Engine.Model.Game CreateGame(int seed, string[] places) => PlayableContent.CreateGame(
        seed, places, Spirits?.Split(' ') ?? GalleryGame.TwoSpirits[..Math.Min(2, places.Length)], Adversary, Adversary == null ? null : Level, Scenario);

    /// <summary>Without a screen a game takes no time.</summary>
    private int FindSeed(string[] places)
    {
        const int mostGames = 300;

        for (int seed = Seed; seed < Seed + mostGames; seed++)
        {
            var driver = new GameDriver(CreateGame(seed, places), rules => new GreedyPlayer(rules, seed));
            bool happens = false;
            Notice(driver.Rules, () => happens = true);

            while (!driver.IsOver && !happens)
                driver.Step();

            if (happens)
                return seed;
        }

        throw new InvalidOperationException($"{Name} happens in none of {mostGames} games.");
    }

    private void Notice(GameController rules, Action begin)
    {
        if (IsKnownAfterwards)
            rules.AddDidPerformActionHandler(Look, static _ => GoOn());
        else
            rules.AddWillPerformActionHandler(Look, static _ => GoOn());

        bool Look(GameAction action)
        {
            if (rules.TurnIndex >= Turn && Event(action))
                begin();

            return false;
        }
    }

    private static Routine GoOn()
    {
        yield break;
    }

    /// <summary>Knows when the event has begun.</summary>
    private sealed class Watch : Component, IStep
    {
        public GameViewController Screen = null!;
        public EventScene Scene = null!;
        private GameController? _rules;
        private float _time;

        public float? Begin { get; private set; }

        public void Step()
        {
            _time += Clock.RealDelta;

            if (_rules == null && Screen.GameController is { } rules)
                Scene.Notice(_rules = rules, () => Begin ??= _time);
        }
    }
}

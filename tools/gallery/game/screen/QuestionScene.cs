using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The real game screen as soon as a running game asks a question, perhaps with half of the answer given.</summary>
/// <param name="name">Of the scene.</param>
/// <param name="which">The question, where not every one of its kind will do.</param>
public class QuestionScene<T>(string name, Predicate<T>? which = null) : TwoMapsScene(name)
    where T : Activation
{
    /// <summary>The screen is drawn after this time even when the question doesn't come.</summary>
    private const float LongestTime = 120;

    /// <summary>Between two clicks, and until everything has come to rest.</summary>
    private const float Pause = 0.6f, Rest = 1.5f;

    private bool _isReady;

    public override bool NeedsGpu => true;

    /// <summary>Asked again in every frame.</summary>
    public override float Seconds => _isReady ? 0 : LongestTime;

    public int Seed { get; init; } = 11;

    /// <summary>Identifiers with blanks between them.</summary>
    public string Boards { get; init; } = "A";
    public string Spirits { get; init; } = GalleryGame.TwoSpirits[0];

    /// <summary>Not before this turn; the first one is 0.</summary>
    public int Turn { get; init; }
    public string? Adversary { get; init; }
    public string? Scenario { get; init; }

    /// <summary>A power card that the first spirit holds from the start, for what only this card asks.</summary>
    public string? Card { get; init; }

    /// <summary>Spirits gain their powers in a fixed order.</summary>
    public bool HasFixedOrder { get; init; }

    /// <summary>With the spirits at the bottom.</summary>
    public bool IsInverted { get; init; }

    /// <summary>What the player clicks so far, one after the other.</summary>
    public Func<GameViewController, T, IEnumerable<Component?>> Clicks { get; init; } = static (_, _) => [];

    /// <summary>After the clicks: what he is dragging, and where the pointer is now.</summary>
    public Func<GameViewController, T, (Component? View, Component? Target)>? Drag { get; init; }

    /// <summary>Where the pointer rests, instead of a drag.</summary>
    public Func<GameViewController, T, Component?>? Pointed { get; init; }

    /// <summary>What he looks at before he answers.</summary>
    public Action<GameViewController>? Open { get; init; }

    /// <summary>For films: what he does from the moment on that the scene shows.</summary>
    public Func<GameViewController, T, Hand, Routine>? Deed { get; init; }

    protected override void Build(Node canvas)
    {
        _isReady = false;
        DebugHelper.Use(new() { BoardStyle = Style });
        var game = GalleryGame.FindQuestion(Seed, Boards.Split(' '), Spirits.Split(' '), Turn, IsWanted, Adversary, Scenario, HasFixedOrder, Card);
        TypedPreferences.SetBool(GameConstants.InvertInterfaceKey, IsInverted);
        var screen = GameScreenTemplate.Create(canvas.Scene!);
        TypedPreferences.DeleteKey(GameConstants.InvertInterfaceKey);
        screen.SavesGame = false;
        screen.Node.Add<ScreenPlayer>(player => (player.GameViewController, player.CreatePlayer) = (screen, rules => GalleryGame.CreatePlayer(rules, Seed, Turn, IsWanted)));
        var hand = canvas.Add<Hand>();
        canvas.Add<Starter>(starter => starter.Begin = () => starter.Start(Show(starter, screen, hand, game)));
    }

    private bool IsWanted(Activation prompt) => prompt is T question && which?.Invoke(question) != false;

    private Routine Show(Starter starter, GameViewController screen, Hand hand, Engine.Model.Game game)
    {
        starter.Schedule("Late", LongestTime * 0.9f, () => Log.Error($"{Name}: the question hasn't come, or what answers it hasn't been found."));
        yield return screen.Start(screen.DisplayGame(game, continuingGame: true));
        yield return Wait.Until(() => screen.IsWaitingForPlayer && screen.FindActivations<T>().Any(IsWanted));
        yield return Wait.Seconds(Rest);

        // It would click away what is opened from here on.
        screen.Node.Get<ScreenPlayer>()!.Enabled = false;
        var question = screen.FindActivations<T>().First(IsWanted);

        foreach (var clicked in Clicks(screen, question))
        {
            yield return starter.Start(hand.Click(clicked!));
            yield return Wait.Seconds(Pause);
        }

        if (Drag?.Invoke(screen, question) is { View: { } dragged, Target: { } target })
            yield return starter.Start(hand.Carry(dragged, target));

        if (Pointed?.Invoke(screen, question) is { } view)
            yield return starter.Start(hand.PointAt(view));

        Open?.Invoke(screen);
        yield return Wait.Seconds(Rest);
        _isReady = true;

        if (Deed != null)
            yield return starter.Start(Deed(screen, question, hand));
    }
}

using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>A new game with what makes it different: the large cards that come first, or what the player finds when they have gone.</summary>
/// <param name="name">Of the scene.</param>
public sealed class BeginningScene(string name) : GameScene
{
    /// <summary>The screen is drawn after this time even when something is missing.</summary>
    private const float LongestTime = 60;

    /// <summary>Until everything has come to rest.</summary>
    private const float Rest = 1.5f;

    private bool _isReady;

    public override string Name => name;
    public override bool NeedsGpu => true;

    /// <summary>Asked again in every frame.</summary>
    public override float Seconds => _isReady ? 0 : LongestTime;

    /// <summary>Identifiers with blanks between them.</summary>
    public string Boards { get; init; } = "A";
    public string Spirits { get; init; } = GalleryGame.TwoSpirits[0];
    public string? Adversary { get; init; }
    public int? Level { get; init; }
    public string? Scenario { get; init; }

    /// <summary>Without a blight card, as beginners play.</summary>
    public bool IsEasier { get; init; }

    /// <summary>So many large cards have been read. None reads all of them, up to the first decision.</summary>
    public int? CardsRead { get; init; }

    /// <summary>What the player looks at then.</summary>
    public Action<GameViewController>? Open { get; init; }

    /// <summary>The scene begins before the first card comes, and each is read for a moment.</summary>
    public bool IsFilmed { get; init; }

    protected override void Build(Node canvas)
    {
        _isReady = false;
        DebugHelper.Use(new());

        // Nobody has read any of it before.
        TypedPreferences.DeleteKey(GameConstants.KnownRulesKey);
        var screen = GameScreenTemplate.Create(canvas.Scene!);
        screen.SavesGame = false;
        var game = IsEasier
            ? new Game(Boards.Split(' '), null, Spirits.Split(' '), randomSeed: 3, practiceModes: [PracticeModeType.NoBlightCard])
            : PlayableContent.CreateGame(3, Boards.Split(' '), Spirits.Split(' '), Adversary, Level, Scenario);
        canvas.Add<Starter>(starter => starter.Begin = () =>
        {
            screen.Start(screen.DisplayGame(game, continuingGame: false));
            starter.Start(Show(screen));
        });
    }

    private Routine Show(GameViewController screen)
    {
        if (IsFilmed)
        {
            yield return Wait.Until(() => screen.TemporaryFullCardPanel!.Node.IsActive);
            _isReady = true;
        }

        for (int i = 0; i < CardsRead; i++)
        {
            yield return Wait.Until(() => ScreenReader.Find(screen) != null);
            yield return Wait.Seconds(Rest);
            ScreenReader.Find(screen)!.Clicked();
            yield return Wait.Until(() => ScreenReader.Find(screen) == null);
        }

        if (CardsRead == null)
        {
            var reader = screen.Node.Add<ScreenReader>(reader => reader.GameViewController = screen);
            yield return Wait.Until(() => screen.IsWaitingForPlayer);
            reader.Enabled = false;
        }
        else
        {
            yield return Wait.Until(() => ScreenReader.Find(screen) != null);
        }

        Open?.Invoke(screen);
        yield return Wait.Seconds(Rest);
        _isReady = true;
    }
}

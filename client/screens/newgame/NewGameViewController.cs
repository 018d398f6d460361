using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// The screen on which the player puts a game together. Every choice goes into the <see cref="NewGameDataContainer"/> at once; what is shown comes from a
/// throw-away game that is made of it.
/// </summary>
public sealed partial class NewGameViewController : ViewController
{
    // Set by the builder.
    public HitTester GraphicRaycaster = null!;
    public NewGameStoryPanel StoryPanel = null!;
    public NewGameSpiritContainer SpiritContainer = null!;
    public NewGameBoardContainer BoardContainer = null!;
    public NewGameIslandView IslandView = null!;
    public FullCardPanel FullCardPanel = null!;
    public NewGameHint Hint = null!;

    /// <summary>Calls for a click only when there is an island.</summary>
    public Button StartButton = null!;

    /// <summary>The same once more, above the dark ground of a large card.</summary>
    public Button StartButtonAbove = null!;

    /// <summary>Bounced when the player starts without boards.</summary>
    public Node BoardHint = null!;
    public Node DifficultyContainer = null!;
    public Label DifficultyLabel = null!;

    /// <summary>One for each point of difficulty, as far as they reach.</summary>
    public Image[] DifficultyMarks = [];
    public Label ReducedDifficultyButtonLabel = null!;

    private const float FaintMark = 0.2f;

    private readonly GameRandom _rng = new(unchecked((int)DateTime.Now.ToFileTime()));

    /// <summary>What there is to choose; set by the builder.</summary>
    public NewGameContent Content { get; set; } = NewGameContent.All;

    /// <summary>Every board as it was painted last.</summary>
    internal Dictionary<string, (int Turn, Sprite Picture)> Pictures { get; } = [];

    private static NewGameDataContainer Container => NewGameDataContainer.Instance ?? NewGameDataContainer.CreateInstance(dontDestroy: true);

    /// <summary>For a control that is shown beside a preference.</summary>
    public static bool GetPreference(string key) =>
        TypedPreferences.GetBool(key, key == GameConstants.NoBlightCardKey && GameConstants.GetPlayerExperienceLevel() == PlayerExperienceLevel.Beginner);

    /// <summary>Takes over the rules that make the game easier.</summary>
    public void UpdateReducedDifficulty()
    {
        foreach (var rule in EasierRules.All)
            Container.SetPracticeMode(rule.Mode, GetPreference(rule.Key));

        int count = Container.PracticeModes.Count;
        ReducedDifficultyButtonLabel.Text = "Reduced Difficulty Options" + (count == 0 ? "" : $" ({count})");
        UpdateDifficulty();
    }

    /// <returns>The rules of a game like the one that is being set up.</returns>
    public GameController UpdateDifficulty()
    {
        var data = Container;
        bool isEmpty = data.Boards.Count == 0;
        var game = new GameController(new Game(
            isEmpty ? AvailableBoards.Take(1) : data.Boards,
            isEmpty ? null : data.BoardLayout,
            isEmpty ? Content.Spirits.Take(1) : data.Spirits,
            spiritsUsingPowerProgression: isEmpty ? null : data.ProgressionSpirits,
            adversaryIdentifier: data.Adversary,
            adversaryLevel: data.AdversaryLevel,
            scenarioIdentifier: data.Scenario,
            practiceModes: data.PracticeModes));

        int difficulty = game.GetDifficultyRating();
        StartButton.MakeMain(!isEmpty);
        StartButtonAbove.MakeMain(!isEmpty);
        DifficultyContainer.SetActive(true);
        DifficultyLabel.Text = $"Difficulty: {difficulty}{(game.UsingReducedDifficulty ? "*" : "")}";

        for (int i = 0; i < DifficultyMarks.Length; i++)
            DifficultyMarks[i].Color = DifficultyMarks[i].Color.WithAlpha(i < difficulty ? 1 : FaintMark);

        return game;
    }

    protected override void OnStarted()
    {
        MusicHelper.EnsureStemsPlaying(GameConstants.MusicStemsDefault);
        IslandView.NewGameViewController = BoardContainer.NewGameViewController = this;
        SpiritContainer.NewGameViewController = StoryPanel.NewGameViewController = this;
        UpdateReducedDifficulty();

        SpiritContainer.Configure(Content.Spirits.Chunk(AvailableBoards.Count).Select(spirits => new GameController(new Game(AvailableBoards.Take(spirits.Length), null, spirits))));
        FillBoardShelf();
        ShowMapSide();
        BoardPictures.Prepare(AvailableBoards[0], turn: 0);
        ConfigureModifiers();

        // An older set-up may still be there: the player goes on with it.
        if (Container.Boards.Count > 0)
            ShowContainer();
        else if (TypedPreferences.GetBool(GameConstants.UseNewGameStoryKey, GameConstants.UseNewGameStoryDefaultValue))
            StoryPanel.Show();

        UpdateDifficulty();
    }
}

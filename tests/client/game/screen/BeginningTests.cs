/*
 * Follows the pages that explain a scenario, an adversary, a map or easier rules before a game
 * starts. Begin loads the game screen and displays a game made by CreateGame; the tests then watch
 * ScreenReader and TemporaryFullCardPanel, and click a page away with HideButton. As long as the
 * controller has no StateController the game hasn't begun, which is how WaitForPage tells a page
 * from the start of play. Which rules are known is kept in the preferences beyond a single game,
 * so the constructor deletes that key before each test.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Tests.Client.GamePanels;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameScreens;

/// <summary>Before the first decision the player reads what makes a game different.</summary>
public sealed class BeginningTests : ViewTest
{
    private const string Scenario = "ZezirInsurrection", Adversary = "TheKingdomOfBrandenburgPrussia";

    /// <summary>Much longer than a card or a banner stands that goes by itself.</summary>
    private const float LongReading = 30;

    private GameViewController _screen = null!;

    /// <summary>
    /// Null has several meanings: nobody is reading, the panel is hidden, or the page has no card
    /// behind it, as with the map and the easier rules. Whoever expects null for a page must
    /// therefore ask for the reader as well.
    /// </summary>
    private CardController? CardBeingRead =>
        ScreenReader.Find(_screen) != null && _screen.TemporaryFullCardPanel is { Node.IsActive: true } panel ? panel.Node.Children[0].Get<CardView>()?.Card : null;

    /// <summary>Nothing has been read yet.</summary>
    public BeginningTests() => TypedPreferences.DeleteKey(GameConstants.KnownRulesKey);

    public override void Dispose()
    {
        TypedPreferences.DeleteKey(GameConstants.EnableAnimationsKey);
        base.Dispose();
    }

    /// <summary>The next time they are known.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ScenarioAndAdversaryAreReadInPeace(bool hasAnimations)
    {
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, hasAnimations);
        Begin();

        foreach (string expected in (string[])[Scenario, Adversary])
        {
            Player.Until(() => CardBeingRead?.Identifier == expected, seconds: 10);
            // Without a click the page must outlast this time, and the game must not have begun
            // behind it.
            Wait(LongReading);
            Assert.Equal(expected, CardBeingRead?.Identifier);
            Assert.Null(_screen.GameController!.StateController);
            Player.Click(ScreenReader.Find(_screen)!.HideButton!);
        }

        Player.Until(() => _screen.GameController!.StateController != null, seconds: 10);
        Assert.False(_screen.TemporaryFullCardPanel!.Node.IsActive);

        // The same game once more, with the preferences as the first reading left them. Now nobody
        // clicks, and the pages give way to each other and to the game by themselves.
        Begin();

        foreach (string expected in (string[])[Scenario, Adversary])
        {
            Player.Until(() => CardBeingRead?.Identifier == expected, seconds: 10);
            // Looks one second before the page is due to leave, so that it is neither cut short
            // nor already replaced.
            Wait(GameConstants.KnownRulesDisplayDuration - 1);
            Assert.Equal(expected, CardBeingRead?.Identifier);
        }

        Player.Until(() => _screen.GameController!.StateController != null, seconds: 10);
    }

    /// <summary>Page after page, whether there is a card for it or not. Each has the number that the end of the game shows.</summary>
    [Theory]
    [InlineData("A", "", "Zezir Insurrection|The Kingdom of Brandenburg-Prussia", "Zezir Insurrection 3 + Brandenburg-Prussia 3")]
    [InlineData("West", "", "Zezir Insurrection|The Kingdom of Brandenburg-Prussia|Thematic Map", "Zezir Insurrection 3 + Brandenburg-Prussia 3 + Thematic Map 3")]
    [InlineData("A", "NoBlightCard", "Zezir Insurrection|The Kingdom of Brandenburg-Prussia|Easier Game", "Zezir Insurrection 3 + Brandenburg-Prussia 3")]
    public void AllThatDiffersIsReadBeforeTheFirstDecision(string board, string easierRules, string pages, string sum)
    {
        // An empty string gives no practice modes, so the first two rows play by the full rules.
        Begin(board, [.. easierRules.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<PracticeModeType>)]);
        var read = new List<string>();

        while (WaitForPage())
        {
            var (cards, labels) = (new List<CardView>(), new List<Label>());
            _screen.TemporaryFullCardPanel!.Node.GetInChildren(cards);
            _screen.TemporaryFullCardPanel.Node.GetInChildren(labels);
            read.Add(cards[0].TitleLabel!.Text);

            // A second click that follows at once is taken for a double click.
            Wait(1);
            // The line stands on each page and names the parts of the sum. The easier rules have a
            // page of their own but no part in it: the third row ends with Brandenburg-Prussia 3.
            Assert.Contains(labels, label => label.Text == $"Difficulty {_screen.GameController!.GetDifficultyRating()}: {sum}");
            Player.Click(ScreenReader.Find(_screen)!.HideButton!);
            // WaitForPage would otherwise find the same reader again and the page would be noted
            // twice.
            Player.Until(() => ScreenReader.Find(_screen) == null, seconds: 5);
        }

        Assert.Equal(pages, string.Join('|', read));
    }

    /// <summary>The last lines say how the game is lost.</summary>
    [Fact]
    public void EveryCardCanBeReadToItsEndOnSmallScreens()
    {
        Stage.Resize(1024, 768);
        Begin();

        // Each game has either a scenario or an adversary, never both, which decides below whose
        // card is shown. Adversaries are taken at level 6.
        foreach (var game in Constants.AvailableScenarioIdentifiers.Select(static scenario => new Game(["A"], null, ["RiverSurgesInSunlight"], scenarioIdentifier: scenario))
            .Concat(Constants.AvailableAdversaryIdentifiers.Select(static adversary => new Game(["A"], null, ["RiverSurgesInSunlight"], adversaryIdentifier: adversary, adversaryLevel: 6))))
        {
            var rules = new GameController(game);
            var texts = new List<Label>();
            // Scenarios are shown with front false, adversaries with front true.
            _screen.TemporaryFullCardPanel!.ShowSingleFullCard((CardController?)rules.ScenarioController ?? rules.AdversaryController!, front: game.Scenario == null, hideDuringLoading: false)
                .Node.GetInChildren(texts);
            // Text that needs more height than its label has would be cut off. One unit is allowed
            // for rounding.
            Assert.All(texts, static text => Assert.True(text.PreferredSize.Y <= text.Node.Rect!.Size.Y + 1, text.Text));
        }
    }

    /// <summary>He has left the game, or changed to another map.</summary>
    [Fact]
    public void WhoeverComesBackReadsOnWhereHeWas()
    {
        Begin("West", PracticeModeType.NoBlightCard);

        // The two nulls are the pages for the map and for the easier rules, which have no card to
        // identify them.
        foreach (string? expected in (string?[])[Scenario, Adversary, null, null])
        {
            Player.Until(() => ScreenReader.Find(_screen) != null && CardBeingRead?.Identifier == expected, seconds: 10);
            ComeBack();
            // The reader must first disappear, or the next wait could be satisfied by the page
            // from before the return.
            Player.Until(() => ScreenReader.Find(_screen) == null, seconds: 1);
            Player.Until(() => ScreenReader.Find(_screen) != null && CardBeingRead?.Identifier == expected, seconds: 10);
            // Keeps the click apart from the one on the page before, as two in quick succession
            // count as a double click.
            Wait(1);
            Player.Click(ScreenReader.Find(_screen)!.HideButton!);
            Player.Until(() => ScreenReader.Find(_screen) == null, seconds: 1);
        }

        Player.Until(() => _screen.GameController!.StateController != null, seconds: 10);
        // With all pages read, coming back must lead straight into the game. The wait accepts
        // either outcome, and the assertion decides.
        ComeBack();
        Player.Until(() => _screen.IsWaitingForPlayer || CardBeingRead != null, seconds: 60);
        Assert.Null(CardBeingRead);
    }

    /// <summary>Nothing comes between him and the next game.</summary>
    [Fact]
    public void WhoeverTriesTheSameGameAgainKnowsIt()
    {
        var menu = new Node("Menu");
        menu.Add<MenuController>();
        Scenes.Keep(menu);
        GameScreenTemplate.Register();
        // The constructor has deleted what was known, so the knowledge can only come from setting
        // up the new game from an earlier one. The container is made before the scene is loaded
        // and has to outlast that.
        NewGameDataContainer.CreateInstance(dontDestroy: true).ConfigureFromGame(CreateGame("West", PracticeModeType.NoBlightCard));
        Scenes.Load(AppScreens.GameView);
        Frame();
        _screen = Player.Find<GameViewController>();
        Assert.False(WaitForPage());
        // Without this the test would also pass for a game that has nothing to read.
        Assert.Equal(Scenario, _screen.GameController!.ScenarioController?.Identifier);
        // Removes the saved game, so that it isn't offered for continuing later.
        GameSerializer.RemoveContinue(forceMultiplayer: false, keepFeedbackFiles: false);
    }

    /// <summary>Two short lines are all there is room for.</summary>
    [Fact]
    public void PlatesSayWhatChanges()
    {
        Begin("West", PracticeModeType.NoBlightCard);
        Player.Until(() => _screen.HUDView!.AdversaryPanel!.Node.IsActive, seconds: 10);
        // The zero-width space lets the name break after the hyphen without showing anything.
        Assert.Equal("Brandenburg-\u200BPrussia", _screen.HUDView!.AdversaryPanel!.TitleLabel!.Text);

        (Node Plate, string Words)[] plates =
        [
            (_screen.HUDView.AdversaryPanel.Node, "Short Campaign"),
            (_screen.HUDView.ScenarioPanel!.Node, "There is no other way to win."),
            (_screen.HUDView.EasierPanel!, "Blight only counts down"),
            (_screen.HUDView.MapPanel!, "nine or ten lands instead of eight"),
        ];

        foreach (var (plate, words) in plates)
        {
            plate.Get<TooltipHelper>()!.ShowTooltip();
            Frame();
            Assert.Contains(words, plate.Find("Tooltip")!.Get<TextTooltip>()!.BodyLabel.Text);
        }

        // Side by side: above them is the island.
        Assert.Equal(plates.Length, plates.Select(static plate => plate.Plate.Position.X).Distinct().Count());
        Assert.Single(plates.Select(static plate => plate.Plate.Position.Y).Distinct());
    }

    /// <summary>No when the game begins instead.</summary>
    private bool WaitForPage()
    {
        Player.Until(() => ScreenReader.Find(_screen) != null || _screen.GameController?.StateController != null, seconds: 10);
        return _screen.GameController!.StateController == null;
    }

    private void Begin(string board = "A", params PracticeModeType[] easierRules)
    {
        DebugHelper.Use(new());
        GameScreenTemplate.Register();
        Scenes.Load(AppScreens.GameView);
        // The screen can be found only after a frame has passed since the scene was loaded.
        Frame();
        _screen = Player.Find<GameViewController>();
        _screen.Start(_screen.DisplayGame(CreateGame(board, easierRules), continuingGame: false));
    }

    /// <summary>
    /// The old routines are stopped first, so that they don't go on beside the new display. The
    /// game passes through the save format, so what is known about the pages has to survive writing
    /// and reading.
    /// </summary>
    private void ComeBack()
    {
        _screen.StopRoutines();
        _screen.Start(_screen.DisplayGame((Game)SaveFormat.Read(SaveFormat.Write(_screen.GameController!.Game)), continuingGame: true));
    }

    private static Game CreateGame(string board, params PracticeModeType[] easierRules) => new(
        [board], null, ["RiverSurgesInSunlight"], adversaryIdentifier: Adversary, adversaryLevel: 2, scenarioIdentifier: Scenario, randomSeed: 1, practiceModes: easierRules);
}

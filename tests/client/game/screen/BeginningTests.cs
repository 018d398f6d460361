using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Tests.Client.Views;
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

    private CardController? CardBeingRead =>
        ScreenReader.Find(_screen) != null && _screen.TemporaryFullCardPanel is { Node.IsActive: true } panel ? panel.Node.Children[0].Get<CardView>()?.Card : null;

    public override void Dispose()
    {
        TypedPreferences.DeleteKey(GameConstants.EnableAnimationsKey);
        base.Dispose();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ScenarioAndAdversaryAreReadInPeace(bool hasAnimations)
    {
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, hasAnimations);
        Begin(isContinued: false);

        foreach (string expected in (string[])[Scenario, Adversary])
        {
            Player.Until(() => CardBeingRead?.Identifier == expected, seconds: 10);
            Wait(LongReading);
            Assert.Equal(expected, CardBeingRead?.Identifier);
            Assert.Null(_screen.GameController!.StateController);
            Player.Click(ScreenReader.Find(_screen)!.HideButton!);
        }

        Player.Until(() => _screen.GameController!.StateController != null, seconds: 10);
        Assert.False(_screen.TemporaryFullCardPanel!.Node.IsActive);
    }

    /// <summary>Page after page, whether there is a card for it or not. Each has the number that the end of the game shows.</summary>
    [Theory]
    [InlineData("A", "", "Zezir Insurrection|The Kingdom of Brandenburg-Prussia", "Zezir Insurrection 3 + Brandenburg-Prussia 3")]
    [InlineData("West", "", "Zezir Insurrection|The Kingdom of Brandenburg-Prussia|Thematic Map", "Zezir Insurrection 3 + Brandenburg-Prussia 3 + Thematic Map 3")]
    [InlineData("A", "NoBlightCard", "Zezir Insurrection|The Kingdom of Brandenburg-Prussia|Easier Game", "Zezir Insurrection 3 + Brandenburg-Prussia 3")]
    public void AllThatDiffersIsReadBeforeTheFirstDecision(string board, string easierRules, string pages, string sum)
    {
        Begin(isContinued: false, board, [.. easierRules.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<PracticeModeType>)]);
        var read = new List<string>();

        while (WaitForPage())
        {
            var (cards, labels) = (new List<CardView>(), new List<Label>());
            _screen.TemporaryFullCardPanel!.Node.GetInChildren(cards);
            _screen.TemporaryFullCardPanel.Node.GetInChildren(labels);
            read.Add(cards[0].TitleLabel!.Text);

            // A second click that follows at once is taken for a double click.
            Wait(1);
            Assert.Contains(labels, label => label.Text == $"Difficulty {_screen.GameController!.GetDifficultyRating()}: {sum}");
            Player.Click(ScreenReader.Find(_screen)!.HideButton!);
            Player.Until(() => ScreenReader.Find(_screen) == null, seconds: 5);
        }

        Assert.Equal(pages, string.Join('|', read));
    }

    [Fact]
    public void AContinuedGameGoesOnAtOnce()
    {
        Begin(isContinued: true);
        Player.Until(() => _screen.GameController?.StateController != null, seconds: 10);
        Assert.Null(CardBeingRead);
    }

    [Fact]
    public void WhoeverChangesTheMapMeanwhileReadsOn()
    {
        Begin(isContinued: false);
        Player.Until(() => CardBeingRead?.Identifier == Scenario, seconds: 10);
        _screen.StopRoutines();
        _screen.Start(_screen.DisplayGame(_screen.GameController!.Game, continuingGame: true));
        Player.Until(() => CardBeingRead == null, seconds: 1);
        Player.Until(() => CardBeingRead?.Identifier == Scenario, seconds: 10);
    }

    /// <summary>One line is all there is room for.</summary>
    [Fact]
    public void PlatesSayWhatChanges()
    {
        Begin(isContinued: true, "West", PracticeModeType.NoBlightCard);
        Player.Until(() => _screen.HUDView!.AdversaryPanel!.Node.IsActive, seconds: 10);
        Assert.Equal("Brandenburg-Prussia", _screen.HUDView!.AdversaryPanel!.TitleLabel!.Text);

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

    private void Begin(bool isContinued, string board = "A", params PracticeModeType[] easierRules)
    {
        DebugHelper.Use(new());
        GameScreenTemplate.Register();
        Scenes.Load(AppScreens.GameView);
        Frame();
        _screen = Player.Find<GameViewController>();
        var game = new Game(
            [board], null, ["RiverSurgesInSunlight"], adversaryIdentifier: Adversary, adversaryLevel: 2, scenarioIdentifier: Scenario, randomSeed: 1, practiceModes: easierRules);
        _screen.Start(_screen.DisplayGame(game, isContinued));
    }
}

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
        Begin(isContinued: true, PracticeModeType.NoBlightCard);
        Player.Until(() => _screen.HUDView!.AdversaryPanel!.Node.IsActive, seconds: 10);
        Assert.Equal("Brandenburg-Prussia", _screen.HUDView!.AdversaryPanel!.TitleLabel!.Text);

        (Node Plate, string Words)[] plates =
        [
            (_screen.HUDView.AdversaryPanel.Node, "Short Campaign"),
            (_screen.HUDView.ScenarioPanel!.Node, "There is no other way to win."),
            (_screen.HUDView.EasierPanel!, "Blight only counts down"),
        ];

        foreach (var (plate, words) in plates)
        {
            plate.Get<TooltipHelper>()!.ShowTooltip();
            Frame();
            Assert.Contains(words, plate.Find("Tooltip")!.Get<TextTooltip>()!.BodyLabel.Text);
        }

        Assert.Equal(plates.Length, plates.Select(static plate => plate.Plate.Position.Y).Distinct().Count());
    }

    private void Begin(bool isContinued, params PracticeModeType[] easierRules)
    {
        DebugHelper.Use(new());
        GameScreenTemplate.Register();
        Scenes.Load(AppScreens.GameView);
        Frame();
        _screen = Player.Find<GameViewController>();
        var game = new Game(
            ["A"], null, ["RiverSurgesInSunlight"], adversaryIdentifier: Adversary, adversaryLevel: 2, scenarioIdentifier: Scenario, randomSeed: 1, practiceModes: easierRules);
        _screen.Start(_screen.DisplayGame(game, isContinued));
    }
}

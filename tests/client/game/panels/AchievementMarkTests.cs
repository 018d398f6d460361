/*
 * Saves some progress, loads a bare scene under the name of a screen, and builds a spirit panel in
 * it to read the names of the live achievement marks. The same spirit has marks under one screen's
 * name and none under the other's, so the active scene has to be loaded before the panel is
 * created.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;
using static Quillmarsh.Emberveil.View.CardViewFactory;

namespace Quillmarsh.Emberveil.Tests.Client.GamePanels;

/// <summary>The card library shows what the player has used and reached. During a game that would only be in the way.</summary>
public sealed class AchievementMarkTests : ViewTest
{
    public override void Dispose()
    {
        // Saved progress outlives a test, so it is deleted before the base class takes the stage
        // down.
        TypedPreferences.DeleteAll();
        base.Dispose();
    }

    [Theory]
    [InlineData(AppScreens.CardBrowser, "RiverSurgesInSunlight", "UseAllPowers ReachAllThresholds ReachAllThresholds_Unearned ReachAllThresholds_Unearned")]
    [InlineData(AppScreens.CardBrowser, "LightningsSwiftStrike", "UseAllPowers_Unearned ReachAllThresholds_Unearned ReachAllThresholds_Unearned ReachAllThresholds_Unearned ReachAllThresholds_Unearned")]
    [InlineData(AppScreens.CardBrowser, "HeartOfTheWildfire", "")]
    [InlineData(AppScreens.GameView, "RiverSurgesInSunlight", "")]
    public void OnlyTheLibraryShowsThem(string screen, string spirit, string marks)
    {
        // Only one power and its threshold 0 are stored, so the first spirit has one earned mark
        // of each kind and its other two thresholds stay unearned.
        SocialHelper.SaveProgressHashset(DIZivuvaDedere.Achievement_UseAllPowers, ["MassiveFlooding"]);
        SocialHelper.SaveProgressHashset(DIZivuvaDedere.Achievement_ReachAllThresholds, ["MassiveFlooding0"]);
        Scenes.Register(screen, static scene => scene.Add("Canvas").Add<Canvas>());
        Scenes.Load(screen);
        Frame();

        var game = new GameController(new(["A"], null, [spirit], randomSeed: 1));
        var panel = CreateSpiritView(game.SpiritControllers[0], CardViewType.FullCardFront, Scenes.Active!.Roots[0], null, showHand: false)!;
        var views = new List<PowerView>();
        panel.Node.GetInChildren(views);
        var seen = views.SelectMany(static view => view.AchievementIndicators).Where(static mark => mark.IsLive);
        Assert.Equal(marks, string.Join(' ', seen.Select(static mark => mark.Sprite!.Name)));
    }
}

/*
 * Checks the layout in which the spirits lie at the lower edge and the display strip at the upper
 * one. The constructor sets the option before a test calls Play, because a screen keeps the layout
 * it was built with. See turns a node into a box in pixels whose Y grows upwards, so "above" in
 * the asserts means a greater number. With that the tests compare panels, lands and opened
 * windows, let a game be played by pointer, and check when a changed option takes effect.
 */
using System.Numerics;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameScreens;

/// <summary>The player has the spirits at the bottom: the display strip lies at the top, and what opens from it opens downwards.</summary>
public sealed class SpiritsBelowTests : GameScreenTest
{
    /// <summary>
    /// xUnit makes a new instance for every test case, so the option is set before the first Play
    /// of each.
    /// </summary>
    public SpiritsBelowTests() => TypedPreferences.SetBool(GameConstants.InvertInterfaceKey, true);

    /// <summary>On top of the island lies nothing that isn't opened.</summary>
    [Theory]
    [InlineData("A", River)]
    [InlineData("A,B", River + "," + Earth)]
    public void EverythingHasAPlaceOfItsOwn(string boards, string spirits)
    {
        Play(1, boards.Split(','), spirits.Split(','));
        Wait(2);
        var strip = See(Screen.HUDView!.Node);
        var hint = See(Screen.HintPanel!.HintParent);
        var panels = Rules.SpiritControllers.Select(spirit => See(Screen.FindSpiritView(spirit).Node)).ToList();
        // Only the height of the centre of a land is kept, so the comparisons below speak of
        // centres and not of whole outlines.
        var lands = Rules.IslandController.LandControllers.Select(land => Screen.IslandView!.FindLandView(land)!)
            .Select(view => Screen.IslandView!.Camera!.ToScreen(Vector3.Transform(view.GetCenterLocalPosition(), view.Node.World)).Y).ToList();

        Assert.Equal(Quillmarsh.Stage.Screen.Size.Y, strip.Top, tolerance: 1);
        // From top to bottom: strip, hint, lands. The lower edge of one must lie above the upper
        // edge, or the highest centre, of the next.
        Assert.True(hint.Top < strip.Y && lands.Max() < hint.Y, $"{strip} {hint} {lands.Max()}");
        Assert.All(panels, panel => Assert.Equal(0, panel.Y, tolerance: 1));
        Assert.All(panels, panel => Assert.True(panel.Top < lands.Min(), $"{panel} {lands.Min()}"));

        Screen.HUDView.ToggleFearInspector();
        Screen.HUDView.MinorPowerDeckView!.HandleClick();
        var card = Screen.FindCardView(Rules.SpiritControllers[0].Hand.CardControllers.First(), allowInspectorView: false)!;
        card.Node.Get<TooltipHelper>()!.ShowTooltip();
        Frame();
        Frame();
        // An opened window may cover the lower half of the strip but not reach its middle, and it
        // has to end above the top of the first spirit's panel.
        Assert.All(
            [See(Screen.HUDView.FearInspectorPanel!.Node), See(Screen.HUDView.MinorPowerDeckView.ButtonPanel!), See(card.Tooltip!.Node)],
            window => Assert.True(window.Top < strip.Center.Y && window.Y > panels[0].Top, $"{window}"));
    }

    /// <summary>The large panel then takes the place of the others, below their strips.</summary>
    [Fact]
    public void AGameIsPlayedByPointer()
    {
        const int seed = 2, turns = 2;
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, false);
        Play(seed, ["B", "C"], [Earth, "LightningsSwiftStrike"]);
        // The reader is off while PointerPlayer plays, and has to be on again before
        // WaitForQuestion is used below.
        Reader.Enabled = false;
        var player = Screen.Node.Add<PointerPlayer>(player => (player.Seed, player.Hand) = (seed, Screen.Node.Add<Hand>()));
        var game = player.Start(player.Play(Screen, until: () => Rules.TurnIndex == turns));
        Player.Until(() => game.IsDone, seconds: 300);
        Assert.Equal(turns, Rules.TurnIndex);
        // Reaching the turn isn't enough, since a question that the pointer couldn't answer would
        // be listed here.
        Assert.Empty(player.Unanswered);

        Reader.Enabled = true;
        WaitForQuestion();
        var regular = Screen.FindSpiritView(Rules.SpiritControllers[1]);
        Player.Click(regular.FocusToggleButton!);
        WaitForQuestion();
        Assert.Equal(0, See(Screen.FocusSpiritView!.Node).Y, tolerance: 1);
        Assert.True(See(regular.Node).Y > See(Screen.FocusSpiritView.Node).Top);
    }

    /// <summary>Half of a running screen must not follow the option.</summary>
    [Fact]
    public void TheOptionCountsForTheNextScreen()
    {
        Play(1, ["A"], [River]);
        TypedPreferences.SetBool(GameConstants.InvertInterfaceKey, false);
        // The same screen shows its game again after the option has changed, and must still have
        // the spirits below. The new layout comes with the Play further down.
        Screen.Start(Screen.DisplayGame(Rules.Game, continuingGame: true));
        Frame();
        WaitForQuestion();
        Screen.StatePanel!.Prepare();
        Assert.Equal(0, Screen.StatePanel.RectTransform.AnchorMin.Y);
        Assert.True(Screen.IslandView!.IslandCamera!.Room.HasSpiritsBelow);

        Play(1, ["A"], [River]);
        Assert.False(Screen.IslandView!.IslandCamera!.Room.HasSpiritsBelow);
        Assert.Equal(0, See(Screen.HUDView!.Node).Y, tolerance: 1);
    }

    /// <summary>In pixels, from the lower edge of the screen.</summary>
    private static Box See(Node node)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        node.Rect!.GetWorldCorners(corners);
        // Corners 0 and 2 lie opposite each other, lower left and upper right. With (100, 0) and
        // (500, 80) the box starts at (100, 0) and is 400 wide and 80 high.
        var (low, high) = (Camera.Interface.ToScreen(corners[0]), Camera.Interface.ToScreen(corners[2]));
        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }
}

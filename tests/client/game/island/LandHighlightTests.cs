/*
 * Puts a one-board island on the stage, moves the pointer over its lands and reads back which
 * highlight graphics are lit. Show has to run first, since it fills the Game, Island and Lands
 * that the tests work on. The two pointer tests give the prompt to the game and then to a land
 * view, and compare FindLights before and after each step. The last test asks a land for a
 * spirit's home sign instead.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameIsland;

/// <summary>A land answers the pointer in the very frame in which it comes.</summary>
public sealed class LandHighlightTests : IslandTest
{
    [Theory]
    [InlineData(BoardStyle.Textured3D)]
    [InlineData(BoardStyle.Classic2D)]
    public void TheLandUnderThePointerLightsUpAtOnce(BoardStyle style)
    {
        Show("A", style: style);
        var (land, view) = Lands.ElementAt(5);
        var other = Lands.ElementAt(4).View;
        var prompt = new SelectLocationActivation(Game, null, null, [land], SelectLocationReason.CascadingBlight, null, isOptional: false);
        Game.Activate(null, [prompt]);
        view.ActivateForSelectLocation(prompt, new(), _ => { });
        Assert.Equal("0", FindLights(view));

        // The test runs no frame of its own between the move and the check. Graphic 0 marks a land
        // that can be chosen, and 3 replaces it while the pointer is on that land.
        Player.MoveTo(view);
        Assert.Equal("3", FindLights(view));

        Player.MoveTo(other);
        Assert.Equal("0", FindLights(view));
        Assert.Equal("", FindLights(other));

        view.DeactivateForSelectLocation(prompt);
        Assert.Equal("", FindLights(view));
    }

    [Fact]
    public void ALandUnderAPanelWaitsForThePointerToComeOut()
    {
        Show("A");
        var (land, view) = Lands.ElementAt(5);
        var prompt = new SelectLocationActivation(Game, null, null, [land], SelectLocationReason.CascadingBlight, null, isOptional: false);
        Game.Activate(null, [prompt]);
        Player.MoveTo(view);
        var place = Root.Rect!.FromScreen(Pointer.Position);
        var panel = Add<BaseView>(Root, place.X, place.Y);
        Frame();
        view.ActivateForSelectLocation(prompt, new(), _ => { });
        Assert.Equal("0", FindLights(view));
        // The pointer stays where it is: hiding the panel and running one frame must be enough to
        // go from 0 to 3.
        panel.Node.SetActive(false);
        Frame();
        Assert.Equal("3", FindLights(view));
    }

    private static string FindLights(LandView view) =>
        string.Join(' ', Enumerable.Range(0, view.HighlightGraphics.Length).Where(i => view.HighlightGraphics[i]!.IsHighlighted));

    /// <summary>A spirit whose sign nobody has drawn leaves the land to the next one.</summary>
    [Theory]
    [InlineData(BoardStyle.Textured3D)]
    [InlineData(BoardStyle.Classic2D)]
    public void AHomeShowsWhoseItIs(BoardStyle style)
    {
        Show("A", style: style);
        // A land without an indicator is taken, so the one read below was made by ShowSpiritHome.
        var land = Lands.First(static pair => pair is { Land.LandNumber: > 0, View.SpiritHomeIndicator: null }).View;
        land.ShowSpiritHome("Nobody", animated: false);
        var home = land.SpiritHomeIndicator!;
        Assert.False(home.Node.IsActive);
        land.ShowSpiritHome("Thunderspeaker", animated: false);
        Assert.True(home.Node.IsActive);
        Assert.Equal("Thunderspeaker", (home.Image?.Sprite ?? home.SpriteRenderer!.Sprite)!.Name);
    }
}

using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.GameIsland;

/// <summary>Lands answer to the hand where they are seen.</summary>
public sealed class IslandPickingTests : IslandTest
{
    [Theory]
    [InlineData("A B", BoardStyle.Textured3D)]
    [InlineData("West East", BoardStyle.Classic3D)]
    [InlineData("A B C", BoardStyle.Classic2D)]
    public void AClickAnswersWithTheLandUnderThePointer(string boards, BoardStyle style)
    {
        Show(boards, style: style);
        var chosen = new List<LocationController>();
        var lands = Lands.ToList();
        var prompt = new SelectLocationActivation(Game, null, null, lands.Select(pair => pair.Land), SelectLocationReason.CascadingBlight, null, isOptional: false);
        Game.Activate(null, [prompt]);

        foreach (var (_, view) in lands)
            view.ActivateForSelectLocation(prompt, new(), chosen.Add);

        foreach (var (_, view) in lands)
            Player.Click(view);

        Assert.Equal(lands.Select(pair => pair.Land), chosen);
    }
}

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The map has come near a land.</summary>
public sealed class IslandNearScene() : IslandScene("island-near", "A C")
{
    public override float Seconds => 2.5f;

    protected override void Arrange() => Island.Start(Island.ZoomToLand(Island.Boards.First().LandViews[2].Land, force: true));
}

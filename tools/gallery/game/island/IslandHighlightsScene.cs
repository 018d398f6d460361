namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Lands that can be chosen at the right; at the left, one land in each of the six states.</summary>
public sealed class IslandHighlightsScene() : IslandScene("island-highlights", "A B")
{
    /// <summary>At the peak of the pulse.</summary>
    public override float Seconds => 1.25f;

    protected override void Arrange()
    {
        var boards = Island.Boards.ToList();

        for (int state = LocationView.CanClickHighlightIndex; state <= LocationView.TutorialHighlightIndex; state++)
            boards[0].LandViews[state + 1].SetHighlighted(true, state);

        foreach (int land in new[] { 2, 3, 5, 7 })
            boards[1].LandViews[land].SetHighlighted(true, LocationView.CanClickHighlightIndex);
    }
}

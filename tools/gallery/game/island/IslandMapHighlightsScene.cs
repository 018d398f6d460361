namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>On the flat map, one land in each of the six states.</summary>
public sealed class IslandMapHighlightsScene : IslandScene
{
    public IslandMapHighlightsScene()
        : base("island-map-highlights", "A B") => Style = BoardStyle.Classic2D;

    protected override void Arrange()
    {
        var board = Island.Boards.First();

        for (int state = LocationView.CanClickHighlightIndex; state <= LocationView.TutorialHighlightIndex; state++)
            board.LandViews[state + 1].SetHighlighted(true, state);
    }
}

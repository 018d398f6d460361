using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The island on the screen: its boards side by side, and the way to the view of every land and piece.</summary>
public abstract partial class IslandView : Component
{
    /// <summary>A board's template is registered under this, a slash and the board's identifier.</summary>
    public string BoardViewPrefix = "";

    /// <summary>The one template that previews use for every board.</summary>
    public Template<IslandBoardView>? BoardViewPrefab;

    public Node IslandBoardParent = null!;
    public IslandCamera? IslandCamera;
    public IslandScrollRect? IslandScrollRect;
    public Camera? Camera;
    public Template<SpiritHomeIndicator>? SpiritHomeIndicatorPrefab;

    /// <summary>Of the canvas on which an island is seen: everything else lies above it.</summary>
    protected const int ScreenOrder = -10;

    private readonly OrderedDictionary<IslandBoardController, IslandBoardView> _boardViews = [];
    private IMapAnimator? _mapAnimator;
    private bool _zoomAllowed = true;

    /// <summary>In the order of the island's boards. Boards without a template have no view.</summary>
    protected OrderedDictionary<IslandBoardController, IslandBoardView> BoardViews => _boardViews;

    /// <summary>The views of the island's boards, in their order.</summary>
    public IReadOnlyCollection<IslandBoardView> Boards => _boardViews.Values;

    /// <summary>What panels leave free. Before the island is configured.</summary>
    public void SetRoom(MapRoom room)
    {
        IslandCamera?.Room = room;
        IslandScrollRect?.Room = room;
    }

    public void SetZoomAllowed(bool allowed) => _zoomAllowed = allowed;

    /// <summary>
    /// While a step of the game is told, pieces that nothing happens to stay where they are: gaps stay open, and newcomers fill them.
    /// At its end, let go: all lands close up.
    /// </summary>
    public void HoldPlaces(bool hold)
    {
        foreach (var board in _boardViews.Values)
            foreach (var land in board.LandViews)
                land.HoldPlaces(hold);
    }

    public void ShowLandNumbers(bool show)
    {
        foreach (var view in _boardViews.Values)
            view.ShowLandNumbers(show);
    }

    public void UpdateAllDefendIndicators()
    {
        foreach (var view in _boardViews.Values)
            view.UpdateAllDefendIndicators();
    }

    public void SetFullCardPanel(FullCardPanel panel)
    {
        foreach (var view in _boardViews.Values)
            if (view.Node.Get<ShowFullIslandBoard>() is { } board)
                board.FullCardPanel = panel;
    }
}

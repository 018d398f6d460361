using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Where a popup stands. The tutorial's own have their place beside its small island; hints make room on any other.
public partial class TutorialPanel
{
    private Vector2 FindPlace(TutorialPopup popup)
    {
        var usual = DefaulPopupPosition with { Y = popup.Y ?? DefaulPopupPosition.Y };

        if (popup.Moment != null)
            return usual;

        // Measured from the upper right corner, like the usual one.
        var (canvas, size) = (Stage.Stage.Current.CanvasSize, PopupPanel.RectTransform.Size);
        float left = size.X - canvas.X - usual.X, low = size.Y - canvas.Y + TutorialTemplate.OverHints;
        var offered = FindOfferedPlaces().ToList();
        return new[] { usual, new(left, usual.Y), new(left, low), new(usual.X, low) }
            .MinBy(corner => offered.Count(new Box(canvas.X + corner.X - size.X, canvas.Y + corner.Y - size.Y, size.X, size.Y).Contains));
    }

    /// <summary>Whatever can be clicked on the map, in canvas units.</summary>
    private IEnumerable<Vector2> FindOfferedPlaces()
    {
        if (GameViewController.IslandView is not { } island)
            return [];

        var (lands, pieces) = (new List<LandView>(), new List<PieceView>());
        island.Node.GetInChildren(lands);
        island.Node.GetInChildren(pieces);
        var camera = island.Camera ?? Camera.Interface;
        return lands.Where(static land => land.CanBeClicked).Cast<BaseView>().Concat(pieces.Where(static piece => piece.UpdateInteractions()))
            .Select(view => camera.ToScreen(view.Node.Position) / Stage.Stage.Current.Scale);
    }
}

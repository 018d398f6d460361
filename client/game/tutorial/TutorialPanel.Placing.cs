using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Where a popup stands. The tutorial's own have their place beside its small island; hints make room on any other.
public partial class TutorialPanel
{
    /// <summary>Panels that fold and cards that slide take their choices with them. So often a hint looks whether it is in the way now.</summary>
    private const float TimeBetweenLooks = 0.4f;

    private const float StepAsideDuration = 0.2f;

    private bool _isAside;

    /// <summary>The player is in the window to which the tutorial has sent him.</summary>
    private bool IsGuidedWindowOpen => GameViewController.InspectorPanel is { IsOpen: true } && TutorialManager.ActiveMoment?.EndCondition is { AwaitsClosing: true };

    /// <summary>Large cards, panels and piles are there to be read, and what the narrator asked for may have been done already.</summary>
    private bool IsInTheWayOfReading =>
        GameViewController.FullCardPanel is { IsOpen: true }
        || (GameViewController.InspectorPanel is { IsOpen: true } && !IsGuidedWindowOpen)
        || ScreenReader.Find(GameViewController) != null;

    private Vector2 FindPlace(TutorialPopup popup)
    {
        var usual = DefaulPopupPosition with { Y = popup.Y ?? DefaulPopupPosition.Y };

        // Over the panels, which are dimmed then: the window has its button where the popup usually is.
        if (popup.Moment != null)
            return IsGuidedWindowOpen ? usual with { Y = -TutorialTemplate.FromScreenEdge } : usual;

        // Measured from the upper right corner, like the usual one.
        var (canvas, size) = (Stage.Stage.Current.CanvasSize, PopupPanel.RectTransform.Size);
        float left = size.X - canvas.X - usual.X, low = size.Y - canvas.Y + TutorialTemplate.OverHints;
        var (buttons, places) = (FindButtons(), FindOfferedPlaces().ToList());

        // Boards lean to the right: the lower left corner is the next one that is free.
        return new[] { usual, new(left, low), new(usual.X, low), new(left, usual.Y) }.MinBy(corner =>
        {
            var box = new Box(canvas.X + corner.X - size.X, canvas.Y + corner.Y - size.Y, size.X, size.Y);

            // Of lands and pieces there are many, and one of them may be covered rather than a button.
            return (buttons.Count(button => AreOverEachOther(box, button)), places.Count(box.Contains));
        });
    }

    /// <summary>He comes back when the player has read.</summary>
    private void StepAside()
    {
        if (_isAside == IsInTheWayOfReading)
            return;

        _isAside = !_isAside;
        Voice.BlocksPointer = !_isAside;
        Tweens.Kill(Voice);
        Voice.FadeTo(_isAside ? 0 : 1, StepAsideDuration);
    }

    private void StayOutOfTheWay()
    {
        if (PopupPanel.Popup is not { Moment: null } hint)
            return;

        var covered = FindBox(PopupPanel.RectTransform);

        if (FindButtons().Exists(button => AreOverEachOther(covered, button)))
            MovePopup(FindPlace(hint));

        Schedule(nameof(StayOutOfTheWay), TimeBetweenLooks, StayOutOfTheWay);
    }

    /// <summary>Whatever can be clicked beside the map, in canvas units.</summary>
    private List<Box> FindButtons()
    {
        var buttons = new List<Button>();
        GameViewController.Panels!.GetInChildren(buttons);
        return [.. buttons.Where(static button => button.CanBeUsed).Select(static button => FindBox(button.Node.Rect!))];
    }

    private static bool AreOverEachOther(Box one, Box other) => one.Cut(other) is { Width: > 0, Height: > 0 };

    private static Box FindBox(Rect rect)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        rect.GetScreenCorners(corners, Camera.Interface);
        var (low, size) = (corners[0] / Stage.Stage.Current.Scale, (corners[2] - corners[0]) / Stage.Stage.Current.Scale);
        return new(low.X, low.Y, size.X, size.Y);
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

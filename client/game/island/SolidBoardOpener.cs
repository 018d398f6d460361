using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A right click on a board of the solid island opens it at full size. Views of the interface hear of such clicks by themselves.</summary>
public class SolidBoardOpener : Component, IStep
{
    private const int RightButton = 1;

    private IslandBoardView? _pressed;
    private Vector2 _place;

    void IStep.Step()
    {
        if (Pointer.WentDown(RightButton))
            (_pressed, _place) = (FindBoard(), Pointer.Position);

        if (!Pointer.WentUp(RightButton))
            return;

        if (_pressed != null && _pressed == FindBoard() && Vector2.Distance(_place, Pointer.Position) <= GameConstants.MouseClickDriftThreshold)
            _pressed.Node.Get<ShowFullIslandBoard>()?.Show();

        _pressed = null;
    }

    /// <summary>Pieces stand on their board.</summary>
    private static IslandBoardView? FindBoard()
    {
        if (Pointer.IsOverInterface || BaseView.DraggingView != null || Camera.Main is not { } camera)
            return null;

        var (origin, direction) = camera.Ray(Pointer.Position);
        return World.Cast(origin, direction, out var hit, out _) ? hit.Node.GetInParents<IslandBoardView>() : null;
    }
}

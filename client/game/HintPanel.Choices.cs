using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// With several lines, the drawer lies over pieces that can be chosen.
public partial class HintPanel
{
    /// <summary>The pointer is on the texts, and behind them a piece waits for it.</summary>
    private bool IsHidingPiece()
    {
        if (!_showing || !IsUnderPointer(HintParent) || Camera.Main is not { } camera)
            return false;

        for (int i = 0; i < Buttons.Children.Count; i++)
            if (Buttons.Children[i].IsActive && IsUnderPointer(Buttons.Children[i]))
                return false;

        // Only those that can be used are hit.
        var (origin, direction) = camera.Ray(Pointer.Position);
        return World.Cast(origin, direction, out var hit, out _) && hit.Node.GetInParents<PieceView>() != null;
    }

    private static bool IsUnderPointer(Node node) => node.Rect is { } rect && rect.Local.Contains(rect.FromScreen(Pointer.Position));
}

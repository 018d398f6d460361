using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// With several lines, the drawer lies over pieces and lands that can be chosen.
public partial class HintPanel
{
    /// <summary>The pointer is on the texts, and behind them a piece or a land waits for it.</summary>
    private bool IsHidingChoice()
    {
        if (!_showing || !IsUnderPointer(HintParent))
            return false;

        for (int i = 0; i < Buttons.Children.Count; i++)
            if (Buttons.Children[i].IsActive && IsUnderPointer(Buttons.Children[i]))
                return false;

        // The flat map belongs to the interface, the solid island to the world.
        var behind = Pointer.FindBehind(WholeGroup) ?? FindInWorld();

        // Of the pieces, only those that can be used are hit.
        return behind?.GetInParents<PieceView>() != null || behind?.GetInParents<LandView>() is { CanBeClicked: true };
    }

    private static Node? FindInWorld()
    {
        if (Camera.Main is not { } camera)
            return null;

        var (origin, direction) = camera.Ray(Pointer.Position);
        return World.Cast(origin, direction, out var hit, out _) ? hit.Node : null;
    }

    private static bool IsUnderPointer(Node node) => node.Rect is { } rect && rect.Local.Contains(rect.FromScreen(Pointer.Position));
}

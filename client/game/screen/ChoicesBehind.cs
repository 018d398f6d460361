using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>For panels that lie over the island: whether they hide what the player wants to choose.</summary>
internal static class ChoicesBehind
{
    /// <summary>Behind the panel, a piece or a land waits for the pointer.</summary>
    public static bool IsAny(CanvasGroup panel)
    {
        // The flat map belongs to the interface, the solid island to the world.
        var behind = Pointer.FindBehind(panel) ?? FindInWorld();

        // Of the pieces, only those that can be used are hit.
        return behind?.GetInParents<PieceView>() != null || behind?.GetInParents<LandView>() is { } land && (land.CanBeClicked || (BaseView.DraggingView != null && land.IsLit));
    }

    public static bool IsUnderPointer(Node node) => node.Rect is { } rect && rect.Local.Contains(rect.FromScreen(Pointer.Position));

    private static Node? FindInWorld()
    {
        if (Camera.Main is not { } camera)
            return null;

        var (origin, direction) = camera.Ray(Pointer.Position);
        return World.Cast(origin, direction, out var hit, out _) ? hit.Node : null;
    }
}

using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Closes the buttons over a power deck by the back key, and by a click on anything else.</summary>
internal sealed class PowerDeckDismissal : Component, IStep
{
    // Set by the builder.
    public PowerDeckView Deck = null!;

    void IStep.Step()
    {
        if ((Pointer.WentDown() && !IsPointerInside()) || MenuController.ShouldGoBack(this))
            Deck.CleanupActivationButtons();
    }

    protected override void OnEnabled() => MenuController.RegisterForBackButton(this);

    protected override void OnDisabled() => MenuController.UnregisterForBackButton(this);

    /// <summary>A click on the deck closes them by itself, and must not find them closed.</summary>
    private bool IsPointerInside() => IsPointerOver(Deck.Node) || IsPointerOver(Node) || IsPointerOver(Deck.ConfirmActivationButtonParent!);

    private static bool IsPointerOver(Node node)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        node.Rect!.GetScreenCorners(corners, Camera.Interface);
        var (low, high) = (corners[0], corners[2]);
        return new Box(low.X, low.Y, high.X - low.X, high.Y - low.Y).Contains(Pointer.Position);
    }
}

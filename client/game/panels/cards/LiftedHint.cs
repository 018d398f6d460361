using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A part of a card that lies above the neighbours as long as it is shown.</summary>
public class LiftedHint : BaseView
{
    /// <summary>Narrow panels have smaller cards. These words stay as large as they were made.</summary>
    public Node? ReadableOn;

    /// <summary>Of the card: what stands there stays in sight.</summary>
    public float FreeLeft;

    private Vector2? _home;

    protected override void OnEnabled()
    {
        SetInFront(true);

        if (ReadableOn is not { } card)
            return;

        Rect!.AnchoredPosition = _home ??= Rect.AnchoredPosition;
        bool isSmall = card.LocalScale.X is > 0 and < 1;
        float scale = isSmall ? 1 / card.LocalScale.X : 1;
        Node.LocalScale = new(scale);

        if (FreeLeft > 0)
            Rect.AnchoredPosition = Rect.AnchoredPosition with { X = FreeLeft + Rect.Size.X * scale * Rect.Pivot.X };

        if (isSmall)
            Rect.MoveOnScreen(Camera.Interface);
    }
}

using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A part of a card that lies above the neighbours as long as it is shown.</summary>
public class LiftedHint : BaseView
{
    /// <summary>Narrow panels have smaller cards. These words stay as large as they were made.</summary>
    public Node? ReadableOn;

    private Vector2? _home;

    protected override void OnEnabled()
    {
        SetInFront(true);

        if (ReadableOn is not { } card)
            return;

        Rect!.AnchoredPosition = _home ??= Rect.AnchoredPosition;
        bool isSmall = card.LocalScale.X is > 0 and < 1;
        Node.LocalScale = new(isSmall ? 1 / card.LocalScale.X : 1);

        if (isSmall)
            Rect.MoveOnScreen(Camera.Interface);
    }
}

using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A part of a card that lies above the neighbours as long as it is shown.</summary>
public class LiftedHint : BaseView, ILateStep
{
    /// <summary>Narrow panels have smaller cards. These words stay as large as they were made.</summary>
    public Node? ReadableOn;

    /// <summary>Of the card: what stands there stays in sight.</summary>
    public float FreeLeft;

    private Vector2? _home;

    /// <summary>Of the card, for which the words were fitted.</summary>
    private float _scale;

    protected override void OnEnabled()
    {
        SetInFront(true);

        if (ReadableOn is { } card)
            Fit(card);
    }

    /// <summary>The row may fill up, or find its scale only now.</summary>
    void ILateStep.LateStep()
    {
        if (ReadableOn is { } card && card.LocalScale.X != _scale)
            Fit(card);
    }

    private void Fit(Node card)
    {
        _scale = card.LocalScale.X;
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

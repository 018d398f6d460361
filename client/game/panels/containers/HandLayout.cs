using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A row of cards held in a hand: they overlap when there are too many, and lean away from the middle.</summary>
public class HandLayout : RowLayout
{
    /// <summary>Half the degrees that a card leans for each step from the middle.</summary>
    public float RotationFactor = 1;

    /// <summary>How much the outer cards hang down.</summary>
    public float YFactor = 1;

    public float RegularSpacing;

    protected override void Arrange(IReadOnlyList<Node> children)
    {
        Spacing = FindSpacing(children);
        base.Arrange(children);

        for (int i = 0; i < children.Count; i++)
            Lean(children[i], i, children.Count);
    }

    private float FindSpacing(IReadOnlyList<Node> children)
    {
        float total = 0;

        for (int i = 0; i < children.Count; i++)
            total += children[i].Rect!.Size.X;

        float available = Inner.Width;
        return children.Count > 1 && total + RegularSpacing * (children.Count - 1) > available ? (available - total) / (children.Count - 1) : RegularSpacing;
    }

    private void Lean(Node card, int index, int count)
    {
        float fromMiddle = MathF.Abs(index - count / 2f + 0.5f);
        float angle = 2 * RotationFactor * fromMiddle;
        int steps = (int)MathF.Ceiling(fromMiddle);
        card.LocalEuler = new(0, 0, index + 0.5f > count / 2f ? -angle : angle);
        card.LocalPosition -= new System.Numerics.Vector3(0, YFactor * steps * (steps + 1) / 2 - (card.Get<PowerCardView>()?.Lift ?? 0), 0);
    }
}

using System.Numerics;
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

    /// <summary>Of all cards that lie here. None for what they have.</summary>
    public float? CardScale;

    /// <summary>Where the cards were and how large when they began to slide, and the rest of the way: from 1 to 0.</summary>
    private readonly Dictionary<Node, (Vector3 Position, Vector3 Scale)> _slidingFrom = [];
    private float _rest;
    private Tween? _slide;

    /// <summary>These get other places now, and go there instead of being there at once.</summary>
    public void Slide(IEnumerable<Node> cards, float seconds)
    {
        _slide?.Stop();
        _slidingFrom.Clear();

        if (seconds <= 0)
            return;

        foreach (var card in cards)
            _slidingFrom[card] = (card.Position, card.LocalScale);

        _rest = 1;
        _slide = this.Value(1, 0, seconds, rest =>
        {
            _rest = rest;
            ArrangeAgain();
        }).Then(_slidingFrom.Clear);
    }

    protected override void Arrange(IReadOnlyList<Node> children)
    {
        Spacing = FindSpacing(children);
        base.Arrange(children);

        for (int i = 0; i < children.Count; i++)
        {
            Lean(children[i], i, children.Count);
            bool isSliding = _slidingFrom.TryGetValue(children[i], out var from);

            // What only keeps a place has no size.
            if (CardScale is { } scale && children[i].LocalScale != Vector3.Zero)
                children[i].LocalScale = isSliding ? Vector3.Lerp(new(scale), from.Scale, _rest) : new(scale);

            if (isSliding)
                children[i].Position = Vector3.Lerp(children[i].Position, from.Position, _rest);
        }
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
        card.LocalPosition -= new Vector3(0, YFactor * steps * (steps + 1) / 2 - (card.Get<PowerCardView>()?.Lift ?? 0), 0);
    }
}

using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Swings the node's place or scale and leaves it as it was. Adds itself to other tweens.</summary>
internal sealed class Punch(Node node, Vector3 by, int vibrato, float elasticity, Action<Node, Vector3> add) : Tween
{
    private Vector3 _added;

    private protected override void Apply(float share)
    {
        var now = share >= 1 ? Vector3.Zero : by * (1 - share) * Swing(share);
        add(node, now - _added);
        _added = now;
    }

    private float Swing(float share)
    {
        float swing = MathF.Sin(MathF.PI * vibrato * share);
        return swing < 0 ? swing * elasticity : swing;
    }
}

using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Adds a move or a turn to whatever else moves the node.</summary>
internal sealed class MoveBy(Node node, Vector3 by, Action<Node, Vector3> add) : Tween
{
    private float _done;

    private protected override void Apply(float share)
    {
        add(node, by * (share - _done));
        _done = share;
    }
}

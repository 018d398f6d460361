using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Makes its node smaller when what stands in it is wider or higher than the room.</summary>
public class FitInside : Component, ILateStep
{
    public Rect Room = null!;

    private Vector2 _size;

    void ILateStep.LateStep()
    {
        if (Node.Children.Count == 0)
            return;

        var size = new Vector2(Node.Children[0].Rect!.Size.X, Node.Rect!.Size.Y);

        if (size == _size)
            return;

        _size = size;
        var share = Room.Size / Vector2.Max(Vector2.One, size);
        Node.LocalScale = new(Math.Min(1, Math.Min(share.X, share.Y)));
    }
}

using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Where and how large a node is seen, to put it there again under another parent.</summary>
internal readonly struct SeenPlace(Node node)
{
    private readonly Vector3 _position = node.Position;
    private readonly Quaternion _rotation = node.Rotation;
    private readonly Vector3 _scale = node.WorldScale;
    private readonly Vector2 _size = node.Rect?.Size ?? default;

    public void Restore(Node node)
    {
        node.WorldScale = _scale;
        node.Rotation = _rotation;
        node.Rect?.SetSize(_size.X, _size.Y);
        node.Position = _position;
    }
}

using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Where the node stands, relative to its parent and in the world.</summary>
public sealed partial class Node
{
    private const float Degree = MathF.PI / 180;

    private Vector3 _position;
    private Quaternion _rotation = Quaternion.Identity;
    private Vector3? _euler = Vector3.Zero;
    private Vector3 _scale = Vector3.One;
    private Matrix4x4 _world;
    private bool _isMoved = true;

    /// <summary>Relative to the parent; of interface nodes, from pivot to pivot.</summary>
    public Vector3 LocalPosition
    {
        get
        {
            Settle();
            return _position;
        }
        set
        {
            if (Rect != null)
                Rect.MoveTo(new(value.X, value.Y));
            else if (_position.X != value.X || _position.Y != value.Y)
                MoveTo(value);

            if (_position.Z != value.Z)
                MoveTo(_position with { Z = value.Z });
        }
    }

    public Quaternion LocalRotation
    {
        get => _rotation;
        set
        {
            if (_rotation == value)
                return;

            _rotation = value;
            _euler = null;
            MarkMoved();
        }
    }

    /// <summary>Degrees; turns about z first, then x, then y. Keeps the numbers that were set, also beyond a full turn.</summary>
    public Vector3 LocalEuler
    {
        get => _euler ??= ToEuler(_rotation);
        set
        {
            if (_euler == value)
                return;

            LocalRotation = Quaternion.CreateFromYawPitchRoll(value.Y * Degree, value.X * Degree, value.Z * Degree);
            _euler = value;
        }
    }

    public Vector3 LocalScale
    {
        get => _scale;
        set
        {
            if (_scale == value)
                return;

            _scale = value;
            MarkMoved();
        }
    }

    /// <summary>In the world.</summary>
    public Vector3 Position
    {
        get => World.Translation;
        set
        {
            if (Parent == null)
                LocalPosition = value;
            else if (Matrix4x4.Invert(Parent.World, out var toParent))
                LocalPosition = Vector3.Transform(value, toParent);
        }
    }

    /// <summary>In the world.</summary>
    public Quaternion Rotation
    {
        get => Parent == null ? _rotation : Quaternion.Concatenate(_rotation, Parent.Rotation);
        set => LocalRotation = Parent == null ? value : Quaternion.Concatenate(value, Quaternion.Inverse(Parent.Rotation));
    }

    public Matrix4x4 World
    {
        get
        {
            Settle();
            return _world;
        }
    }

    /// <summary>Local +z in the world.</summary>
    public Vector3 Forward => Vector3.Normalize(Vector3.Transform(Vector3.UnitZ, Rotation));

    /// <summary>The product of all scales above and its own.</summary>
    internal Vector3 WorldScale
    {
        get => Parent == null ? _scale : _scale * Parent.WorldScale;
        set
        {
            var above = Parent?.WorldScale ?? Vector3.One;

            if (above.X != 0 && above.Y != 0 && above.Z != 0)
                LocalScale = value / above;
        }
    }

    /// <summary>The place or size of this node changed, and with it everything below.</summary>
    internal void MarkMoved()
    {
        if (Stage is not { IsPlacing: true })
            MarkChanged();

        Unsettle();
    }

    /// <summary>Computes the place, if something on the way to the root has changed.</summary>
    internal void Settle()
    {
        if (!_isMoved)
            return;

        Parent?.Settle();
        _isMoved = false;

        if (Rect != null)
        {
            var place = Rect.Resolve(Parent?.Rect);
            _position = new(place, _position.Z);
        }

        _world = Matrix4x4.CreateScale(_scale);

        if (!_rotation.IsIdentity)
            _world *= Matrix4x4.CreateFromQuaternion(_rotation);

        _world.Translation = _position;

        if (Parent != null)
            _world *= Parent._world;
    }

    private void MoveTo(Vector3 position)
    {
        _position = position;
        MarkMoved();
    }

    /// <summary>Below an unsettled node everything is unsettled, so there is nothing to do then.</summary>
    private void Unsettle()
    {
        if (_isMoved)
            return;

        _isMoved = true;

        foreach (var child in _children)
            child.Unsettle();
    }

    private static Vector3 ToEuler(Quaternion q)
    {
        float sine = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);

        // Looking straight up or down, a turn about z is a turn about y.
        if (MathF.Abs(sine) > 0.99999f)
            return new(MathF.CopySign(90, sine), 2 * MathF.Atan2(q.Y, q.W) / Degree, 0);

        return new(
            MathF.Asin(sine) / Degree,
            MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y)) / Degree,
            MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z)) / Degree);
    }
}

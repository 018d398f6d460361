using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Turns its node towards another one every frame while enabled, so that a camera on it has the target in its middle.</summary>
public class LookAt : Component, ILateStep
{
    private const float Reached = 1e-4f;

    public Node? Target { get; set; }

    /// <summary>Seconds in which two thirds of the turn are done: a new target is approached softly. 0 = at once.</summary>
    public float Softness { get; set; } = 0.25f;

    public void LateStep()
    {
        if (Target is not { IsDestroyed: false } target)
            return;

        var way = target.Position - Node.Position;

        if (way.LengthSquared() < Reached)
            return;

        // Straight up or down the board, y can't be the upper side of the picture.
        var up = MathF.Abs(way.X) + MathF.Abs(way.Z) < Reached ? Vector3.UnitZ : Vector3.UnitY;
        var goal = Quaternion.CreateFromRotationMatrix(Matrix4x4.CreateWorld(default, way, up));
        float share = Softness <= 0 ? 1 : 1 - MathF.Exp(-Clock.Delta / Softness);
        var turned = Quaternion.Slerp(Node.Rotation, goal, share);
        var rest = goal * Quaternion.Conjugate(turned);

        // It has to arrive: a picture that still changes by nothing is drawn again and again.
        Node.Rotation = new Vector3(rest.X, rest.Y, rest.Z).Length() < Reached ? goal : turned;
    }
}

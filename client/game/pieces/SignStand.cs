using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Keeps the sign of a presence upright on the screen, wherever on the island it stands.</summary>
public class SignStand : Component, ILateStep
{
    /// <summary>So much nearer to the player than its foot: the sign leans back, and must not reach into the house behind it.</summary>
    private const float Nearer = 0.42f;

    /// <summary>The foot of the sign, from the ground of the presence.</summary>
    public Vector3 Foot;

    public void LateStep()
    {
        if (Camera.Main is not { Node.IsDestroyed: false } camera || Node.Parent is not { } parent)
            return;

        var foot = Vector3.Transform(Foot, parent.World);
        Node.Rotation = camera.Node.Rotation;
        Node.Position = foot + Vector3.Normalize(camera.Node.Position - foot) * Vector3.TransformNormal(new(0, 0, Nearer), parent.World).Length();
    }
}

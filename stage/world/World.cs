using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Questions about the solid things of the world.</summary>
public static class World
{
    /// <summary>The nearest hit of all enabled colliders.</summary>
    public static bool Cast(Vector3 origin, Vector3 direction, [MaybeNullWhen(false)] out Collider hit, out Vector3 point)
    {
        float nearest = float.MaxValue;
        Collider? found = null;

        foreach (var collider in WorldParts.Current.Colliders)
        {
            // Lengths stay comparable: the direction is turned into the collider's space without being normalised.
            if (collider.Mesh == null || !Matrix4x4.Invert(collider.Node.World, out var toLocal))
                continue;

            var distance = collider.Mesh.Hit(Vector3.Transform(origin, toLocal), Vector3.TransformNormal(direction, toLocal));

            if (distance < nearest)
                (nearest, found) = (distance.Value, collider);
        }

        hit = found;
        point = found == null ? default : origin + direction * nearest;
        return found != null;
    }
}

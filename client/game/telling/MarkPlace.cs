using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A point of the island that a sign on the screen follows, however the map moves.</summary>
internal readonly record struct MarkPlace(Node Node, Vector3 Local)
{
    public Vector3 World => Vector3.Transform(Local, Node.World);

    public static MarkPlace At(LandView land, Vector3 world) =>
        new(land.Node, Matrix4x4.Invert(land.Node.World, out var toLand) ? Vector3.Transform(world, toLand) : default);
}

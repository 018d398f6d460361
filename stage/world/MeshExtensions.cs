namespace Quillmarsh.Stage;

/// <summary>Bodies for nodes.</summary>
public static class MeshExtensions
{
    /// <param name="node">Gets the body.</param>
    /// <param name="mesh">Its shape.</param>
    /// <param name="look">Of all its parts.</param>
    /// <param name="order">One of <see cref="WorldOrder"/>.</param>
    public static MeshRenderer AddMesh(this Node node, Mesh mesh, Material look, int order) => node.Add<MeshRenderer>(renderer =>
    {
        renderer.Mesh = mesh;
        renderer.Materials = [look];
        renderer.Order = order;
    });
}

using Microsoft.Xna.Framework.Graphics;

namespace Quillmarsh.Stage;

/// <summary>A mesh on the GPU. Forgotten together with its mesh.</summary>
internal sealed class MeshBuffers
{
    private MeshBuffers(GraphicsDevice device, Mesh mesh)
    {
        Vertices = new(device, WorldVertexLayout.Declaration, mesh.Vertices.Length, BufferUsage.WriteOnly);
        Vertices.SetData(mesh.Vertices);
        Indices = new(device, IndexElementSize.ThirtyTwoBits, mesh.Indices.Length, BufferUsage.WriteOnly);
        Indices.SetData(mesh.Indices);
    }

    public VertexBuffer Vertices { get; }
    public IndexBuffer Indices { get; }

    public static MeshBuffers Of(Mesh mesh, GraphicsDevice device)
    {
        if (mesh.Buffers is not MeshBuffers buffers || buffers.Vertices.GraphicsDevice != device)
            mesh.Buffers = buffers = new(device, mesh);

        return buffers;
    }
}

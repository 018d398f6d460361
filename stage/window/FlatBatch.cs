using System.Numerics;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;

namespace Quillmarsh.Stage;

/// <summary>Collects small flat things that look the same, such as all contact shadows, so that one draw call shows them.</summary>
internal sealed class FlatBatch(GraphicsDevice device) : IDisposable
{
    /// <summary>Larger meshes are faster on their own.</summary>
    public const int MostCorners = 8;

    private readonly List<WorldVertex> _vertices = [];
    private readonly List<int> _indices = [];
    private WorldVertex[] _vertexData = new WorldVertex[1024];
    private int[] _indexData = new int[2048];
    private DynamicVertexBuffer? _vertexBuffer;
    private DynamicIndexBuffer? _indexBuffer;

    public int IndexCount => _indices.Count;

    public void Add(ReadOnlySpan<WorldVertex> vertices, ReadOnlySpan<int> indices, in Matrix4x4 place)
    {
        int first = _vertices.Count;
        var turn = WorldVertex.NormalsOf(place);

        foreach (ref readonly var vertex in vertices)
            _vertices.Add(vertex.At(place, turn));

        foreach (int index in indices)
            _indices.Add(first + index);
    }

    /// <summary>Hands everything over as the current buffers of the device.</summary>
    public void Use()
    {
        Fit(ref _vertexData, _vertices.Count);
        Fit(ref _indexData, _indices.Count);
        CollectionsMarshal.AsSpan(_vertices).CopyTo(_vertexData);
        CollectionsMarshal.AsSpan(_indices).CopyTo(_indexData);

        if (_vertexBuffer == null || _vertexBuffer.VertexCount < _vertices.Count || _indexBuffer!.IndexCount < _indices.Count)
        {
            Dispose();
            _vertexBuffer = new(device, WorldVertexLayout.Declaration, _vertexData.Length, BufferUsage.WriteOnly);
            _indexBuffer = new(device, IndexElementSize.ThirtyTwoBits, _indexData.Length, BufferUsage.WriteOnly);
        }

        _vertexBuffer.SetData(_vertexData, 0, _vertices.Count, SetDataOptions.Discard);
        _indexBuffer!.SetData(_indexData, 0, _indices.Count, SetDataOptions.Discard);
        device.SetVertexBuffer(_vertexBuffer);
        device.Indices = _indexBuffer;
    }

    public void Clear()
    {
        _vertices.Clear();
        _indices.Clear();
    }

    public void Dispose()
    {
        _vertexBuffer?.Dispose();
        _indexBuffer?.Dispose();
        _vertexBuffer = null;
        _indexBuffer = null;
    }

    private static void Fit<T>(ref T[] data, int count)
    {
        if (data.Length < count)
            data = new T[(int)BitOperations.RoundUpToPowerOf2((uint)count)];
    }
}

/*
 * Maps the bytes of one corner to shader inputs: place, normal, packed colour and texture
 * coordinates.
 */
using Microsoft.Xna.Framework.Graphics;

namespace Quillmarsh.Stage;

/// <summary>Tells the GPU how a <see cref="WorldVertex"/> is built.</summary>
internal static class WorldVertexLayout
{
    /// <summary>
    /// Offsets count bytes without gaps: 12 + 12 + 4 + 8 make 36 a corner, so a changed field moves
    /// all those after it.
    /// </summary>
    public static VertexDeclaration Declaration { get; } = new(
        new VertexElement(0, VertexElementFormat.Vector3, VertexElementUsage.Position, 0),
        new VertexElement(12, VertexElementFormat.Vector3, VertexElementUsage.Normal, 0),
        new VertexElement(24, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new VertexElement(28, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0));
}

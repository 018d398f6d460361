/*
 * Paints a node's meshes with Skia on the CPU. Take does all the work at once: it joins the
 * camera's view and projection, then has Paint draw each mesh once per material. Paint gets
 * projected, sorted corners from FarthestFirst and their colours from Tinted. There is no depth
 * buffer, so whatever is painted later covers what is already there.
 */
using System.Numerics;
using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>Pictures of the world without a GPU: textures and plain colours, no light; faces are painted from the farthest to the nearest.</summary>
internal sealed class FlatPhotographer : IPhotographer
{
    private readonly WorldList _list = new();

    public Func<SKBitmap> Take(Camera camera, Node root, int width, int height)
    {
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear(new SKColorF(camera.Background.R, camera.Background.G, camera.Background.B, camera.Background.A));
        // Projected places run from -1 to 1 with y up. The negative scale turns them over: at
        // height 200, y = 1 lands on row 0 and y = -1 on row 200.
        canvas.Translate(width / 2f, height / 2f);
        canvas.Scale(width / 2f, -height / 2f);
        var look = camera.View * camera.Projection(width / (float)height);

        foreach (var entry in _list.Find(root))
            if (entry.Mesh is { } renderer)
                foreach (var material in renderer.Materials)
                    Paint(canvas, renderer.Mesh, material, renderer.Node.World * look);

        // Already painted; every call hands out the same bitmap, which Camera.Photograph disposes
        // after use.
        return () => picture;
    }

    private static void Paint(SKCanvas canvas, Mesh mesh, Material material, in Matrix4x4 look)
    {
        var corners = FarthestFirst(mesh, look);
        var texture = material.Texture;
        using var shader = texture?.Image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var paint = new SKPaint
        {
            Shader = shader,
            IsAntialias = true,
            BlendMode = material.Blend == Blend.Add ? SKBlendMode.Plus : SKBlendMode.SrcOver
        };
        // Skia wants texture places in pixels: 0.5 across a width of 256 becomes 128.
        var size = texture == null ? Vector2.One : new Vector2(texture.Width, texture.Height);
        using var vertices = SKVertices.CreateCopy(
            SKVertexMode.Triangles,
            Array.ConvertAll(corners, corner => new SKPoint(corner.Place.X, corner.Place.Y)),
            texture == null ? null : Array.ConvertAll(corners, corner => new SKPoint(corner.Texture.X * size.X, corner.Texture.Y * size.Y)),
            Array.ConvertAll(corners, corner => Tinted(corner.Color, material)));
        // Dst keeps the corner colours alone; Modulate multiplies them with the texture.
        canvas.DrawVertices(vertices, texture == null ? SKBlendMode.Dst : SKBlendMode.Modulate, paint);
    }

    /// <summary>Three corners a face, seen through the camera.</summary>
    private static WorldVertex[] FarthestFirst(Mesh mesh, Matrix4x4 look)
    {
        var seen = Array.ConvertAll(mesh.Vertices, vertex =>
        {
            var place = Vector4.Transform(new Vector4(vertex.Place, 1), look);
            // Skia gets flat points, so perspective is divided out here. The lower limit keeps
            // corners beside or behind the camera from dividing by zero or flipping over.
            return vertex with { Place = new Vector3(place.X, place.Y, place.Z) / Math.Max(place.W, 1e-3f) };
        });

        // The sum of three depths sorts like their mean; equal faces keep the mesh's order.
        return [.. mesh.Indices.Chunk(3).OrderByDescending(face => face.Sum(corner => seen[corner].Place.Z)).SelectMany(face => face).Select(corner => seen[corner])];
    }

    private static SKColor Tinted(uint color, Material material)
    {
        float alpha = (color >> 24) / 255f;
        var (light, tint) = (material.Emission, material.Tint);
        // Corner colours carry their alpha multiplied in, but SKColor wants them without: 64 at
        // alpha 128 becomes 127. The limit of 1/255 avoids dividing by zero, and the clamp catches
        // tint plus emission above 1.
        byte Part(int shift, float factor) => (byte)Math.Clamp((color >> shift & 255) * factor / Math.Max(alpha, 1 / 255f), 0, 255);
        return new(Part(0, tint.R + light.R), Part(8, tint.G + light.G), Part(16, tint.B + light.B), (byte)(alpha * material.Opacity * 255));
    }
}

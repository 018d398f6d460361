using System.Numerics;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View;

/// <summary>The sign of a spirit as a body of light, with its foot at the origin and its face towards z.</summary>
internal static class SpiritSign
{
    public const float Height = 0.6f;

    private const float KeylineWidth = 2.6f;

    /// <summary>The material carries the colours from the top of the sign to its foot, and below them that of the keyline.</summary>
    private const int ColorRows = 64;
    private const float LightShare = 0.8f;
    private const float KeylineRow = 0.95f;

    /// <summary>Layers must not flicker where they lie on each other.</summary>
    private const float LayerDistance = 0.008f;

    private static readonly Dictionary<string, Mesh> Meshes = [];

    public static Mesh FindMesh(string spiritIdentifier) =>
        Meshes.TryGetValue(spiritIdentifier, out var mesh) ? mesh : Meshes[spiritIdentifier] = BuildMesh(Emblem.Read(spiritIdentifier));

    /// <summary>White at the top, running into the colour of the spirit. The light of the spirit comes on top: together they give exactly these colours.</summary>
    public static Material CreateMaterial(Color color)
    {
        var surface = new Surface(4, ColorRows);
        surface.Paint(canvas =>
        {
            var (foot, line) = (Color.Mix(color, Color.White, 0.3f), Color.Mix(color, Palette.Ink, 0.78f));
            float end = ColorRows * LightShare;
            using var shader = SKShader.CreateLinearGradient(default, new(0, end), [SKColors.White, GroundBrush.Ink(foot)], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shader };
            canvas.DrawRect(0, 0, 4, end + 3, paint);
            using var keyline = new SKPaint { Color = GroundBrush.Ink(line) };
            canvas.DrawRect(0, end + 3, 4, ColorRows, keyline);
        });
        return new() { Texture = surface, Lit = false, Tint = new(1 - color.R, 1 - color.G, 1 - color.B), Emission = color };
    }

    private static Mesh BuildMesh(Emblem emblem)
    {
        var flat = Mesh.Build(body =>
        {
            foreach (var outline in emblem.Silhouette)
                Keyline(body, outline);

            foreach (var outline in emblem.Light)
                body.Polygon(outline, LayerDistance, Color.White, static point => new(0.5f, (1 - point.Y / Emblem.Size) * LightShare));

            foreach (var outline in emblem.Cuts)
                body.Polygon(outline, 2 * LayerDistance, Color.White, static _ => new(0.5f, KeylineRow));
        });

        const float scale = Height / Emblem.Size;
        return Mesh.Build(body => body.Add(flat, Matrix4x4.CreateScale(scale, scale, 1) * Matrix4x4.CreateTranslation(-Height / 2, 0, 0)));
    }

    /// <summary>The silhouette and a band around it.</summary>
    private static void Keyline(MeshBuilder body, Vector2[] outline)
    {
        body.Polygon(outline, 0, Color.White, static _ => new(0.5f, KeylineRow));
        var rim = Widen(outline, IsCounterClockwise(outline) ? -KeylineWidth : KeylineWidth);

        for (int i = 0; i < outline.Length; i++)
        {
            int next = (i + 1) % outline.Length;
            body.Polygon([outline[i], outline[next], rim[next], rim[i]], 0, Color.White, static _ => new(0.5f, KeylineRow));
        }
    }

    /// <summary>A line beside the outline; positive: to the left of its way. Sharp corners are cut.</summary>
    private static Vector2[] Widen(Vector2[] outline, float distance)
    {
        const float sharpest = 0.6f;
        var wide = new Vector2[outline.Length];

        for (int i = 0; i < outline.Length; i++)
        {
            var into = Left(outline[i] - outline[(i + outline.Length - 1) % outline.Length]);
            var away = Left(outline[(i + 1) % outline.Length] - outline[i]);
            var middle = into + away;
            middle = middle.LengthSquared() > 1e-6f ? Vector2.Normalize(middle) : into;
            wide[i] = outline[i] + middle * (distance / Math.Max(sharpest, Vector2.Dot(middle, into)));
        }

        return wide;
    }

    private static Vector2 Left(Vector2 way) => way == Vector2.Zero ? way : Vector2.Normalize(new(-way.Y, way.X));

    private static bool IsCounterClockwise(Vector2[] outline)
    {
        float area = 0;

        for (int i = 0; i < outline.Length; i++)
        {
            Vector2 a = outline[i], b = outline[(i + 1) % outline.Length];
            area += a.X * b.Y - b.X * a.Y;
        }

        return area > 0;
    }
}

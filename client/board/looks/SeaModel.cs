using System.Numerics;
using Quillmarsh.Emberveil.View.CardArt;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View;

/// <summary>The open sea around a solid island: light that fades outwards, glitter, and on old charts a rose with lines that leave it.</summary>
internal static class SeaModel
{
    /// <summary>Height of the water.</summary>
    public const float Depth = -0.3f;

    /// <summary>Half the way across; nobody looks so far.</summary>
    private const float Reach = 160;

    /// <summary>Half the part that the picture of the sea covers. Beyond it goes on as at its rim.</summary>
    private const float Painted = 36;
    private const int PictureSide = 256;
    private const int Lines = 32;

    /// <summary>The water itself, around the middle of the island.</summary>
    public static readonly Mesh Water = Mesh.Build(b =>
        b.Polygon([new(-Reach, -Reach), new(Reach, -Reach), new(Reach, Reach), new(-Reach, Reach)], 0, Color.White, point => new Vector2(point.X, -point.Y) / (2 * Painted) + new Vector2(0.5f)));

    /// <summary>In white.</summary>
    public static readonly Mesh Glitter = Mesh.Build(b =>
    {
        const float width = 44, height = 30;
        var random = new SceneRandom(9);

        for (int i = 0; i < 900; i++)
        {
            float length = (float)random.Between(0.5, 2.4), thickness = (float)random.Between(0.008, 0.022);
            var middle = new Vector3((float)random.Between(-width, width), (float)random.Between(-height, height), 0);
            var light = Color.White.WithAlpha((float)random.Between(0.1, 0.28));
            Vector3 half = new(length / 2, 0, 0), up = new(0, thickness, 0);
            b.Triangle(middle - half, middle - up, middle + up, light);
            b.Triangle(middle + half, middle + up, middle - up, light);
        }
    });

    /// <summary>In white, around its own middle, one unit from there to the tips.</summary>
    public static readonly Mesh Rose = Mesh.Build(BuildRose);

    public static Material CreateWater(BoardPalette palette)
    {
        var surface = new Surface(PictureSide, PictureSide, hasMipmaps: true);
        surface.Paint(canvas => PaintWater(canvas, palette));
        return new() { Texture = surface, Lit = false };
    }

    private static void PaintWater(SKCanvas canvas, BoardPalette palette)
    {
        // What the first look at an island shows, in pixels of the picture.
        float middle = PictureSide / 2f, seen = PictureSide * 0.22f;
        var colors = palette.Sea.Select(color => GroundBrush.Ink(color)).ToArray();
        using var ground = SKShader.CreateLinearGradient(new(middle, middle - seen), new(middle, middle + seen), colors, [0, 0.45f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = ground, IsDither = true };
        canvas.DrawPaint(paint);
        var glow = GroundBrush.Ink(palette.Glow, 0.32f);
        using var light = SKShader.CreateRadialGradient(
            new(middle - seen * 0.5f, middle - seen * 0.35f), seen * 1.5f, [glow, glow.WithAlpha(0)], SKShaderTileMode.Clamp);
        paint.Shader = light;
        canvas.DrawPaint(paint);
    }

    private static void BuildRose(MeshBuilder b)
    {
        const float far = 40;

        for (int i = 0; i < Lines; i++)
        {
            var along = Direction(i * MathF.Tau / Lines + 0.06f);
            float width = i % 4 == 0 ? 0.011f : 0.007f;
            Vector3 across = new Vector3(-along.Y, along.X, 0) * width;
            b.Quad(along * 1.15f - across, along * far - across * 3, along * far + across * 3, along * 1.15f + across, Color.White.WithAlpha(i % 4 == 0 ? 0.13f : 0.07f));
        }

        Ring(0.87f, 0.5f);
        Ring(0.35f, 0.5f);

        for (int i = 15; i >= 0; i--)
        {
            float length = i == 0 ? 1.06f : i % 4 == 0 ? 0.86f : i % 2 == 0 ? 0.62f : 0.38f, width = i % 4 == 0 ? 0.085f : 0.06f;
            var along = Direction(MathF.PI / 2 - i * MathF.Tau / 16);
            Vector3 across = new(-along.Y, along.X, 0), foot = along * 0.09f, waist = foot + along * (length * 0.22f);
            float alpha = i % 4 == 0 ? 0.95f : 0.6f;

            // One half of each point lies in the light.
            b.Triangle(foot, waist - across * width, along * length, Color.White.WithAlpha(alpha));
            b.Triangle(foot, along * length, waist + across * width, Color.Mix(Color.White, Color.Black, 0.3f).WithAlpha(alpha));
        }

        void Ring(float radius, float alpha)
        {
            const int steps = 64;

            for (int i = 0; i < steps; i++)
            {
                Vector3 from = Direction(i * MathF.Tau / steps), to = Direction((i + 1) * MathF.Tau / steps);
                b.Quad(from * radius, to * radius, to * (radius + 0.018f), from * (radius + 0.018f), Color.White.WithAlpha(alpha));
            }
        }

        static Vector3 Direction(float angle) => new(MathF.Cos(angle), MathF.Sin(angle), 0);
    }
}

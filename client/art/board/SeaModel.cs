using System.Numerics;
using Quillmarsh.Emberveil.View.CardArt;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The open sea around a solid island: light that fades outwards, glitter, and on old charts a rose with lines that leave it.</summary>
internal static class SeaModel
{
    /// <summary>Height of the water.</summary>
    public const float Depth = -0.3f;

    private const int Lines = 32;

    /// <summary>How far the light of the sea reaches in depth, as a share of its width.</summary>
    private const float DepthShare = 0.62f;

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

    /// <summary>The water around the middle of an island: light at the far left, and dark where nobody looks.</summary>
    public static Mesh CreateWater(BoardPalette palette)
    {
        const int rings = 14, sides = 40;
        const float reach = 27, horizon = 300;
        var light = Color.Mix(palette.Sea[1], palette.Glow, 0.1f);
        var profile = new (float Radius, float Height, Color Color)[rings + 2];

        for (int i = 0; i <= rings; i++)
        {
            float share = i / (float)rings, fade = share * share * (3 - 2 * share);
            profile[i] = (reach * share, 0, share < 0.5f ? Color.Mix(light, palette.Sea[1], fade * 2) : Color.Mix(palette.Sea[1], palette.Sea[2], fade * 2 - 1));
        }

        profile[^1] = (horizon, 0, palette.Sea[2]);
        var disc = Mesh.Build(b => b.Turned(default, profile, sides));
        return Mesh.Build(b => b.Add(disc, Matrix4x4.CreateScale(1, DepthShare, 1) * Matrix4x4.CreateTranslation(-7, 3.5f, 0)));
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

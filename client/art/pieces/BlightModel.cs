/*
 * Builds one shared mesh of a flat star of cracks with four leaning splinters on it. Cracks lays
 * out the star, and Splinter raises a six-sided spike from a foot point to a tip, shaded by the
 * direction of each face.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Dark splinters that have broken the ground.</summary>
internal static class BlightModel
{
    private const int Sides = 6;
    private static readonly Color Light = Color.Hex("D6A2C4");
    private static readonly Color Dark = Color.Hex("5A3054");
    private static readonly Color Crack = Color.Hex("2B1228");

    /// <summary>
    /// Stays below the colours: static fields are set in textual order, and the callback reads
    /// them.
    /// </summary>
    public static readonly Mesh Mesh = PieceShapes.Build(static body =>
    {
        Cracks(body);
        Splinter(body, new(-0.15f, 0.02f, 0), new(-0.09f, 0.32f), 0.09f);
        Splinter(body, new(0.16f, 0.01f, 0), new(0.1f, 0.36f), 0.09f);
        Splinter(body, new(0, 0.05f, 0), new(0.01f, 0.54f), 0.12f);
        Splinter(body, new(0.05f, -0.11f, 0), new(-0.03f, 0.24f), 0.07f);
    });

    /// <summary>A star of broken ground around the splinters.</summary>
    private static void Cracks(MeshBuilder body)
    {
        const int rays = 9;
        var star = new Vector2[2 * rays];

        for (int i = 0; i < star.Length; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.PI / rays + 0.2f);
            // Odd points are the notches; even points alternate between long and short rays. As
            // nine is odd, the rays at i = 16 and i = 0 are both long neighbours.
            float length = i % 2 == 1 ? 0.15f : i % 4 == 0 ? 0.36f : 0.29f;
            star[i] = new Vector2(cosine, sine * 0.75f) * length;
        }

        body.Polygon(star, 0.004f, Crack);
    }

    /// <param name="tip">How far it leans to the side, and its height.</param>
    private static void Splinter(MeshBuilder body, Vector3 foot, Vector2 tip, float radius)
    {
        // The tip is relative to the foot, and z points up: tip.Y becomes height, not depth.
        var top = foot + new Vector3(tip.X, 0, tip.Y);

        for (int side = 0; side < Sides; side++)
        {
            // The left faces catch the light.
            float towardsLight = 0.5f - 0.5f * MathF.Cos((side + 0.5f) * MathF.Tau / Sides);
            // Squaring keeps all but the left faces dark: the weight is about 0.004 at side 0,
            // 0.25 at side 1 and 0.87 at side 2.
            body.Triangle(Around(side), Around(side + 1), top, Color.Mix(Dark, Light, towardsLight * towardsLight));
        }

        Vector3 Around(int side)
        {
            // The last face asks for side 6, a full turn, which meets side 0 again and closes the
            // spike.
            var (sine, cosine) = MathF.SinCos(side * MathF.Tau / Sides);
            return foot + new Vector3(cosine, sine, 0) * radius;
        }
    }
}

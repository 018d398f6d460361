/*
 * Builds reeds, lotus and dune grass from a few flat triangles each, added to the caller's mesh
 * builder. The models stand around the origin with z upwards, and their colours are mixed from the
 * palette. No random numbers are used: sines of the loop index vary the blades, and the shade
 * varies shape or colour, so equal shades give equal models.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// What grows low: at the water, and on dunes.
internal sealed partial class SceneryModels
{
    private void BuildReeds(MeshBuilder b, float shade)
    {
        var dark = Color.Mix(palette.Wetland, Color.Hex("0A3438"), 0.62f);
        var bright = Color.Mix(palette.Wetland, Sun, 0.35f);

        for (int i = 0; i < 6; i++)
        {
            // The six blades stand from -0.4 to 0.4, are 0.62 to 1 high and lean at most 0.22 to
            // either side.
            float x = (i - 2.5f) * 0.16f, height = 0.62f + 0.38f * MathF.Abs(MathF.Sin(i * 2.4f + shade * 5)), sway = 0.22f * MathF.Sin(i * 1.7f + shade * 9);
            float y = 0.1f * MathF.Sin(i * 3.1f);
            b.Triangle(new(x - 0.045f, y, 0), new(x + 0.045f, y, 0), new(x + sway, y, height), i % 2 == 0 ? dark : Color.Mix(dark, bright, 0.45f), Lit);

            // Only blades 1 and 4 carry a head.
            if (i % 3 == 1)
                b.Turned(new(x + sway * 0.8f, y, height * 0.72f), [(0.01f, 0, Wood), (0.05f, 0.06f, Wood), (0.05f, 0.2f, Color.Mix(Wood, Sun, 0.2f)), (0, 0.26f, Wood)], 5);
        }
    }

    private void BuildLotus(MeshBuilder b, float shade)
    {
        var pad = Color.Mix(palette.Jungle, palette.Wetland, 0.3f);
        var petal = Color.Mix(Color.Hex("FFE3EC"), Color.Hex("F58CB0"), shade * 0.6f);
        // The large pad lies 0.01 higher because it overlaps both others, and surfaces at one
        // height would flicker. The small ones don't meet, so they share a height.
        Pad(new(0, 0, 0.02f), 0.62f, Color.Mix(pad, Sun, 0.18f));
        Pad(new(0.8f, -0.3f, 0.01f), 0.42f, Color.Mix(pad, Night, 0.15f));
        Pad(new(-0.72f, 0.26f, 0.01f), 0.36f, pad);

        for (int i = 0; i < 6; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / 6 + 0.3f);
            Vector3 along = new(cosine, sine, 0), across = new(-sine * 0.16f, cosine * 0.16f, 0.16f), foot = new(0, 0, 0.06f);
            Vector3 side = foot + along * 0.2f, tip = along * 0.36f + new Vector3(0, 0, 0.46f);
            b.Triangle(foot, side + across, tip, Color.Mix(petal, Color.White, sine < 0 ? 0 : 0.5f), Lit);
            // Flipping x and y mirrors the petal's other half, while its edge stays raised by the
            // same 0.16.
            b.Triangle(foot, side + across * new Vector3(-1, -1, 1), tip, Color.Mix(petal, Color.White, sine < 0 ? 0.3f : 0.6f), Lit);
        }

        void Pad(Vector3 middle, float radius, Color color)
        {
            const int sides = 9;

            // Eight of nine wedges are drawn; the open one is the notch of the leaf.
            for (int i = 0; i < sides - 1; i++)
                b.Triangle(middle, Point(i), Point(i + 1), Color.Mix(color, Color.White, i is > 2 and < 6 ? 0.1f : 0), Lit);

            Vector3 Point(int i)
            {
                var (sine, cosine) = MathF.SinCos(i * MathF.Tau / sides - 0.6f);
                return middle + new Vector3(cosine * radius, sine * radius * 0.8f, 0);
            }
        }
    }

    private void BuildGrass(MeshBuilder b, float shade)
    {
        var dry = Color.Mix(palette.Sands, Color.Mix(palette.Jungle, Sun, 0.2f), 0.6f);

        for (int i = 0; i < 7; i++)
        {
            float angle = (i - 3) * 0.3f + shade * 0.2f, height = 0.8f + 0.3f * MathF.Sin(i * 2.1f);
            // The angle is measured from upright, so blades fan out to about 0.9 radians on both
            // sides from one shared foot, all in the plane y = 0.
            b.Triangle(new(-0.05f, 0, 0), new(0.05f, 0, 0), new(MathF.Sin(angle) * height, 0, MathF.Cos(angle) * height), Color.Mix(dry, i % 2 == 0 ? Night : Sun, 0.3f), Lit);
        }
    }
}

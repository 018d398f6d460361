/*
 * Builds the bodies of peaks, mesas and stones, standing on z = 0 and about one unit high. The
 * kind switch in Build picks one method, and Find keeps the mesh for its kind and shade, so a body
 * may depend on nothing but these, the palette and constants. Faces given the normal Lit keep
 * their painted colours, so light is mixed in by hand: bright towards -x, dark towards +x.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Mountains and stones. The left of each lies in the light.
internal sealed partial class SceneryModels
{
    /// <summary>A ridge with a bright and a dark flank and a cap of snow.</summary>
    private void BuildPeak(MeshBuilder b, float shade, float width, float snow)
    {
        var rock = palette.Mountain;
        var bright = Color.Mix(rock, Bright, 0.52f);
        var middle = Color.Mix(rock, Bright, 0.16f);
        var dark = Color.Mix(rock, Dark, 0.48f);
        // Shade comes as 0, 1/3, 2/3 or 1, so the top shifts between -0.08 and 0.08; the front
        // corner shifts with it.
        float lean = (shade - 0.5f) * 0.16f;
        var top = new Vector3(lean, 0, 1);
        Vector3 left = new(-width, 0.02f, 0), front = new(0.1f + lean, -width * 0.52f, 0), right = new(width, 0.02f, 0), back = new(0, width * 0.55f, 0);
        var crease = Vector3.Lerp(left, front, 0.55f) + new Vector3(0, -0.06f, 0);
        Flank(left, crease, bright, Snow);
        Flank(crease, front, middle, Color.Mix(Snow, rock, 0.12f));
        Flank(front, right, dark, Color.Mix(Snow, Color.Hex("6F78A8"), 0.42f));
        b.Triangle(right, back, top, dark, Lit);
        b.Triangle(back, left, top, bright, Lit);

        void Flank(Vector3 from, Vector3 to, Color ground, Color white)
        {
            // The snow starts higher at the first edge of a flank than at the second, so its lower
            // line jumps at the crease: with snow 0.64 one flank ends at 0.56 and the next begins
            // at 0.70. Above 0.94, a would pass the top.
            Vector3 a = Vector3.Lerp(from, top, snow + 0.06f), c = Vector3.Lerp(to, top, snow - 0.08f);
            b.Quad(from, to, c, a, ground, Lit);
            b.Triangle(a, c, top, white, Lit);
        }
    }

    /// <summary>Steep towers in layers, with a meadow on top.</summary>
    private void BuildMesa(MeshBuilder b, float shade)
    {
        const int sides = 8;
        var bright = Color.Mix(palette.Mountain, Color.Hex("FFF0D8"), 0.6f);
        var dark = Color.Mix(palette.Mountain, Dark, 0.55f);
        var meadow = Leaf(0.62f + 0.2f * shade);
        Tower(new(0.04f, 0.1f, 0), 0.46f, 0.84f + 0.16f * shade);
        Tower(new(0.46f, -0.14f, 0), 0.3f, 0.46f);
        Tower(new(-0.4f, -0.08f, 0), 0.27f, 0.36f + 0.22f * shade);

        void Tower(Vector3 foot, float radius, float height)
        {
            // Layers of harder and softer rock.
            ReadOnlySpan<(float Width, float Height, float Light)> rings =
                [(1.12f, 0, 0), (0.94f, 0.3f, 0.1f), (0.98f, 0.36f, -0.16f), (0.82f, 0.72f, 0.1f), (0.88f, 0.78f, -0.16f), (0.78f, 1, 0)];

            for (int i = 0; i < sides; i++)
            {
                // Goes by the middle of the side: nearly 0 for side 0 at the right, nearly 1 for
                // side 4 at the left.
                float light = 0.5f - 0.5f * MathF.Cos((i + 0.5f) * MathF.Tau / sides - 0.5f);

                for (int ring = 0; ring + 1 < rings.Length; ring++)
                {
                    var (low, high) = (rings[ring], rings[ring + 1]);
                    // A band takes its light from its lower ring, so the Light of the last ring is
                    // not read. The offset of -0.16 makes the clamp necessary on dark sides.
                    var color = Color.Mix(dark, bright, Math.Clamp(light + low.Light, 0, 1));
                    b.Quad(Point(i, low), Point(i + 1, low), Point(i + 1, high), Point(i, high), color, Lit);
                }

                b.Triangle(Point(i, rings[^1]), Point(i + 1, rings[^1]), foot + new Vector3(0, 0, height * 1.06f), Color.Mix(meadow, Sun, light * 0.25f), Lit);
            }

            Vector3 Point(int i, (float Width, float Height, float Light) ring)
            {
                var (sine, cosine) = MathF.SinCos(i * MathF.Tau / sides);
                // Depends on the corner and the radius but not on the ring, so a corner bulges or
                // sinks alike from foot to rim, by up to 12 percent.
                float rough = 1 + 0.12f * MathF.Sin(i * 5.3f + radius * 40);
                return foot + new Vector3(cosine * radius * ring.Width * rough, sine * radius * 0.74f * ring.Width * rough, height * ring.Height);
            }
        }
    }

    private void BuildBoulder(MeshBuilder b, float shade)
    {
        var stone = Color.Mix(palette.Sands, Color.Hex("7A5A3A"), 0.42f + 0.15f * shade);
        var foot = Color.Mix(stone, Color.Hex("3A2A20"), 0.35f);
        // A last radius of 0 closes the top. Shade changes only the colour here, not the shape.
        b.Turned(default, [(0.62f, 0, foot), (0.66f, 0.3f, stone), (0.44f, 0.75f, Color.Mix(stone, Bright, 0.4f)), (0, 0.95f, Color.Mix(stone, Bright, 0.6f))], 7);
        b.Turned(new(0.85f, -0.2f, 0), [(0.34f, 0, foot), (0.3f, 0.3f, stone), (0, 0.5f, Color.Mix(stone, Bright, 0.5f))], 6);
    }

    private void BuildStandingStone(MeshBuilder b, float shade)
    {
        var stone = Color.Mix(palette.Sands, Color.Hex("6A6A72"), 0.6f);
        float width = 0.2f + 0.06f * shade, lean = (shade - 0.5f) * 0.3f;
        Vector3 a = new(-width, -0.1f, 0), c = new(width, -0.1f, 0), d = new(width, 0.12f, 0), top = new(lean, 0, 1);
        var edge = new Vector3(0.1f, 0, 0);
        // The way to the top narrows the stone and edge widens it again: with width 0.2 and no
        // lean, highA lies at x = -0.2 * 0.14 - 0.1 = -0.128. Stopping at 0.86 and 0.78 slants the
        // cap.
        Vector3 highA = Vector3.Lerp(a, top, 0.86f) - edge, highC = Vector3.Lerp(c, top, 0.78f) + edge, highD = Vector3.Lerp(d, top, 0.78f) + edge;
        b.Quad(a, c, highC, highA, Color.Mix(stone, Bright, 0.35f), Lit);
        b.Quad(c, d, highD, highC, Color.Mix(stone, Dark, 0.4f), Lit);
        b.Triangle(highA, highC, highD, Color.Mix(stone, Bright, 0.65f), Lit);
    }
}

/*
 * Turns a list of scenery items into one mesh. For each item the public Build takes a body from
 * Find, scales it by the item's size and moves it to its place on the ground. Find makes each
 * combination of kind and rounded shade once: the private Build picks the method that adds the
 * faces, then the body is leaned and kept in _known. Shade, from 0 to 1, varies a kind in colour,
 * lean or height, and nothing is random, so equal input gives equal bodies. Colours are mixed from
 * the palette, so another palette needs an instance of its own.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Small solid bodies of few faces, with their colours in the corners. All of them lean back a little, so that one sees more than their tops.</summary>
internal sealed class SceneryModels(BoardPalette palette)
{
    /// <summary>
    /// PieceShapes leans the pieces by the same 0.5 and 1.1; with other values here, scenery and
    /// pieces would stand at different angles.
    /// </summary>
    private const float Lean = 0.5f;
    private const float Stretch = 1.1f;

    /// <summary>Faces with this normal are lit in full and keep the colours they are painted in.</summary>
    private static readonly Vector3 Lit = new(-0.42f, -0.38f, 0.82f);

    private static readonly Color Night = Color.Hex("0A3A38");
    private static readonly Color Sun = Color.Hex("E8FFB0");
    private static readonly Color Snow = Color.Hex("FDFBFF");
    private static readonly Color Wood = Color.Hex("6B4630");

    private readonly Dictionary<(SceneryKind Kind, int Shade), Mesh> _known = [];

    /// <summary>Everything on the ground at the given height.</summary>
    public Mesh Build(IEnumerable<SceneryItem> items, float ground) => Mesh.Build(builder =>
    {
        foreach (var item in items)
            builder.Add(Find(item), Matrix4x4.CreateScale(item.Size) * Matrix4x4.CreateTranslation(new(item.Place, ground)));
    });

    private const int Shades = 4;

    private Mesh Find(SceneryItem item)
    {
        // Shade falls into 4 steps: 0.6 * 4 = 2.4 gives 2. A shade of exactly 1 would give 4, so
        // Min holds it at 3.
        int shade = Math.Min(Shades - 1, (int)(item.Shade * Shades));

        if (!_known.TryGetValue((item.Kind, shade), out var mesh))
            _known[(item.Kind, shade)] = mesh = Mesh.Build(builder =>
            {
                // Steps 0 to 3 become 0, 1/3, 2/3 and 1, so both extremes of a kind are reached.
                Build(builder, item.Kind, shade / (Shades - 1f));
                builder.Lean(Lean, Stretch);
            });

        return mesh;
    }

    /// <summary>A body of height 1.</summary>
    private void Build(MeshBuilder b, SceneryKind kind, float shade)
    {
        // A kind without a case adds no faces, so a new one needs its case here.
        switch (kind)
        {
            case SceneryKind.RoundTree:
                BuildRoundTree(b, shade);
                break;
            case SceneryKind.Palm:
                BuildPalm(b, shade);
                break;
            case SceneryKind.Cypress:
                BuildCypress(b, shade);
                break;
            case SceneryKind.Parasol:
                BuildParasol(b, shade);
                break;
            case SceneryKind.Peak:
                BuildPeak(b, shade, width: 0.56f, snow: 0.64f);
                break;
            case SceneryKind.Horn:
                BuildPeak(b, shade, width: 0.4f, snow: 0.7f);
                break;
            case SceneryKind.Mesa:
                BuildMesa(b, shade);
                break;
            case SceneryKind.Reeds:
                BuildReeds(b, shade);
                break;
            case SceneryKind.Lotus:
                BuildLotus(b, shade);
                break;
            case SceneryKind.Boulder:
                BuildBoulder(b, shade);
                break;
            case SceneryKind.StandingStone:
                BuildStandingStone(b, shade);
                break;
            case SceneryKind.DuneGrass:
                BuildGrass(b, shade);
                break;
        }
    }

    /// <summary>
    /// Light 0 is the jungle colour darkened with Night, 0.5 the plain jungle colour, and 1 has 45
    /// % of Sun. Both branches meet at 0.5, so there is no jump. Values above 1 are in use: a round
    /// tree reaches 0.78 + 0.36 = 1.14, which mixes in about 58 % of Sun.
    /// </summary>
    private Color Leaf(float light) => light < 0.5f ? Color.Mix(Color.Mix(palette.Jungle, Night, 0.62f), palette.Jungle, light * 2) : Color.Mix(palette.Jungle, Sun, light * 0.9f - 0.45f);

    /// <summary>Leaning makes bodies taller, so a round crown is built flat.</summary>
    private void BuildRoundTree(MeshBuilder b, float shade)
    {
        b.Turned(default, [(0.07f, 0, Wood), (0.06f, 0.24f, Wood)], 5);
        Crown(new(0, 0, 0.14f), 0.5f, shade * 0.2f, 8);
        // Steps 0 and 1/3 put the larger side crown on the left, 2/3 and 1 on the right; the
        // smaller one takes the other side.
        float side = shade < 0.5f ? -1 : 1;
        Crown(new(side * 0.3f, -0.16f, 0.08f), 0.32f, 0.08f + shade * 0.2f, 6);
        Crown(new(side * -0.22f, -0.08f, 0.3f), 0.28f, 0.16f + shade * 0.2f, 6);

        void Crown(Vector3 foot, float radius, float light, int sides) => b.Turned(
            foot,
            [
                (radius * 0.62f, 0, Leaf(0)),
                (radius, radius * 0.34f, Leaf(0.22f + light)),
                (radius * 0.86f, radius * 0.72f, Leaf(0.5f + light)),
                (radius * 0.45f, radius * 0.98f, Leaf(0.72f + light)),
                (0, radius * 1.06f, Leaf(0.78f + light)),
            ],
            sides);
    }

    private void BuildCypress(MeshBuilder b, float shade)
    {
        float s = shade * 0.22f;
        b.Turned(default, [(0.05f, 0, Wood), (0.05f, 0.14f, Wood)], 4);
        b.Turned(new(0, 0, 0.1f), [(0.1f, 0, Leaf(0)), (0.27f, 0.12f, Leaf(0.1f + s)), (0.2f, 0.45f, Leaf(0.4f + s)), (0, 0.9f, Leaf(0.8f + s))], 7);
    }

    private void BuildParasol(MeshBuilder b, float shade)
    {
        float s = shade * 0.2f;
        b.Turned(default, [(0.06f, 0, Wood), (0.04f, 0.7f, Color.Mix(Wood, Sun, 0.2f))], 5);
        b.Turned(new(0, 0, 0.56f), [(0.12f, 0, Leaf(0)), (0.6f, 0.12f, Leaf(0.15f + s)), (0.56f, 0.2f, Leaf(0.5f + s)), (0.3f, 0.36f, Leaf(0.7f + s)), (0, 0.42f, Leaf(0.8f + s))], 9);
    }

    private void BuildPalm(MeshBuilder b, float shade)
    {
        const int leaves = 7;
        var top = new Vector3(0.12f * (shade - 0.5f), 0, 0.74f);
        b.Turned(default, [(0.055f, 0, Color.Mix(Wood, Sun, 0.1f)), (0.035f, 0.74f, Color.Mix(Wood, Sun, 0.35f))], 5);

        for (int i = 0; i < leaves; i++)
        {
            // Shade turns the crown by part of the step between two leaves; at 1 the leaves point
            // the same ways as at 0.
            var (sine, cosine) = MathF.SinCos((i + shade) * MathF.Tau / leaves);
            Vector3 along = new(cosine, sine, 0), across = new(-sine, cosine, 0);
            var bend = top + along * 0.26f + new Vector3(0, 0, 0.16f);
            var tip = top + along * 0.52f - new Vector3(0, 0, 0.12f);
            // The side towards the light is the brighter one.
            float light = 0.5f + 0.28f * Vector3.Dot(along, new(-0.6f, -0.5f, 0));
            b.Triangle(top, bend + across * 0.1f, bend - across * 0.1f, Leaf(light + 0.2f), Lit);
            b.Triangle(bend - across * 0.1f, bend + across * 0.1f, tip, Leaf(light - 0.05f), Lit);
        }
    }

    /// <summary>A ridge with a bright and a dark flank and a cap of snow.</summary>
    private void BuildPeak(MeshBuilder b, float shade, float width, float snow)
    {
        var rock = palette.Mountain;
        var bright = Color.Mix(rock, Color.Hex("FFF4DC"), 0.52f);
        var middle = Color.Mix(rock, Color.Hex("FFF4DC"), 0.16f);
        var dark = Color.Mix(rock, Color.Hex("1A2444"), 0.48f);
        float lean = (shade - 0.5f) * 0.16f;
        var top = new Vector3(lean, 0, 1);
        Vector3 left = new(-width, 0.02f, 0), front = new(0.1f + lean, -width * 0.52f, 0), right = new(width, 0.02f, 0), back = new(0, width * 0.55f, 0);
        // Splits the near left face in two and pushes the fold 0.06 forward, so that the bright
        // and the middle tone meet at an edge.
        var crease = Vector3.Lerp(left, front, 0.55f) + new Vector3(0, -0.06f, 0);
        Flank(left, crease, bright, Snow);
        Flank(crease, front, middle, Color.Mix(Snow, rock, 0.12f));
        Flank(front, right, dark, Color.Mix(Snow, Color.Hex("6F78A8"), 0.42f));
        b.Triangle(right, back, top, dark, Lit);
        b.Triangle(back, left, top, bright, Lit);

        void Flank(Vector3 from, Vector3 to, Color ground, Color white)
        {
            // With snow at 0.64 each flank's snow line runs from 0.7 down to 0.56. The next flank
            // starts at 0.7 again, so the line jumps at each shared edge and looks jagged.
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
        var dark = Color.Mix(palette.Mountain, Color.Hex("1A2444"), 0.55f);
        var meadow = Leaf(0.62f + 0.2f * shade);
        Tower(new(0.04f, 0.1f, 0), 0.46f, 0.84f + 0.16f * shade);
        Tower(new(0.46f, -0.14f, 0), 0.3f, 0.46f);
        Tower(new(-0.4f, -0.08f, 0), 0.27f, 0.36f + 0.22f * shade);

        void Tower(Vector3 foot, float radius, float height)
        {
            // Layers of harder and softer rock.
            ReadOnlySpan<(float Width, float Height, float Light)> rings = [(1.12f, 0, 0), (0.94f, 0.3f, 0.1f), (0.98f, 0.36f, -0.16f), (0.82f, 0.72f, 0.1f), (0.88f, 0.78f, -0.16f), (0.78f, 1, 0)];

            for (int i = 0; i < sides; i++)
            {
                // Light is near 0 for a side facing 0.5 radians, at the right and slightly back,
                // and near 1 for the opposite one, on the near left, where Lit points too.
                float light = 0.5f - 0.5f * MathF.Cos((i + 0.5f) * MathF.Tau / sides - 0.5f);

                // A band takes its light from its lower ring, so the −0.16 rings darken the rock
                // above each ledge. The clamp is needed as light plus offset can run from about
                // −0.16 to 1.1.
                for (int ring = 0; ring + 1 < rings.Length; ring++)
                    b.Quad(Point(i, rings[ring]), Point(i + 1, rings[ring]), Point(i + 1, rings[ring + 1]), Point(i, rings[ring + 1]), Color.Mix(dark, bright, Math.Clamp(light + rings[ring].Light, 0, 1)), Lit);

                b.Triangle(Point(i, rings[^1]), Point(i + 1, rings[^1]), foot + new Vector3(0, 0, height * 1.06f), Color.Mix(meadow, Sun, light * 0.25f), Lit);
            }

            Vector3 Point(int i, (float Width, float Height, float Light) ring)
            {
                var (sine, cosine) = MathF.SinCos(i * MathF.Tau / sides);
                float rough = 1 + 0.12f * MathF.Sin(i * 5.3f + radius * 40);
                return foot + new Vector3(cosine * radius * ring.Width * rough, sine * radius * 0.74f * ring.Width * rough, height * ring.Height);
            }
        }
    }

    private void BuildReeds(MeshBuilder b, float shade)
    {
        var dark = Color.Mix(palette.Wetland, Color.Hex("0A3438"), 0.62f);
        var bright = Color.Mix(palette.Wetland, Sun, 0.35f);

        for (int i = 0; i < 6; i++)
        {
            // Sines of the index and the shade make the blades differ from each other, yet one
            // shade always gives the same clump. Heights stay within 0.62 and 1.
            float x = (i - 2.5f) * 0.16f, height = 0.62f + 0.38f * MathF.Abs(MathF.Sin(i * 2.4f + shade * 5)), sway = 0.22f * MathF.Sin(i * 1.7f + shade * 9);
            float y = 0.1f * MathF.Sin(i * 3.1f);
            b.Triangle(new(x - 0.045f, y, 0), new(x + 0.045f, y, 0), new(x + sway, y, height), i % 2 == 0 ? dark : Color.Mix(dark, bright, 0.45f), Lit);

            if (i % 3 == 1)
                b.Turned(new(x + sway * 0.8f, y, height * 0.72f), [(0.01f, 0, Wood), (0.05f, 0.06f, Wood), (0.05f, 0.2f, Color.Mix(Wood, Sun, 0.2f)), (0, 0.26f, Wood)], 5);
        }
    }

    /// <summary>
    /// Nothing here rises above 0.46, so a lotus is much lower than a body of height 1. The large
    /// pad lies 0.01 above the other two, which it overlaps, so that they do not share a plane.
    /// </summary>
    private void BuildLotus(MeshBuilder b, float shade)
    {
        var pad = Color.Mix(palette.Jungle, palette.Wetland, 0.3f);
        var petal = Color.Mix(Color.Hex("FFE3EC"), Color.Hex("F58CB0"), shade * 0.6f);
        Pad(new(0, 0, 0.02f), 0.62f, Color.Mix(pad, Sun, 0.18f));
        Pad(new(0.8f, -0.3f, 0.01f), 0.42f, Color.Mix(pad, Night, 0.15f));
        Pad(new(-0.72f, 0.26f, 0.01f), 0.36f, pad);

        for (int i = 0; i < 6; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / 6 + 0.3f);
            Vector3 along = new(cosine, sine, 0), across = new(-sine * 0.16f, cosine * 0.16f, 0.16f), foot = new(0, 0, 0.06f);
            b.Triangle(foot, along * 0.2f + across + foot, along * 0.36f + new Vector3(0, 0, 0.46f), Color.Mix(petal, Color.White, sine < 0 ? 0 : 0.5f), Lit);
            // Multiplying by (−1, −1, 1) mirrors the side corner across the petal's middle and
            // keeps its lift, so both edges curl up. The halves differ in tone, which shows the
            // fold.
            b.Triangle(foot, along * 0.2f + across * new Vector3(-1, -1, 1) + foot, along * 0.36f + new Vector3(0, 0, 0.46f), Color.Mix(petal, Color.White, sine < 0 ? 0.3f : 0.6f), Lit);
        }

        void Pad(Vector3 middle, float radius, Color color)
        {
            const int sides = 9;

            // Eight of nine wedges are drawn; the missing one, 40 degrees wide, is the notch of
            // the leaf, at the near right.
            for (int i = 0; i < sides - 1; i++)
                b.Triangle(middle, Point(i), Point(i + 1), Color.Mix(color, Color.White, i is > 2 and < 6 ? 0.1f : 0), Lit);

            Vector3 Point(int i)
            {
                var (sine, cosine) = MathF.SinCos(i * MathF.Tau / sides - 0.6f);
                return middle + new Vector3(cosine * radius, sine * radius * 0.8f, 0);
            }
        }
    }

    private void BuildBoulder(MeshBuilder b, float shade)
    {
        var stone = Color.Mix(palette.Sands, Color.Hex("7A5A3A"), 0.42f + 0.15f * shade);
        b.Turned(default, [(0.62f, 0, Color.Mix(stone, Color.Hex("3A2A20"), 0.35f)), (0.66f, 0.3f, stone), (0.44f, 0.75f, Color.Mix(stone, Color.Hex("FFF0D0"), 0.4f)), (0, 0.95f, Color.Mix(stone, Color.Hex("FFF0D0"), 0.6f))], 7);
        b.Turned(new(0.85f, -0.2f, 0), [(0.34f, 0, Color.Mix(stone, Color.Hex("3A2A20"), 0.35f)), (0.3f, 0.3f, stone), (0, 0.5f, Color.Mix(stone, Color.Hex("FFF0D0"), 0.5f))], 6);
    }

    private void BuildStandingStone(MeshBuilder b, float shade)
    {
        var stone = Color.Mix(palette.Sands, Color.Hex("6A6A72"), 0.6f);
        float width = 0.2f + 0.06f * shade, lean = (shade - 0.5f) * 0.3f;
        Vector3 a = new(-width, -0.1f, 0), c = new(width, -0.1f, 0), d = new(width, 0.12f, 0), top = new(lean, 0, 1);
        // The edges head for one point but stop at 0.86 on the left and 0.78 on the right, and the
        // 0.1 pulls them apart, so the top is a sloping cut.
        Vector3 ta = Vector3.Lerp(a, top, 0.86f) + new Vector3(-0.1f, 0, 0), tc = Vector3.Lerp(c, top, 0.78f) + new Vector3(0.1f, 0, 0), td = Vector3.Lerp(d, top, 0.78f) + new Vector3(0.1f, 0, 0);
        // Front, right flank and top are the only faces; the left and the rear stay open.
        b.Quad(a, c, tc, ta, Color.Mix(stone, Color.Hex("FFF0D0"), 0.35f), Lit);
        b.Quad(c, d, td, tc, Color.Mix(stone, Color.Hex("2A2430"), 0.4f), Lit);
        b.Triangle(ta, tc, td, Color.Mix(stone, Color.Hex("FFF8E8"), 0.65f), Lit);
    }

    private void BuildGrass(MeshBuilder b, float shade)
    {
        var dry = Color.Mix(palette.Sands, Color.Mix(palette.Jungle, Sun, 0.2f), 0.6f);

        for (int i = 0; i < 7; i++)
        {
            // 'height' is the length of a blade, not how high it reaches: blade 0 at shade 0 has
            // angle −0.9 and length 0.8, so its tip stands at x = −0.63, z = 0.5.
            float angle = (i - 3) * 0.3f + shade * 0.2f, height = 0.8f + 0.3f * MathF.Sin(i * 2.1f);
            b.Triangle(new(-0.05f, 0, 0), new(0.05f, 0, 0), new(MathF.Sin(angle) * height, 0, MathF.Cos(angle) * height), Color.Mix(dry, i % 2 == 0 ? Night : Sun, 0.3f), Lit);
        }
    }
}

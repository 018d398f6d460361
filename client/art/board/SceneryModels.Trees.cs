/*
 * Builds trees from a trunk and a crown, mostly as bodies turned from rings of radius, height and
 * colour; only palm leaves are laid as single triangles. Leaf turns a light value into a green: 0
 * is mostly night, 0.5 is the plain Jungle colour where its two branches meet, and higher values
 * go towards the sun. Turned crowns therefore start with Leaf(0) and brighten ring by ring.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Trees, each kind known by its outline.
internal sealed partial class SceneryModels
{
    /// <summary>From night over the colour of the land to the sun.</summary>
    private Color Leaf(float light) => light < 0.5f
        ? Color.Mix(Color.Mix(palette.Jungle, Night, 0.62f), palette.Jungle, light * 2)
        : Color.Mix(palette.Jungle, Sun, light * 0.9f - 0.45f);

    /// <summary>Leaning makes bodies taller, so a round crown is built flat.</summary>
    private void BuildRoundTree(MeshBuilder b, float shade)
    {
        b.Turned(default, [(0.07f, 0, Wood), (0.06f, 0.24f, Wood)], 5);
        Crown(new(0, 0, 0.14f), 0.5f, shade * 0.2f, 8);
        // Shades 0 and 1/3 put the larger side crown on the left, 2/3 and 1 on the right; the
        // smaller one goes opposite.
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
        // The crown starts at 0.56 and hides the trunk's end at 0.7, so move the two together.
        b.Turned(new(0, 0, 0.56f), [(0.12f, 0, Leaf(0)), (0.6f, 0.12f, Leaf(0.15f + s)), (0.56f, 0.2f, Leaf(0.5f + s)), (0.3f, 0.36f, Leaf(0.7f + s)), (0, 0.42f, Leaf(0.8f + s))], 9);
    }

    private void BuildPalm(MeshBuilder b, float shade)
    {
        const int leaves = 7;
        var top = new Vector3(0.12f * (shade - 0.5f), 0, 0.74f);
        b.Turned(default, [(0.055f, 0, Color.Mix(Wood, Sun, 0.1f)), (0.035f, 0.74f, Color.Mix(Wood, Sun, 0.35f))], 5);

        for (int i = 0; i < leaves; i++)
        {
            // Shade turns the whole star by a share of the gap between two leaves: 1/3 gives about
            // 17 of 51 degrees.
            var (sine, cosine) = MathF.SinCos((i + shade) * MathF.Tau / leaves);
            Vector3 along = new(cosine, sine, 0), across = new(-sine, cosine, 0);
            var bend = top + along * 0.26f + new Vector3(0, 0, 0.16f);
            // A leaf rises to z = 0.9 at its bend and hangs down to 0.62 at its tip.
            var tip = top + along * 0.52f - new Vector3(0, 0, 0.12f);
            // The side towards the light is the brighter one.
            float light = 0.5f + 0.28f * Vector3.Dot(along, new(-0.6f, -0.5f, 0));
            // light lies between about 0.28 and 0.72. The inner half gets 0.2 more and the
            // drooping half 0.05 less, so the bend shows as an edge.
            b.Triangle(top, bend + across * 0.1f, bend - across * 0.1f, Leaf(light + 0.2f), Lit);
            b.Triangle(bend - across * 0.1f, bend + across * 0.1f, tip, Leaf(light - 0.05f), Lit);
        }
    }
}

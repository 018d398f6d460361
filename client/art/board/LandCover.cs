/*
 * Scatters marks over one land, chosen by its terrain and drawn through the brush. Most places
 * come from FindPlace, which tries random points of the bounding box until one lies far enough
 * inside the outline; dunes run in rows across the whole box instead. Every random number comes
 * from the one generator passed in, so an added, removed or reordered draw changes all that is
 * painted after it. Nothing here clips, so marks can cross the border unless the canvas is clipped
 * already.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View;

/// <summary>What covers the ground of a land: dunes, ponds, rock or undergrowth. Calm enough that pieces stand out.</summary>
internal sealed class LandCover(LandArea land, Color ground, BoardPalette palette, GroundBrush brush, Random random)
{
    private static readonly Color Shade = Color.Hex("0A3A38");
    private static readonly Color Sun = Color.Hex("FFF8DC");

    public void Paint(LandType terrain)
    {
        // Other terrains stay bare and take no random numbers.
        switch (terrain)
        {
            case LandType.Sands:
                PaintDunes();
                break;
            case LandType.Wetland:
                PaintPonds();
                break;
            case LandType.Mountain:
                PaintRock();
                break;
            case LandType.Jungle:
                PaintUndergrowth();
                break;
        }
    }

    /// <summary>Crests run with the wind; each has a bright and a dark side.</summary>
    private void PaintDunes()
    {
        // One phase for all rows keeps neighbouring crests nearly parallel.
        float phase = random.NextSingle() * 6;
        // A land 2 high gets 11 rows, 0.18 apart; the half step below centres them in the box.
        int count = (int)(land.Size.Y / 0.17f);

        for (int i = 0; i < count; i++)
        {
            float y = land.Low.Y + land.Size.Y * (i + 0.5f) / count;

            // Each row starts up to one unit left of the land, so that crests don't line up at its
            // edge. Steps of 0.5 to 1.8 against lengths of 0.5 to 1.6 make some crests overlap and
            // leave gaps between others.
            for (float x = land.Low.X - random.NextSingle(); x < land.High.X; x += 0.5f + random.NextSingle() * 1.3f)
            {
                float length = 0.5f + random.NextSingle() * 1.1f;
                var crest = Enumerable.Range(0, 9).Select(k => Curve(x + length * k / 8, y, phase)).ToArray();
                brush.Wisp(crest, 0.055f, Sun, 0.42f);
                // The dark side lies to the right and nearer to the viewer, as the light comes
                // from the left.
                brush.Wisp([.. crest.Select(p => p + new Vector2(0.03f, -0.045f))], 0.035f, Color.Hex("A8742E"), 0.3f);
            }
        }
    }

    private static Vector2 Curve(float x, float y, float phase) => new(x, y + 0.07f * MathF.Sin(x * 1.7f + y * 1.1f + phase) + 0.025f * MathF.Sin(x * 4.3f + phase * 2));

    private void PaintPonds()
    {
        var water = Color.Mix(palette.Deep, palette.Wetland, 0.25f);
        // Counted from the bounding box: 3 by 2 gives 2 + 2 = 4 ponds, and even a tiny land gets
        // two.
        int count = (int)(land.Size.X * land.Size.Y * 0.42f) + 2;

        using var ponds = FindPonds(count);
        // The wide rim comes first, so that the water tones down its inner half; the thin bright
        // line goes on top.
        brush.Line(ponds, 0.09f, Color.Mix(ground, Shade, 0.4f), 0.28f);
        brush.Fill(ponds, water, 0.6f);
        brush.Line(ponds, 0.022f, Color.Mix(palette.Shallows, Sun, 0.4f), 0.5f);

        for (int i = 0; i < count * 3; i++)
        {
            var place = FindPlace(0.25f);

            // Places on dry ground are dropped, so three tries for each pond give fewer glints
            // than that.
            if (ponds.Contains(place.X, place.Y))
                brush.Lens(place, 0.25f + random.NextSingle() * 0.5f, 0.02f, Color.Hex("DFFFF6"), 0.65f);
        }

        for (int i = 0; i < count * 5; i++)
            PaintBlades(FindPlace(0.1f), 0.1f + random.NextSingle() * 0.05f, 0.016f, Color.Mix(ground, Shade, 0.6f));
    }

    /// <summary>Ponds that overlap are one.</summary>
    private SKPath FindPonds(int count)
    {
        var all = new SKPath();

        for (int i = 0; i < count; i++)
        {
            var middle = FindPlace(0.3f);
            float width = 0.35f + random.NextSingle() * 0.5f;
            using var pond = GroundBrush.Rounded([.. Enumerable.Range(0, 9).Select(k =>
            {
                var (sine, cosine) = MathF.SinCos(k * MathF.Tau / 9);
                // Nine points, 40 degrees apart, lie at 0.78 to 1.18 of the width from the middle,
                // flattened to 0.42 in height.
                return middle + new Vector2(cosine, sine * 0.42f) * (width * (0.78f + 0.4f * random.NextSingle()));
            })]);
            // The old union must live until Op has read it and is disposed when the round ends;
            // the last one goes to the caller, who disposes it. Should a union fail, later ponds
            // are added to an empty path.
            using var before = all;
            all = before.Op(pond, SKPathOp.Union) ?? new SKPath();
        }

        return all;
    }

    /// <summary>Worn plates of rock with cracks between them, and a few low ridges.</summary>
    private void PaintRock()
    {
        int count = (int)(land.Size.X * land.Size.Y * 1.3f);

        for (int i = 0; i < count; i++)
        {
            var middle = FindPlace(0.05f);
            float size = 0.3f + random.NextSingle() * 0.45f, tilt = (random.NextSingle() - 0.5f) * 0.5f;
            var plate = Enumerable.Range(0, 6).Select(k =>
            {
                var (sine, cosine) = MathF.SinCos(k * MathF.Tau / 6 + tilt);
                return middle + new Vector2(cosine, sine * 0.55f) * (size * (0.75f + 0.45f * random.NextSingle()));
            }).ToArray();
            using var path = GroundBrush.PathOf(plate);
            // Plates overlap, so their low opacities add up to uneven tones without strong edges.
            brush.Fill(path, i % 2 == 0 ? Sun : Color.Hex("1A2444"), i % 2 == 0 ? 0.09f : 0.06f);
        }

        for (int i = 0; i < count; i++)
        {
            var from = FindPlace(0.15f);
            var crack = new Vector2[5];

            // The last term makes cracks rise, run level or fall in turn: at the fifth point the
            // drift is 0.12, 0 or -0.12.
            for (int k = 0; k < crack.Length; k++)
                crack[k] = from + new Vector2(k * 0.13f, 0.05f * MathF.Sin(k * 2.2f + i) - k * 0.03f * (i % 3 - 1));

            brush.Wisp(crack, 0.03f, Color.Hex("1A2444"), 0.22f);
            brush.Wisp([.. crack.Select(p => p + new Vector2(0, -0.022f))], 0.02f, Sun, 0.3f);
        }
    }

    /// <summary>Clearings and thickets, with blades of grass and a few flowers.</summary>
    private void PaintUndergrowth()
    {
        float area = land.Size.X * land.Size.Y;

        // The limit is not rounded down: an area of 6 gives 7.2, hence 8 patches, and the smallest
        // land still gets one.
        for (int i = 0; i < area * 1.2f; i++)
        {
            float size = 0.25f + random.NextSingle() * 0.4f;
            brush.Oval(FindPlace(0.02f), new(size, size * 0.5f), i % 2 == 0 ? Color.Mix(ground, Shade, 0.6f) : Color.Mix(ground, Color.Hex("E8FFB0"), 0.5f), 0.2f, blur: 0.09f);
        }

        for (int i = 0; i < area * 5; i++)
            PaintBlades(FindPlace(0.08f), 0.085f, 0.022f, Color.Mix(ground, i % 3 == 0 ? Color.Hex("E8FFB0") : Shade, 0.5f));

        for (int i = 0; i < area * 0.9f; i++)
            brush.Oval(FindPlace(0.2f), new(0.022f, 0.017f), i % 2 == 0 ? Color.Hex("FFE9A8") : Color.Hex("FFC2D4"), 0.9f);
    }

    private void PaintBlades(Vector2 foot, float height, float width, Color color)
    {
        // The blades lean left, upright and right from one foot. Halfway up they have 0.02 of
        // their 0.05 lean, so they bend outwards.
        for (int blade = -1; blade <= 1; blade++)
            brush.Wisp([foot, foot + new Vector2(blade * 0.02f, height / 2), foot + new Vector2(blade * 0.05f, height)], width, color, 0.5f);
    }

    private Vector2 FindPlace(float fromBorder)
    {
        const int tries = 60;

        for (int i = 0; i < tries; i++)
        {
            var place = land.Low + land.Size * new Vector2(random.NextSingle(), random.NextSingle());

            if (land.Contains(place) && land.DistanceToBorder(place) > fromBorder)
                return place;
        }

        // A land too narrow for the distance ends up here after 60 tries. The middle of the box
        // keeps no distance from the border and can lie outside a bent land.
        return land.Low + land.Size / 2;
    }
}

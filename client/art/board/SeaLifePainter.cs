/*
 * Paints what is seen in the ocean of a board: first glitter, then the swimmers of one kind. Place
 * finds a point in the water from the ocean's side, Frame builds on it a function from a swimmer's
 * own coordinates to the board, and the paint methods send their outlines through that function.
 * Frame scales points only, so the widths of wisps are multiplied by size where a swimmer has one.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Dark shapes under the surface, seen from above: each board has an ocean of its own.</summary>
internal sealed class SeaLifePainter(BoardPlan plan, BoardPalette palette, GroundBrush brush)
{
    /// <summary>From the straight side of the ocean: about the middle of the water.</summary>
    private const float FromSide = 0.42f;

    private readonly Color _body = Color.Mix(palette.Deep, Color.Hex("06202E"), 0.6f);

    public void Paint(SeaLife kind)
    {
        PaintGlitter();

        switch (kind)
        {
            case SeaLife.Whale:
                PaintWhale(0.56f, 1);
                PaintWhale(0.35f, 0.5f);
                break;
            case SeaLife.Turtles:
                PaintTurtle(0.36f, 0.9f, 0.3f);
                PaintTurtle(0.47f, 0.65f, -0.2f);
                PaintTurtle(0.66f, 0.8f, 0.1f);
                break;
            case SeaLife.Rays:
                PaintRay(0.42f, 0.82f, 0.2f);
                PaintRay(0.58f, 0.7f, -0.15f);
                break;
            case SeaLife.Shoal:
                PaintShoal(0.46f);
                break;
            case SeaLife.Serpent:
                PaintSerpent(0.5f);
                break;
        }
    }

    private void PaintGlitter()
    {
        var random = plan.CreateRandom(500);

        // Each lens takes three draws from left to right: along, inwards, length. One more draw in
        // between would shift all that follow.
        for (int i = 0; i < 16; i++)
            brush.Lens(Place(random.NextSingle(), random.NextSingle() * 0.8f), 0.25f + random.NextSingle() * 0.5f, 0.011f, palette.Foam, 0.3f);
    }

    /// <summary>'along' is a share of the ocean's side, 'inwards' a way towards the coast.</summary>
    private Vector2 Place(float along, float inwards)
    {
        // Start and end have to differ, or normalizing gives NaN for the whole place.
        var side = Vector2.Normalize(plan.OceanEnd - plan.OceanStart);
        var inner = new Vector2(-side.Y, side.X);
        var place = Vector2.Lerp(plan.OceanStart, plan.OceanEnd, along);
        // Picks the normal that points towards the origin, so the land has to lie on that side.
        // With an ocean side from (-3, -2) to (-3, 2), inner is (-1, 0), its dot product with the
        // place (-3, 0) is 3, and the way goes along (1, 0).
        return place + (Vector2.Dot(inner, place) > 0 ? -inner : inner) * inwards;
    }

    /// <summary>A swimmer looks along x in its own frame; it swims along the coast.</summary>
    private Func<float, float, Vector2> Frame(float along, float size, float turn)
    {
        var middle = Place(along, FromSide);
        var side = plan.OceanEnd - plan.OceanStart;
        // Size comes first, then the turn in radians, added to the direction from OceanStart to
        // OceanEnd. That is where +x, the swimmer's head, points.
        var way = Matrix3x2.CreateScale(size) * Matrix3x2.CreateRotation(MathF.Atan2(side.Y, side.X) + turn);
        return (x, y) => middle + Vector2.TransformNormal(new(x, y), way);
    }

    private void Shape(float alpha, params Vector2[] points)
    {
        using var path = GroundBrush.Rounded(points);
        brush.Fill(path, _body, alpha, blur: 0.012f);
    }

    private void PaintWhale(float along, float size)
    {
        var p = Frame(along, size, 0.06f);
        Shape(0.5f, p(0.75f, 0), p(0.66f, 0.13f), p(0.3f, 0.19f), p(-0.2f, 0.1f), p(-0.62f, 0.03f), p(-0.62f, -0.03f), p(-0.2f, -0.1f), p(0.3f, -0.19f), p(0.66f, -0.13f));
        // The fluke begins at -0.55, inside the body that ends at -0.62, so that no gap opens
        // between them.
        Shape(0.5f, p(-0.55f, 0), p(-0.72f, 0.06f), p(-0.9f, 0.24f), p(-0.8f, 0.02f), p(-0.8f, -0.02f), p(-0.9f, -0.24f), p(-0.72f, -0.06f));

        foreach (int half in new[] { -1, 1 })
        {
            Shape(0.45f, p(0.36f, 0.12f * half), p(0.2f, 0.36f * half), p(0.02f, 0.42f * half), p(0.16f, 0.14f * half));
            brush.Wisp([p(0.6f, 0.05f * half), p(0.3f, 0.09f * half), p(-0.1f, 0.05f * half)], 0.025f * size, palette.Shallows, 0.35f);
        }
    }

    private void PaintTurtle(float along, float size, float turn)
    {
        var p = Frame(along, size, turn);

        foreach (int half in new[] { -1, 1 })
        {
            Shape(0.5f, p(0.12f, 0.08f * half), p(0.16f, 0.26f * half), p(0.02f, 0.34f * half), p(0.02f, 0.16f * half));
            Shape(0.45f, p(-0.14f, 0.08f * half), p(-0.26f, 0.2f * half), p(-0.22f, 0.06f * half));
        }

        Shape(0.5f, p(0.2f, 0.03f), p(0.32f, 0.045f), p(0.32f, -0.045f), p(0.2f, -0.03f));
        // Comes after legs and head to cover where they join: the head begins at 0.2, and the
        // shell reaches 0.22.
        Shape(0.55f, p(0.22f, 0), p(0.1f, 0.15f), p(-0.12f, 0.13f), p(-0.24f, 0), p(-0.12f, -0.13f), p(0.1f, -0.15f));

        using var shell = GroundBrush.Rounded([p(0.15f, 0), p(0.06f, 0.1f), p(-0.09f, 0.08f), p(-0.17f, 0), p(-0.09f, -0.08f), p(0.06f, -0.1f)]);
        brush.Fill(shell, palette.Shallows, 0.3f);
        brush.Wisp([p(0.14f, 0), p(0, 0), p(-0.16f, 0)], 0.02f * size, _body, 0.6f);
    }

    /// <summary>Wings that sweep back to their tips, two horns at the mouth, and a tail as thin as a whip.</summary>
    private void PaintRay(float along, float size, float turn)
    {
        var p = Frame(along, size, turn);
        // The first nine points follow one side from head to tail, the other nine come back along
        // the mirrored side. Change a point together with its twin.
        Shape(
            0.55f,
            p(0.4f, 0.08f), p(0.34f, 0.2f), p(0.2f, 0.36f), p(0.02f, 0.54f), p(-0.2f, 0.66f), p(-0.17f, 0.48f), p(-0.2f, 0.3f), p(-0.34f, 0.14f), p(-0.44f, 0.03f),
            p(-0.44f, -0.03f), p(-0.34f, -0.14f), p(-0.2f, -0.3f), p(-0.17f, -0.48f), p(-0.2f, -0.66f), p(0.02f, -0.54f), p(0.2f, -0.36f), p(0.34f, -0.2f), p(0.4f, -0.08f));
        // Thirteen points from -0.34, still inside the body, to -1.06, in about three quarters of
        // a wave.
        brush.Wisp([.. Enumerable.Range(0, 13).Select(i => p(-0.34f - 0.06f * i, 0.05f * MathF.Sin(i * 0.4f)))], 0.05f * size, _body, 0.6f);

        foreach (int half in new[] { -1, 1 })
        {
            brush.Wisp([p(0.3f, 0.15f * half), p(0.4f, 0.15f * half), p(0.5f, 0.1f * half)], 0.07f * size, _body, 0.6f);
            brush.Wisp([p(0.24f, 0.2f * half), p(0.08f, 0.38f * half), p(-0.12f, 0.54f * half)], 0.03f * size, palette.Shallows, 0.4f);
        }
    }

    private void PaintShoal(float along)
    {
        var random = plan.CreateRandom(501);

        for (int i = 0; i < 22; i++)
        {
            var place = Frame(along, 1, 0.05f)(1.7f * (random.NextSingle() - 0.5f), 0.5f * (random.NextSingle() - 0.5f));
            // The middle cancels out in the difference, which leaves only the direction and length
            // of a fish, about 0.17.
            var way = Frame(along, 1, 0.05f)(0.17f, 0.01f) - Frame(along, 1, 0.05f)(0, 0);
            brush.Wisp([place - way / 2, place, place + way / 2], 0.055f, _body, 0.6f);
            brush.Wisp([place - way * 0.3f, place + way * 0.3f], 0.016f, palette.Foam, 0.5f);
        }
    }

    /// <summary>Coils that come up and go down again, as on old charts.</summary>
    private void PaintSerpent(float along)
    {
        var p = Frame(along, 1, 0);
        // Runs from 1.3 at the head to -1.3 at the tail in 32 steps. The sine makes about 2.4
        // waves, and their height shrinks from 0.17 to about 0.1. At t = 0 it is 0, so the neck
        // meets the head outlined below.
        var body = Enumerable.Range(0, 33).Select(i => i / 32f).Select(t => p(1.3f - 2.6f * t, 0.17f * MathF.Sin(t * 15) * (1 - 0.4f * t))).ToArray();
        brush.Wisp(body, 0.17f, _body, 0.55f);
        Shape(0.6f, p(1.5f, 0.03f), p(1.36f, 0.13f), p(1.14f, 0.08f), p(1.14f, -0.06f), p(1.36f, -0.09f), p(1.5f, -0.03f));

        // Eight spots, on points 4, 7 and so on to 25, leave both ends of the body bare.
        for (int i = 4; i < 28; i += 3)
            brush.Oval(body[i], new(0.022f), palette.Foam, 0.5f);
    }
}

/*
 * Paints the nearest layer of a picture in two steps, PaintForeground for the corners and
 * PaintParticles for what floats. The terrain of the line picks the plants or rocks, its particles
 * pick the second step. Most helpers only return a Shape; these are joined and filled in one call,
 * so where particles overlap their opacity does not add up. The random values come from the shared
 * _random, so the number and order of draws affect what is drawn later.
 */
using SkiaSharp;
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using static Quillmarsh.Emberveil.View.CardArt.SceneBrush;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>What lies before the land: dark plants and rocks in the lower corners, and particles.</summary>
internal sealed partial class ScenePainter
{
    private void PaintForeground()
    {
        var corners = Corner(isLeft: true) + Corner(isLeft: false);
        _brush.Fill(corners, _land[2].Mix(SKColors.Black, 0.25));
    }

    private Shape Corner(bool isLeft)
    {
        // Turns a distance from the corner's own side into a place in the picture, so the shapes
        // below are written once for the left. At a width of 400, 30 becomes 370 on the right, and
        // -10 becomes 410, just outside.
        double X(double x) => isLeft ? x : _width - x;
        // The right corner of a Mountain fails the guard and falls through to Rocks.
        return _line.Terrain switch
        {
            Terrain.Jungle or Terrain.Wetland => Fronds(X),
            Terrain.Mountain when isLeft => Fronds(X),
            Terrain.Sands => Grass(X),
            _ => Rocks(X)
        };
    }

    private Shape Fronds(Func<double, double> x)
    {
        bool isJungle = _line.Terrain == Terrain.Jungle;
        var fronds = Nothing;
        for (int k = 0; k < 6; k++)
        {
            // From nearly flat at k = 0 (-0.25) to nearly upright at k = 5 (-1.45); negative
            // angles point up.
            double angle = -0.25 - k * 0.24, length = _random.Between(66, 118), foot = _height - 8;
            bool hasLeaves = isJungle && k % 2 == 1;
            // The middle point is set steeper than the tip, so the stalk rises and then bends
            // over: at k = 0 and length 100 it is 28 above the foot, the tip only 25.
            Spot[] stalk =
            [
                (x(-10), foot), (x(-8 + Math.Cos(angle + 0.25) * length * 0.4), foot + Math.Sin(angle - 0.22) * length * 0.62), (x(-8 + Math.Cos(angle) * length), foot + Math.Sin(angle) * length)
            ];
            // In the jungle, broad blades 12 wide alternate with thin stalks that carry leaflets;
            // other terrains get bare stalks 3 wide.
            fronds += Wisp(stalk, 3, 0.3, hasLeaves ? 4 : isJungle ? 12 : 3, n: 7);
            if (hasLeaves)
                fronds += Leaflets(Sample(stalk, 8));
        }

        return fronds;
    }

    /// <summary>
    /// Needs nine points, as Sample with n = 8 gives. The angle is taken from points already
    /// mirrored, so the leaflets also fit the right corner.
    /// </summary>
    private static Shape Leaflets(Spot[] stalk)
    {
        var leaves = Nothing;
        for (int j = 1; j < 8; j++)
        {
            var (from, to) = (stalk[j], stalk[j + 1]);
            // Longest near the middle: about 14 at j = 1, 20 at j = 3 and 4, and 9 at j = 7.
            double angle = Math.Atan2(to.Y - from.Y, to.X - from.X), length = 20 * Math.Sin((j + 1.5) / 10 * Math.PI);
            leaves += Leaf(from.X, from.Y, angle + 0.75, length, 3.4) + Leaf(from.X, from.Y, angle - 0.75, length, 3.4);
        }

        return leaves;
    }

    private Shape Rocks(Func<double, double> x)
    {
        double width = _random.Between(30, 62), top = _random.Between(16, 34), foot = _height + 5;
        // Starts beyond the side and below the lower edge, so no gap shows there.
        return Poly(
            (x(-5), foot), (x(-5), _height - top), (x(width * 0.2), _height - top * 1.1), (x(width * 0.42), _height - top * 0.62), (x(width * 0.7), _height - top * 0.5), (x(width), foot));
    }

    private Shape Grass(Func<double, double> x)
    {
        var grass = Nothing;
        // The feet stand close together, 16 to 24 from the side, while the tips spread from 6 to
        // 38, which opens the tuft like a fan.
        for (int k = 0; k < 9; k++)
            grass += Wisp([(x(16 + k), _height + 4), (x(14 + k * 1.6), _height - 14), (x(6 + k * 4), _height - _random.Between(18, 36))], 1.8, 0.3, n: 4);
        return grass;
    }

    private void PaintParticles()
    {
        var accent = _line.Accent.Color;
        // Rays matches no case, so nothing is painted for it here.
        switch (_line.Particles)
        {
            case Particles.Motes:
                PaintSparks(accent.Mix(SKColors.White, 0.55));
                break;
            case Particles.Embers:
                PaintSparks(SKColor.Parse("#FFC46B"));
                break;
            case Particles.Rain:
                _brush.Fill(Many(90, Drop), _light, 0.3);
                break;
            case Particles.Leaves:
                _brush.Fill(Many(22, FallingLeaf), accent.Mix(SKColors.White, 0.3), 0.85);
                break;
            case Particles.Snow:
                _brush.Fill(Many(70, () => Dot(0, _height, 0.5, 1.8)), SKColors.White, 0.6);
                break;
            case Particles.Ash:
                // Reads the fourth sky colour, so the sky must have at least four.
                _brush.Fill(Many(70, () => Dot(0, _height, 0.5, 1.8)), _sky[3].Mix(SKColors.White, 0.2), 0.6);
                break;
            case Particles.Birds:
                _brush.Fill(Many(9, FarBird), _land[2], 0.8);
                break;
            case Particles.Bubbles:
                _brush.Fill(Many(34, () => Dot(20, _height, 0.8, 3)), _light, 0.35);
                break;
        }
    }

    /// <summary>
    /// Calls the function anew for each piece, so each gets its own random values.
    /// </summary>
    private static Shape Many(int count, Func<Shape> one)
    {
        var all = Nothing;
        for (int i = 0; i < count; i++)
            all += one();
        return all;
    }

    private Shape Dot(double top, double bottom, double smallest, double largest) =>
        Circle(_random.Between(0, _width), _random.Between(top, bottom), _random.Between(smallest, largest));

    /// Some of them glow.
    private void PaintSparks(SKColor color)
    {
        // The values are kept because the first 14 sparks are used twice, for a halo and for a
        // dot. The halos come first so that the dots lie on top.
        var sparks = new (double X, double Y, double Radius)[30];
        for (int i = 0; i < sparks.Length; i++)
            sparks[i] = (_random.Between(0, _width), _random.Between(20, _height), _random.Between(0.5, 1.9));
        // Each halo has its own centre and Fill disposes the gradient, so one is built per spark.
        foreach (var (x, y, radius) in sparks.Take(14))
            _brush.Fill(Circle(x, y, radius * 4.5), Around(x, y, radius * 4.5, (0, color, 0.6), (1, color, 0)));
        _brush.Fill(sparks.Aggregate(Nothing, (all, s) => all + Circle(s.X, s.Y, s.Radius)), color, 0.85);
    }

    private Shape Drop()
    {
        // Drops slant 4 to the left as they fall, so they may start up to 10 beyond the right
        // side.
        double x = _random.Between(0, _width + 10), y = _random.Between(-10, _height), length = _random.Between(12, 30);
        return Poly((x, y), (x + 0.9, y), (x - 4, y + length), (x - 4.6, y + length));
    }

    private Shape FallingLeaf() =>
        Leaf(_random.Between(0, _width), _random.Between(10, _height - 20), _random.Between(0, 6.3), _random.Between(5, 11), _random.Between(1.6, 3));

    private Shape FarBird()
    {
        // Birds keep near the light and above 0.6 of the horizon's height; s is the length of one
        // wing.
        double x = _lightX + _random.Between(-80, 60), y = _random.Between(26, _horizon * 0.6), s = _random.Between(3, 6.5);
        // Two arcs form the upper edge, and the way back runs 1.6 lower at the body but meets them
        // at the wing tips, which leaves these pointed.
        return Bends((x, y), (x + s * 0.5, y - s * 0.6), (x + s, y), (x + s * 1.5, y - s * 0.6), (x + s * 2, y), (x + s * 1.4, y - s * 0.3), (x + s, y + 1.6), (x + s * 0.4, y - s * 0.3 + 1.6), (x, y));
    }
}

/*
 * Draws one veil of land per call, from number 0 at the horizon to 4 in front. PaintVeil asks
 * VeilShape for kind and height, has Ridge.Draw lay the crest, closes it to a body and fills that,
 * then adds what the terrain needs: trees, lit faces, dune shadows, water or reeds. The steps that
 * scatter things draw on _random, so an added or dropped call shifts all later numbers.
 */
using SkiaSharp;
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using static Quillmarsh.Emberveil.View.CardArt.SceneBrush;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>The veils of land and the water between them.</summary>
internal sealed partial class ScenePainter
{
    /// Where the hero stands, no tree does.
    private const double HeroRoom = 62;

    private void PaintVeil(int number)
    {
        double depth = number / (Veils - 1.0);
        var (kind, height, strength) = VeilShape(number, depth);
        var ridge = Ridge.Draw(kind, _random, height, strength, _width);
        var color = _land.At(Math.Pow(depth, 0.85));
        // Mist thins towards the front: the share falls from 0.47 at veil 0 to 0.05 at veil 4.
        var foot = color.Mix(number < 3 ? _sky[3] : _land[1], 0.42 * (1 - depth) + 0.05);
        var body = Closed(ridge, isSmooth: kind is RidgeKind.Dunes or RidgeKind.Banks or RidgeKind.Flat);
        if (_line.Terrain == Terrain.Jungle && number is 2 or 3)
            body += Trees(ridge, number == 3 ? 3 : 4, depth);

        // The veil itself lies a little lower and leaves a lit edge.
        var rim = _light.Mix(color, 0.1);
        double glow = 0.85 * (1 - depth * 0.55);
        _brush.Fill(body, Around(_lightX, _lightY, 230, (0, rim, glow), (0.45, rim, glow * 0.45), (1, rim, 0)));
        _brush.Canvas.Save();
        // The shift leaves 1.5 units of the rim fill bare along the crest; lit faces and dune
        // shadows are painted under the same shift to stay on the body.
        _brush.Canvas.Translate(0, 1.5f);
        _brush.Fill(body, Down(height - strength * 0.7, height + (_height - _horizon) * 0.42, (0, color, 1), (1, foot, 1)));
        if (kind == RidgeKind.Peaks && number < 3)
            PaintLitFaces(ridge, height, strength, color);
        if (kind == RidgeKind.Dunes && number is > 0 and < 4)
            PaintDuneShadows(ridge);
        _brush.Canvas.Restore();

        if (IsWet && number == 0)
            PaintWater(height);
        if (_line.Terrain == Terrain.Wetland && number >= 2)
            PaintReeds(ridge, number, depth, color);
    }

    /// <summary>
    /// Heights start at the horizon and lie closer together there: in a dry picture 262 high, 165
    /// at veil 0 and 203 at veil 2. The last veil would come to 255 and is set to 250 instead; only
    /// the ocean keeps the calculated value.
    /// </summary>
    private (RidgeKind Kind, double Height, double Strength) VeilShape(int number, double depth)
    {
        double height = _horizon + (_height - _horizon + 8) * Math.Pow(depth, 1.25) * 0.86;
        double growth = 0.62 + 0.75 * depth;
        bool isLast = number == Veils - 1;
        double last = _height - 12;
        // Peaks shrink towards the front, from 71.3 to 60.5, while growth swells the ridges of the
        // other terrains; jungle takes the last arm.
        return _line.Terrain switch
        {
            Terrain.Mountain when number >= 3 => (RidgeKind.Crowns, isLast ? last : height + 4, 16 + 7 * (number - 3)),
            Terrain.Mountain => (RidgeKind.Peaks, height + 4, 62 * (1.15 - 0.35 * depth)),
            Terrain.Sands when number == 0 => (RidgeKind.Peaks, height, 26),
            Terrain.Sands => (RidgeKind.Dunes, isLast ? last : height, 24 * growth),
            Terrain.Wetland when number == 0 => (RidgeKind.Crowns, height, 15),
            Terrain.Wetland => (RidgeKind.Banks, isLast ? last : height, 13 * growth),
            Terrain.Ocean when number == 0 => (RidgeKind.Flat, _horizon + 1, 2),
            Terrain.Ocean => (RidgeKind.Swell, height, 9 * growth),
            _ => (RidgeKind.Crowns, isLast ? last : height, 34 * growth)
        };
    }

    /// <summary>
    /// Needs a crest that isn't empty and runs from left to right; the corners lie 20 units outside
    /// the picture, so the closing edges don't show.
    /// </summary>
    private Shape Closed(List<Spot> ridge, bool isSmooth)
    {
        Spot right = (_width + 20, _height + 20), left = (-20, _height + 20);
        return isSmooth ? new Shape().From(ridge[0]).Through(ridge).Line(right).Line(left).Close() : Poly([.. ridge, right, left]);
    }

    private Shape Trees(List<Spot> ridge, int count, double depth)
    {
        var trees = Nothing;
        for (int i = 0; i < count; i++)
        {
            double x = _random.Between(10, _width - 10);
            // A tree too near the hero is dropped, not moved, so there may be fewer than count.
            if (Math.Abs(x - _heroX) <= HeroRoom)
                continue;
            bool isPalm = _random.Next() < 0.5;
            double foot = Ridge.At(ridge, x) + 3, size = _random.Between(24, 40) * (0.7 + 0.3 * depth);
            trees += isPalm ? Plants.Palm(x, foot, size, _random) : Plants.Parasol(x, foot, size, _random);
        }

        return trees;
    }

    /// The side of each peak that looks to the light.
    private void PaintLitFaces(List<Spot> ridge, double height, double strength, SKColor color)
    {
        var faces = Nothing;
        for (int i = 1; i < ridge.Count - 1; i++)
        {
            var peak = ridge[i];
            // Smaller y is higher. Of two equal points at the top only the left one passes, so a
            // flat peak gets one face; low bumps get none.
            if (peak.Y >= ridge[i - 1].Y || peak.Y > ridge[i + 1].Y || peak.Y >= height - strength * 0.35)
                continue;
            int side = _lightX > peak.X ? 1 : -1;
            double rise = height - peak.Y;
            List<Spot> face = [peak];
            // Walks towards the light until three quarters of the way down or the end of the
            // crest: with height 165 and a peak at 105 it stops once y is 150 or more. The peak
            // itself passes the test, so the face has at least two points.
            for (int k = i; k > 0 && k < ridge.Count - 1 && ridge[k].Y < height - rise * 0.25;)
                face.Add(ridge[k += side]);
            double reach = face[^1].X - peak.X;
            // Leads back up to the peak; reach carries its sign, so the same shares serve both
            // sides.
            face.AddRange([(peak.X + reach * 0.52, face[^1].Y - rise * 0.1), (peak.X + reach * 0.16 - side * 3, peak.Y + rise * 0.48), (peak.X + side * 3, peak.Y + rise * 0.3)]);
            faces += Poly(face);
        }

        _brush.Fill(faces, Down(height - strength * 1.2, height, (0, color.Mix(_light, 0.55), 0.75), (1, color.Mix(_light, 0.3), 0)));
    }

    /// The side turned from the light lies in shadow behind a curved crest.
    private void PaintDuneShadows(List<Spot> ridge)
    {
        for (int i = 2; i < ridge.Count - 2; i++)
        {
            var (x, y) = ridge[i];
            if (y >= ridge[i - 1].Y || y > ridge[i + 1].Y)
                continue;
            int side = _lightX > x ? -1 : 1;
            // The crest point has distance 0, so edge is never empty; the reversal below makes it
            // start there on the left side too.
            var edge = ridge.FindAll(p => (p.X - x) * side is >= 0 and <= 130);
            if (side < 0)
                edge.Reverse();
            var shadow = new Shape().From(edge[0]).Through(edge).Line((edge[^1].X, y + 90)).Line((x - side * 100, y + 90))
                .Curve((x - side * 66, y + 50), (x - side * 4, y + 36), (x, y)).Close();
            // The shade is full from about 21 units on the lit side to 12 beyond the crest and
            // fades out both ways.
            _brush.Fill(shadow, Across(x - side * 100, x + side * 125, (0, _land[2], 0), (0.35, _land[2], 0.34), (0.5, _land[2], 0.34), (1, _land[2], 0)));
        }
    }

    /// Mirrors the sky and glitters below the light.
    private void PaintWater(double y)
    {
        // Takes the sky's colours in reverse, the horizon's at the top.
        _brush.Fill(
            Box(-2, y, _width + 4, _height),
            Down(y, _height, (0, _sky[3].Mix(_land[0], 0.25), 1), (0.35, _sky[2].Mix(_land[1], 0.35), 1), (1, _sky[0].Mix(_land[2], 0.5), 1)));
        var glitter = Nothing;
        for (int i = 0; i < 34; i++)
        {
            // The power gathers the glitter near the horizon: halfway through, i = 17 gives t =
            // 0.38.
            double t = Math.Pow(i / 34.0, 1.4);
            glitter += Lens(_lightX + _random.Between(-1, 1) * (12 + 62 * t), y + 3 + t * (_height - y), _random.Between(10, 34) * (0.6 + t), 0.6 + 1.3 * t);
        }

        _brush.Fill(glitter, _light, 0.62);
        var streaks = Nothing;
        for (int i = 0; i < 20; i++)
            streaks += Lens(_random.Between(0, _width), y + 4 + _random.Between(0, 1) * (_height - y), _random.Between(30, 90), 0.8);
        _brush.Fill(streaks, _sky[3], 0.28);
    }

    /// The nearest ones leave the middle free.
    private void PaintReeds(List<Spot> ridge, int number, double depth, SKColor color)
    {
        // The list is filled at once, so all places are drawn before the first size is.
        double[] places = [.. Enumerable.Range(0, 16 + 8 * number).Select(_ => _random.Between(0, _width))];
        var reeds = Nothing;
        // At the usual width, veil 4 stays empty from 101 to 311.
        foreach (double x in places.Where(x => number < 4 || Math.Abs(x - _width / 2) > 105))
            reeds += Plants.Reed(x, Ridge.At(ridge, x) + 2, _random.Between(12, 26) * (0.6 + depth * 0.9), _random);
        _brush.Fill(reeds, color);
    }
}

using System.Numerics;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View;

/// <summary>Paints the ocean of a board: shallow at the coast, deep outside, with lines of foam and somebody who lives there.</summary>
internal sealed class OceanPainter(BoardPlan plan, BoardPalette palette, GroundBrush brush)
{
    /// <summary>Distance from the coast, opacity and width of each line of foam.</summary>
    private static readonly (float Distance, float Alpha, float Width)[] Foam = [(0.54f, 0.26f, 0.022f), (0.32f, 0.45f, 0.028f), (0.12f, 0.9f, 0.045f)];

    public void Paint(SKPath[] lands, bool isFlat)
    {
        var ocean = lands[0];
        PaintWater(ocean);
        brush.Canvas.Save();
        brush.Canvas.ClipPath(ocean, antialias: true);

        if (!isFlat)
            new SeaLifePainter(plan, palette, brush).Paint(BoardFace.Get(plan.Board).Sea);

        PaintFoam(lands);
        brush.Canvas.Restore();
        brush.Line(ocean, 0.03f, palette.Foam, 0.4f);
    }

    private void PaintWater(SKPath ocean)
    {
        var side = Vector2.Normalize(plan.OceanEnd - plan.OceanStart);
        var outwards = new Vector2(-side.Y, side.X);
        var middle = (plan.OceanStart + plan.OceanEnd) / 2;

        // The board lies on the other side.
        if (Vector2.Dot(outwards, middle) < 0)
            outwards = -outwards;

        float depth = plan.Lands[0].Outline.Max(point => Vector2.Dot(middle - point, outwards));
        var inner = middle - outwards * depth;
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = 0.1f,
            Shader = SKShader.CreateLinearGradient(
                new(inner.X, inner.Y),
                new(middle.X, middle.Y),
                [GroundBrush.Ink(palette.Shallows), GroundBrush.Ink(palette.Ocean), GroundBrush.Ink(palette.Deep)],
                [0, 0.5f, 1],
                SKShaderTileMode.Clamp),
        };
        brush.Canvas.DrawPath(ocean, paint);
    }

    private void PaintFoam(SKPath[] lands)
    {
        using var coast = Unite(lands);

        // Sand shines through where the water is shallow.
        brush.Line(coast, 0.5f, Color.Mix(palette.Shallows, Color.Hex("FFF0C0"), 0.35f), 0.4f, blur: 0.09f);

        foreach (var (distance, alpha, width) in Foam)
        {
            using var around = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = distance * 2, StrokeJoin = SKStrokeJoin.Round };
            using var ring = around.GetFillPath(coast);
            using var line = ring?.Simplify();

            // The farther from the coast, the calmer its bays.
            if (line != null)
                brush.CalmLine(line, width, step: 0.16f + distance * 0.5f, palette.Foam, alpha);
        }
    }

    /// <summary>One body, so that no line runs inland where two lands meet at the coast.</summary>
    private static SKPath Unite(SKPath[] lands)
    {
        using var grow = new SKPaint { Style = SKPaintStyle.StrokeAndFill, StrokeWidth = 0.06f };
        var all = new SKPath();

        foreach (var land in lands.Skip(1))
        {
            using var grown = grow.GetFillPath(land)!;
            using var before = all;
            all = before.Op(grown, SKPathOp.Union) ?? new SKPath();
        }

        return all;
    }
}

using System.Numerics;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View;

/// <summary>Paints the ground of a whole board: its lands with what covers them, their borders, and the ocean.</summary>
internal sealed class BoardPainter(BoardPlan plan, BoardPalette palette, bool isFlat, IReadOnlyList<IReadOnlyList<SceneryItem>> scenery)
{
    /// <summary>So fine that a land still looks sharp when the camera has come near.</summary>
    private const float PixelsPerUnit = 160;

    /// <summary>Paint beyond the edge of the board, so that its last pixels aren't mixed with nothing.</summary>
    private const float Margin = 0.1f;

    /// <summary>Neighbours overlap by this much: no gap shows between them.</summary>
    private const float Overlap = 0.06f;

    /// <summary>Shadows point away from the light, and are a little longer than they would be.</summary>
    private static readonly Vector2 ShadowPerHeight = new(0.95f, 0.55f);

    private static readonly Color Ink = Color.Hex("08161C");
    private static readonly Color Warm = Color.Hex("FFF0C0");
    private static readonly Color Cool = Color.Hex("0A2A3A");

    private GroundBrush _brush = null!;
    private SKPath[] _paths = null!;

    /// <summary>The size of the ground in the board's own frame.</summary>
    public static Vector2 GetSize(string board)
    {
        var corners = BoardShapes.Get(board).Corners;
        return new Vector2(corners.Max(c => c.X) - corners.Min(c => c.X), corners.Max(c => c.Y) - corners.Min(c => c.Y)) + new Vector2(2 * Margin);
    }

    /// <summary>The place in the texture for a point of the board.</summary>
    public static Func<Vector2, Vector2> GetTexturePlaces(string board)
    {
        var size = GetSize(board);
        return point => new Vector2(point.X, -point.Y) / size + new Vector2(0.5f);
    }

    public Surface Paint()
    {
        var size = GetSize(plan.Board) * PixelsPerUnit;
        return new((int)size.X, (int)size.Y, Paint, hasMipmaps: true);
    }

    private void Paint(SKCanvas canvas)
    {
        var size = canvas.DeviceClipBounds.Size;
        canvas.Translate(size.Width / 2f, size.Height / 2f);
        canvas.Scale(PixelsPerUnit, -PixelsPerUnit);

        // The texture lies on the board; the painter sees it the way it is turned on the island.
        canvas.RotateDegrees(-plan.Turn);
        _brush = new(canvas);
        _paths = [.. plan.Lands.Select(land => GroundBrush.PathOf(land.Outline))];
        PaintAll();

        foreach (var path in _paths)
            path.Dispose();
    }

    private void PaintAll()
    {
        // Beyond the edge of the board, too: the last pixels of a land are mixed with their neighbours.
        for (int number = 1; number < _paths.Length; number++)
            PaintGround(number, 2 * Margin);

        for (int number = 1; number < _paths.Length; number++)
            PaintGround(number, Overlap);

        new OceanPainter(plan, palette, _brush).Paint(_paths, isFlat);

        for (int number = 1; number < _paths.Length; number++)
            PaintLand(number);
    }

    private void PaintGround(int number, float overlap)
    {
        var color = palette.GetGround(plan.Terrains[number]);
        _brush.Fill(_paths[number], color);
        _brush.Line(_paths[number], overlap, color);
    }

    private void PaintLand(int number)
    {
        var (land, terrain) = (plan.Lands[number], plan.Terrains[number]);
        var ground = palette.GetGround(terrain);
        _brush.Canvas.Save();
        _brush.Canvas.ClipPath(_paths[number], antialias: true);
        PaintLight(land, ground);

        if (!isFlat)
            new LandCover(land, ground, palette, _brush, plan.CreateRandom(100 + number)).Paint(terrain);

        PaintShadows(number);
        PaintRim(_paths[number], ground);
        _brush.Canvas.Restore();
    }

    /// <summary>Evening sun from the upper left.</summary>
    private void PaintLight(LandArea land, Color ground)
    {
        var (from, to) = (new SKPoint(land.Low.X, land.High.Y), new SKPoint(land.High.X, land.Low.Y));
        using var paint = new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(
                from,
                to,
                [GroundBrush.Ink(Color.Mix(ground, Warm, 0.34f)), GroundBrush.Ink(ground), GroundBrush.Ink(Color.Mix(ground, Cool, 0.28f))],
                [0, 0.55f, 1],
                SKShaderTileMode.Clamp),
        };
        _brush.Canvas.DrawPaint(paint);
    }

    /// <summary>Of higher neighbours, and of everything that stands on the land.</summary>
    private void PaintShadows(int number)
    {
        float height = BoardMeshes.GetHeight(plan.Terrains[number]);

        for (int other = 1; other < _paths.Length; other++)
        {
            float above = BoardMeshes.GetHeight(plan.Terrains[other]) - height;

            if (above <= 0)
                continue;

            var way = ShadowPerHeight * above;
            _brush.Canvas.Save();
            _brush.Canvas.Translate(way.X, way.Y);
            _brush.Fill(_paths[other], Ink, 0.34f, blur: 0.035f);
            _brush.Canvas.Restore();
        }

        foreach (var item in scenery[number])
            _brush.Oval(item.Place + new Vector2(0.22f, 0.06f) * item.Size, new Vector2(0.5f, 0.26f) * item.Size, Ink, 0.4f, blur: 0.06f * item.Size);
    }

    private void PaintRim(SKPath path, Color ground)
    {
        _brush.Line(path, 0.34f, Ink, 0.16f, blur: 0.07f);
        _brush.Line(path, 0.13f, Color.Mix(ground, Color.Hex("FFF6D8"), 0.55f), 0.6f);
        _brush.Line(path, 0.05f, Color.Mix(ground, Ink, 0.7f), 0.85f);
    }
}

using System.Numerics;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View;

/// <summary>Paints the shadow of a whole island in the water, and the light of the shallows around it.</summary>
internal sealed class HaloPainter
{
    /// <summary>How far the light reaches.</summary>
    private const float Room = 3.4f;

    private readonly IReadOnlyList<SKPoint[]> _boards;
    private readonly BoardPalette _palette;

    /// <param name="boards">Corners of each board on the island, in units of the boards' shapes.</param>
    /// <param name="palette">Gives the light its colour.</param>
    public HaloPainter(IEnumerable<IEnumerable<Vector2>> boards, BoardPalette palette)
    {
        (_boards, _palette) = ([.. boards.Select(corners => corners.Select(corner => new SKPoint(corner.X, corner.Y)).ToArray())], palette);
        var corners = _boards.SelectMany(board => board).ToList();
        float left = corners.Min(c => c.X) - Room, low = corners.Min(c => c.Y) - Room;
        Area = new(left, low, corners.Max(c => c.X) + Room - left, corners.Max(c => c.Y) + Room - low);
    }

    /// <summary>What the picture covers.</summary>
    public Box Area { get; }

    /// <summary>The picture stays known when the screen that shows it has gone, so nothing of a screen may paint it.</summary>
    public void AddPicture(string address, float pixelsPerUnit) =>
        Assets.AddPicture(address, Area.Size * pixelsPerUnit, canvas => Paint(canvas, pixelsPerUnit), PictureKind.Soft);

    public void Paint(SKCanvas canvas, float pixelsPerUnit)
    {
        using var builder = new SKPathBuilder();

        foreach (var board in _boards)
            builder.AddPoly(board, true);

        using var island = builder.Detach();
        canvas.Scale(pixelsPerUnit, -pixelsPerUnit);
        canvas.Translate(-Area.X, -Area.Top);
        var brush = new GroundBrush(canvas);
        canvas.Save();
        canvas.Translate(0.3f, -0.5f);
        brush.Fill(island, Color.Hex("031420"), 0.75f, blur: 0.55f);
        canvas.Restore();
        brush.Fill(island, _palette.Halo, 0.5f, blur: 0.8f);
        brush.Fill(island, _palette.Halo, 0.95f, blur: 0.22f);
    }
}

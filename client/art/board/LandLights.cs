using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View;

/// <summary>White pictures of lands that shine. Lands of the flat map wear them in the colour of their state.</summary>
internal static class LandLights
{
    /// <summary>Around the land, in units of the board's shape.</summary>
    public const float Room = 0.2f;

    /// <summary>Sharp also when the map has come near.</summary>
    private const float PixelsPerUnit = 180;

    public static void Register()
    {
        foreach (string board in BoardShapes.BoardIdentifiers)
            for (int number = 0; number < BoardShapes.Get(board).Outlines.Count; number++)
                Register(board, number);
    }

    /// <summary>A light along the border, and a thin one over all of the land.</summary>
    public static string GetAddress(string board, int number) => $"Board2D/Light{board}{number}";

    /// <summary>A crisp line along the border. It has a dark one below it: on bright sands nothing else would show.</summary>
    public static string GetEdgeAddress(string board, int number) => $"Board2D/Edge{board}{number}";

    /// <summary>Where the picture lies on the board.</summary>
    public static Box GetArea(string board, int number)
    {
        var land = new LandArea(LandOutlines.Get(board)[number]);
        return new(land.Low.X - Room, land.Low.Y - Room, land.Size.X + 2 * Room, land.Size.Y + 2 * Room);
    }

    private static void Register(string board, int number)
    {
        Register(GetAddress(board, number), board, number, static (brush, path) =>
        {
            brush.Fill(path, Color.White, 0.24f);
            brush.Line(path, 0.18f, Color.White, 0.7f, blur: 0.05f);
        });
        Register(GetEdgeAddress(board, number), board, number, static (brush, path) =>
        {
            brush.Line(path, 0.1f, Palette.Ink, 0.5f);
            brush.Line(path, 0.045f, Color.White);
        });
    }

    private static void Register(string address, string board, int number, Action<GroundBrush, SKPath> paint)
    {
        var area = GetArea(board, number);
        Assets.AddPicture(address, area.Size * PixelsPerUnit, canvas =>
        {
            canvas.Scale(PixelsPerUnit, -PixelsPerUnit);
            canvas.Translate(-area.X, -area.Top);
            using var path = GroundBrush.PathOf(LandOutlines.Get(board)[number]);
            paint(new(canvas), path);
        }, PictureKind.Picture);
    }
}

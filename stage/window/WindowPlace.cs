using System.Drawing;
using System.Globalization;

namespace Quillmarsh.Stage;

/// <summary>Where the window stands while it covers only a part of the display, and whether it covers all of it now.</summary>
public sealed record WindowPlace(int X, int Y, int Width, int Height, bool IsMaximized = false, bool IsFullScreen = false)
{
    private const int LeastWidth = 640, LeastHeight = 360;

    /// <summary>No row of displays reaches that far.</summary>
    private const int Farthest = 100_000;

    /// <summary>The interface is built for this shape.</summary>
    private const float Shape = 16 / 9f;

    /// <summary>Of the room that the first window takes; the rest is left to its frame.</summary>
    private const float MostOfTheRoom = 0.9f;

    /// <summary>A title that hangs over by this many units can still be caught.</summary>
    private const int Handhold = 100;

    /// <summary>Of a title at the lower edge, this much has to be seen.</summary>
    private const int LeastTitle = 20;

    /// <summary>As <see cref="ToString"/> wrote it; none if it makes no sense.</summary>
    public static WindowPlace? Parse(string text)
    {
        var values = new List<int>();

        foreach (string part in text.Split(' '))
            if (int.TryParse(part, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value) && Math.Abs((long)value) <= Farthest)
                values.Add(value);

        return values is [var x, var y, >= LeastWidth and var width, >= LeastHeight and var height, var maximized, var full]
            ? new(x, y, width, height, maximized == 1, full == 1)
            : null;
    }

    public override string ToString() => $"{X} {Y} {Width} {Height} {(IsMaximized ? 1 : 0)} {(IsFullScreen ? 1 : 0)}";

    /// <summary>The last place as far as it can still be reached; most of the first display otherwise.</summary>
    /// <param name="last">None at the first start.</param>
    /// <param name="rooms">What each display leaves to windows.</param>
    internal static WindowPlace Choose(WindowPlace? last, IReadOnlyList<Rectangle> rooms)
    {
        if (last == null)
            return InMiddle(rooms[0], Math.Min(rooms[0].Width, rooms[0].Height * Shape) * MostOfTheRoom, Shape);

        var room = last.FindRoom(rooms);

        if (room.IsEmpty)
            return InMiddle(rooms[0], Math.Min(last.Width, rooms[0].Width * MostOfTheRoom), last.Width / (float)last.Height) with { IsMaximized = last.IsMaximized, IsFullScreen = last.IsFullScreen };

        return last with { Width = Math.Min(last.Width, room.Width), Height = Math.Min(last.Height, room.Height) };
    }

    /// <summary>Grown over the edge of its display, it moves back, but never hides its title.</summary>
    internal WindowPlace MoveInside(IReadOnlyList<Rectangle> rooms)
    {
        var middle = new Point(X + Width / 2, Y + Height / 2);
        var room = rooms.FirstOrDefault(room => room.Contains(middle), rooms[0]);
        return this with { X = Math.Max(room.X, Math.Min(X, room.Right - Width)), Y = Math.Max(room.Y, Math.Min(Y, room.Bottom - Height)) };
    }

    /// <summary>The title stands above the place: it moves down by what is missing, and what has no room any more is cut off.</summary>
    /// <param name="title">Its height.</param>
    /// <param name="rooms">What each display leaves to windows.</param>
    internal WindowPlace ShowTitle(int title, IReadOnlyList<Rectangle> rooms) => title > 0 && FindRoom(rooms) is { IsEmpty: false } room
        ? this with { Y = Math.Max(Y, room.Y + title), Width = Math.Min(Width, room.Width), Height = Math.Min(Height, room.Height - title) }
        : this;

    /// <summary>Where its title can be caught: the upper edge lies there, and not only by its last corner.</summary>
    private Rectangle FindRoom(IReadOnlyList<Rectangle> rooms)
    {
        var edge = new Rectangle(X + Handhold, Y, Math.Max(1, Width - 2 * Handhold), 1);
        return rooms.FirstOrDefault(room => room.IntersectsWith(edge) && Y + LeastTitle <= room.Bottom);
    }

    private static WindowPlace InMiddle(Rectangle room, float width, float shape)
    {
        width = Math.Min(width, room.Height * MostOfTheRoom * shape);
        var size = new Size((int)MathF.Round(width), (int)MathF.Round(width / shape));
        return new(room.X + (room.Width - size.Width) / 2, room.Y + (room.Height - size.Height) / 2, size.Width, size.Height);
    }
}

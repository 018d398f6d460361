using System.Numerics;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.GameIsland;

/// <summary>The spots for pieces that the rays of a board find on a land, without a board on the screen.</summary>
internal static class SpotGrid
{
    /// <summary>Points of the grid are so far apart.</summary>
    public const float Interval = 0.3f;

    /// <summary>The grid has its middle in the middle of the board. The outermost points of each row and column are left out.</summary>
    public static List<Vector2> Find(LandArea land)
    {
        var points = new Dictionary<(int Column, int Row), Vector2>();
        var (low, high) = (land.Low / Interval, land.High / Interval);

        for (int column = (int)MathF.Floor(low.X); column <= high.X; column++)
            for (int row = (int)MathF.Floor(low.Y); row <= high.Y; row++)
                if (new Vector2(column, row) * Interval is var point && land.Contains(point))
                    points[(column, row)] = point;

        var columns = points.Keys.GroupBy(key => key.Column).ToDictionary(g => g.Key, g => (g.Min(key => key.Row), g.Max(key => key.Row)));
        var rows = points.Keys.GroupBy(key => key.Row).ToDictionary(g => g.Key, g => (g.Min(key => key.Column), g.Max(key => key.Column)));

        return
        [
            .. points
                .Where(entry => IsBetween(entry.Key.Row, columns[entry.Key.Column]) && IsBetween(entry.Key.Column, rows[entry.Key.Row]))
                .Select(entry => entry.Value),
        ];
    }

    private static bool IsBetween(int number, (int First, int Last) range) => range.First < number && number < range.Last;
}

using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The table of statistics, in two halves side by side, so that all of it is seen at once.</summary>
public sealed class StatisticsPanel : Component
{
    /// <summary>Of a value, at the right end of its cell.</summary>
    private const float ValueRoom = 120;

    private const float HighestRow = 58;

    /// <summary>The left half, and the heads of its columns.</summary>
    public GridLayout Grid = null!, HeaderGrid = null!;

    /// <summary>The right half.</summary>
    public GridLayout SecondGrid = null!, SecondHeaderGrid = null!;

    /// <summary>For all rows: few of them stand more loosely.</summary>
    public float Height;

    public Template<StatisticsCell> ColumnHeaderCellPrefab = null!;
    public Template<StatisticsCell> RowHeaderCellPrefab = null!;
    public Template<StatisticsCell> ValueCellPrefab = null!;

    /// <summary>Of a cell in tables of one column, of two …</summary>
    public int[] ColumnWidths = [];

    /// <summary>Where there are numbers of all players, they take their time.</summary>
    public bool IsLoading { get; private set; }

    /// <summary>Writes the table anew.</summary>
    /// <param name="game">Has a column of its own; none shows all that is on offer.</param>
    /// <param name="showLocalTotal">With the numbers of all games.</param>
    /// <param name="showGlobalTotal">With those of all players, where there are any.</param>
    /// <param name="globalHistory">Days that count for them; 0 for all.</param>
    public void Configure(GameController? game, bool showLocalTotal, bool showGlobalTotal, int globalHistory)
    {
        var rows = new StatisticsRows(game, showLocalTotal, showGlobalTotal && SocialHelper.HasGlobalStats, globalHistory);
        var all = rows.Find().ToList();
        int half = (all.Count + 1) / 2;
        float rowHeight = Math.Min(Height / half, HighestRow);
        Grid.Cell = Grid.Cell with { Y = rowHeight };
        SecondGrid.Cell = SecondGrid.Cell with { Y = rowHeight };
        Fill(HeaderGrid, Grid, rows.Headers, all[..half]);
        Fill(SecondHeaderGrid, SecondGrid, rows.Headers, all[half..]);
        IsLoading = false;
    }

    public static void PrintDailyStats() => Log.Debug("Daily Stats!");

    private void Fill(GridLayout headerGrid, GridLayout grid, IReadOnlyList<string> headers, List<StatisticsRow> rows)
    {
        foreach (var part in (GridLayout[])[headerGrid, grid])
        {
            part.Node.DestroyAllChildren();
            part.Columns = headers.Count;
            part.Cell = part.Cell with { X = ColumnWidths[headers.Count - 1] };
        }

        for (int i = 0; i < headers.Count; i++)
            Add(ColumnHeaderCellPrefab, headerGrid, headers[i]).Label.Alignment = new(i == 0 ? 0 : 1, 0.5f);

        for (int i = 0; i < rows.Count; i++)
            AddRow(grid, rows[i], isShaded: i % 2 == 0);
    }

    private void AddRow(GridLayout grid, StatisticsRow row, bool isShaded)
    {
        var title = Add(RowHeaderCellPrefab, grid, row.Title);
        title.BeginRow(grid.Cell with { X = grid.Columns * grid.Cell.X }, 2 * grid.Cell.X - ValueRoom, row.Picture);
        title.RowImage!.Node.SetActive(isShaded);

        foreach (string value in row.Values)
            Add(ValueCellPrefab, grid, value);
    }

    private static StatisticsCell Add(Template<StatisticsCell> template, GridLayout grid, string text)
    {
        var cell = template.Create(grid.Node);
        cell.Configure(text);
        return cell;
    }
}

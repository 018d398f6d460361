/*
 * Builds the two halves of the statistics table and the three kinds of cell it is filled with.
 * AddStatistics places the empty grids and hands the panel its cell templates, column widths and
 * room for rows. StatisticsPanel.Configure later creates the cells from them, so the panel must be
 * complete before that is called.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the table of statistics.</summary>
public static class StatisticsPanelTemplate
{
    private const float Gap = 40, HeaderHeight = 40;
    private const float Edge = 16;

    private static readonly Color Stripe = Palette.Veil.WithAlpha(0.07f);

    private static readonly Template<StatisticsCell> ColumnHeader = new("Column Header", root =>
    {
        var label = AddLabel(root, Palette.Caption, Weight.SemiBold, Palette.Mist);
        label.Tracking = Palette.CaptionTracking;
        return root.Add<StatisticsCell>(cell => cell.Label = label);
    });

    /// <summary>
    /// Aligned to the right, where StatisticsPanel keeps room for a value beside a long title.
    /// </summary>
    private static readonly Template<StatisticsCell> Value = new("Value", root =>
    {
        var label = AddLabel(root, 21, Weight.SemiBold, Palette.Gold);
        label.Alignment = new(1, 0.5f);
        return root.Add<StatisticsCell>(cell => cell.Label = label);
    });

    private static readonly Template<StatisticsCell> RowHeader = new("Row Header", root =>
    {
        const float size = 31;
        var stripe = root.Cover("Stripe").Show(Assets.Sprite(UiPictures.RowForm));
        stripe.Color = Stripe;
        // Anchored to the left edge over the full height, so that the size set by
        // StatisticsCell.BeginRow is the plain width of the row, reaching beyond this cell.
        var rect = stripe.Node.Rect!;
        (rect.AnchorMax, rect.Pivot) = (new(0, 1), new(0, 0.5f));
        var label = AddLabel(root, Palette.Rules, Weight.Medium, Palette.Bone);
        label.MinimumSize = 16;
        // The centre lies at 16 + 15.5 = 31.5. BeginRow measures from it and starts the title at
        // 31.5 + 15.5 + 10 = 57.
        var icon = Node.Ui("Picture", root).Centered(new(0, 0.5f), new(Edge + size / 2, 0)).Show(null);
        icon.Node.Rect!.SizeDelta = new(size);
        return root.Add<StatisticsCell>(cell => (cell.Label, cell.Icon, cell.RowImage) = (label, icon, stripe));
    });

    /// <param name="parent">Takes the table into its upper left corner.</param>
    /// <param name="left">Of the table.</param>
    /// <param name="top">Of its heads.</param>
    /// <param name="width">Of both halves.</param>
    /// <param name="height">With the heads.</param>
    public static StatisticsPanel AddStatistics(this Node parent, float left, float top, float width, float height)
    {
        float half = (width - Gap) / 2;
        var root = parent.Box("Statistics", left, top, width, HeaderHeight);
        return root.Add<StatisticsPanel>(panel =>
        {
            (panel.HeaderGrid, panel.Grid) = AddHalf(root, 0, half);
            (panel.SecondHeaderGrid, panel.SecondGrid) = AddHalf(root, half + Gap, half);
            // For one to four columns: the title and up to three values. The cast comes before the
            // division, so a half of 850 gives 850, 425, 283 and 212. StatisticsPanel picks the
            // entry at the number of headers less one.
            panel.ColumnWidths = [.. Enumerable.Range(1, 4).Select(columns => (int)half / columns)];
            (panel.ColumnHeaderCellPrefab, panel.RowHeaderCellPrefab, panel.ValueCellPrefab) = (ColumnHeader, RowHeader, Value);
            // Only the room for rows, which StatisticsPanel divides by their number.
            panel.Height = height - HeaderHeight;
        });
    }

    private static (GridLayout Header, GridLayout Body) AddHalf(Node root, float left, float width) => (
        root.Box("Heads", left, 0, width, HeaderHeight).Add<GridLayout>(grid => grid.Cell = new(100, HeaderHeight)),
        root.Box("Rows", left, HeaderHeight, width, 0).Add<GridLayout>());

    private static Label AddLabel(Node root, float size, Weight weight, Color color)
    {
        var label = root.Line("", 0, 0, 0, 0, size, weight, color, align: 0);
        label.Node.Rect!.Fill();
        // Relative to the filled parent, so the label is narrower by one edge on each side.
        label.Node.Rect.SizeDelta = new(-2 * Edge, 0);
        return label;
    }
}

using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// Several hints make the drawer wide instead of high, so that it leaves the lands free. From three lines on they stand in two columns.
/// It grows to the left: the buttons keep their place, and so does what opens over the power decks.
/// </summary>
public class HintColumns : Component, ILateStep
{
    private const int ManyLines = 3;
    private const float WideWidth = 1180, Gap = 18;

    /// <summary>Two rows hardly reach over the island. More than four lines stand closer still.</summary>
    private const float RowHeight = 36, SmallRowHeight = 26, Rim = 7;

    private (int Lines, float Buttons) _arranged = (1, 0);
    private GridLayout? _grid;
    private Vector2 _cell = new(HintTemplate.Width - 2 * HintTemplate.Edge, HintTemplate.EmblemSide);

    public HintPanel Panel = null!;

    void ILateStep.LateStep()
    {
        var found = (CountLines(), FindRoomForButtons());

        if (found != _arranged)
            Arrange(found.Item1, found.Item2);

        _arranged = found;

        // One line may have taken the place of another.
        for (int i = 0; i < Panel.Lines.Children.Count; i++)
            Panel.Lines.Children[i].Get<HintItem>()?.Fit(_cell, isInGrid: _grid is { Enabled: true });

        _grid?.Cell = _cell with { Y = Math.Max(_cell.Y, FindHighestText()) };
    }

    private void Arrange(int lines, float buttons)
    {
        bool isGrid = lines > 1;
        int columns = lines >= ManyLines ? 2 : 1;
        float width = columns > 1 || (isGrid && buttons > 0) ? WideWidth : HintTemplate.Width;

        foreach (var node in new[] { Panel.Node, Panel.HintParent.Parent!, Panel.HintParent, Panel.Lines })
            node.Rect!.SizeDelta = node.Rect.SizeDelta with { X = width };

        Panel.Node.Rect!.AnchoredPosition = Panel.Node.Rect.AnchoredPosition with { X = (HintTemplate.Width - width) / 2 };

        // Its left end stays where it is.
        var row = Panel.Buttons.Rect!;
        float growth = width - HintTemplate.ButtonGap - row.SizeDelta.X;
        (row.SizeDelta, row.AnchoredPosition) = (row.SizeDelta + new Vector2(growth, 0), row.AnchoredPosition + new Vector2(growth * row.Pivot.X, 0));

        float free = width - 2 * HintTemplate.Edge, height = !isGrid ? HintTemplate.EmblemSide : lines > 2 * columns ? SmallRowHeight : RowHeight;
        _cell = new(isGrid ? (free - buttons - Gap) / columns : free, height);
        _grid ??= Panel.Lines.Add<GridLayout>(static grid => (grid.FitsChildren, grid.Padding) = (true, new(HintTemplate.Edge, Rim, HintTemplate.Edge, Rim)));
        (_grid.Cell, _grid.Columns, _grid.Enabled) = (_cell, columns, isGrid);
        Panel.Lines.Get<ColumnLayout>()!.Enabled = !isGrid;
    }

    private int CountLines()
    {
        int lines = 0;

        for (int i = 0; i < Panel.Lines.Children.Count; i++)
            if (Panel.Lines.Children[i] is { IsActive: true } line && line.Get<HintItem>() != null)
                lines++;

        return lines;
    }

    /// <summary>In small windows letters can't get smaller: a long text takes two lines.</summary>
    private float FindHighestText()
    {
        float highest = 0;

        for (int i = 0; i < Panel.Lines.Children.Count; i++)
            if (Panel.Lines.Children[i] is { IsActive: true } line && line.Get<HintItem>() is { } item)
                highest = Math.Max(highest, item.HintLabel.PreferredSize.Y);

        return highest;
    }

    private float FindRoomForButtons()
    {
        float room = 0;

        for (int i = 0; i < Panel.Buttons.Children.Count; i++)
            if (Panel.Buttons.Children[i].IsActive)
                room += Panel.Buttons.Children[i].Rect!.SizeDelta.X + HintTemplate.ButtonGap;

        return room;
    }
}

using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One text of the table of statistics.</summary>
public sealed class StatisticsCell : Component
{
    public Label Label = null!;

    /// <summary>Stands before the title of a row; cells without a picture have none.</summary>
    public Image? Icon;

    /// <summary>The ground of a whole row, which begins at its title.</summary>
    public Image? RowImage;

    public void Configure(string text) => Label.Text = text;

    /// <summary>The title of a row may reach into the next cell, whose value stands at its right end.</summary>
    public void BeginRow(Vector2 row, float titleWidth, string? picture)
    {
        const float gap = 10;
        RowImage!.Node.Rect!.SizeDelta = new(row.X, 0);
        Icon!.Node.SetActive(picture != null);
        Icon.Sprite = picture == null ? null : Assets.Sprite(picture);
        var icon = Icon.Node.Rect!;
        float left = icon.AnchoredPosition.X + icon.SizeDelta.X / 2 + gap;
        Label.Node.Rect!.Place(left, 0, titleWidth - left, row.Y);
    }
}

/*
 * Builds small trees under Root, lets Frame lay them out and compares the places and sizes that
 * the row, column and grid components give to their children. Layout takes effect in Frame, so the
 * tests run another Frame after a change before they read the result. Places are counted from the
 * middle of the parent with Y upwards, and the expected numbers follow from widths, gaps and
 * padding.
 */
using System.Numerics;

namespace Quillmarsh.Stage.Tests;

/// <summary>Rows, columns and grids place and size their children.</summary>
public sealed class LayoutTests : StageTest
{
    /// <summary>
    /// Axis 0 is X and 1 is Y. Hidden children are listed too, and rounding to two decimals allows
    /// comparison with exact lists.
    /// </summary>
    private static IEnumerable<float> Places(Node group, int axis) => group.Children.Select(child => MathF.Round(child.LocalPosition[axis], 2));

    [Fact]
    public void AViewThatIsAddedStandsInItsPlaceInTheRowAFrameLater()
    {
        var row = Box("row", Root, 0, 0, 600);
        row.Add<RowLayout>(r => (r.Spacing, r.ChildAlignment) = (10, new(0.5f)));
        var first = Box("first", row, 0, 0);
        Box("second", row, 0, 0, 200);
        Frame();
        // Widths of 100 and 200 and a gap of 10 make 310, so the centred row begins at -155: the
        // centres are -155 + 50 = -105 and -45 + 100 = 55.
        Assert.Equal([-105f, 55], Places(row, 0));

        var added = Box("added", row, 0, 0);
        Frame();
        AssertNear(new(160, 0, 0), added.LocalPosition);

        first.SetActive(false);
        added.Add<LayoutItem>(item => item.Ignore = true);
        Frame();
        // A hidden child and an ignored one take no room, so the second stands alone in the
        // middle, while the ignored one keeps its old place.
        Assert.Equal(0, row.Children[1].LocalPosition.X);
        Assert.Equal(160, added.LocalPosition.X);
    }

    /// <summary>Places the children twice, as a hand does that lays its cards in a row and then fans them out.</summary>
    private sealed class FanLayout : RowLayout
    {
        protected override void Arrange(IReadOnlyList<Node> children)
        {
            base.Arrange(children);

            for (int i = 0; i < children.Count; i++)
            {
                // This subtracts from the place the base call has just written. If Y were not set
                // anew there, each further pass would push the cards lower.
                children[i].LocalPosition -= new Vector3(0, 7 * i, 0);
                children[i].LocalEuler = new(0, 0, -3 * i);
            }
        }
    }

    [Fact]
    public void ALayoutInSeveralStepsComesToRest()
    {
        var hand = Box("hand", Root, 0, 0, 600);
        hand.Add<FanLayout>(r => r.Spacing = -20);

        for (int i = 0; i < 4; i++)
            Box("card", hand, 0, 0);

        Frame();
        Assert.Equal([0f, -7, -14, -21], Places(hand, 1));
        Stage.Draw();
        Stage.Draw();
        Frame();
        Frame();
        // The places written halfway through Arrange must not count as a change, or the stage
        // would never come to rest.
        Assert.False(Stage.HasChanged);
        Assert.Equal([0f, -7, -14, -21], Places(hand, 1));
    }

    [Fact]
    public void TheHeightOfATextFollowsFromItsWidthAndTheColumnFromBoth()
    {
        var column = Box("column", Root, 0, 0, 300, 50);
        column.Add<ColumnLayout>(c =>
        {
            c.FitsChildren = true;
            c.Padding = new(5, 10, 5, 20);
            c.Spacing = 4;
        });
        var text = Node.Ui("text", column);
        text.Rect!.SetSize(290, 10);
        var label = text.Add<Label>(l => l.Text = "Spirits wake where the river meets the sea, and the land remembers every step that was taken on it.");
        Box("button", column, 0, 0, 120, 40);
        Frame();

        // Makes sure that the text really wraps to more than two lines; otherwise its width would
        // not matter for the height.
        Assert.True(label.PreferredSize.Y > 2 * label.Size * label.Leading);
        Assert.Equal(label.PreferredSize.Y, text.Rect.Size.Y, 0.01f);
        // The padding adds 10 above and 20 below, the gap 4 and the button 40. The width stays
        // 300, which is 290 and twice 5.
        AssertNear(new(300, label.PreferredSize.Y + 40 + 4 + 30), column.Rect!.Size, 0.01f);
        Assert.Equal(column.Rect.Local.Top - 10, text.LocalPosition.Y + text.Rect.Local.Top, 0.01f);
    }

    [Fact]
    public void ChildrenGiveWayDownToTheirMinimumAndGetTheirSizeBack()
    {
        var row = Box("row", Root, 0, 0, 300);
        row.Add<RowLayout>();
        var first = Box("first", row, 0, 0);
        var item = first.Add<LayoutItem>(i => (i.Minimum, i.Preferred) = (new(50, 0), new(250, 0)));
        Box("second", row, 0, 0, 150);
        Frame();
        // The wishes of 250 and 150 exceed 300 by 100, and the first child gives way from 250 to
        // 150, still above its minimum of 50.
        Assert.Equal(150, first.Rect!.Size.X);

        row.Rect!.SetSize(600, 100);
        Frame();
        Assert.Equal(250, first.Rect.Size.X);

        item.Minimum = item.Preferred = new(30, 0);
        Frame();
        Assert.Equal(30, first.Rect.Size.X);
    }

    /// <summary>
    /// With 0 columns the width decides: three cells and two gaps take 320 of 330, a fourth would
    /// need 430.
    /// </summary>
    [Theory]
    [InlineData(0, 3)]
    [InlineData(2, 2)]
    public void AGridFillsItsLinesFromTheUpperLeft(int columns, int expectedColumns)
    {
        var grid = Box("grid", Root, 0, 0, 330, 500);
        grid.Add<GridLayout>(g =>
        {
            g.Cell = new(100, 50);
            g.Columns = columns;
            g.Spacing = 10;
        });

        for (int i = 0; i < 5; i++)
            Box("cell", grid, 0, 0, 7, 7);

        Frame();

        for (int i = 0; i < 5; i++)
        {
            var place = new Vector2(-165 + 50 + i % expectedColumns * 110, 250 - 25 - i / expectedColumns * 60);
            AssertNear(new(place, 0), grid.Children[i].LocalPosition);
            AssertNear(new(100, 50), grid.Children[i].Rect!.Size);
        }
    }

    [Fact]
    public void AGridThatWasEmptyHasItsColumnsAgain()
    {
        var grid = Box("grid", Root, 0, 0, 330, 500);
        grid.Add<GridLayout>(static g => g.FitsChildren = true);
        Frame();
        Box("cell", grid, 0, 0, 7, 7);
        Box("cell", grid, 0, 0, 7, 7);
        Frame();
        // Equal heights mean one common line; the size fitted to no children must not force the
        // later cells below each other.
        Assert.Equal(grid.Children[0].LocalPosition.Y, grid.Children[1].LocalPosition.Y);
    }
}

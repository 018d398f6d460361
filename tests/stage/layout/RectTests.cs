/*
 * Checks how a rectangle gets its place and size from anchors, pivot, offset and parent, and what
 * a change of parent or window does to it. The rectangles are read directly after a change,
 * without a Frame in between, so their geometry has to be up to date whenever it is asked for.
 */
using System.Numerics;

namespace Quillmarsh.Stage.Tests;

/// <summary>Anchors, pivots and new parents of rectangles.</summary>
public sealed class RectTests : StageTest
{
    /// <summary>In a parent of 400 × 200 around (100, 50): the expected lower left corner and the size, in canvas units.</summary>
    [Theory]
    [InlineData(0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 0, 0, 100, 100, /* */ 50, 0, 100, 100)]
    [InlineData(0, 0, 0, 0, 0, 0, 10, 20, 50, 30, /* */ -90, -30, 50, 30)]
    [InlineData(1, 1, 1, 1, 1, 1, -10, -20, 50, 30, /* */ 240, 100, 50, 30)]
    [InlineData(0, 0, 1, 1, 0.5f, 0.5f, 0, 0, -20, -20, /* */ -90, -40, 380, 180)]
    [InlineData(0, 0, 0.5f, 1, 0, 1, 5, -5, 0, -10, /* */ -95, -45, 200, 190)]
    public void AnchorsPivotAndSizePlaceARectangle(
        float minX, float minY, float maxX, float maxY, float pivotX, float pivotY, float x, float y, float width, float height,
        float left, float bottom, float wide, float high)
    {
        // The parent reaches from (-100, -50) to (300, 150). In the last row the anchors span 200
        // × 200 and SizeDelta makes it 200 × 190; the upper left pivot lies at (-100, 150) + (5,
        // -5), so the bottom is 145 - 190 = -45.
        var parent = Box("parent", Root, 100, 50, 400, 200);
        var rect = Node.Ui("child", parent).Rect!;
        rect.AnchorMin = new(minX, minY);
        rect.AnchorMax = new(maxX, maxY);
        rect.Pivot = new(pivotX, pivotY);
        (rect.AnchoredPosition, rect.SizeDelta) = (new(x, y), new(width, height));

        Span<Vector3> corners = stackalloc Vector3[4];
        rect.GetWorldCorners(corners);
        // Corner 0 is the lower left one and corner 2 the upper right one.
        AssertNear(new(left, bottom, 0), corners[0]);
        AssertNear(new(left + wide, bottom + high, 0), corners[2]);
    }

    [Fact]
    public void UnderANewParentAStretchedRectangleStaysWhereItIsSeenOrFollowsTheNewOne()
    {
        var large = Box("large", Root, 0, 0, 400, 200);
        var small = Box("small", Root, 300, 100, 100, 100);
        var child = Node.Ui("child", large);
        child.Rect!.Fill(10);

        child.SetParent(small);
        AssertNear(Vector3.Zero, child.Position);
        // SetParent keeps the world place by default, so the size stays 400 - 20 by 200 - 20
        // although the new parent measures only 100 × 100.
        AssertNear(new(380, 180), child.Rect.Size);

        child.SetParent(large);
        // Filled again because the first move fitted the rectangle to the small parent. Without
        // keepWorld the inset of 10 then applies there and leaves 80 × 80.
        child.Rect.Fill(10);
        child.SetParent(small, keepWorld: false);
        AssertNear(new(300, 100, 0), child.Position);
        AssertNear(new(80, 80), child.Rect.Size);
    }

    [Fact]
    public void AFilledRectangleThatWasNeverHungInFollowsItsFirstParent()
    {
        var child = Node.Ui("child");
        child.Rect!.Fill(10);
        // This is the default SetParent, yet the inset wins: a rectangle without an earlier parent
        // has no seen size to keep.
        child.SetParent(Box("parent", Root, 0, 0, 400, 200));
        AssertNear(new(380, 180), child.Rect.Size);
    }

    [Theory]
    [InlineData(1920, 1080, 1, 1920, 1080)]
    [InlineData(3840, 2160, 2, 1920, 1080)]
    [InlineData(1024, 768, 0.5333f, 1920, 1440)]
    [InlineData(2560, 1080, 1, 2560, 1080)]
    public void ScreenCanvasesFollowTheWindowAndNeverGetSmallerThanTheReference(int width, int height, float scale, float canvasWidth, float canvasHeight)
    {
        Stage.Resize(width, height);
        // The smaller ratio to 1920 × 1080 decides. For 1024 × 768 they are 0.533 and 0.711, so
        // the canvas is 1920 wide and 768 / 0.5333 = 1440 high.
        Assert.Equal(scale, Root.Get<Canvas>()!.Scale, 0.001f);
        AssertNear(new(canvasWidth, canvasHeight), Root.Rect!.Size, 0.01f);

        var later = Scene.Add("later");
        later.Add<Canvas>();
        // A canvas added after the resize has to take the present window size at once.
        AssertNear(new(canvasWidth, canvasHeight), later.Rect!.Size, 0.01f);
    }
}

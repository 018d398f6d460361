using System.Numerics;

namespace Quillmarsh.Stage.Tests;

/// <summary>Scrolling by wheel, by dragging and by the bar.</summary>
public sealed class ScrollViewTests : StageTest
{
    private ScrollView NewView(ScrollView.Edge edges, float contentHeight = 1000)
    {
        var window = Box("window", Root, 0, 0, 300, 400);
        window.Add<Mask>();
        var content = Box("content", window, 0, 0);
        content.Rect!.Place(0, 0, 300, contentHeight);
        return window.Add<ScrollView>(view => (view.Content, view.Edges) = (content.Rect, edges));
    }

    private static float Hidden(ScrollView view) => view.Content.Node.LocalPosition.Y + view.Content.Local.Top - view.Window.Local.Top;

    /// <summary>The first of the moves only begins the drag.</summary>
    private void DragBy(float y, int frames)
    {
        Stage.Pointer.Move(Stage.ScreenSize / 2);
        Stage.Pointer.Press(0);
        Frame();

        for (int i = 0; i <= frames; i++)
        {
            Stage.Pointer.Move(Stage.ScreenSize / 2 + new Vector2(0, 11 * MathF.Sign(y) + y * i / frames));
            Frame();
        }
    }

    [Fact]
    public void TheWheelScrollsByItsStepAndStopsAtTheEnds()
    {
        var view = NewView(ScrollView.Edge.Clamped);
        Player.MoveTo(view);
        Player.Scroll(-1);
        Player.Wait(1);
        Assert.Equal(view.WheelStep, Hidden(view), 0.1f);
        Player.Scroll(-50);
        Player.Wait(1);
        Assert.Equal(600, Hidden(view), 0.1f);
        Assert.Equal(0, view.Normalized.Y, 0.001f);
        view.Normalized = new(0, 1);
        Assert.Equal(0, Hidden(view), 0.1f);
    }

    [Fact]
    public void DraggingMovesTheContentWithThePointerAndAThrowGoesOn()
    {
        var view = NewView(ScrollView.Edge.Elastic);
        DragBy(150, 10);
        Assert.Equal(150, Hidden(view), 0.1f);
        Stage.Pointer.Release(0);
        Player.Wait(1);
        Assert.True(Hidden(view) > 200);
    }

    [Theory]
    [InlineData(ScrollView.Edge.Elastic, 20, 120)]
    [InlineData(ScrollView.Edge.Clamped, 0, 0)]
    [InlineData(ScrollView.Edge.Free, 200, 200)]
    public void PulledBeyondItsEndTheContentBehavesAsItsEdgesSay(ScrollView.Edge edges, float least, float most)
    {
        var view = NewView(edges);
        DragBy(-200, 20);
        Assert.InRange(-Hidden(view), least - 0.1f, most + 0.1f);
        Player.Wait(0.3f);
        Stage.Pointer.Release(0);
        Player.Wait(2);
        Assert.Equal(edges == ScrollView.Edge.Free ? -200 : 0, Hidden(view), 0.1f);
    }

    [Fact]
    public void PulledBeyondItsEndTheContentSpringsBackInsteadOfJumping()
    {
        var view = NewView(ScrollView.Edge.Elastic);
        DragBy(-200, 20);
        float pulled = -Hidden(view);
        Stage.Pointer.Release(0);
        Frame();
        Assert.InRange(-Hidden(view), pulled / 2, pulled - 1);
    }

    [Fact]
    public void WhatFitsIntoItsWindowLeavesTheWheelToTheViewAround()
    {
        var outer = NewView(ScrollView.Edge.Clamped);
        var row = Box("row", outer.Content.Node, 0, 400, 300, 200);
        var cards = Box("cards", row, 0, 0, 200, 200);
        row.Add<ScrollView>(view =>
        {
            view.Content = cards.Rect!;
            view.Horizontal = true;
            view.Vertical = false;
        });
        Player.MoveTo(cards.Get<Image>()!);
        Player.Scroll(-1);
        Player.Wait(1);
        Assert.Equal(outer.WheelStep, Hidden(outer), 0.1f);
    }

    [Fact]
    public void TheKnobOfTheBarShowsTheSeenPartAndCanBeDragged()
    {
        var view = NewView(ScrollView.Edge.Clamped);
        var track = Box("track", Root, 200, 0, 20, 400);
        var knob = Box("knob", track, 0, 0);

        // Built with a length of its own, which says nothing.
        knob.Rect!.Place(0, 0, 20, 60);
        view.VerticalKnob = knob.Rect;
        Frame();
        Frame();
        AssertNear(new(20, 160), knob.Rect.Size, 0.1f);
        Assert.Equal(120, knob.LocalPosition.Y, 0.1f);

        Stage.Pointer.Move(Stage.ToScreen(new(200, 120)));
        Stage.Pointer.Press(0);
        Frame();
        Stage.Pointer.Move(Stage.ToScreen(new(200, 0)));
        Frame();
        Stage.Pointer.Release(0);
        Frame();
        Assert.Equal(300, Hidden(view), 0.5f);
        Assert.Equal(0, knob.LocalPosition.Y, 0.5f);
    }
}

/*
 * Checks zooming, pinching and blocking on a map larger than its view. The constructor puts an 800
 * by 600 view on the stage and gives it a 1600 by 1200 content node. Tests then drive it through
 * the player's pointer, through faked touches or through its own zoom methods, let frames pass,
 * and read back scale, position and edge mode. The nested subclass replaces the touch source, so
 * no real touch device is needed.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Tests.Client.GamePanels;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Widgets;

/// <summary>The flat map under the wheel and under fingers.</summary>
public sealed class PinchableScrollRectTests : ViewTest
{
    private readonly TouchedScrollRect _view;

    public PinchableScrollRectTests() => _view = Add<TouchedScrollRect>(Root, width: 800, height: 600, set: v =>
    {
        v.ContentNode = v.Node.Box("Map", -400, -300, 1600, 1200);
        v.ContentNode.Add<Image>();
    });

    private float Scale => _view.ContentNode.LocalScale.X;

    [Fact]
    public void TheWheelZoomsAroundThePointer()
    {
        var mark = _view.ContentNode.Box("Mark", 900, 700, 4, 4);
        mark.Add<Image>();
        var place = mark.Position;
        // The mark lies off the centre of the map, so a zoom around any other point than the
        // pointer would shift it.
        Player.MoveTo(mark.Get<Image>()!);
        Player.Scroll(2);
        Wait(1);
        Assert.Equal(1.4f, Scale, 0.01f);
        AssertNear(place, mark.Position);
    }

    [Theory]
    [InlineData(6, 2, 6)]
    [InlineData(4, 2, 8)]
    public void TheOwnerZoomsWithinTheLimits(float before, float factor, float after)
    {
        // Doubling 4 gives 8, but doubling 6 leaves 6: a step that would go too far is dropped,
        // not cut down to the limit.
        _view.SetZoomImmediate(before);
        _view.ChangeZoom(factor);
        Assert.Equal(after, Scale);
    }

    [Fact]
    public void TwoFingersPullTheMapApart()
    {
        _view.Fingers = [new(860, 540), new(1060, 540)];
        // The view has to see the 200 wide grip for a frame before it widens to 400 around the
        // same middle; the ratio 400 / 200 is the expected scale of 2.
        Frame();
        _view.Fingers = [new(760, 540), new(1160, 540)];
        Wait(1);
        Assert.Equal(2, Scale, 0.02f);
        _view.Fingers = [];
        Wait(0.5f);
        Assert.Equal(ScrollView.Edge.Clamped, _view.Edges);
    }

    [Fact]
    public void WhileItIsBlockedOnlyTheOwnerMovesIt()
    {
        _view.BlockInteraction = true;
        var place = _view.ContentNode.Position;
        Player.Drag(_view, Add<Button>(Root, 300, 200));
        Player.Scroll(3);
        Wait(0.5f);
        Assert.Equal(1, Scale);
        AssertNear(place, _view.ContentNode.Position);

        // The block holds back the player's input only, so a direct call still sets the scale.
        _view.SetZoomImmediate(0.05f);
        Assert.Equal(0.05f, Scale);
    }

    private sealed class TouchedScrollRect : PinchableScrollRect
    {
        public IReadOnlyList<Vector2> Fingers { get; set; } = [];
        protected override IReadOnlyList<Vector2> Touches => Fingers;
    }
}

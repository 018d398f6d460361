/*
 * Checks what views inherit from BaseView: highlights, fades, lying in front of others and being
 * dragged. Each test adds a bare view to Root, calls it directly and looks at the graphics, alpha
 * or position that result. Wait moves the stage's time on, so the durations in the calls and in
 * the waits have to be read together.
 */
using System.Numerics;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GamePanels;

/// <summary>The toolkit that all views share.</summary>
public sealed class BaseViewTests : ViewTest
{
    [Theory]
    [InlineData("", "on 2", "2")]
    [InlineData("0 4", "on 2", "2")]
    [InlineData("0 4", "on 2 too", "0 2 4")]
    [InlineData("0 2 4", "off 2", "0 4")]
    [InlineData("0 2 4", "off", "")]
    [InlineData("", "on", "0 1 2 3 4")]
    [InlineData("1", "on 7", "")]
    [InlineData("1", "on 7 too", "1")]
    public void HighlightsAreSwitchedByTheirPlace(string before, string call, string after)
    {
        var view = Add<BaseView>(Root, set: v => v.HighlightGraphics = [.. Enumerable.Range(0, 5).Select(i => v.Node.Highlight(UiPictures.PanelHighlight, Palette.Veil))]);

        foreach (string index in before.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            view.SetHighlighted(true, int.Parse(index), exclusive: false);

        string[] words = call.Split(' ');
        // Without a number, null addresses all five graphics. Without "too" the call is exclusive:
        // from "0 4", "on 2" leaves "2", while "on 2 too" gives "0 2 4". Place 7 doesn't exist, so
        // an exclusive call only clears the others.
        view.SetHighlighted(words[0] == "on", words.Length > 1 ? int.Parse(words[1]) : null, exclusive: words is not [.., "too"]);
        Assert.Equal(after, string.Join(' ', Enumerable.Range(0, 5).Where(i => view.HighlightGraphics[i]!.IsHighlighted)));
    }

    [Fact]
    public void AHighlightPulsesWhileItIsOnAndBeginsAnew()
    {
        var view = Add<BaseView>(Root);
        var highlight = view.Node.Highlight(UiPictures.PanelHighlight, Palette.Veil);
        var graphic = highlight.Node.Get<Image>()!;
        highlight.SetHighlighted(true);
        Wait(highlight.HighlightFadeDuration / 2);
        var halfway = graphic.Color;
        Assert.NotEqual(highlight.HighlightStartColor, halfway);

        // Switching on what is already on must not restart the pulse; only going off in between
        // does.
        highlight.SetHighlighted(true);
        Assert.Equal(halfway, graphic.Color);

        highlight.SetHighlighted(false);
        highlight.SetHighlighted(true);
        Assert.Equal(highlight.HighlightStartColor, graphic.Color);
    }

    [Fact]
    public void TheNewestFadeWins()
    {
        var view = Add<BaseView>(Root);
        view.Fade(0, 1);
        // A duration of 0 takes effect at once in spite of the delay: after 1.5 seconds the delay
        // of 2 isn't over, yet alpha is 0.5 and the older fade to 0 has been dropped.
        view.Fade(0.5f, 0, delay: 2);
        Wait(1.5f);
        Assert.Equal(0.5f, view.Node.Get<CanvasGroup>()!.Alpha);

        // The fade starts after 0.5 seconds and ends at 0.7, so alpha is still the old one at 0.4
        // and has arrived at 0.8.
        view.Fade(1, 0.2f, delay: 0.5f);
        Wait(0.4f);
        Assert.Equal(0.5f, view.Node.Get<CanvasGroup>()!.Alpha);
        Wait(0.4f);
        Assert.Equal(1, view.Node.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void AViewOfTheWorldFadesWithoutLosingItsHighlight()
    {
        var node = new Node("Piece", Root.Scene!.Add("World"));
        var renderer = node.Add<MeshRenderer>(r => (r.Mesh, r.Materials) = (Mesh.Build(b => b.Block(default, Vector3.One, Color.White)), [new()]));
        var view = node.Add<BaseView>();
        renderer.OwnMaterials[0].Color = Palette.Ember;
        view.Fade(0.25f, 0.2f);
        Wait(0.3f);
        Assert.Equal(Palette.Ember.WithAlpha(0.25f), renderer.OwnMaterials[0].Color);

        // The immediate fade has to cancel the slow one, or the piece would be invisible after the
        // wait.
        view.Fade(0, 0.2f);
        view.Fade(1, 0);
        Wait(0.3f);
        Assert.Equal(Palette.Ember, renderer.OwnMaterials[0].Color);
    }

    /// <summary>Two views of a card share its node, like the card and its power.</summary>
    [Fact]
    public void AViewInFrontIsPassedThroughUnlessItHasAHitTester()
    {
        var below = Add<Button>(Root);
        var above = Add<BaseView>(Root);
        int clicks = 0;
        below.Clicked += () => clicks++;

        above.SetInFront(true);
        Player.Click(new Vector2(960, 540));
        Assert.Equal(1, clicks);

        above.SetInFront(true, useGraphicRaycaster: true);
        Player.Click(new Vector2(960, 540));
        Assert.Equal(1, clicks);

        // The second call finds nothing left to remove and must do no harm.
        above.SetInFront(false);
        above.SetInFront(false);
        Assert.Null(above.Node.Get<Canvas>());
        Assert.Null(above.Node.Get<HitTester>());
    }

    [Fact]
    public void ADraggedViewKeepsThePlaceWhereItWasTakenHold()
    {
        var view = Add<BaseView>(Root, x: 100, y: 50);
        // The middle of the screen is (960, 540), so the press lies at (130, 60), which is (30,
        // 10) from the view. With the pointer now at (-200, 10), the view belongs at (-230, 0).
        var grip = new PointerEvent { PressPosition = new(960 + 130, 540 + 60), Position = new(960 - 200, 540 + 10) };
        view.RecordDragOffset(grip, view.Node);
        AssertNear(new(-230, 0, 0), view.SetDraggedPosition(grip, view.Node));
        AssertNear(new(-230, 0, 0), view.Node.Position);
        Assert.Equal(Vector3.Zero, view.SetDraggedPosition(null, view.Node));
    }

    [Fact]
    public void ADestroyedViewIsNoLongerDragged()
    {
        var view = Add<BaseView>(Root);
        BaseView.DraggingView = view;
        Assert.True(view.IsBeingDragged());
        view.Node.Destroy();
        Assert.Null(BaseView.DraggingView);
    }
}

using System.Numerics;

namespace Quillmarsh.Stage.Tests;

/// <summary>Which events a press, a click and a drag send, and to whom.</summary>
public sealed class PointerTests : StageTest
{
    private readonly List<string> _events = [];

    /// <summary>Writes down all events, and does what a test wants in one of them.</summary>
    private sealed class Witness : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick, IBeginDrag, IDrag, IEndDrag, IDrop, IScroll
    {
        public List<string> Events = [];
        public Dictionary<string, Action<PointerEvent>> Then = [];

        public void OnPointerEnter(PointerEvent e) => Note("enter", e);
        public void OnPointerExit(PointerEvent e) => Note("exit", e);
        public void OnPointerDown(PointerEvent e) => Note("down", e);
        public void OnPointerUp(PointerEvent e) => Note("up", e);
        public void OnPointerClick(PointerEvent e) => Note("click", e);
        public void OnBeginDrag(PointerEvent e) => Note("begin", e);
        public void OnDrag(PointerEvent e) => Note("drag", e);
        public void OnEndDrag(PointerEvent e) => Note("end", e);
        public void OnDrop(PointerEvent e) => Note("drop", e);
        public void OnScroll(PointerEvent e, float steps) => Note("scroll " + steps, e);

        private void Note(string what, PointerEvent e)
        {
            Events.Add(Node.Name + " " + what);

            if (Then.TryGetValue(what, out var action))
                action(e);
        }
    }

    private Witness Witnessed(string name, float x, Node? parent = null)
    {
        var node = Box(name, parent ?? Root, x, 0);
        return node.Add<Witness>(witness => witness.Events = _events);
    }

    private void To(float x)
    {
        Stage.Pointer.Move(Stage.ScreenSize / 2 + new Vector2(x, 0));
        Frame();
    }

    private void Press(int button = 0)
    {
        Stage.Pointer.Press(button);
        Frame();
    }

    private void Release(int button = 0)
    {
        Stage.Pointer.Release(button);
        Frame();
    }

    private void AssertEvents(params string[] expected)
    {
        Assert.Equal(expected, _events);
        _events.Clear();
    }

    [Fact]
    public void EnterAndExitGoToAllAncestorsAndTheRestToTheNearest()
    {
        var panel = Witnessed("panel", 0);
        Witnessed("card", 0, panel.Node);
        To(0);
        AssertEvents("panel enter", "card enter");
        Press();
        AssertEvents("card down");
        Release();
        AssertEvents("card up", "card click");
        Stage.Pointer.Scroll(-2);
        Frame();
        AssertEvents("card scroll -2");
        To(300);
        AssertEvents("card exit", "panel exit");
    }

    [Fact]
    public void APressThatLeavesTheNodeIsNoClick()
    {
        var card = Witnessed("card", 0);
        card.Then["begin"] = e => e.Dragged = null;
        To(0);
        Press();
        To(300);
        Release();
        AssertEvents("card enter", "card down", "card exit", "card begin", "card up");
    }

    [Fact]
    public void ADragBeginsBeyondTenPixelsAndEndsWithDropAndEnd()
    {
        var card = Witnessed("card", 0);
        Witnessed("zone", 300);

        // In front without a hit tester, as a dragged view is: the zone below gets the drop.
        card.Then["begin"] = _ => card.Node.Add<Canvas>(canvas => (canvas.OverridesOrder, canvas.Order) = (true, 1));
        card.Then["drag"] = e => card.Node.Position = new(Stage.ToCanvas(e.Position), 0);
        To(0);
        Press();
        To(9);
        To(0);
        AssertEvents("card enter", "card down");
        To(11);
        To(300);
        Release();
        AssertEvents("card begin", "card drag", "card exit", "zone enter", "card drag", "card up", "zone drop", "card end");
    }

    /// <summary>Another window takes the mouse. A drag ends where it was: a slider keeps its value.</summary>
    [Theory]
    [InlineData(0, "card enter", "card down", "card exit", "card up")]
    [InlineData(300, "card enter", "card down", "card exit", "zone enter", "card begin", "card drag", "zone exit", "card up", "card end")]
    public void WhatIsHeldWhenTheMouseIsLostIsNeitherClickedNorDropped(float x, params string[] events)
    {
        Witnessed("card", 0);
        Witnessed("zone", 300);
        To(0);
        Press();
        To(x);
        Stage.Pointer.ReleaseAll();
        Frame();
        Assert.False(Pointer.IsDown() || Pointer.WentUp());
        Release();
        AssertEvents(events);
    }

    [Fact]
    public void ARefusedDragMayStillBecomeAClick()
    {
        var card = Witnessed("card", 0);
        card.Then["begin"] = e => e.Dragged = null;
        To(0);
        Press();
        To(20);
        To(30);
        Release();
        AssertEvents("card enter", "card down", "card begin", "card up", "card click");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AViewThatIsDestroyedOrHiddenByItsOwnDropHearsNothingMore(bool destroys)
    {
        var card = Witnessed("card", 0);
        var zone = Witnessed("zone", 300);
        zone.Then["drop"] = e =>
        {
            Assert.Same(card.Node, e.Dragged);

            if (destroys)
                card.Node.Destroy();
            else
                card.Node.SetActive(false);
        };
        To(0);
        Press();
        To(300);
        Release();
        AssertEvents("card enter", "card down", "card exit", "zone enter", "card begin", "card drag", "card up", "zone drop");
        card.Node.SetActive(true);
        To(290);
        Press();
        Release();
        AssertEvents("zone down", "zone up", "zone click");
    }

    [Fact]
    public void HidingTakesThePointerAwayAtOnceAndWhatWasPressedIsForgotten()
    {
        var panel = Witnessed("panel", 0);
        var card = Witnessed("card", 0, panel.Node);
        card.Then["exit"] = _ => panel.Node.SetActive(false);
        To(0);
        Press();
        _events.Clear();

        card.Node.SetActive(false);
        AssertEvents("card exit", "panel exit");
        panel.Node.SetActive(true);
        card.Node.SetActive(true);
        Frame();
        Release();
        AssertEvents("panel enter", "card enter");
    }

    [Fact]
    public void ARightClickPassesTheButtonsOnItsWay()
    {
        var card = Witnessed("card", 0);
        int clicks = 0;
        Box("button", card.Node, 0, 0).Add<Button>(button => button.Clicked += () => clicks++);
        To(0);
        _events.Clear();
        Press(1);
        Release(1);
        AssertEvents("card down", "card up", "card click");
        Press();
        Release();
        Assert.Equal(1, clicks);
        AssertEvents();
    }

    [Fact]
    public void APressAndReleaseInsideOneFrameIsAClick()
    {
        Witnessed("card", 0);
        To(0);
        _events.Clear();
        Stage.Pointer.Press(0);
        Stage.Pointer.Release(0);
        Frame();
        AssertEvents("card down", "card up", "card click");
        Assert.True(Pointer.WentDown() && Pointer.WentUp() && !Pointer.IsDown());
        Frame();
        Assert.False(Pointer.WentDown() || Pointer.WentUp());
    }
}

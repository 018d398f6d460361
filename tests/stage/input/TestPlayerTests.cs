namespace Quillmarsh.Stage.Tests;

/// <summary>The scripted player meets the same obstacles as a real one.</summary>
public sealed class TestPlayerTests : StageTest
{
    /// <summary>A card that can be dragged, as the client's views do it.</summary>
    private sealed class Card : Component, IBeginDrag, IDrag, IEndDrag
    {
        public void OnBeginDrag(PointerEvent e)
        {
            Node.Add<Canvas>(canvas => (canvas.OverridesOrder, canvas.Order) = (true, 1));
            Node.Add<LayoutItem>(item => item.Ignore = true);
        }

        public void OnDrag(PointerEvent e) => Node.Position = new(Stage.Current.ToCanvas(e.Position), 0);

        public void OnEndDrag(PointerEvent e)
        {
            Node.Remove(Node.Get<Canvas>()!);
            Node.Remove(Node.Get<LayoutItem>()!);
        }
    }

    private sealed class Zone : Component, IDrop
    {
        public void OnDrop(PointerEvent e) => e.Dragged!.SetParent(Node, keepWorld: false);
    }

    [Fact]
    public void OfAHandOfFiveOverlappingCardsAnyCanBeDraggedToAZone()
    {
        var hand = Box("hand", Root, 0, -400, 600, 300);
        hand.Add<RowLayout>(row => (row.Spacing, row.ChildAlignment) = (-120, new(0.5f)));
        var cards = Enumerable.Range(0, 5).Select(i => Box("card " + i, hand, 0, 0, 200, 280).Add<Card>()).ToList();
        var zone = Box("zone", Root, 300, 200, 300, 300).Add<Zone>();
        Frame();

        foreach (int i in new[] { 2, 0, 4 })
            Player.Drag(cards[i], zone);

        Frame();
        Assert.Equal(["card 2", "card 0", "card 4"], zone.Node.Children.Select(card => card.Name));
        Assert.Equal([-40f, 40], hand.Children.Select(card => card.LocalPosition.X));
    }

    [Fact]
    public void WhatIsCoveredCannotBeClicked()
    {
        var button = Box("button", Root, 0, 0).Add<Button>();
        int clicks = 0;
        button.Clicked += () => clicks++;
        var panel = Box("DimmingPanel", Root, 30, 0, 100, 200);
        Player.Click(button);
        Assert.Equal(1, clicks);

        panel.Rect!.SetSize(200, 200);
        var error = Assert.Throws<InvalidOperationException>(() => Player.Click(button));
        Assert.Contains("covered by Screen/DimmingPanel", error.Message);
    }

    [Fact]
    public void WaitingTooLongTellsWhatStillRuns()
    {
        static Routine NeverEnding()
        {
            while (true)
                yield return null;
        }

        Box("view", Root, 0, 0).Add<Card>().Start(NeverEnding());
        var error = Assert.Throws<TimeoutException>(() => Player.Until(() => false, 0.1f));
        Assert.Contains("Card.", error.Message);
        Assert.Contains("NeverEnding", error.Message);
    }

    [Fact]
    public void FindingTwoViewsWhereOneIsExpectedNamesBoth()
    {
        Box("one", Root, 0, 0).Add<Card>();
        Box("two", Root, 0, 0).Add<Card>();
        Assert.Equal("two", Player.Find<Card>(card => card.Node.Name == "two").Node.Name);
        var error = Assert.Throws<InvalidOperationException>(() => Player.Find<Card>());
        Assert.Contains("Screen/one, Screen/two", error.Message);
    }
}

using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Emberveil.View.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GamePanels;

/// <summary>The dimmer behind what matters, and tooltips.</summary>
public sealed class PanelTests : ViewTest
{
    [Fact]
    public void ADimmerShownAgainWhileItFadesStaysAndDoesNotFlicker()
    {
        var panel = AddDimmer();
        panel.Show();
        Wait(0.4f);
        panel.Show();
        Frame();
        Assert.Equal(Palette.Dimmer, panel.DimmingImage.Color);

        panel.Hide();
        Wait(0.1f);
        float faded = panel.DimmingImage.Color.A;
        panel.Show();
        Frame();
        Assert.True(panel.DimmingImage.Color.A >= faded);
        Wait(0.5f);
        Assert.True(panel.Node.IsActive);

        for (int i = 0; i < 30; i++, Frame())
            panel.Hide();

        Assert.False(panel.Node.IsActive);
    }

    [Fact]
    public void ADimmerForSomeTimeEndsByItselfOrByAClick()
    {
        var panel = AddDimmer();
        var shown = Stage.Routines.Start(panel.ShowForDuration(1, clickToHide: true));
        Wait(0.9f);
        Assert.False(shown.IsDone);
        Wait(0.2f);
        Assert.True(shown.IsDone);
        Assert.False(panel.DimmingImage.CatchesPointer);
        Wait(0.5f);
        Assert.False(panel.Node.IsActive);

        shown = Stage.Routines.Start(panel.ShowForDuration(10, clickToHide: true));
        Wait(0.1f);
        Player.Click(panel.HideButton!);
        Wait(0.1f);
        Assert.True(shown.IsDone);
    }

    [Fact]
    public void ATooltipOpensWhenThePointerRestsAndNothingIsDragged()
    {
        var owner = Add<TooltipHelper>(Root, set: h => h.Tooltip = h.Node.Box("Tooltip", 0, 0, 300, 100));
        var elsewhere = Add<Button>(Root, 400);
        owner.Tooltip.SetActive(false);
        var place = owner.Tooltip.LocalPosition;

        Rest(owner, 0.3f, elsewhere);
        Wait(0.6f);
        Assert.False(owner.Tooltip.IsActive);

        BaseView.DraggingView = Add<BaseView>(Root, 800);
        Rest(owner, 0.7f, elsewhere);
        Assert.False(owner.Tooltip.IsActive);
        BaseView.DraggingView = null;

        Player.MoveTo(owner);
        Wait(0.7f);
        Assert.True(owner.Tooltip.IsActive);
        owner.Suppress(0.5f);
        Assert.False(owner.Tooltip.IsActive);
        AssertNear(place, owner.Tooltip.LocalPosition);
    }

    [Fact]
    public void ATooltipLeftAtOnceStaysInItsPlace()
    {
        var owner = Add<TooltipHelper>(Root, 900, set: h => h.Tooltip = h.Node.Box("Tooltip", 0, 0, 300, 100));
        var place = owner.Tooltip.LocalPosition;
        owner.ShowTooltip();
        owner.HideTooltip();
        Wait(0.1f);
        AssertNear(place, owner.Tooltip.LocalPosition);

        owner.ShowTooltip();
        Wait(0.1f);
        owner.ShowTooltip();
        owner.HideTooltip();
        AssertNear(place, owner.Tooltip.LocalPosition);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void EvenManyCardsStayInTheirPanel(int spirits)
    {
        var game = new GalleryCards().Game;
        var spirit = AllSpirits.Create(game)[0];
        var cards = game.FindPowerCardControllers(_ => true).Select(card => card.Card).ToList();
        spirit.PlayArea.Location.AddCards(cards.Take(4));
        spirit.Hand.Location.AddCards(cards.Skip(4));
        var panel = SpiritPanelTemplate.Create(Root, spirits - 1, spirits);
        panel.Configure(spirit, null);
        Wait(0.1f);

        float left = panel.Node.Position.X - panel.Rect!.Size.X / 2, right = panel.DiscardView!.Node.Position.X;
        var views = new List<CardView>();
        panel.Node.GetInChildren(views);
        Assert.Equal(cards.Count, views.Count);
        Assert.All(views, view => Assert.InRange(view.Node.Position.X, left + 45, right - 50));
    }

    /// <summary>Its name and the answer that a click gives. The large card says the name, too.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    [InlineData(3, true)]
    [InlineData(4, false)]
    [InlineData(4, true)]
    public void WhatACardSaysUnderThePointerStaysInThePanel(int spirits, bool hasAnswer)
    {
        var game = new GalleryCards().Game;
        var spirit = AllSpirits.Create(game)[0];
        var cards = game.FindPowerCardControllers(_ => true).Select(card => card.Card).ToList();
        spirit.PlayArea.Location.AddCards(cards.Take(3));
        spirit.Hand.Location.AddCards(cards.Skip(3).Take(10));
        var panel = SpiritPanelTemplate.Create(Root, 0, spirits);
        panel.Configure(spirit, null);
        Wait(0.5f);
        var views = new List<CardView>();
        panel.Node.GetInChildren(views);
        int count = 0;

        foreach (var view in views)
        {
            view.ActivationButton!.Node.SetActive(hasAnswer);
            view.ActivationButton.Label!.Text = "Un-play Card";
            Player.MoveTo(view);
            Wait(0.1f);
            var words = new List<LiftedHint>();
            view.Node.GetInChildren(words);
            count += words.Count;
            Assert.All(words, shown => Assert.True(IsWithin(shown.Rect!, panel.Rect!), $"'{shown.Words.Text}' hangs out of the panel."));
            Wait(0.6f);
            Assert.False(view.Node.Get<WholeName>()!.Plate.IsActive);
        }

        Assert.NotEqual(0, count);
    }

    /// <summary>As many cards as before, but new views: they need their places and names, too.</summary>
    [Fact]
    public void CardsThatAreShownAnewFitIntoTheirPanel()
    {
        var game = new GalleryCards().Game;
        var spirit = AllSpirits.Create(game)[0];
        spirit.Hand.Location.AddCards(game.FindPowerCardControllers(_ => true).Select(card => card.Card).Take(4));
        var panel = SpiritPanelTemplate.Create(Root, 0, 3);
        panel.Configure(spirit, null);
        Frame();
        panel.Configure(spirit, null);
        Frame();

        var views = new List<CardView>();
        panel.Node.GetInChildren(views);
        Assert.Equal(4, views.Count);
        Assert.All(views, view => Assert.False(view.NameLabel!.Node.IsActive));
    }

    /// <summary>With everything else, also when the window has become wider in play.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    [InlineData(4, false)]
    public void ThePanelsOfSpiritsStandInTheMiddleOfAWideScreen(int spirits, bool areBelow)
    {
        var panels = Enumerable.Range(0, spirits).Select(place => SpiritPanelTemplate.Create(Root, place, spirits, areBelow)).ToList();
        var large = SpiritPanelTemplate.CreateFocused(Root, spirits, areBelow);
        Stage.Resize(2560, 1080);
        Frame();
        Assert.Equal(0, large.Node.Position.X, tolerance: 0.1f);
        Assert.Equal(0, panels.Average(static panel => panel.Node.Position.X), tolerance: 0.1f);
    }

    /// <summary>Frames in which nothing happens leave no garbage behind.</summary>
    [Fact]
    public void AStillPanelAllocatesNothing()
    {
        var game = GalleryGame.Play(7, ["A"], ["RiverSurgesInSunlight"], turn: 0, StateType.SpiritPhase);
        SpiritPanelTemplate.Create(Root, 0, 1).Configure(game.SpiritControllers[0], null);
        HudTemplate.Create(Root).Configure(game);
        Wait(1);
        Stage.Draw();
        long before = GC.GetAllocatedBytesForCurrentThread();

        for (int i = 0; i < 200; i++)
            Stage.Advance(1 / 60f);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private static bool IsWithin(Rect part, Rect whole)
    {
        Span<Vector3> inner = stackalloc Vector3[4], outer = stackalloc Vector3[4];
        part.GetWorldCorners(inner);
        whole.GetWorldCorners(outer);
        return inner[0].X >= outer[0].X - 0.1f && inner[0].Y >= outer[0].Y - 0.1f && inner[2].X <= outer[2].X + 0.1f && inner[2].Y <= outer[2].Y + 0.1f;
    }

    private void Rest(Component view, float seconds, Component next)
    {
        Player.MoveTo(view);
        Wait(seconds);
        Player.MoveTo(next);
    }

    private DimmingPanel AddDimmer()
    {
        var node = Root.Cover("Dimmer");
        var image = node.Add<Image>();
        var panel = node.Add<DimmingPanel>(p => p.DimmingImage = image);
        panel.HideButton = node.Add<Button>(b => b.Bindings.Add((panel, panel.Clicked)));
        node.SetActive(false);
        return panel;
    }
}

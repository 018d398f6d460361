using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Emberveil.View.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GamePanels;

/// <summary>The panel of a spirit as it changes: its sheets, its presence tracks and its numbers.</summary>
public sealed class SpiritSheetTests : ViewTest
{
    private readonly GameController _game = GalleryGame.Play(7, ["A", "B"], GalleryGame.TwoSpirits, turn: 1, StateType.SpiritPhase);

    /// <summary>A sheet that turns back on its way still ends in its place, and whoever waited for it hears of that once.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(true, false, true)]
    [InlineData(true, false, true, false)]
    public void ASheetThatTurnsBackEndsWhereItShould(params bool[] shown)
    {
        var sheet = Show(place: 0, count: 2).PresencePanel!;
        var home = sheet.Rect!.AnchoredPosition;
        int calls = 0;

        foreach (bool show in shown)
        {
            sheet.Show(show, () => calls++);
            Wait(0.3f);
        }

        Wait(1.2f);
        Assert.Equal(shown.Length, calls);
        Assert.Equal(home, sheet.Rect.AnchoredPosition);
        Assert.Equal(shown[^1], sheet.Node.IsActive);
    }

    /// <summary>Sheets of one panel lie in one place, and those of linked panels take turns. A tab brings back what had to give way.</summary>
    [Fact]
    public void OneSheetAtATimeIsOpen()
    {
        var (first, second) = (Show(place: 0, count: 3), Show(place: 2, count: 3));
        second.SetSisterView(first);
        var growth = Ask(first);
        Ask(second);
        Wait(1.2f);
        Assert.True(first.GrowthPanel!.IsShowing);
        Assert.False(second.GrowthPanel!.IsShowing);

        Player.Click(second.GrowthPanel.RestoreButton!);
        Wait(1.2f);
        Assert.False(first.GrowthPanel.Node.IsActive);
        Assert.True(second.GrowthPanel.Node.IsActive);

        Player.Click(second.PresencePanel!.RestoreButton!);
        Wait(0.3f);
        Assert.False(second.GrowthPanel.Node.IsActive);
        Assert.True(second.PresencePanel.Node.IsActive);

        // Nothing is asked there any longer: the place is free for the question that waits.
        Player.Click(first.GrowthPanel.RestoreButton!);
        Wait(1.2f);
        first.GrowthPanel.DeactivateForSelectGrowthGroup(growth);
        Wait(2.4f);
        Assert.False(first.GrowthPanel.Node.IsActive);
        Assert.True(second.GrowthPanel.Node.IsActive);
    }

    /// <summary>A question finds its sheet, whatever was open before. Only a sheet to which the player has turned since stays.</summary>
    [Fact]
    public void ASheetThatAsksNothingMakesWay()
    {
        var view = Show(place: 0, count: 2);
        view.PresencePanel!.Show(true, animated: false);
        var prompt = Ask(view);
        view.PresencePanel.Show(true, animated: false);
        Wait(0.5f);
        Assert.True(view.GrowthPanel!.IsShowing);

        Player.Click(view.PresencePanel.RestoreButton!);
        Wait(1.2f);
        Assert.True(view.PresencePanel.IsShowing);
        view.GrowthPanel.DeactivateForSelectGrowthGroup(prompt);
    }

    /// <summary>The large panel changes its spirit, and a sheet of it is open before and afterwards.</summary>
    [Fact]
    public void AnOpenTabWearsTheColourOfItsSpirit()
    {
        var view = SpiritPanelTemplate.CreateFocused(Root, count: 2);

        foreach (var sheet in view.Sheets!.Sheets)
            foreach (var spirit in _game.SpiritControllers)
            {
                view.Configure(spirit, null);
                sheet.Show(true, animated: false);
                Frame();
                Assert.Equal(Color.Mix(Palette.OfSpirit(spirit.Identifier), Palette.Ink, 0.5f), sheet.RestoreButton!.Node.Get<SheetTab>()!.Ground.Color);
            }
    }

    /// <summary>Who clicks twice sees the hand nevertheless.</summary>
    [Fact]
    public void TheButtonOfTheHandWaitsUntilThePanelHasMoved()
    {
        var panel = FullCardTemplate.Create(Root, screen: null);
        panel.Node.SetActive(true);
        panel.ShowSpirit(_game.SpiritControllers[0], showFront: true, contextSpirits: null);
        Frame();
        var place = Camera.Interface.ToScreen(panel.ShowHandButton!.Node.Position);
        Player.Click(place);
        Player.Click(place);
        Wait(1);
        Assert.Equal("Show Spirit Panel", panel.ShowHandButtonLabel!.Text);
    }

    [Theory]
    [InlineData("RiverSurgesInSunlight", "1234567|1234567")]
    [InlineData("VitalStrengthOfTheEarth", "123456|123456")]
    [InlineData("VovivarOdozivurirEveviruZodIvezoz", "1234 678|1234 67", 4)]
    public void EverySpaceOfATrackHasItsPlace(string spirit, string rows, int? junction = null)
    {
        var nodes = AllSpirits.Create(_game).Single(other => other.Identifier == spirit).PresenceTrackNodeControllers;
        var places = PresenceTrackPlaces.Find(nodes);
        Assert.Equal(nodes, places.Select(place => place.Node).OrderBy(node => nodes.ToList().IndexOf(node)));
        Assert.Equal(rows, string.Join('|', Enumerable.Range(0, 2).Select(Describe)));
        Assert.Equal(junction, places.Where(place => place.Row % 1 != 0).Select(place => (int?)place.Column).SingleOrDefault());

        string Describe(int row)
        {
            var columns = places.Where(place => place.Row == row).Select(place => place.Column).ToList();
            return string.Concat(Enumerable.Range(0, columns.Max() + 1).Select(column => columns.Contains(column) ? (column + 1).ToString() : " "));
        }
    }

    /// <summary>Changes are counted one after another. Whoever can't wait sees the last number at once.</summary>
    [Fact]
    public void EnergyIsCounted()
    {
        var view = Show(place: 0, count: 2);
        var spirit = view.SpiritController!;
        int start = spirit.Energy;
        var seen = new List<string>();

        for (int change = 2; change <= 3; change++)
        {
            spirit.Spirit.AdjustEnergy(change);
            view.UpdateEnergy(null, null, animated: true);
        }

        for (int i = 0; i < 120; i++, Frame())
            if (seen.Count == 0 || seen[^1] != view.EnergyLabel!.Text)
                seen.Add(view.EnergyLabel!.Text);

        Assert.Equal(Enumerable.Range(start, 6).Select(energy => energy.ToString()), seen);

        spirit.Spirit.AdjustEnergy(-4);
        view.UpdateEnergy(null, null, animated: true);
        Wait(0.4f);
        view.UpdateEnergy(null, null, animated: false);
        Assert.Equal((start + 1).ToString(), view.EnergyLabel!.Text);
        Wait(1);
        Assert.Equal((start + 1).ToString(), view.EnergyLabel.Text);
        Assert.False(view.IsMoving);
    }

    /// <summary>Its cards and its header cover nearly all of the panel.</summary>
    [Fact]
    public void ASpiritIsChosenByAClickAnywhereOnItsPanel()
    {
        var view = Show(place: 0, count: 4);
        var card = view.HandView!.CardParent!.Children[0].Get<CardView>()!;
        var prompt = new SelectSpiritActivation(_game, null, [view.SpiritController!], [view.SpiritController!], default, null, isOptional: false);
        prompt.EvaluateIsEnabled();
        int chosen = 0;
        view.ActivateForSelectSpirit(prompt, () => chosen++);
        Frame();

        foreach (var part in new Component[] { card, view.FocusToggleButton!, view.ElementIndicators[0] })
            Player.Click(Camera.Interface.ToScreen(part.Node.Position));

        Assert.Equal(3, chosen);
    }

    private SpiritView Show(int place, int count)
    {
        var view = SpiritPanelTemplate.Create(Root, place, count);
        view.Configure(_game.SpiritControllers[Math.Min(place, 1)], null);
        Frame();
        return view;
    }

    private static SelectGrowthGroupActivation Ask(SpiritView view)
    {
        var prompt = new SelectGrowthGroupActivation(view.SpiritController!.GameController!, null, view.SpiritController, null);
        prompt.EvaluateIsEnabled();
        view.GrowthPanel!.ActivateForSelectGrowthGroup(prompt, null, _ => { });
        return prompt;
    }
}

using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.GameScreens;

/// <summary>Several spirits, of which one at a time has the large panel.</summary>
public sealed class SpiritFocusTests : GameScreenTest
{
    /// <summary>The strip of a small spirit tells what it is asked, and one click leads to the answer.</summary>
    [Fact]
    public void SpiritsGrowWhoeverHasTheLargePanel()
    {
        Play(2, ["A", "B"], [River, Earth]);
        var (first, second) = (Rules.SpiritControllers[0], Rules.SpiritControllers[1]);
        var strips = new[] { first, second }.Select(Screen.FindSpiritView).ToList();
        AssertShowsThePosition();

        Player.Click(strips[0].FocusToggleButton!);
        WaitForQuestion();
        Assert.Equal("Growth", strips[1].QuestionLabel!.Text);
        AssertShowsThePosition();

        Player.Click(strips[1].FocusToggleButton!);
        WaitForQuestion();
        Assert.Same(Screen.FocusSpiritView, Screen.FindSpiritView(second));
        Assert.Equal(("Growth", ""), (strips[0].QuestionLabel!.Text, strips[1].QuestionLabel!.Text));
        AssertShowsThePosition();

        Player.Click(FindAll<GrowthGroupView>(Screen.FocusSpiritView!.Node).Last(view => view.HasActivation));
        WaitForQuestion();
        Assert.DoesNotContain(Screen.FindActivations<SelectGrowthGroupActivation>(), prompt => prompt.SpiritController == second);
        AssertShowsThePosition();

        Player.Click(strips[1].FocusToggleButton!);
        WaitForQuestion();
        Assert.Same(strips[1], Screen.FindSpiritView(second));
        AssertShowsThePosition();
    }

    /// <summary>Its numbers stand on the strip, and follow the game there.</summary>
    [Fact]
    public void AGameGoesOnWithALargePanel()
    {
        Play(5, ["A", "B"], [River, Earth]);
        Player.Click(Screen.FindSpiritView(Rules.SpiritControllers[1]).FocusToggleButton!);
        WaitForQuestion();

        for (int turn = 0; turn < 2; turn++)
        {
            int index = Rules.TurnIndex;
            LetPlay(rules => new RandomPlayer(rules, 5), until: () => Rules.TurnIndex > index);
            AssertShowsThePosition();
        }
    }

    /// <summary>An effect that lasts has one icon on the panel that shows its spirit, however often that changes.</summary>
    [Fact]
    public void EffectsFollowTheirSpirit()
    {
        Play(2, ["A", "B"], [River, Earth]);
        var spirit = Rules.SpiritControllers[0];
        var small = Screen.FindSpiritView(spirit);
        var effect = StatusEffectControllerFactory.CreateRepeatPowerStatusEffectController(
            Rules, spirit.Hand.CardControllers.First(), spirit, 1, false, null, null, false, null, false);
        Rules.AddStatusEffectController(effect);
        Screen.ShowStatusEffect(effect);
        Assert.Equal(1, CountIcons(small));

        Player.Click(small.FocusToggleButton!);
        WaitForQuestion();
        Assert.Equal(1, CountIcons(Screen.FocusSpiritView!));
        AssertShowsThePosition();

        Player.Click(small.FocusToggleButton!);
        WaitForQuestion();
        Assert.Equal(1, CountIcons(small));

        Screen.HideStatusEffect(effect);
        Assert.Equal(0, CountIcons(small));
    }

    private static int CountIcons(SpiritView view) => view.EffectIndicators.Count(icon => icon.Node.IsActive);

    private void AssertShowsThePosition() => Assert.Equal(DescribeAnew(), Describe(Screen.Panels!));
}

using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.GameScreens;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.GamePanels;

/// <summary>What the panels of the spirits offer and tell while a game runs.</summary>
public sealed class SpiritPanelTests : GameScreenTest
{
    /// <summary>How much presence this spirit may have changes as it grows.</summary>
    [Fact]
    public void TheLimitOfPresenceFollowsTheGame()
    {
        Play(3, ["A"], ["VovivarOdozivurirEveviruZodIvezoz"]);
        LetPlay(rules => new GreedyPlayer(rules, 3), until: () =>
        {
            Assert.Equal(DescribeAnew(), Describe(Screen.Panels!));
            return Rules.TurnIndex > 1;
        });
    }

    /// <summary>Presence of any spirit may sleep there, and it raises the limit.</summary>
    [Fact]
    public void AbsorbedPresenceLiesOnThePanelOfWhoeverKeepsIt()
    {
        Play(1, ["A", "B"], [Earth, "VovivarOdozivurirEveviruZodIvezoz"]);
        var (earth, keeper) = (Rules.SpiritControllers[0], Rules.SpiritControllers[1]);
        var move = Screen.IntentManager!.Drive(Rules.DoAction(Rules.MovePresence(keeper, [earth.PresenceOnIsland.First()], keeper.SpecialRuleLocation!)));
        Player.Until(() => move.IsDone, seconds: 20);
        WaitForQuestion();
        AssertTellsTheTruth();
    }

    /// <summary>The window may become smaller at any time, and letters can't shrink any more then.</summary>
    [Fact]
    public void ALongNameGivesWayToTheEnergy()
    {
        Play(1, ["A", "B"], ["BringerOfDreamsAndNightmares", Earth]);
        var panel = Screen.FindSpiritView(Rules.SpiritControllers[0]);
        Assert.Equal("Bringer of Dreams and Nightmares", panel.TitleLabel!.Text);
        Stage.Resize(1024, 768);
        Wait(0.1f);
        Assert.Equal("Bringer", panel.TitleLabel.Text);
        Assert.Equal("Vital Strength of the Earth", Screen.FindSpiritView(Rules.SpiritControllers[1]).TitleLabel!.Text);
    }

    [Fact]
    public void WhatHasDrownedIsCountedOnTheOpenSheet()
    {
        Play(2, ["A", "B"], [Earth, "OceansHungryGrasp"]);
        var ocean = Rules.SpiritControllers[1];
        Player.Click(Screen.FindSpiritView(ocean).FocusToggleButton!);
        WaitForQuestion();
        Player.Click(Screen.FocusSpiritView!.RulesPanel!.RestoreButton!);
        Wait(1.5f);

        ocean.SetPropertyInt("DrownedInvaderHealth", 1);
        Frame();
        Assert.Contains("(1/2 health stored)", Screen.FocusSpiritView.SpecialRulesLabel!.Text, StringComparison.Ordinal);
    }
}

using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.GameScreens;

/// <summary>The player does something else while something is still under way.</summary>
public sealed class RoughUseTests : GameScreenTest
{
    [Fact]
    public void ANewQuestionDoesNotStopADrawerThatIsClosing()
    {
        Play(1, ["A", "B"], [River, Earth]);
        Wait(2);
        var panel = Screen.HintPanel!;
        float open = panel.HintParent.LocalPosition.X;
        var prompt = Screen.FindActivations<SelectGrowthGroupActivation>().First();
        panel.RemoveHint(prompt);
        Player.Click(panel.ShowHideButton);
        panel.AddOrUpdateHint(prompt, "Grow");
        Wait(2);
        Assert.Equal(open - panel.ShowHideOffset, panel.HintParent.LocalPosition.X, 0.1f);
    }

    /// <summary>Both panels of a spirit write into one header.</summary>
    [Fact]
    public void EnergyThatIsBeingCountedStaysRightWhenTheFocusChanges()
    {
        Play(1, ["A", "B"], [River, Earth]);
        var spirit = Rules.SpiritControllers[0];
        var strip = Screen.FindSpiritView(spirit);

        for (int i = 0; i < 2; i++)
        {
            spirit.Spirit.AdjustEnergy(2);
            strip.UpdateEnergy(null, null, animated: true);
        }

        Screen.IntentManager!.Start(Screen.ToggleSpiritFocus(spirit, animated: true, updateStatusEffects: true));
        spirit.Spirit.AdjustEnergy(-100);
        Screen.FindSpiritView(spirit).UpdateEnergy(null, null, animated: true);
        Wait(5);
        Assert.Equal("0", strip.EnergyLabel!.Text);
    }

    [Fact]
    public void FearThatArrivesIsCountedInTheOpenFearPanel()
    {
        Play(1, ["A"], [River]);
        Screen.HUDView!.ShowFearInspector(true);
        Screen.HUDView.ShowFear(3, 4);
        Assert.Equal(Screen.HUDView.FearLabel!.Text, Screen.HUDView.FearInspectorPanel!.FearLabel.Text);
    }

    /// <summary>Otherwise the whole screen would go on giving way to something that nobody holds.</summary>
    [Fact]
    public void RevealedCardsThatGoWhileTheyAreDraggedAreLetGo()
    {
        Play(1, ["A"], [River]);
        var area = Screen.RevealedCardsArea!;
        area.Node.SetActive(true);
        BaseView.DraggingView = area;
        area.Node.SetActive(false);
        Assert.Null(BaseView.DraggingView);
    }

    /// <summary>A piece that deals damage jumps, and one that is hurt at the same time changes its place.</summary>
    [Fact]
    public void ABlowLeavesAPieceAsLargeAsItWas()
    {
        Play(1, ["A"], [River], BoardStyle.Classic2D);
        var piece = FindAll<PieceView>(Screen.IslandView!.Node).First(static view => view is TownView);
        piece.AnimateDealingDamage();
        Wait(0.1f);
        piece.FindPlacement()!.AddPieceView(piece, updateCountLabels: true);
        Wait(1);
        Assert.Equal(1, piece.Node.LocalScale.X, 0.001f);
    }

    /// <summary>Some powers let the player look at the next fear card. Who has seen it may read it until it takes effect.</summary>
    [Fact]
    public void AFearCardThatWasSeenLiesOpenWhenItIsEarned()
    {
        Play(1, ["A"], [River]);
        var card = Rules.FearDeck.TopCard!;
        Do(Rules.FlipCard(null, card));
        Do(Rules.MoveCard(null, card, Rules.FearEarned, MoveCardReason.EarningFearCard));
        AssertTellsTheTruth();
        Player.Click(Screen.HUDView!.EarnedFearView!);
        Assert.True(Screen.HUDView.FearInspectorPanel!.Node.IsActive);
    }

    private void Do(GameAction action)
    {
        var step = Screen.IntentManager!.Start(Rules.DoAction(action));
        Player.Until(() => step.IsDone, seconds: 30);
    }
}

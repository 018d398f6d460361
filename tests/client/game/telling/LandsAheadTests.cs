/*
 * Checks what the screen foretells about the next build and ravage: the count on the strip, the
 * marks on the lands and the warning before a phase ends. The expected lands and damage are worked
 * out from Rules and compared with the labels. PlayUntilInvadersHave or PlayUntil first brings the
 * game to a moment when such a step lies ahead. Do then changes the outlook with defence or
 * disease and waits for the next question, so the labels are read in a settled state.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.GameQuestions;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameTelling;

/// <summary>What the player can see of the next ravage as long as he can still do something about it.</summary>
public sealed class LandsAheadTests : DecisionTest
{
    /// <summary>A land that will be spared isn't counted, whoever lives there.</summary>
    [Fact]
    public void OnlyLandsWhereTheyWillBuildAreCounted()
    {
        PlayUntilInvadersHave(StateType.Build);
        var lands = Rules.FindLandsToActIn(Rules.FindStateController(StateType.Build)!);
        Assert.Contains($"{lands.Count} land", StripTexts.DescribeBuild(Rules, StateType.Build, "").Text);

        // Disease will stop the build in this land, so it has to drop out of the count at once:
        // three lands become "2 land", which also matches "2 lands", and a single one becomes "No
        // land".
        Do(Rules.AddTokens(null, TokenType.Disease, [lands[0]], 1));
        Assert.Contains(lands.Count == 1 ? "No land" : $"{lands.Count - 1} land", StripTexts.DescribeBuild(Rules, StateType.Build, "").Text);
    }

    [Fact]
    public void TheDamageStandsOnTheLandsWhileThePointerRestsOnTheCard()
    {
        PlayUntilInvadersHave(StateType.Ravage);
        var lands = Rules.FindLandsToActIn(Rules.FindStateController(StateType.Ravage)!);
        Do(Rules.DefendLand(null, lands[0], 1));
        Player.MoveTo(Screen.HUDView!.RavageSlotView!);
        Wait(1.5f);
        // The damage of a land is the sum over its invaders, with none counted as 0, less its
        // defence and never below 0: 3 damage against 1 defence gives "2". Both sides are sorted
        // as text because the labels are found in no promised order.
        Assert.Equal(lands.Select(land => land.Invaders.Sum(static invader => invader.DamageToDeal ?? 0) - land.DefenseValue).Select(static damage => Math.Max(0, damage).ToString()).Order(), FindDamage());

        Player.MoveTo(Screen.HUDView.MenuButton!);
        Wait(1);
        Assert.Empty(FindDamage());
        Assert.True(Screen.Marks!.IsClear);
    }

    /// <summary>The plate counts, the land stands out when the player points at the step, and the end of the phase asks once more: until something prevents it.</summary>
    [Fact]
    public void WhatLosesTheGameIsSaidInTime()
    {
        // Stops at the question that ends the fast phase, and only if a build would lose the game
        // before powers can be used again.
        var question = PlayUntil<ContinueActivation>(
            ["A", "B"], [Earth, River], question => question.GameController!.IsCurrentState(StateType.FastPower) && question.GameController.FindLossBeforeNextPowers() is { End.IsBuild: true }, "GuardTheIslesHeart");
        var land = Assert.Single(Rules.FindLossBeforeNextPowers()!.Lands);
        var count = Screen.HUDView!.ScenarioPanel!.Node.Get<LossPlate>()!.CountLabel;
        Assert.Equal((true, $"Build threatens {land.ShortTitle}"), (count.Node.IsActiveInScene, count.Text));

        Player.MoveTo(Screen.HUDView.BuildSlotView!);
        Wait(1.5f);
        Assert.Single(FindDamage(), "<b>Defeat</b>");
        Assert.Equal("Warning: You may lose in the next Build!", FindWarning());

        // Who declines a card that a power offers doesn't end the phase.
        var decline = Rules.CreateContinueActivation(null, ContinueReason.FinishedPlayingPowerCards);
        var offer = Screen.IntentManager!.Drive(Rules.ActivateExclusive(null, [decline]));
        // The button can only be clicked once the view may use the activation, so the test waits
        // for that first.
        Player.Until(() => decline.CanBeUsedByView, seconds: 5);
        Player.Click(Screen.ActivationButtons.First(button => button.Activation == decline).Button!);
        Player.Until(() => offer.IsDone, seconds: 5);

        // With disease in the only threatened land the build can't lose the game any more, so both
        // the plate and the question have to fall silent.
        Do(Rules.AddTokens(null, TokenType.Disease, [land], 1));
        Assert.False(count.Node.IsActiveInScene);
        Assert.DoesNotContain("lose", FindWarning());

        // Asks to end the phase, reads the warning and goes back, so the question stays open and
        // can be asked a second time. Gives null if no such label is shown.
        string? FindWarning()
        {
            Player.Click(Screen.ActivationButtons.First(button => button.Activation == question).Button!);
            Wait(0.5f);
            string? text = FindAll<Label>().Find(static label => label.Node.Name == "Warning")?.Text;
            Player.Click(Player.Find<Button>(static button => button.Node.Name == "Go Back"));
            return text;
        }
    }

    private void Do(GameAction action)
    {
        var run = Screen.IntentManager!.Drive(Rules.DoAction(action));
        Player.Until(() => run.IsDone, seconds: 10);
        WaitForQuestion();
    }

    /// <summary>
    /// The first turn is skipped, and the spirits must still be in their own phase, before the
    /// invaders act. At least one land is needed, since the tests take the first.
    /// </summary>
    private void PlayUntilInvadersHave(StateType step)
    {
        Play(1, ["A"], [River]);
        LetPlay(static rules => new GreedyPlayer(rules, 1), until: () => Rules.TurnIndex > 1 && Rules.StateController!.StateType == StateType.SpiritPhase && Rules.FindLandsToActIn(Rules.FindStateController(step)!).Count > 0);
    }

    /// <summary>
    /// The marks are the labels under one canvas, which is found by its name.
    /// </summary>
    private List<string> FindDamage() => [.. FindAll<Label>().Where(static label => label.Node.GetInParents<Canvas>()?.Node.Name == "Event Marks").Select(static label => label.Text).Order()];
}

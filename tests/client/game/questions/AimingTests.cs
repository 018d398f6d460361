/*
 * Plays real games up to a point where a power can be used and then aims it by hand, by clicking
 * or by dragging, at lands and spirits. Most tests start with Play, let an automatic player go on
 * until PlayUntilUsable finds a fitting prompt, and act through Aim or Player. AssertUsedOn then
 * reads the rules' journal, so success is judged by what the rules recorded and not by what the
 * screen shows. Other tests cover the warnings at the end of the phase and input that comes while
 * a power is disabled. Screen and Rules are two sides of one running game, so time must pass
 * before one reflects the other.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.GameScreens;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameQuestions;

/// <summary>Powers that are used by hand.</summary>
public sealed class AimingTests : GameScreenTest
{
    /// <summary>A click on a land out of reach changes nothing.</summary>
    [Theory]
    [InlineData(BoardStyle.Textured3D, true)]
    [InlineData(BoardStyle.Textured3D, false)]
    [InlineData(BoardStyle.Classic2D, true)]
    [InlineData(BoardStyle.Classic2D, false)]
    public void APowerIsAimedAtALand(BoardStyle style, bool byClick)
    {
        Play(1, ["A"], [River], style);
        var power = PlayUntilUsable(static power => power.PowerTargetChoices.Any(static target => target is LandController));
        var targets = power.PowerTargetChoices.OfType<LandController>().ToList();
        // Oceans are left out, so that the refused land is an ordinary one that merely isn't a
        // target.
        var elsewhere = Rules.IslandController.LandControllers.First(land => !targets.Contains(land) && !land.IsOcean);
        Aim(power, Screen.FindLocationView(elsewhere)!, byClick);
        Assert.True(power.CanBeUsedByView);

        // After a refused click the power is still being aimed, and clicking it again would put it
        // back. So a click on the target is all that is needed, while a drag has to start anew.
        if (byClick)
            Player.Click(Screen.FindLocationView(targets[^1])!);
        else
            Aim(power, Screen.FindLocationView(targets[^1])!, byClick);

        // Why the other land was refused is said no more.
        Player.Until(() => FindUses(power).Count > 0, seconds: 5);
        Assert.DoesNotContain(FindAll<RuleNotice>(), notice => notice.Rule?.Owner == power.PowerToUse);
        AssertUsedOn(power, targets[^1]);
    }

    /// <summary>However often it is tried. The land may be too far away, or of the wrong kind.</summary>
    [Theory]
    [InlineData(BoardStyle.Textured3D)]
    [InlineData(BoardStyle.Classic2D)]
    public void WhoDropsAPowerWhereItCantBeUsedReadsWhy(BoardStyle style)
    {
        Play(1, ["A"], [River], style);
        var power = PlayUntilUsable(static power => power.PowerTargetChoices.Any(static target => target is LandController));
        var notices = Screen.HUDView!.RuleNotices!;

        foreach (var land in Rules.IslandController.LandControllers)
        {
            if (power.PowerTargetChoices.Contains(land))
                continue;

            // The order decides the reason. An ocean is refused as such, whatever else may apply.
            // A land of the right kind that still isn't a target must be too far away, and what
            // remains is of the wrong kind.
            string reason = land.IsOcean ? "isn't in play" : land.DoesMatchTargetType(null, power.PowerToUse.TargetType) ? "beyond its range" : "needs another target";

            // The second round proves that the same refusal is explained again.
            for (int i = 0; i < 2; i++)
            {
                // Emptied before each attempt, so that a text left over from the one before can't
                // satisfy the check.
                notices.Clear();
                Aim(power, Screen.FindLocationView(land)!, byClick: false);
                Wait(0.5f);
                Assert.Contains(reason, notices.FarSide.Rule?.Text);
                Assert.True(power.CanBeUsedByView);
            }
        }
    }

    /// <summary>Where there is no water for it, the card that is being read gives way to the pointer, and to a click at once.</summary>
    [Theory]
    [InlineData(BoardStyle.Textured3D, false)]
    [InlineData(BoardStyle.Classic2D, false)]
    [InlineData(BoardStyle.Textured3D, true)]
    [InlineData(BoardStyle.Classic2D, true)]
    public void ALandBehindTheCardCanBeChosen(BoardStyle style, bool atOnce)
    {
        Play(1, ["A"], [River], style);
        var power = PlayUntilUsable(static power => power.PowerTargetChoices.All(static target => target is LandController));
        var target = (LandController)power.PowerTargetChoices[0];
        Player.Click(FindView(power));
        Wait(0.5f);
        var panel = Player.Find<AimedPowerPanel>();
        Player.MoveTo(Screen.FindLocationView(target)!);
        // Pinned by its middle and moved under the pointer, the panel covers the target with its
        // centre, wherever the layout had put it.
        panel.Rect!.Pin(new(0.5f));
        panel.Rect.AnchoredPosition = default;
        panel.Node.Position = Camera.Interface.ToWorld(Pointer.Position, 0);
        // Remembered because the pointer leaves for the menu button in one of the cases, and the
        // target must then be hit at the same place.
        var place = Pointer.Position;

        if (atOnce)
        {
            // With the pointer elsewhere for half a second, the panel has no reason to give way.
            // The strike then arrives without any time over the panel and must reach the land all
            // the same.
            Player.MoveTo(Screen.HUDView!.MenuButton!);
            Wait(0.5f);
            Player.Strike(place);
        }
        else
        {
            Wait(0.5f);
            // Resting over the panel has to fade it to half or less before the click.
            Assert.InRange(panel.Group.Alpha, 0, 0.5f);
            Player.Click(place);
        }

        AssertUsedOn(power, target);
    }

    /// <summary>The map stays where the player has left it, and some of the lands may lie under a panel there.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TargetsComeIntoSight(bool byClick)
    {
        Play(1, ["A"], [River]);
        var power = PlayUntilUsable(static power => power.PowerTargetChoices.All(static target => target is LandController));
        var targets = power.PowerTargetChoices.OfType<LandController>().Select(Screen.FindLocationView).ToList();
        LeaveMapAside(zoom: 0);
        // Proves the starting position: at least one target can't be reached by the pointer.
        // Without this the test could pass although the map never had to move.
        Assert.Throws<InvalidOperationException>(PointAtTargets);
        Player.Click(FindView(power));

        if (byClick)
        {
            // Leaves the map time to move before the targets are tried.
            Wait(1.5f);
            PointAtTargets();
            return;
        }

        // The click above has taken up the power. This one puts it back, so that the drag starts
        // from rest.
        Player.Click(FindView(power));
        // The targets are tried from the halfway callback, while the power is still held. By then
        // the map must already have moved.
        Player.Drag(Player.FindPlace(FindView(power))!.Value, Stage.ScreenSize / 2, halfway: () =>
        {
            Wait(1.5f);
            PointAtTargets();
        });

        // There is no other assertion: MoveTo throws if a target can't be reached, and that fails
        // the test.
        void PointAtTargets() => targets.ForEach(target => Player.MoveTo(target!));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APowerIsAimedAtASpirit(bool byClick)
    {
        Play(1, ["A", "B"], [River, Earth]);
        // Two spirits are playing and both must be targets, so that the other one is a valid
        // choice besides the power's own user.
        var power = PlayUntilUsable(static power => power.PowerTargetChoices.Count == 2 && power.PowerTargetChoices.All(static target => target is SpiritController));
        var other = Rules.SpiritControllers.First(spirit => spirit != power.SpiritUsingPower);

        Aim(power, Screen.FindSpiritView(other), byClick);
        AssertUsedOn(power, other);
    }

    /// <summary>Its figure stands in the middle of the screen: a newcomer clicks there first.</summary>
    [Fact]
    public void APresenceOnTheIslandStandsForItsSpirit()
    {
        Play(1, ["A"], [River]);
        // With a single player, the only spirit that can be a target is the one who uses the
        // power.
        var power = PlayUntilUsable(static power => power.PowerTargetChoices is [SpiritController]);
        Player.Click(FindView(power));
        Player.Click(Screen.IslandView!.FindPieceView(power.SpiritUsingPower!.PresenceOnIsland.Last())!);
        AssertUsedOn(power, power.SpiritUsingPower!);
    }

    /// <summary>Another click puts the power back. Whoever changes the panel while he aims goes on there.</summary>
    [Fact]
    public void TheAimFollowsTheFocus()
    {
        Play(1, ["A", "B"], [River, Earth]);
        var power = PlayUntilUsable(static power => power.PowerTargetChoices.All(static target => target is LandController));
        var target = (LandController)power.PowerTargetChoices[0];
        Player.Click(FindView(power));
        Player.Click(FindView(power));
        Assert.Empty(FindAll<AimedPowerPanel>());

        Player.Click(FindView(power));
        Player.Click(Screen.FindSpiritView(power.SpiritUsingPower!).FocusToggleButton!);
        WaitForQuestion();
        Player.MoveTo(Screen.FindLocationView(target)!);
        Frame();
        // The line must still be drawn after the focus has changed. The view is looked up anew, so
        // this also holds if another view shows the power by now.
        Assert.True(FindView(power).TargetingLine!.Node.IsActive);
        Player.Click(Screen.FindLocationView(target)!);
        AssertUsedOn(power, target);
    }

    /// <summary>Let go on its own card, the power isn't used on the spirit whose panel lies behind.</summary>
    [Fact]
    public void ATremblingHandClicks()
    {
        Play(1, ["A"], [River]);
        var power = PlayUntilUsable(static power => power is { PowerCardWithPower: not null, PowerTargetChoices: [SpiritController] });
        var card = (PowerCardView)Screen.FindCardView(power.PowerCardWithPower!, allowInspectorView: false)!;
        // A tiny spot inside the spirit's panel is laid over the card, a short way from the card's
        // own position. The drag ends there, on the card and on a possible target at once.
        var spot = Add<Image>(Screen.FindSpiritView(power.SpiritUsingPower!).Node, width: 8, height: 8);
        spot.Node.Position = card.Node.Position + new System.Numerics.Vector3(40, 40, 0);
        Player.Drag(card, spot);
        // Such a short drag has to count as a click: the power is being aimed and has not been
        // used.
        Assert.Single(FindAll<AimedPowerPanel>());
        Player.Click(card);
        Wait(0.5f);
        Assert.True(power.CanBeUsedByView);
        Assert.Empty(FindAll<AimedPowerPanel>());
    }

    [Fact]
    public void AThresholdIsLeftOut()
    {
        Play(1, ["A"], [River]);
        // The extra elements are given before play starts, so that a power with more than one
        // threshold met can turn up.
        Rules.SpiritControllers[0].Spirit.AdjustElement(ElementType.Sun, 1);
        Rules.SpiritControllers[0].Spirit.AdjustElement(ElementType.Water, 3);
        var power = PlayUntilUsable(static power => CountMet(power) > 1);
        var target = (LandController)power.PowerTargetChoices[0];
        // Thresholds that are met, in the order of the power. The last one is switched off in the
        // panel and the first stays on.
        var options = power.PowerToUse.PowerElementOptions.Where(power.SpiritUsingPower!.DoesHaveEnoughElementsToUsePowerElementOption).ToList();
        Player.Click(FindView(power));
        Wait(0.5f);
        var panel = Player.Find<AimedPowerPanel>();
        Player.Click(FindAll<ElementOptionView>(panel.Node).First(row => row.Option == options[^1]).IgnoreToggle!);
        Player.Click(Screen.FindLocationView(target)!);
        // The journal holds the elements that the use was carried out with. They must no longer
        // suffice for the threshold that was left out, but still for the first.
        var elements = AssertUsedOn(power, target).ElementTypes!;
        Assert.False(Fits(options[^1]));
        Assert.True(Fits(options[0]));

        // An option fits if each element occurs at least as often as its cost demands.
        bool Fits(PowerElementOption option) => option.CostElements.All(cost => elements.Count(element => element == cost.Key) >= cost.Value);
    }

    /// <summary>Powers that have been used are dark. Whoever is asked something sees for which one.</summary>
    [Fact]
    public void APowerIsLitUntilItIsDone()
    {
        Play(1, ["A"], [River]);
        // Stops at an optional push that stems from a power, because it can be skipped and its
        // source is known.
        LetPlay(static rules => new GreedyPlayer(rules, 1), until: () => Screen.FindActivations<PushPiecesActivation>().Any(static push => push is { IsOptional: true, SourcePowerController: not null }));
        var power = Prompt<PushPiecesActivation>().SourcePowerController!;
        Assert.Equal(Color.White, FindColor());
        ClickButton("Skip");
        Player.Until(() => FindColor() != Color.White, seconds: 5);

        // Looks the view up on each call, so that the wait above sees the current colour and not
        // that of an old view.
        Color FindColor() => Screen.FindPowerView(power, allowInspectorView: false)!.RestingImages[0]!.Color;
    }

    /// <summary>Who thinks better of it goes on using powers. A second click in the same place ends the phase, but not the second half of a double click.</summary>
    [Fact]
    public void WhoCouldUseMoreIsWarned()
    {
        Play(1, ["A"], [River]);
        PlayUntilUsable(static _ => true);
        var prompt = Prompt<ContinueActivation>();
        ClickButton("Finish Using Powers");
        Assert.Contains(FindAll<Label>(), static label => label.Text == "Warning: You can use more Powers!");
        Assert.Contains(FindAll<Label>(), label => label.Text == "Last chance: " + Prompt<UsePowerActivation>().PowerToUse.Title);
        ClickButton("Go Back");
        Wait(0.5f);
        Assert.True(prompt.CanBeUsedByView);

        ClickButton("Finish Using Powers");
        // This click follows the first at once in the same place, where the button of the warning
        // may now be. It counts as the second half of a double click and must not end the phase.
        // After half a second the same click does.
        Player.Click(Pointer.Position);
        Wait(0.5f);
        Assert.True(prompt.CanBeUsedByView);
        Player.Click(Pointer.Position);
        Player.Until(() => !prompt.IsActivated, seconds: 5);
    }

    /// <summary>The gift lets a spirit repeat a cheap card. Without one it may be used all the same, but nobody is sent to it.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("DrawOfTheFruitfulEarth")]
    public void APowerThatCanDoNothingIsNotMissed(string card)
    {
        var gift = PlayToGiftOfStrength(card);
        Assert.Equal(card != "", FindView(gift).HighlightGraphics[PowerView.CanUseHighlightIndex]!.IsHighlighted);
        Assert.True(FindView(gift).CanUsePower());

        ClickButton("Finish Using Powers");
        Wait(0.5f);
        // With a card to repeat, the warning holds the phase open and names the gift. Without one,
        // the first click ends the phase and the prompt is gone.
        Assert.Equal(card != "", gift.IsActivated);
        Assert.Equal(card != "", FindAll<Label>().Exists(static label => label.Text == "Last chance: Gift of Strength" && label.Node.IsActiveInScene));
    }

    /// <summary>As long as a power can be repeated, others aren't on offer. By then they may have nothing left to do.</summary>
    [Fact]
    public void APowerThatHadToWaitIsTriedAgain()
    {
        var gift = PlayToGiftOfStrength("DrawOfTheFruitfulEarth");
        // Disables the gift while the card that it could repeat is forgotten. When it is enabled
        // again, its highlight has to be worked out afresh: with nothing left to repeat it must
        // stay dark.
        Rules.SetActivationsEnabled(gift.SpiritUsingPower, [gift], setEnabled: false, isSilent: false);
        Do(Rules.ForgetPowerCard(null, gift.SpiritUsingPower!.PlayArea.PowerCardControllers.Single()));
        Wait(0.5f);
        Rules.SetActivationsEnabled(gift.SpiritUsingPower, [gift], setEnabled: true, isSilent: false);
        Wait(0.5f);
        Assert.False(FindView(gift).HighlightGraphics[PowerView.CanUseHighlightIndex]!.IsHighlighted);
    }

    /// <summary>Lightning may use them before their time.</summary>
    [Fact]
    public void SlowPowersCanWait()
    {
        Play(1, ["A"], ["LightningsSwiftStrike"]);
        // The count is checked as well, because TrueForAll also holds for an empty list, and play
        // would then stop before any power is on offer.
        LetPlay(static rules => new GreedyPlayer(rules, 1), until: () => Rules.IsCurrentState(StateType.FastPower)
            && Screen.FindActivations<UsePowerActivation>().ToList() is { Count: > 0 } powers && powers.TrueForAll(static power => power.PowerToUse.IsSlowPower));
        ClickButton("Finish Using Powers");
        Assert.Contains(FindAll<Label>(), static label => label.Text == "These Powers can also be used later.");
    }

    [Fact]
    public void WhoHasDoneAllIsNotWarned()
    {
        Play(1, ["A"], [River]);
        // Plays on until nothing is offered but going on or taking back a card, neither of which
        // is worth a warning.
        LetPlay(static rules => new GreedyPlayer(rules, 1), until: () => Screen.FindActivations<Activation>().All(static prompt => prompt is ContinueActivation or UnplayPowerCardActivation));
        var prompt = Prompt<ContinueActivation>();
        // One click has to be enough here. The beginning of the button's text is all that
        // ClickButton needs.
        ClickButton("Finish");
        Player.Until(() => !prompt.IsActivated, seconds: 5);
    }

    /// <summary>The power before was still at work when the player took hold of this one.</summary>
    [Fact]
    public void ADragMayBeginTooEarly()
    {
        Play(1, ["A"], [River]);
        var power = PlayUntilUsable(static power => power.PowerTargetChoices.All(static target => target is LandController));
        var target = (LandController)power.PowerTargetChoices[0];
        Rules.SetActivationsEnabled(power.SpiritUsingPower, [power], setEnabled: false, isSilent: false);
        // Both places are worked out before the drag begins. The power is still disabled when it
        // is picked up and becomes usable on the way, so the drop must be judged by the state at
        // its end.
        Player.Drag(Player.FindPlace(FindView(power))!.Value, Player.FindPlace(Screen.FindLocationView(target)!)!.Value,
            halfway: () => Rules.SetActivationsEnabled(power.SpiritUsingPower, [power], setEnabled: true, isSilent: false));
        AssertUsedOn(power, target);
    }

    /// <summary>Fear is still being counted when the player clicks the next power.</summary>
    [Fact]
    public void AClickMayComeTooEarly()
    {
        Play(1, ["A"], [River]);
        var power = PlayUntilUsable(static power => power.PowerTargetChoices.All(static target => target is LandController));
        Rules.SetActivationsEnabled(power.SpiritUsingPower, [power], setEnabled: false, isSilent: false);
        // Runs the fear beside the test, which can then click while the event is still being
        // shown.
        var counting = Screen.IntentManager!.Drive(Rules.GenerateFear(null, 2));
        Player.Until(() => Screen.IsShowingEvent, seconds: 1);
        Player.Click(FindView(power));
        Player.Until(() => counting.IsDone, seconds: 5);
        // The event is over, but the power is still disabled, so the early click must not have
        // opened anything yet.
        Assert.Empty(FindAll<AimedPowerPanel>());

        Rules.SetActivationsEnabled(power.SpiritUsingPower, [power], setEnabled: true, isSilent: false);
        Wait(0.2f);
        // No further click was made: the early one has been kept and takes effect as soon as the
        // power can be used.
        Assert.Single(FindAll<AimedPowerPanel>());
    }

    /// <summary>
    /// Counts the thresholds of the power that its user's elements meet.
    /// </summary>
    private static int CountMet(UsePowerActivation power) =>
        power.PowerToUse.PowerElementOptions.Count(power.SpiritUsingPower!.DoesHaveEnoughElementsToUsePowerElementOption);

    /// <summary>
    /// Lets the automatic player go on until a power on offer meets the criteria, and returns the
    /// first such prompt. The same test is used for stopping and for choosing, so a match is there
    /// once play has stopped for it.
    /// </summary>
    private UsePowerActivation PlayUntilUsable(Func<UsePowerActivation, bool> criteria)
    {
        LetPlay(static rules => new GreedyPlayer(rules, 1), until: () => Screen.FindActivations<UsePowerActivation>().Any(criteria));
        return Screen.FindActivations<UsePowerActivation>().First(criteria);
    }

    /// <param name="card">Earth plays it and could repeat it. None for an empty text.</param>
    private UsePowerActivation PlayToGiftOfStrength(string card)
    {
        Play(1, ["A"], [Earth]);
        var spirit = Rules.SpiritControllers[0];
        // One sun and two earth are added by an action of the rules, which Do completes before a
        // card is played.
        Do(Rules.GainElements(null, spirit, [ElementType.Sun, ElementType.Earth, ElementType.Earth]));

        if (card != "")
            Do(Rules.PlayPowerCard(null, spirit, spirit.Hand.PowerCardControllers.Single(found => found.Identifier == card), 0));

        LetPlay(static rules => new IdlePlayer(rules), until: () => Screen.FindActivations<UsePowerActivation>().Any());
        Wait(0.5f);
        var gift = Prompt<UsePowerActivation>();
        // Fails here if the setup leads to another power, and not later with a puzzling result.
        Assert.Equal("GiftOfStrength", gift.PowerToUse.Identifier);
        return gift;
    }

    /// <summary>
    /// Starts the action and lets the game run until it is done, so that callers can rely on its
    /// effects. It may take up to 20 seconds of play.
    /// </summary>
    private void Do(GameAction? action)
    {
        var running = Screen.IntentManager!.Start(Rules.DoAction(action));
        Player.Until(() => running.IsDone, seconds: 20);
    }

    private PowerView FindView(UsePowerActivation power) => Screen.FindPowerView(power.PowerToUse, allowInspectorView: false)!;

    /// <summary>
    /// Dragging is one movement from the power to the target. Clicking takes two steps with half a
    /// second between them. Neither checks the outcome, so it serves for refused targets too.
    /// </summary>
    private void Aim(UsePowerActivation power, Component target, bool byClick)
    {
        if (!byClick)
        {
            Player.Drag(FindView(power), target);
            return;
        }

        Player.Click(FindView(power));
        Wait(0.5f);
        Player.Click(target);
    }

    /// <summary>Once, and nothing is left of the aiming.</summary>
    private UseActivationJournalEntry AssertUsedOn(UsePowerActivation power, PowerTargetController target)
    {
        Player.Until(() => FindUses(power).Count > 0, seconds: 5);
        // Waiting for the next question before counting gives a second use by mistake the time to
        // show up in the journal.
        WaitForQuestion();
        var use = Assert.Single(FindUses(power));
        Assert.Same(target.PowerTarget, use.PowerTarget);
        Assert.Empty(FindAll<AimedPowerPanel>());
        return use;
    }

    /// <summary>
    /// Looks at this turn only and compares the power in the rules. Entries without a target are
    /// passed over.
    /// </summary>
    private List<UseActivationJournalEntry> FindUses(UsePowerActivation power) =>
        Rules.Journal.FindJournalEntriesThisTurn<UseActivationJournalEntry>(use => use.Power == power.PowerToUse.Power && use.PowerTarget != null);

    /// <summary>
    /// Compares only the beginning of a label, so "Finish" also finds "Finish Using Powers".
    /// Buttons that can't be used are skipped.
    /// </summary>
    private void ClickButton(string text) => Player.Click(
        Player.Find<Button>(button => button.CanBeUsed && FindAll<Label>(button.Node).Exists(label => label.Text.StartsWith(text, StringComparison.Ordinal))));
}

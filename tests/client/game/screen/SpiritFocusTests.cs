/*
 * Checks that a spirit can be followed and played both on its small panel and on the large one.
 * FocusToggleButton on the small panel moves a spirit to the large panel and back, and
 * Screen.FindSpiritView gives the panel that shows it at the moment. Tests therefore look up the
 * small panels before the first toggle and keep them, since their buttons are needed again later.
 * After a change of focus they wait for the question, then look at the views or call
 * AssertShowsThePosition, which compares the panels with a fresh description.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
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
        // Taken while nobody has the large panel. Later FindSpiritView would give the large panel
        // for the spirit in focus, and its strip could no longer be reached this way.
        var strips = new[] { first, second }.Select(Screen.FindSpiritView).ToList();
        AssertShowsThePosition();

        Player.Click(strips[0].FocusToggleButton!);
        WaitForQuestion();
        Assert.Equal("Growth", strips[1].QuestionLabel!.Text);
        AssertShowsThePosition();

        // The first spirit still has the large panel here, so this click must hand it over
        // directly, without a step back in between.
        Player.Click(strips[1].FocusToggleButton!);
        WaitForQuestion();
        Assert.Same(Screen.FocusSpiritView, Screen.FindSpiritView(second));
        // The strip of the spirit in focus is silent, because its question stands on the large
        // panel, while the other strip tells what is asked.
        Assert.Equal(("Growth", ""), (strips[0].QuestionLabel!.Text, strips[1].QuestionLabel!.Text));
        AssertShowsThePosition();

        Player.Click(FindAll<GrowthGroupView>(Screen.FocusSpiritView!.Node).Last(view => view.HasActivation));
        WaitForQuestion();
        // The first spirit may still be asked for its growth, so just the prompts of the second
        // one are looked at.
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
            // Copied before play goes on. The condition reads Rules.TurnIndex again each time and
            // ends when it has passed this number.
            int index = Rules.TurnIndex;
            LetPlay(rules => new RandomPlayer(rules, 5), until: () => Rules.TurnIndex > index);
            AssertShowsThePosition();
        }
    }

    /// <summary>Whoever looks at another spirit meanwhile still finds the effects, and finds them beside the card again.</summary>
    [Fact]
    public void EffectsCanBeChosenWhoeverHasTheLargePanel()
    {
        var question = PlayUntil<SelectEffectActivation>(["C", "A"], [River, Earth], static question => question.SourceCardController is PowerCardController);
        // Somebody who doesn't decide this question, so that his large panel takes the focus away
        // from the effects.
        var other = Rules.SpiritControllers.First(spirit => !question.DecisionMakers.Contains(spirit));
        Player.Click(Screen.FindSpiritView(other).FocusToggleButton!);
        WaitForQuestion();
        AssertCanBeChosen();

        Player.Click(Screen.FindSpiritView(other).FocusToggleButton!);
        WaitForQuestion();
        AssertCanBeChosen();

        void AssertCanBeChosen()
        {
            // The outer FindAll filters the list that the inner one has found. Buttons that aren't
            // live don't count, otherwise leftovers could hide that a choice is missing.
            var buttons = FindAll<SelectEffectButton>().FindAll(static button => button.IsLive);
            Assert.Equal(question.EffectChoices.Count, buttons.Count);
            // The right number of buttons doesn't show that they can be pointed at, so the pointer
            // goes to them one after the other.
            buttons.ForEach(Player.MoveTo);
        }
    }

    /// <summary>Presence that has to wait doesn't lie over the cards that are asked for.</summary>
    [Fact]
    public void APileCanBeOpenedOnTheLargePanel()
    {
        // Three things have to come together: a power must be forgotten, a card on a discard pile
        // is among the choices, and the same spirit still has presence to move. Without the last
        // one nothing could lie over the cards.
        var spirit = PlayUntil<SelectCardActivation>(["A", "D"], [River, Earth], static question =>
            question.SelectCardReason == SelectCardReason.ForgetPower
            && question.CardChoices.Any(static card => card.OwnerLocationController!.IsDiscard)
            && question.GameController!.Activations.OfType<MovePresenceActivation>().Any(move => move.SpiritMovingPresence == question.DecisionMakers[0])).DecisionMakers[0];
        Player.Click(Screen.FindSpiritView(spirit).FocusToggleButton!);
        WaitForQuestion();
        Player.Click(Screen.FindSpiritView(spirit).DiscardView!);
        Assert.True(Screen.InspectorPanel!.IsOpen);
    }

    /// <summary>Neither the cards that the spirits gain nor the growth of their neighbours take the presence away that has to be dragged.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void PresenceThatHasToBePlacedStaysInReach(int count)
    {
        string[] boards = [.. new[] { "A", "B", "C", "D" }.Take(count)];
        string[] spirits = [.. new[] { "ShadowsFlickerLikeFlame", "LightningsSwiftStrike", Earth, River }.Take(count)];
        // Show is used instead of Play because this game needs power progression for the spirits,
        // which Play isn't given in these tests.
        Show(new(boards, DefaultBoardLayout.Create(boards), spirits, spiritsUsingPowerProgression: spirits, randomSeed: 3));

        // The last panels wait for the first ones, unless the player opens their sheets.
        foreach (var spirit in Rules.SpiritControllers.Reverse())
        {
            var growth = Screen.FindSpiritView(spirit).GrowthPanel!;

            if (!growth.IsShowing)
                Player.Click(growth.RestoreButton!);

            Wait(1.5f);
            // The most valuable group is chosen, and the first one among equals. Presence with a
            // card is worth 2 + 1 = 3 and beats presence alone with 2. This steers the spirits
            // towards growth that adds presence, which AssertIsInReach needs.
            Player.Click(FindAll<GrowthGroupView>(growth.Node).MaxBy(static group => group.GrowthGroup!.GrowthOptionControllers.Sum(FindWorth))!);
            Wait(1);
            WaitForQuestion();
        }

        Wait(1.5f);
        AssertIsInReach(Rules.SpiritControllers);

        // A single spirit has nobody to share the screen with, so the change of focus is tested
        // from two spirits on.
        if (count == 1)
            return;

        // There and back again.
        var last = Rules.SpiritControllers[^1];
        var toggle = Screen.FindSpiritView(last).FocusToggleButton!;
        Player.Click(toggle);
        WaitForQuestion();
        // While the last spirit has the large panel, its presence alone is checked. The others are
        // checked again once it is back on its small panel.
        AssertIsInReach([last]);
        Player.Click(toggle);
        WaitForQuestion();
        Wait(1.5f);
        AssertIsInReach(Rules.SpiritControllers);

        static int FindWorth(GrowthOptionController option) => option.GrowthType switch
        {
            GrowthType.AddPresence => 2,
            GrowthType.GainPowerCard => 1,
            _ => 0,
        };

        void AssertIsInReach(IEnumerable<SpiritController> growing) => Assert.All(growing, spirit =>
        {
            // First throws if a spirit has no presence to place, so an unsuitable growth shows up
            // here and doesn't pass unnoticed.
            var question = Screen.FindActivations<MovePresenceActivation>().First(move => move.SpiritMovingPresence == spirit);
            // Presence on the island is passed over, because the piece that has to be dragged from
            // the panel is the one in question.
            Player.MoveTo(Screen.FindSpiritView(spirit).FindPresenceView(question.PresenceChoices.First(static presence => !presence.IsOnIsland))!);
        });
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
        // The effect is made by hand, so the rules and the screen have to be told separately. A
        // change of focus must then neither lose the icon nor double it.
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

    /// <summary>A turn later nobody remembers where the sign on a land comes from.</summary>
    [Theory]
    [InlineData("GuardTheHealingLand")]
    [InlineData("GiftOfStrength")]
    public void TheIconOfAnEffectLightsThePowerThatMadeIt(string identifier)
    {
        Play(2, ["A"], [Earth]);
        var power = Rules.PowerControllers.Single(power => power.Identifier == identifier);
        Do(Rules.DoAction(Rules.GainElements(null, Rules.SpiritControllers[0], [ElementType.Sun, ElementType.Earth, ElementType.Earth])));

        // A power that belongs to no card has nothing to play, and then the elements gained above
        // are all the preparation.
        if (power.OwnerPowerCardController is { } card)
            Do(Rules.DoAction(Rules.PlayPowerCard(null, Rules.SpiritControllers[0], card, 0)));

        var land = Rules.IslandController.LandControllers.First(static land => land.IsJungle);
        // The effect is created directly with the power as its source, so the test doesn't depend
        // on how the power would be carried out.
        Do(Rules.CreateSkipInvaderActionsStatusEffect(power, land));
        var icon = Screen.IslandView!.FindLandView(land)!.DefendIndicator!.EffectIndicators.Single(static icon => icon.Node.IsActive);
        var light = Screen.FindPowerView(power, allowInspectorView: false)!.EffectIndicatorHighlight!;
        // Dark before the pointer comes and after it has gone: this proves that the light depends
        // on the icon being pointed at.
        Assert.False(light.IsHighlighted);
        Player.MoveTo(icon);
        Wait(0.1f);
        Assert.True(light.IsHighlighted);
        Player.MoveTo(Screen.HUDView!.MenuButton!);
        Wait(0.1f);
        Assert.False(light.IsHighlighted);

        void Do(Routine work)
        {
            // The routine runs over several frames. Going on before it is done would look for
            // cards and icons that aren't there yet.
            var running = Screen.IntentManager!.Start(work);
            Player.Until(() => running.IsDone, seconds: 10);
        }
    }

    /// <summary>
    /// Inactive indicators stay in the list, so its length alone would say nothing about what the
    /// player sees.
    /// </summary>
    private static int CountIcons(SpiritView view) => view.EffectIndicators.Count(icon => icon.Node.IsActive);

    private void AssertShowsThePosition() => Assert.Equal(DescribeAnew(), Describe(Screen.Panels!));
}

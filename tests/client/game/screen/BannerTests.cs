/*
 * Checks what the banner and the cards shown between decisions say, when they leave by themselves,
 * when they wait, and what a click, the menu, undo or a new game does to them. A typical test puts
 * a game on the screen with Play, starts a routine through the IntentManager, lets time pass with
 * Player and reads IsDone on the handle. Announce does this for the banner, Show for the view of a
 * game action. Where Reader is removed from the screen first, the outcome rests on the test's own
 * waits and clicks.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameScreens;

/// <summary>What is read while the game stands still.</summary>
public sealed class BannerTests : GameScreenTest
{
    /// <summary>The lands are those of the cards in the slot of the step.</summary>
    [Theory]
    [InlineData(StateType.Ravage, "Sands Wetland Sands", 0, "The Invaders ravage in the Sands and Wetlands...", false)]
    [InlineData(StateType.Build, "Mountain Sands Coastal", 0, "The Invaders build in the Mountains, Sands and Coastal Lands...", false)]
    [InlineData(StateType.Ravage, "", 0, null, false)]
    [InlineData(StateType.Fear, "", 0, null, false)]
    [InlineData(StateType.Fear, "", 1, "A growing sense of unease spreads through the Invaders...", true)]
    [InlineData(StateType.Fear, "", 5, "Panic ensues as the Invaders are filled with abject terror...", true)]
    [InlineData(StateType.Explore, "", 0, "The Invaders explore...", true)]
    [InlineData(StateType.BlightedIsland, "", 0, null, false)]
    [InlineData(StateType.FastPower, "", 0, "", false)]
    [InlineData(StateType.AdvanceInvaderCards, "", 0, null, false)]
    public void EachStepSaysWhatHappens(StateType step, string cards, int fearCards, string? expected, bool requiresClick)
    {
        // No screen is needed here: the driver supplies the rules, and the text is asked of
        // StatePanel directly.
        var rules = new GameDriver(PlayableContent.CreateGame(1, ["A"], [River]), game => new RandomPlayer(game, 1)).Rules;
        // Steps other than Build get the ravage slot, which matters for Ravage alone, since the
        // rows of the other steps name no cards.
        var slot = step == StateType.Build ? rules.BuildSlot : rules.RavageSlot;

        // An empty string gives no entries and so no cards. SequenceEqual passes over cards that
        // show more than the one land. "Sands Wetland Sands" names Sands twice, but the expected
        // sentence mentions it once.
        foreach (var land in cards.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<LandType>))
            slot.Location.AddCard(rules.ExploreSlot.InvaderCardControllers.First(card => card.LandTypes.SequenceEqual([land])).Card);

        // Listed before the loop, so that adding the cards elsewhere can't disturb the enumeration
        // of the deck.
        foreach (var card in rules.FearDeck.FearCardControllers.Take(fearCards).ToList())
            rules.FearEarned.Location.AddCard(card.Card);

        // Null and an empty text are different results here: AdvanceInvaderCards gives null,
        // FastPower gives "".
        Assert.Equal(expected, StatePanel.GetStatePanelText(rules.FindStateController(step)!, out _, out _, out bool requireClick, out _));
        Assert.Equal(requiresClick, requireClick);
    }

    /// <summary>Some powers turn fear cards over before they are earned. Only one that is still hidden waits for a click.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void AnOpenFearCardWaitsForNobody(int turned, bool requiresClick)
    {
        Play(1, ["A"], [River]);
        // The 8 fear must earn at least two cards, because the second row turns over cards[1].
        // With cards[0] open no click is needed; with cards[1] open the first is still hidden, and
        // a click is.
        Finish(Rules.GenerateFear(null, 8));
        var cards = Rules.FearEarned.FearCardControllers.ToList();
        Finish(Rules.DoAction(Rules.FlipCard(null, cards[turned])));
        _ = StatePanel.GetStatePanelText(Rules.FindStateController(StateType.Fear)!, out _, out _, out bool requireClick, out _);
        Assert.Equal(requiresClick, requireClick);

        // It speaks of the one that takes effect first.
        Screen.IntentManager!.Drive(Rules.ResolveAllFearCards(null));
        Player.Until(() => FindAll<FearCardView>(Screen.TemporaryFullCardPanel!.Node).Count > 0, seconds: 10);
        Assert.Same(cards[0], FindAll<FearCardView>(Screen.TemporaryFullCardPanel!.Node)[0].Card);

        // Waits for the end of the routine, so that the next statement finds its effect on the
        // rules.
        void Finish(Routine routine)
        {
            var handle = Screen.IntentManager!.Drive(routine);
            Player.Until(() => handle.IsDone, seconds: 20);
        }
    }

    /// <summary>A scenario deals two to each spirit before the game. They can be read in the hand.</summary>
    [Fact]
    public void CardsThatAreDealtHoldNobodyUp()
    {
        Play(1, ["A"], [River]);
        Screen.Node.Remove(Reader);
        var spirit = Rules.SpiritControllers[0];
        var dealing = Screen.IntentManager!.Drive(
            Rules.GainPowerCard(null, spirit, (PowerCardController)Rules.MinorPowerDeck.TopCard!, null, Rules.MinorPowerDeck, forgetIfMajor: false, isGrowthIcon: false, null));
        // Nobody clicks in this test, so the dealing has to come to its end alone within the
        // limit.
        Player.Until(() => dealing.IsDone, seconds: 3.5f);
    }

    /// <summary>Whoever has read it clicks, wherever he likes. The others aren't hurried, and what hides something waits for them.</summary>
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    [InlineData(true, false)]
    public void ABannerPassesOrWaitsForAClick(bool requiresClick, bool isAnimated)
    {
        const float reading = 4, sliding = 0.7f;
        Play(1, ["A"], [River]);
        Screen.Node.Remove(Reader);
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, isAnimated);
        var showing = Announce(requiresClick);
        // After 3.5 seconds the banner stands in every row. The next wait brings the time to 4.7
        // seconds, which is reading and sliding together, and by then it is gone unless it wants a
        // click.
        Player.Wait(reading - 0.5f);
        Assert.False(showing.IsDone);
        Player.Wait(sliding + 0.5f);
        Assert.Equal(!requiresClick, showing.IsDone);

        // The banner that passed by itself is gone, so a second one is needed to show that a click
        // ends this kind early too. The one that waits is still there for the click.
        if (!requiresClick)
            showing = Announce(requiresClick);

        // Gives a new banner time to arrive, since a click that comes too soon after the start
        // doesn't count.
        Player.Wait(sliding);
        Player.Click(new(300, 700));
        Player.Until(() => showing.IsDone, sliding);
        Assert.False(Screen.StatePanel!.IsShown);
    }

    /// <summary>Where traders have come, the invaders build when they would ravage.</summary>
    [Theory]
    [InlineData(StateType.Ravage, false, false, false)]
    [InlineData(StateType.Ravage, true, false, true)]
    [InlineData(StateType.Ravage, false, true, false)]
    [InlineData(StateType.Build, false, false, false)]
    [InlineData(StateType.Build, true, false, true)]
    public void AStepWithoutLandsIsOnlyMentioned(StateType step, bool areLandsSpared, bool haveTradersCome, bool isShort)
    {
        Play(1, ["A"], [River]);
        Screen.Node.Remove(Reader);
        (step == StateType.Build ? Rules.BuildSlot : Rules.RavageSlot).Location.AddCard(Rules.ExploreSlot.TopCard!.Card);
        var lands = Rules.IslandController.LandControllers.Where(static land => !land.IsOcean).ToList();
        // The lands are given the same explorers in each row, so that the rows differ by the step
        // and the status effects alone.
        Do(Rules.DoAction(Rules.AddIslandPieces(null, IslandPieceType.Explorer, lands, 1)));
        var power = Rules.PowerControllers.First();

        // Skipping takes precedence over traders, though no row asks for both. Lands that are
        // skipped leave the step nothing to do and make the banner short. With the build effect
        // the invaders still act in the ravage step, so the banner keeps its full time.
        foreach (var land in lands)
            if (areLandsSpared)
                Do(Rules.CreateSkipInvaderActionsStatusEffect(power, land));
            else if (haveTradersCome)
                Do(Rules.CreateCancelRavageStatusEffect(power, land, CancelActionType.Build));

        Screen.StatePanel!.Prepare();
        var showing = Screen.IntentManager!.Start(Screen.StatePanel.ShowForState(Rules.FindStateController(step)!));
        // The short banner is told from the full one by two looks: after 1 second neither is done,
        // after 2 seconds only the short one is.
        Player.Wait(1);
        Assert.False(showing.IsDone);
        Player.Wait(1);
        Assert.Equal(isShort, showing.IsDone);

        void Do(Routine work)
        {
            var handle = Screen.IntentManager!.Drive(work);
            Player.Until(() => handle.IsDone, seconds: 20);
        }
    }

    [Fact]
    public void ABannerWaitsBehindTheMenu()
    {
        Play(1, ["A"], [River]);
        Screen.Node.Remove(Reader);
        var showing = Announce(requiresClick: false);
        Player.Wait(1);
        Screen.ShowMenu();
        // Far longer than a banner stands otherwise. It must still be there, and near the middle
        // rather than on its way out.
        Player.Wait(10);
        Assert.False(showing.IsDone);
        Assert.InRange(Screen.StatePanel!.RectTransform.AnchoredPosition.X, -50, 50);

        Screen.HideMenu();
        // The second before the menu and these two make 3 seconds of reading, too few for the
        // banner to leave. The time behind the menu doesn't count.
        Player.Wait(2);
        Assert.False(showing.IsDone);
        Player.Until(() => showing.IsDone, seconds: 3);
    }

    /// <summary>Until the invaders' card is turned over, the last decision can be taken back.</summary>
    [Fact]
    public void ABannerLeavesTimeToUndo()
    {
        Play(2, ["A"], [River]);
        // Undo needs a decision to take back, so one is made before the banner comes.
        Player.Click(FindAll<GrowthGroupView>().First(view => view.HasActivation));
        WaitForQuestion();
        Screen.Node.Remove(Reader);
        var announcing = Announce(requiresClick: true);
        Player.Wait(1);

        // Undo puts another controller on the screen, and for a while there may be none. The old
        // one is kept to tell when the new one has arrived.
        var earlier = Rules;
        Player.Click(Screen.HUDView!.UndoButton!);
        Player.Until(() => Screen.GameController != null && Screen.GameController != earlier, seconds: 10);
        Assert.False(Screen.StatePanel!.IsShown);
        Assert.True(announcing.IsDone);
    }

    /// <summary>What a double click has opened is read all the same.</summary>
    [Fact]
    public void ADoubleClickSkipsNothing()
    {
        Play(2, ["A"], [River]);
        Screen.Node.Remove(Reader);
        var announcing = Announce(requiresClick: true);
        // Stands for the second half of a double click: after 0.15 seconds the click is ignored,
        // and the banner is still there a second later. The next click is a separate one and
        // closes it.
        Player.Wait(0.15f);
        Player.Click(new(300, 700));
        Player.Wait(1);
        Assert.False(announcing.IsDone);
        Player.Click(new(300, 700));
        Player.Until(() => announcing.IsDone, seconds: 1);
    }

    /// <summary>In the strip, until the player has clicked.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatIsToBeTurnedOverIsLit(bool isFear)
    {
        Play(1, ["A"], [River]);
        Screen.Node.Remove(Reader);
        Rules.FearEarned.Location.AddCard(Rules.FearDeck.FearCardControllers.First().Card);
        GameAction action = isFear ? new ChangeStateAction(Rules, null, Rules.FindStateController(StateType.Fear)) : Rules.FlipCard(null, Rules.BlightCardController!);
        var card = isFear ? Screen.HUDView!.EarnedFearView!.Node : Screen.HUDView!.BlightCardButton!.Node;
        // Takes the part of the view that comes before the action, unlike Show, which starts the
        // part that follows it. The light has to be on while the card is still unturned.
        var announcing = Screen.IntentManager!.Start(Screen.GameActionViewFactory!.GetViewForAction(action)!.WillPerformAction(action));
        Player.Wait(1);
        Assert.Contains(FindAll<Glow>(card), static light => light.IsLive);

        Player.Click(new(300, 700));
        Player.Until(() => announcing.IsDone, seconds: 2);
        // Leaves the light time to go out after the banner has been clicked away.
        Player.Wait(1);
        Assert.DoesNotContain(FindAll<Glow>(card), static light => light.IsLive);
    }

    /// <summary>Whoever wants the menu doesn't want to turn over a card.</summary>
    [Fact]
    public void TheMenuOpensOverABanner()
    {
        Play(2, ["A"], [River]);
        Screen.Node.Remove(Reader);
        var announcing = Announce(requiresClick: true);
        Player.Wait(1);
        // This click lands while the banner waits for one, yet it must open the menu and leave the
        // banner unread.
        Player.Click(Screen.HUDView!.MenuButton!);
        Player.Wait(1);
        Assert.True(Screen.MenuPanel!.Node.IsActive);
        Assert.False(announcing.IsDone);
    }

    /// <summary>It leaves by itself, and what the card of a scenario says isn't repeated below it.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData("ZezirInsurrection")]
    public void ANewTerrorLevelIsReadOnce(string? scenario)
    {
        Show(PlayableContent.CreateGame(1, ["A"], [River], scenario: scenario));
        Screen.Node.Remove(Reader);
        var shown = Show(new SetTerrorLevelCardAction(Rules, null, Rules.FearDeck.TerrorLevelCardControllers.First(static card => card.TerrorLevel == 2)));
        Player.Wait(3);
        // The first letter is left out so that "You" and "you" both match. Exactly one label may
        // say it, with or without a scenario.
        Assert.Single(FindAll<Label>(Screen.TemporaryFullCardPanel!.Node), static label => label.Text.Contains("ou win when no", StringComparison.Ordinal));
        Assert.False(shown.IsDone);
        Player.Until(() => shown.IsDone, seconds: 6);
    }

    /// <summary>A game that comes onto the screen meanwhile finds it clean.</summary>
    [Fact]
    public void WhatIsReadGoesWithItsGame()
    {
        Play(1, ["A"], [River]);
        Screen.Node.Remove(Reader);
        // None of these routines is waited for, so the next game arrives while messages and cards
        // are still under way.
        Show(new MessageAction(Rules, null, "Read this", default));
        Show(new SetTerrorLevelCardAction(Rules, null, Rules.FearDeck.TerrorLevelCardControllers.Last()));
        Show(new AdjustFearGeneratedAction(Rules, null, 2, Rules.IslandController.LandControllers[0]));
        Player.Wait(1);
        Show(Rules.MoveCard(null, Rules.FearDeck.FearCardControllers.First(), Rules.FearEarned, MoveCardReason.EarningFearCard));

        Screen.Start(Screen.DisplayGame(PlayableContent.CreateGame(2, ["A"], [River]), continuingGame: false));
        Player.Wait(1);
        // The new game needs a reader again, since the first one was removed above.
        Screen.Node.Add<ScreenReader>(reader => reader.GameViewController = Screen);
        WaitForQuestion();
        Player.Wait(2);
        // The panels must read like those described anew, so a remnant of the first game would
        // show up as a difference.
        Assert.Equal(DescribeAnew(), Describe(Screen.Panels!));
    }

    /// <summary>The last screen gets the game, and nobody is offered to go on with it.</summary>
    [Theory]
    [InlineData(EndingResult.WinInvadersDestroyed, true)]
    [InlineData(EndingResult.LoseTooMuchBlight, true)]
    [InlineData(EndingResult.LoseSpiritDestroyed, false)]
    public void TheEndLeadsToTheLastScreen(EndingResult ending, bool isAnimated)
    {
        const string lastScreen = "EndGame";
        Play(3, ["A", "B"], [River, "VitalStrengthOfTheEarth"]);
        LetPlay(rules => new GreedyPlayer(rules, 3), until: () => Rules.TurnIndex == 2);
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, isAnimated);
        // An empty scene is enough as the destination, because the test looks at its name and at
        // the data handed over.
        Scenes.Register(lastScreen, static _ => { });
        var menu = new Node("Menu");
        menu.Add<MenuController>();
        Scenes.Keep(menu);

        var action = new GameOverAction(Rules, null, ending);
        Show(action);
        Player.Until(() => Scenes.Active!.Name == lastScreen, seconds: 13);
        // The very same action has to arrive, not merely one with an equal ending.
        Assert.Same(action, EndGameDataContainer.Instance!.GameOverAction);
        Assert.False(GameSerializer.HasContinue());
    }

    /// <summary>The closing scene is there to be looked at, not to be waited for.</summary>
    [Fact]
    public void AClickEndsTheClosingScene()
    {
        Play(3, ["A"], [River]);
        Show(new GameOverAction(Rules, null, EndingResult.LoseTooMuchBlight));
        Player.Wait(3);
        var cover = Screen.GameActionViewFactory!.Find<GameOverActionView>().FadePanel;
        // After 3 seconds the closing scene is still running and the cover is not yet active. The
        // click has to bring it on within 0.3 seconds.
        Assert.False(cover.Node.IsActive);
        Player.Click(new(300, 700));
        Player.Wait(0.3f);
        Assert.True(cover.Node.IsActive);
    }

    /// <summary>In time, and never on a card that lies open.</summary>
    [Theory]
    [InlineData(4, false, "")]
    [InlineData(3, false, "3 left")]
    [InlineData(2, true, "")]
    [InlineData(0, false, "0 left")]
    public void TheLastInvaderCardsAreCounted(int count, bool isOpen, string shown)
    {
        Play(1, ["A"], [River]);

        // Leaves the first count cards in the slot: with 3 the label reads "3 left", with 4 there
        // is no label yet.
        foreach (var card in Rules.ExploreSlot.CardControllers.Skip(count).ToList())
            Rules.DiscardSlot.Location.AddCard(card.Card);

        if (isOpen)
            Rules.ExploreSlot.TopCard!.Card.SetFlipped(true);

        Frame();
        // Joining the texts checks the number of labels as well: none gives an empty string, and
        // two would give a longer text than expected.
        Assert.Equal(shown, string.Concat(FindAll<Label>(Screen.HUDView!.ExploreSlotView!.Node).Where(static label => label.IsLive && label.Text.EndsWith(" left")).Select(static label => label.Text)));
    }

    /// <summary>Within a frame, before its routines go on: as after an answer.</summary>
    private Handle Announce(bool requiresClick)
    {
        // Only a placeholder until the starter runs within Frame. Were the handle returned before
        // that, it would look finished from the beginning.
        var announcing = Handle.Done;
        Screen.Node.Add<Starter>(starter => starter.Begin = () =>
        {
            // Prepare comes before Show here, as it does before ShowForState.
            Screen.StatePanel!.Prepare();
            announcing = Screen.IntentManager!.Start(Screen.StatePanel.Show("Body", "Heading", "Note", requiresClick, StatePanel.InvaderSprite));
        });
        Frame();
        return announcing;
    }

    /// <summary>
    /// Starts the view's routine alone. The action isn't carried out on the rules, so a test can
    /// show an event that hasn't happened in its game.
    /// </summary>
    private Handle Show(GameAction action) => Screen.IntentManager!.Start(Screen.GameActionViewFactory!.GetViewForAction(action)!.DidPerformAction(action));
}

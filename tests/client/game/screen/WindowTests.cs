/*
 * Plays small games on the real screen and checks the panels that open over it: inspectors, the
 * enlarged card, the menu and the area of revealed cards. A test starts a game with Play or Show,
 * acts through Player as a user would, lets time pass with Wait, Frame or Player.Until, and then
 * compares the views with the state in Rules. Views are reached through Screen and Strip, so a
 * game has to be started before they are used. Where a test changes Rules or a view directly, it
 * does so to reach a state quickly, and only what follows is under test.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameScreens;

/// <summary>What opens over the game holds it back, and lets it go on when it closes.</summary>
public sealed class WindowTests : GameScreenTest
{
    /// <summary>
    /// Looked up again on each access, so it follows whatever strip Screen has at that moment.
    /// </summary>
    private HUDView Strip => Screen.HUDView!;

    /// <summary>Every part of the strip leads somewhere.</summary>
    [Fact]
    public void TheStripOpensWhatItShows()
    {
        Play(1, ["A"], [River]);
        Player.Click(Strip.RavageSlotView!);
        Assert.True(Strip.InvaderInspectorPanel!.Node.IsActive);
        // The pointer still rests on the slot. A second is long enough for a tooltip to open, so
        // finding none shows that the open window holds it back.
        Wait(1);
        Assert.Empty(FindAll<TextTooltip>());

        // Opens one and closes the other.
        Player.Click(Strip.EarnedFearView!.LocationButton!);
        Assert.True(Strip.FearInspectorPanel!.Node.IsActive);
        Assert.False(Strip.InvaderInspectorPanel.Node.IsActive);
        // A click at a bare screen position, not on a button of the panel, has to close it.
        Player.Click(new Vector2(960, 500));
        Assert.False(Strip.FearInspectorPanel.Node.IsActive);

        Player.Click(Strip.ShowFullBlightCard!);
        Assert.IsType<BlightCardView>(Screen.FullCardPanel!.FullCardView);
        Player.Click(new Vector2(100, 500));
        Assert.False(Screen.FullCardPanel.Node.IsActive);

        Player.Click(Strip.MenuButton!);
        Assert.True(Screen.MenuPanel!.Node.IsActive);
    }

    /// <summary>The game has gone on since it was last open.</summary>
    [Theory]
    [InlineData(null, 3, "III")]
    [InlineData(null, 4, "Victory")]
    [InlineData("ZezirInsurrection", 4, "IV")]
    public void TheFearWindowKnowsTheTerrorLevel(string? scenario, int level, string name)
    {
        Show(PlayableContent.CreateGame(1, ["A"], [River], scenario: scenario));
        // The level is set on the game while the window is shut, so the window has to read it when
        // it opens. The same level 4 gives "Terror Level Victory" without a scenario and "Terror
        // Level IV" with the one in the last row.
        Rules.Game.SetTerrorLevelCard(Rules.Game.FearDeck.Cards.OfType<TerrorLevelCard>().First(card => card.TerrorLevel == level));
        Strip.ToggleFearInspector();
        // The victory text holds templates for pictures, so the expected side goes through the
        // same replacement as the label. Both labels are compared in one tuple, and a failure
        // shows both.
        Assert.Equal(("Terror Level " + name, TextHelper.ReplaceTemplates(GoalTexts.DescribeVictory(Rules))), (Strip.FearInspectorPanel!.TitleLabel.Text, Strip.FearInspectorPanel.VictoryLabel.Text));
    }

    /// <summary>Half a name says nothing.</summary>
    [Fact]
    public void AWindowHidesThePlateThatItWouldCut()
    {
        Show(PlayableContent.CreateGame(1, ["A"], [River], "TheKingdomOfEngland", 3, "Blitz"));
        Assert.Equal((1, 1), FindPlates());
        Strip.ToggleFearInspector();
        // Only the scenario's plate gives way to the fear window. The adversary's keeps its alpha
        // of 1, and the second toggle has to bring the first one back.
        Assert.Equal((0, 1), FindPlates());
        Strip.ToggleFearInspector();
        Assert.Equal((1, 1), FindPlates());

        (float Scenario, float Adversary) FindPlates()
        {
            // One frame is all the plates get to follow the toggle. A slow fade would leave a
            // value between 0 and 1 here and fail the test.
            Frame();
            return (Strip.ScenarioPanel!.Node.Get<CanvasGroup>()!.Alpha, Strip.AdversaryPanel!.Node.Get<CanvasGroup>()!.Alpha);
        }
    }

    /// <summary>In small windows letters can't shrink, and each spirit may have a land to lose. The tooltip names them all.</summary>
    [Theory]
    [InlineData("A", "A7", "Clear A7 this turn", "5 of 7 {Town}/{City} in A7")]
    [InlineData("NorthWest NorthEast", "NW7 and NE7", "Clear NW7 and NE7 this turn", "5 of 7 {Town}/{City} each in NW7 and NE7")]
    [InlineData("A B C", "A8, B8 and C8", "Clear 3 lands this turn", "5 of 7 {Town}/{City} each in 3 lands")]
    public void WhatAPlateCountsFitsOnItInSmallWindows(string boards, string lands, string scenario, string adversary)
    {
        // The number of boards also sets the number of spirits: "A B C" gives three places and
        // takes all three spirits, "A" takes River alone.
        string[] places = boards.Split(' ');
        // Resized before the game is shown, so the plates are laid out for the small window from
        // the start.
        Stage.Resize(1024, 768);
        Show(PlayableContent.CreateGame(1, places, [.. new[] { River, Earth, "Thunderspeaker" }.Take(places.Length)], "TheKingdomOfEngland", 1, "GuardTheIslesHeart"));

        // Five towns on each land of the scenario give the 5 in "5 of 7". They are put there
        // directly and not by a game action, which is why the strip is told to count again
        // afterwards.
        foreach (var land in Rules.ScenarioController!.ScenarioLands)
            for (int towns = 0; towns < 5; towns++)
                land.Location.AddPiece(Rules.CreateIslandPiece(IslandPieceType.Town)!.Piece);

        Strip.UpdateLosses();

        foreach (var (plate, text) in new[] { (Strip.ScenarioPanel!, scenario), (Strip.AdversaryPanel!, adversary) })
        {
            var count = plate.Node.Get<LossPlate>()!.CountLabel;
            // The label keeps words together with non-breaking spaces. They are turned into plain
            // ones so that the rows above can be written normally.
            Assert.Equal(TextHelper.ReplaceTemplates(text), count.Text.Replace('\u00A0', ' '));
            // The height the text would like must not exceed the height it has, or the last line
            // would be cut off. The text itself is the failure message.
            Assert.True(count.PreferredSize.Y <= count.Node.Rect!.Size.Y, count.Text);
            // With three boards the plate says only "3 lands", so the names have to be found in
            // the description of its card.
            Assert.Contains(lands, ModifierTexts.Describe(plate.Card).Text);
        }
    }

    /// <summary>A spirit that doesn't draw by chance: the player sees what it will gain, and in which order.</summary>
    [Fact]
    public void TheCardsThatASpiritWillGainCanBeLookedThrough()
    {
        Show(new(["A"], null, [River], spiritsUsingPowerProgression: [River], randomSeed: 1));
        var deck = Rules.SpiritControllers[0].PowerProgressionDeck;
        Player.Click(Screen.FindLocationView(deck)!.LocationButton!);
        Wait(0.5f);
        Assert.True(Screen.InspectorPanel!.Node.IsActive);
        // The window lists the cards in reverse of the deck's own list. The sequences are compared
        // item by item, so a wrong order fails as well as a missing card.
        Assert.Equal(deck.CardControllers.Reverse(), FindAll<CardView>(Screen.InspectorPanel.Node).Select(static view => view.Card));
        Assert.Equal("CallToTend", deck.TopCard!.Identifier);
    }

    /// <summary>
    /// The answer is handed over once, while the menu is open, and after a second it must still be
    /// unused. Closing the menu has to let that same answer through, for it isn't given again.
    /// </summary>
    [Fact]
    public void AnAnswerWaitsUntilTheMenuIsClosed()
    {
        Play(1, ["A"], [River]);
        var growth = Prompt<SelectGrowthGroupActivation>();
        Screen.ShowMenu();
        Screen.IntentManager!.AddIntent(growth, allowProceed: true, growth.GrowthGroupChoices[0]);
        Wait(1);
        Assert.Equal(0, growth.NumberOfTimesUsed);
        Player.Click(FindAll<Button>(Screen.MenuPanel!.Node).First(button => button.Node.Name == "Continue"));
        WaitForQuestion();
        Assert.True(growth.NumberOfTimesUsed > 0);
    }

    /// <summary>By kind of window: it lets through what can be answered in it.</summary>
    [Fact]
    public void EachWindowHoldsBackWhatItCannotShow()
    {
        Play(1, ["A"], [River]);
        // Neither action is carried out. They stand for two kinds of event, energy gained and a
        // fear card turned over, and the screen is only asked whether it would hold them back.
        var gain = new GainEnergyAction(Rules, null, Rules.SpiritControllers[0], 1, fromPresenceTrack: false);
        var flip = Rules.FlipCard(null, Rules.FearDeck.FearCardControllers.First());
        (BlockingPanel Panel, bool Gain, bool Flip)[] expected =
        [
            (Strip.FearInspectorPanel!, true, false), (Strip.InvaderInspectorPanel!, true, true), (Screen.FullCardPanel!, false, true),
            (Screen.InspectorPanel!, true, true), (Screen.MenuPanel!, true, true),
        ];

        // Each row gives a panel, whether it blocks the gain and whether it blocks the flip. The
        // fear window lets the flip of a fear card through but not the gain, and the enlarged card
        // does the opposite.
        foreach (var (panel, blocksGain, blocksFlip) in expected)
        {
            // Nothing may be blocked before a panel opens. From the second row on this also proves
            // that hiding the previous panel has released the game.
            Assert.False(Screen.ShouldBlockGameAction(gain) || Screen.ShouldBlockNextState());
            panel.Node.SetActive(true);
            // The panel stands on both sides only so that a failure names it.
            Assert.Equal((panel, blocksGain, blocksFlip), (panel, Screen.ShouldBlockGameAction(gain), Screen.ShouldBlockGameAction(flip)));
            Assert.True(Screen.ShouldBlockNextState() && panel.ShouldBlockMapInteraction());
            panel.Node.SetActive(false);
        }
    }

    /// <summary>Two cards in hand: the first has only a next one, the last only a previous one.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ThePlayerLeafsThroughTheHandAndTurnsCardsOver(bool isAnimated)
    {
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, isAnimated);
        Play(1, ["A"], [River]);
        var panel = Screen.FullCardPanel!;
        var cards = Screen.FindSpiritView(Rules.SpiritControllers[0]).HandView!;
        // The buttons follow the order in which the hand shows its cards, which may differ from
        // the order in which the rules hold them. So the expected cards come from the view's own
        // sorting.
        var order = cards.SortCards(Rules.SpiritControllers[0].Hand.CardControllers);
        Player.Click(cards.FindCardView(order[0])!, button: 1);
        Assert.Equal((order[0], false, true), (panel.FullCardView!.Card, panel.PreviousButton!.Node.IsActive, panel.NextButton!.Node.IsActive));

        // One click fewer than there are cards leads from the first to the last: one click for two
        // cards.
        for (int i = 1; i < order.Count; i++)
            Player.Click(panel.NextButton);

        Assert.Equal((order[^1], true, false), (panel.FullCardView!.Card, panel.PreviousButton.Node.IsActive, panel.NextButton.Node.IsActive));
        Player.Click(panel.FlipButton!);
        Wait(1);
        Assert.IsType<CardBackView>(panel.FullCardView);

        // Closed while the card turns, the panel is as good as new.
        Player.Click(panel.FlipButton!);
        Wait(0.1f);
        panel.Close();
        Player.Click(cards.FindCardView(order[0])!, button: 1);
        // A turn that was broken off could leave the button locked or a second view of the card
        // behind, so both are checked after the panel has been opened again.
        Assert.True(panel.FlipButton!.Interactable);
        Assert.Single(FindAll<CardView>(panel.Node));
    }

    /// <summary>
    /// The first spirit's four cards come in by the animated way and the second's two at once, so
    /// both ways have to leave the area in the same kind of state. Each spirit has its own tab, and
    /// the area shows the cards of one spirit at a time.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void RevealedCardsCanBePutAsideAndBroughtBack(bool isAnimated)
    {
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, isAnimated);
        Play(1, ["A", "B"], [River, "VitalStrengthOfTheEarth"]);
        var area = Screen.RevealedCardsArea!;
        var (first, second) = (Rules.SpiritControllers[0], Rules.SpiritControllers[1]);
        var minor = Rules.MinorPowerDeck.GetTopCards(4);
        var mixed = new[] { minor[0], Rules.MajorPowerDeck.TopCard! };
        // The area is made active before it starts the routine. The routine is then polled for at
        // most ten seconds, because its length depends on the animation setting.
        area.Node.SetActive(true);
        var reveal = area.Start(area.RevealCardsAnimated(minor, first, Strip.MinorPowerDeckView));
        Player.Until(() => reveal.IsDone, seconds: 10);
        area.RevealCardsImmediate(mixed, second);

        // The tab names a kind of power only if the cards agree on it: four minor cards give
        // "Minor", a minor and a major one together give no kind.
        Assert.Equal(["River Surges in Sunlight, Gain a <b>Minor </b>Power", "Vital Strength of the Earth, Gain a <b></b>Power"], FindAll<RevealTabButton>().Select(tab => tab.Label.Text));
        Assert.True(area.IsShowingCards(first, minor) && area.IsShowingCards(second, mixed));
        // The set revealed last is in front, so the two mixed cards are found first. A click on
        // the first tab has to swap them for the four minor ones, fully visible.
        Assert.Equal(2, FindAll<CardView>(area.Node).Count);
        Player.Click(FindAll<RevealTabButton>()[0]);
        Assert.All(FindAll<CardView>(area.Node), view => Assert.Equal(1, view.Node.Get<CanvasGroup>()!.Alpha));
        Assert.Equal(4, FindAll<CardView>(area.Node).Count);

        area.Minimize();
        Assert.False(area.IsOpen);
        area.ShowForSpiritView(Screen.FindSpiritView(second));
        Assert.Equal(2, FindAll<CardView>(area.Node).Count);

        // When the cards in front are cleared, the area falls back to the set that is left, here
        // the first spirit's four. Only when that is cleared too does the area fade out and go
        // inactive.
        area.ClearLocation(second.RevealLocation, hideIfEmpty: true);
        Assert.Equal(4, FindAll<CardView>(area.Node).Count);
        area.ClearLocation(first.RevealLocation, hideIfEmpty: true);
        Wait(GameConstants.FadeDuration);
        Assert.False(area.Node.IsActive);
    }

    [Fact]
    public void AWindowShowsAllCardsOfAPile()
    {
        Play(1, ["A"], [River]);
        // The deck's view is given the common inspector and told to sort by title, so the window
        // shows another order than the deck has. The subtitle checked below has to say so.
        var (deck, window) = (Strip.MinorPowerDeckView!, Screen.InspectorPanel!);
        (deck.InspectorPanel, deck.OrderAlphabetically) = (window, true);
        deck.ShowInspectorPanel();
        Frame();
        var cards = FindAll<CardView>(window.Node);
        // Ordinal order compares character codes, so the expected order doesn't change with the
        // language of the machine.
        Assert.Equal(Rules.MinorPowerDeck.CardControllers.Select(card => card.Title).Order(StringComparer.Ordinal), cards.Select(view => view.Card!.Title));
        Assert.Equal("Actual order of power cards not as shown.", window.SubtitleLabel!.Text);

        // The last ones are reached with the wheel, and each can be read.
        Player.MoveTo(cards[0]);
        Player.Scroll(-20);
        Wait(1);
        Player.Click(cards[^1]);
        Assert.Same(cards[^1].Card, Screen.FullCardPanel!.FullCardView!.Card);
        Screen.FullCardPanel.Close();
        window.Close();
        Assert.Empty(FindAll<CardView>(window.Node));
    }

    /// <summary>In the middle of the screen there is room neither above nor below.</summary>
    [Fact]
    public void TheTooltipOfACardNeverCoversIt()
    {
        Play(1, ["A"], [River]);
        Strip.MinorPowerDeckView!.InspectorPanel = Screen.InspectorPanel;
        Strip.MinorPowerDeckView.ShowInspectorPanel();
        Frame();
        // Both buffers are taken once, outside the loop. Memory from stackalloc is only given back
        // when the method returns, so taking it in each pass would pile up.
        Span<Vector2> card = stackalloc Vector2[4], tooltip = stackalloc Vector2[4];

        var views = FindAll<CardView>(Screen.InspectorPanel!.Node).Take(24).ToList();

        // Also when it opens again.
        foreach (var view in views.Concat(views))
        {
            Player.MoveTo(view);
            Wait(1);
            view.Rect!.GetScreenCorners(card, Camera.Interface);
            view.Tooltip!.Node.Rect!.GetScreenCorners(tooltip, Camera.Interface);
            Assert.True(view.Tooltip.Node.IsActive);
            // Two rectangles are apart if one lies wholly to the right, left, above or below the
            // other. Corner 0 holds the smallest X and Y, corner 2 the largest. Touching edges
            // pass: a card that ends at X 300 and a tooltip that begins at 300 don't overlap.
            Assert.True(tooltip[0].X >= card[2].X || tooltip[2].X <= card[0].X || tooltip[0].Y >= card[2].Y || tooltip[2].Y <= card[0].Y, view.Card!.Title);
        }
    }

    /// <summary>
    /// The land belongs to the second board, so a panel that merely took the first one would fail.
    /// Both styles have to find the land under the pointer.
    /// </summary>
    [Theory]
    [InlineData(BoardStyle.Textured3D)]
    [InlineData(BoardStyle.Classic2D)]
    public void ARightClickOnTheIslandEnlargesTheBoard(BoardStyle style)
    {
        Play(1, ["A", "B"], [River, "VitalStrengthOfTheEarth"], style);
        var board = Rules.IslandController.IslandBoardControllers[1];
        Player.Click(Screen.IslandView!.FindLandView(board.LandControllers[4])!, button: 1);
        Assert.Same(board, Screen.FullCardPanel!.FullIslandBoardView!.IslandBoard);
    }

    /// <summary>While the rest of the game waits, a card can be played from the hand below the enlarged panel.</summary>
    [Fact]
    public void ACardIsPlayedFromTheEnlargedHand()
    {
        Play(1, ["A"], [River]);
        // The computer plays until some card can be played, since the cards in hand can't be used
        // before that question comes up.
        LetPlay(rules => new RandomPlayer(rules, 1), until: () => Screen.FindActivations<PlayPowerCardActivation>().Any());
        var card = Prompt<PlayPowerCardActivation>().PowerCardToPlay;
        var panel = Screen.FullCardPanel!;
        Screen.FindSpiritView(Rules.SpiritControllers[0]).ShowFullSpirit!.Show();
        Player.Click(panel.ShowHandButton!);
        Wait(1);
        // This is the button in the hand of the enlarged panel, not the one in the small hand on
        // the game screen.
        var button = panel.FullSpiritView!.HandView!.FindCardView(card)!.ActivationButton!;
        Assert.Equal("Play Card", button.Label!.Text);
        Player.Click(button);
        Player.Until(() => card.OwnerLocationController!.IsPlayArea, seconds: 5);
        // The panel must survive the move of the card. Once it is closed, the game has to go on to
        // its next question.
        Assert.True(panel.Node.IsActive);
        panel.Close();
        WaitForQuestion();
    }

    /// <summary>In a full hand each card hides half of the one before.</summary>
    [Fact]
    public void ACardOfTheEnlargedHandIsReadUnderThePointer()
    {
        Play(1, ["A"], [River]);
        var spirit = Rules.SpiritControllers[0];

        // The cards are put straight into the hand, without a game action, to make it crowded
        // enough for them to overlap.
        foreach (var card in Rules.MajorPowerDeck.GetTopCards(4))
            spirit.Hand.Location.AddCard(card.Card);

        Screen.FindSpiritView(spirit).ShowFullSpirit!.Show();
        Player.Click(Screen.FullCardPanel!.ShowHandButton!);
        Wait(1);
        var cards = FindAll<CardView>(Screen.FullCardPanel.FullSpiritView!.HandView!.Node);
        Span<Vector2> corners = stackalloc Vector2[4];

        foreach (var card in cards)
        {
            Player.MoveTo(card);
            card.Rect!.GetScreenCorners(corners, Camera.Interface);

            // Where its neighbour lay.
            Player.MoveTo(corners[2] - new Vector2(20, 200));
            // A card with a canvas of its own is drawn over its neighbours. The pointer is 20 to
            // the left of the card's right edge and 200 below its top, and exactly this card may
            // be raised there: the one before must have sunk back.
            Assert.Equal([card], cards.FindAll(static view => view.OverrideCanvas != null));
        }

        Player.Click(Screen.FullCardPanel.ShowHandButton!);
        Assert.DoesNotContain(cards, static view => view.OverrideCanvas != null);
    }

    /// <summary>It is aimed from its small view: here its thresholds can be left out.</summary>
    [Fact]
    public void AnEnlargedPowerKnowsWhetherItCanBeUsed()
    {
        Play(1, ["A"], [River]);
        LetPlay(rules => new RandomPlayer(rules, 1), until: () => Screen.FindActivations<UsePowerActivation>().Any(prompt => prompt.PowerToUse.OwnerPowerCardController != null));
        // Powers that don't come from a card have no card controller, and OfType drops those nulls
        // before the first is taken.
        var usable = Screen.FindActivations<UsePowerActivation>().Select(prompt => prompt.PowerToUse.OwnerPowerCardController).OfType<CardController>().First();
        Screen.FindCardView(usable, allowInspectorView: false)!.ShowFullCard!.Show();
        Assert.True(((PowerCardView)Screen.FullCardPanel!.FullCardView!).PowerView!.HasActivation);
    }
}

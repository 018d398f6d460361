using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameQuestions;

/// <summary>Questions about cards, effects and elements, put by the rules in the middle of a game.</summary>
public sealed class CardDecisionTests : DecisionTest
{
    private SpiritController Spirit => Rules.SpiritControllers[0];

    /// <summary>The pile opens by itself, and again by a click for whoever has closed it.</summary>
    [Fact]
    public void ACardIsChosenFromAClosedPile()
    {
        Play(1, ["A"], [River]);
        var cards = Spirit.Hand.CardControllers.Take(2).ToList();
        cards.ForEach(card => Spirit.Discard.Location.AddCard(card.Card));
        var results = new List<SelectCardActivation>();
        var asked = Ask<SelectCardActivation>(Rules.ActivateSelectCard(null, [Spirit], cards, SelectCardReason.ReclaimCard, results));
        Assert.Contains(FindAll<Label>(), static label => label.Text == "Click a card in discard to reclaim it.");

        Screen.InspectorPanel!.Close();
        Frame();
        Player.Click(Screen.FindSpiritView(Spirit).DiscardView!);
        Wait(0.5f);
        Player.Click(Screen.FindCardView(cards[1], allowInspectorView: true)!.ActivationButton!);
        Finish(asked);
        Assert.Same(cards[1], results[0].SelectedCard);
        Assert.False(Screen.InspectorPanel.Node.IsActive);
    }

    /// <summary>A hasty click isn't meant for it. Whoever has seen it there may mean it, also with a resting hand.</summary>
    [Fact]
    public void ACardThatSlidUnderThePointerCanSoonBePlayed()
    {
        Play(1, ["A"], [River]);
        LetPlay(static rules => new GreedyPlayer(rules, 1), until: () => Screen.FindActivations<PlayPowerCardActivation>().Any());
        Wait(1.5f);
        var prompt = Prompt<PlayPowerCardActivation>();
        var card = Screen.FindCardView(prompt.PowerCardToPlay, allowInspectorView: false)!;
        Player.MoveTo(card.ActivationButton!);
        card.Node.Position += System.Numerics.Vector3.UnitX * 200;
        Frame();
        card.Node.Position -= System.Numerics.Vector3.UnitX * 200;
        Frame();

        Player.Click(Pointer.Position);
        Wait(1);
        Assert.True(prompt.CanBeUsedByView);
        Player.Click(Pointer.Position);
        Player.Until(() => !prompt.CanBeUsedByView, seconds: 5);
    }

    /// <summary>The sheet on which the spirit grows lies over its cards. It makes way for the choice, and comes back.</summary>
    [Fact]
    public void ACardOfTheHandIsChosenInTheMiddleOfGrowth()
    {
        Play(1, ["A", "B"], [River, Earth]);
        var sheets = Screen.FindSpiritView(Spirit).Sheets!;
        Assert.True(sheets.IsOpen);
        var cards = Spirit.Hand.CardControllers.ToList();
        var results = new List<SelectCardActivation>();
        var asked = Ask<SelectCardActivation>(Rules.ActivateSelectCard(null, [Spirit], cards, SelectCardReason.ForgetPower, results));
        Wait(1.5f);
        Player.Click(Screen.FindCardView(cards[0], allowInspectorView: false)!);
        Finish(asked);
        Assert.Same(cards[0], results[0].SelectedCard);
        Wait(1.5f);
        Assert.True(sheets.IsOpen);
    }

    /// <summary>Some powers bring a card back to the hand before the others are discarded. Until then all of them lie where they were played.</summary>
    [Fact]
    public void CardsInPlayKeepTheirPlacesUntilTheYearHasEnded()
    {
        Play(1, ["A"], [River]);
        LetPlay(static rules => new GreedyPlayer(rules, 1), until: () => Rules.IsCurrentState(StateType.FastPower) && Spirit.PlayArea.NumberOfCards > 0);
        Rules.AddTrigger<TimePassesAction>(
            null, static _ => true, _ => Rules.ActivateSelectCard(null, [Spirit], Spirit.PlayArea.CardControllers, SelectCardReason.ReclaimCard, null), TriggerTiming.Before, TriggerPriority.Standard);
        Ask<SelectCardActivation>(Rules.DoAction(Rules.TimePasses(null)));
        AssertTellsTheTruth();
    }

    /// <summary>
    /// They make room while another spirit gains a major power and forgets a card for it. Nobody would think of them if they didn't come back.
    /// </summary>
    [Fact]
    public void RevealedCardsWaitForTheirSpirit()
    {
        Play(1, ["A", "B"], [River, Earth]);
        var (first, second) = (Spirit, Rules.SpiritControllers[1]);
        Finish(Reveal(Rules.MinorPowerDeck, first, isExclusive: false));
        var asked = Reveal(Rules.MajorPowerDeck, second, isExclusive: true);
        Wait(0.5f);
        WaitForQuestion();
        ClickCard();
        Assert.Equal(SelectCardReason.ForgetPower, Prompt<SelectCardActivation>().SelectCardReason);
        Assert.Contains("The new card can be forgotten, too.", Hints);
        ClickCard();
        Finish(asked);
        Assert.Same(first.Hand, ClickCard().OwnerLocationController);

        Handle Reveal(LocationController deck, SpiritController spirit, bool isExclusive) => Screen.IntentManager!.Drive(
            Rules.RevealPowerCardsAndSelectOneToGain(null, deck, spirit, null, isExclusive, forgetIfMajor: true, isGrowthIcon: false, null, null, 4));

        CardController ClickCard()
        {
            var card = Prompt<SelectCardActivation>().CardChoices[0];
            Player.Click(Screen.FindCardView(card, allowInspectorView: false)!);
            Wait(0.5f);
            WaitForQuestion();
            return card;
        }
    }

    /// <summary>Nothing takes it back when the new card is forgotten by mistake. So it comes last, and takes its place when another one has gone.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(3)]
    public void ANewCardSlidesUnderNobodysPointer(int forgotten)
    {
        Play(1, ["A"], [River]);
        var dearest = Rules.MajorPowerDeck.PowerCardControllers.First(static card => card.PowerController.Power.Speed);
        var asked = Screen.IntentManager!.Drive(Rules.GainPowerCard(null, Spirit, dearest, null, Rules.MajorPowerDeck, forgetIfMajor: true, isGrowthIcon: false, null));
        var view = FindAll<CardView>(Screen.FindSpiritView(Spirit).HandView!.Node)[forgotten];
        var card = view.Card!;
        Player.MoveTo(Player.FindPlace(view)!.Value);
        Player.Until(() => Screen.FindActivations<SelectCardActivation>().Any(), seconds: 20);
        Wait(2);
        Assert.Same(dearest, Cards()[^1]);
        Player.Click(Pointer.Position);
        Finish(asked);
        Assert.DoesNotContain(card, Spirit.Hand.CardControllers);
        Assert.NotSame(dearest, Cards()[^1]);
        AssertTellsTheTruth();

        List<CardController?> Cards() => FindAll<CardView>(Screen.FindSpiritView(Spirit).HandView!.Node).ConvertAll(static view => view.Card);
    }

    /// <summary>The spirit's other panel has another hand.</summary>
    [Fact]
    public void ANewCardTakesItsPlaceWhicheverPanelShowsTheHand()
    {
        Play(1, ["A", "B"], [River, Earth]);
        var spirit = Rules.SpiritControllers[0];
        var dearest = Rules.MajorPowerDeck.PowerCardControllers.First(static card => card.PowerController.Power.Speed);
        var asked = Screen.IntentManager!.Drive(Rules.GainPowerCard(null, spirit, dearest, null, Rules.MajorPowerDeck, forgetIfMajor: true, isGrowthIcon: false, null));
        Player.Until(() => Screen.FindActivations<SelectCardActivation>().Any(), seconds: 20);
        Finish(ChangeFocus());
        Player.Click(Screen.FindCardView(spirit.Hand.CardControllers.First(card => card != dearest), allowInspectorView: false)!);
        Finish(asked);
        Finish(ChangeFocus());
        AssertTellsTheTruth();

        Handle ChangeFocus() => Screen.IntentManager!.Start(Screen.ToggleSpiritFocus(spirit, animated: false, updateStatusEffects: true));
    }

    /// <summary>Whoever has put the cards aside to see the island is told how to come back.</summary>
    [Fact]
    public void RevealedCardsCallForThePlayer()
    {
        Play(1, ["A", "B"], [River, Earth]);
        var area = Screen.RevealedCardsArea!;
        Finish(Screen.IntentManager!.Drive(
            Rules.RevealPowerCardsAndSelectOneToGain(null, Rules.MinorPowerDeck, Spirit, null, isExclusive: false, forgetIfMajor: true, isGrowthIcon: false, null, null, 4)));
        Wait(1.5f);
        Assert.False(Screen.FindSpiritView(Spirit).Sheets!.IsOpen);
        Player.Click(Player.Find<Button>(static button => button.Node.Name == "See the Island"));
        WaitForQuestion();
        Wait(0.5f);
        Assert.Contains("Open the revealed cards", Hints);

        ClickButton("Revealed Cards");
        Frame();
        Assert.True(area.Node.IsActive);
        Assert.DoesNotContain("Open the revealed cards", Hints);
    }

    /// <summary>The window covers the hint and its buttons. The game goes on without a click that closes it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AFearCardIsTurnedInItsWindow(bool isTurned)
    {
        Play(1, ["A"], [River]);
        var window = Screen.HUDView!.FearInspectorPanel!;
        var cards = Rules.FearDeck.FearCardControllers.ToList();
        var asked = Ask<SelectCardActivation>(Rules.SelectCardsAndDoAction(
            null, cards, (source, card) => Rules.DoAction(Rules.FlipCard(source, card)), SelectCardReason.FlipCard, null, 1, null, isOptional: true, "fear cards"));
        Assert.Equal((true, "Click a card to flip it."), (window.Node.IsActive, window.QuestionLabel.Text));

        if (isTurned)
            Player.Click(window.FindCardView(cards[0])!);
        else
            Player.Click(window.SkipButton);

        Player.Until(() => !window.Node.IsActive, seconds: 2);
        Assert.Equal(isTurned, FindAll<CardView>(Screen.TemporaryFullCardPanel!.Node).Exists(view => view.Card == cards[0]));
        Finish(asked);
        Assert.Equal(isTurned, cards[0].IsFlipped);

        // Whoever looks at the fear deck later isn't asked any more.
        Screen.HUDView.ShowFearInspector(true);
        Assert.False(window.SkipButton.Node.IsActive);
    }

    /// <summary>Another spirit has the large panel, and the elements of this one are folded up.</summary>
    [Fact]
    public void ElementsAreBroughtIntoSight()
    {
        Play(1, ["A", "B"], [River, Earth]);
        ChangeFocus(Rules.SpiritControllers[1]);
        var prompt = Rules.CreateChooseElementsActivation(
            null, Spirit, numberOfElementsToChoose: 1, isOptional: false, allowRepeatElements: false, allowedElements: null, persistent: false);
        var asked = Ask<ChooseElementsActivation>(Rules.ActivateExclusive(null, [prompt]));
        WaitForQuestion();
        Click(ElementType.Fire);
        Finish(asked);
        Assert.Equal([ElementType.Fire], prompt.ElementsChosen);
    }

    /// <summary>Cards, effects and elements that a question has lifted lie behind what the player reads.</summary>
    [Fact]
    public void AnEnlargedSpiritLiesAboveTheQuestion()
    {
        Play(1, ["A"], [River]);
        var asked = Ask<SelectEffectActivation>(Rules.ActivateSelectEffect(Spirit.Hand.PowerCardControllers.First(), Spirit, [CreateEffect("Defend 2", []), CreateEffect("Push 1 {Town}", [])]));
        var effect = FindAll<SelectEffectButton>()[0];
        Screen.FindSpiritView(Spirit).ShowFullSpirit!.Show();
        Frame();
        Assert.Throws<InvalidOperationException>(() => Player.Click(effect));
        Screen.FullCardPanel!.Close();
        Player.Click(effect);
        Finish(asked);
    }

    /// <summary>Two spirits may be asked at once: each has a button of its own.</summary>
    [Fact]
    public void ADeckIsChosenForOneOfTwoSpirits()
    {
        Play(1, ["A", "B"], [River, Earth]);
        var prompts = Rules.SpiritControllers.Select(spirit => Rules.CreateSelectLocationActivation(
            null, [spirit], [Rules.MinorPowerDeck, Rules.MajorPowerDeck], SelectLocationReason.PowerDeckToDrawFrom, null, isOptional: false)).ToList();
        var asked = Ask<SelectLocationActivation>(Rules.ActivateExclusive(null, prompts));
        Player.Click(Screen.HUDView!.MajorPowerDeckView!);
        Wait(0.2f);
        Player.Click(Player.Find<ActivationButton>(button => button.Label!.Text.StartsWith(Rules.SpiritControllers[1].ShortTitle!, StringComparison.Ordinal)));
        Player.Until(() => prompts[1].SelectedLocation != null, seconds: 5);
        WaitForQuestion();
        Assert.Same(Rules.MajorPowerDeck, prompts[1].SelectedLocation);
        Assert.Null(prompts[0].SelectedLocation);

        Player.Click(Screen.HUDView.MinorPowerDeckView!);
        Wait(0.2f);
        Player.Click(Player.Find<ActivationButton>(static button => button.Label!.Text.StartsWith("River", StringComparison.Ordinal)));
        Finish(asked);
        Assert.Same(Rules.MinorPowerDeck, prompts[0].SelectedLocation);
    }

    /// <summary>Beside its card where that is in sight, elsewhere in a panel of its own.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnEffectIsChosen(bool isCardInSight)
    {
        Play(1, ["A", "B"], [River, Earth]);
        CardController card = isCardInSight ? Spirit.Hand.PowerCardControllers.First() : Rules.FearDeck.CardControllers.OfType<FearCardController>().First();
        List<string> done = [];
        var asked = Ask<SelectEffectActivation>(Rules.ActivateSelectEffect(card, Spirit, [CreateEffect("Defend 2", done), CreateEffect("Push 1 {Town}", done)]));

        if (isCardInSight)
        {
            Player.Click(Screen.FindSpiritView(Spirit).FocusToggleButton!);
            WaitForQuestion();
        }

        Assert.Equal(!isCardInSight, FindAll<EffectsPanel>().Count > 0);
        Player.Click(FindAll<SelectEffectButton>()[1]);
        Finish(asked);
        Assert.Equal(["Push 1 {Town}"], done);
        Assert.Empty(FindAll<SelectEffectButton>());
    }

    /// <summary>One spirit after the other is asked beside the same fear card in the strip. The hint in between stays readable.</summary>
    [Fact]
    public void AFearCardAsksEachSpirit()
    {
        Play(1, ["A", "B"], [River, Earth]);
        Finish(Screen.IntentManager!.Drive(Rules.GenerateFear(null, 8)));
        var card = Rules.FearEarned.TopCard!;
        Finish(Screen.IntentManager.Drive(Rules.DoAction(Rules.FlipCard(null, card))));
        List<string> done = [];

        foreach (var spirit in Rules.SpiritControllers)
        {
            var asked = Ask<SelectEffectActivation>(Rules.ActivateSelectEffect(card, spirit, [CreateEffect("Push 1 {Zezir}", done), CreateEffect("Gather 1 {Zezir}", done)]));
            Assert.All(FindAll<SelectEffectButton>(), button => Assert.False(AreOverEachOther(button.Node, Screen.HintPanel!.HintParent)));
            Player.Click(FindAll<SelectEffectButton>()[1]);
            Finish(asked);
        }

        Assert.Equal(["Gather 1 {Zezir}", "Gather 1 {Zezir}"], done);
    }

    /// <summary>The same one can't be had twice. What was picked is not lost when the panel changes.</summary>
    [Fact]
    public void ElementsAreChosen()
    {
        Play(1, ["A", "B"], [River, Earth]);
        var prompt = Rules.CreateChooseElementsActivation(
            null, Spirit, numberOfElementsToChoose: 2, isOptional: true, allowRepeatElements: false, allowedElements: null, persistent: false);
        var asked = Ask<ChooseElementsActivation>(Rules.ActivateExclusive(null, [prompt]));
        Click(ElementType.Water);
        ClickButton("Take Back");
        Click(ElementType.Fire);
        Player.Click(Screen.FindSpiritView(Spirit).FocusToggleButton!);
        WaitForQuestion();
        Assert.False(FindElement(ElementType.Fire).ElementButton.Interactable);
        Click(ElementType.Air);
        Finish(asked);
        Assert.Equal([ElementType.Fire, ElementType.Air], prompt.ElementsChosen);
    }

    /// <summary>An element that can be chosen at any time of the turn must not take the clicks for which the rules wait.</summary>
    [Fact]
    public void WhatTheRulesWaitForIsAnsweredFirst()
    {
        Play(1, ["A"], [River]);
        var (later, now) = (CreatePrompt(number: 1, persistent: true), CreatePrompt(number: 2, persistent: false));
        Rules.Activate(null, [later]);
        var asked = Ask<ChooseElementsActivation>(Rules.ActivateExclusive(null, [now]));
        Click(ElementType.Fire);
        Click(ElementType.Air);
        Finish(asked);
        Assert.Equal([ElementType.Fire, ElementType.Air], now.ElementsChosen);
        Assert.Null(later.ElementsChosen);

        Click(ElementType.Fire);
        WaitForQuestion();
        Assert.Equal([ElementType.Fire], later.ElementsChosen);

        ChooseElementsActivation CreatePrompt(int number, bool persistent) => Rules.CreateChooseElementsActivation(
            null, Spirit, number, isOptional: false, allowRepeatElements: false, allowedElements: null, persistent);
    }

    [Fact]
    public void AChoiceOfElementsIsPutOff()
    {
        Play(1, ["A"], [River]);
        var prompt = Rules.CreateChooseElementsActivation(
            null, Spirit, numberOfElementsToChoose: 1, isOptional: true, allowRepeatElements: false, allowedElements: null, persistent: false);
        var asked = Ask<ChooseElementsActivation>(Rules.ActivateExclusive(null, [prompt]));
        Player.Click(Player.Find<PromptButton>(static button => button.Label!.Text == "Not Now"));
        Finish(asked);
        Assert.Null(prompt.ElementsChosen);
    }

    /// <summary>From the panel that shows the spirit now.</summary>
    [Fact]
    public void ACardIsPlayedAndTakenBackWhileTheFocusChanges()
    {
        Play(2, ["A", "B"], [River, Earth]);
        LetPlay(static rules => new RandomPlayer(rules, 1), until: () => Screen.FindActivations<PlayPowerCardActivation>().Any());
        var (card, spirit) = (Prompt<PlayPowerCardActivation>().PowerCardToPlay, Prompt<PlayPowerCardActivation>().SpiritToPlayPowerCard);
        Player.Click(Screen.FindCardView(card, allowInspectorView: false)!.ActivationButton!);
        WaitForQuestion();
        Assert.True(card.OwnerLocationController!.IsPlayArea);

        Player.Click(Screen.FindSpiritView(spirit).FocusToggleButton!);
        WaitForQuestion();
        Wait(0.5f);
        Player.Click(Screen.FindCardView(card, allowInspectorView: false)!.ActivationButton!);
        WaitForQuestion();
        Assert.True(card.OwnerLocationController!.IsHand);
    }

    /// <summary>The next card of the hand slides to where the first one was. The second half of a double click isn't meant for it.</summary>
    [Fact]
    public void ACardThatSlidesUnderThePointerIsNotPlayed()
    {
        Show(new(["A"], null, [River], randomSeed: 1));
        LetPlay(static rules => new RandomPlayer(rules, 1), until: () => Screen.FindActivations<PlayPowerCardActivation>().Count() > 1 && Spirit.RemainingCardPlays > 1);
        var hand = Screen.FindSpiritView(Spirit).HandView!;
        Player.Click(hand.FindCardView(Spirit.Hand.CardControllers.First(card => Screen.FindActivations<PlayPowerCardActivation>().Any(prompt => prompt.PowerCardToPlay == card)))!.ActivationButton!);
        WaitForQuestion();
        int cards = Spirit.Hand.NumberOfCards;
        var place = Pointer.Position;
        Player.Click(place);
        WaitForQuestion();
        Assert.Equal(cards, Spirit.Hand.NumberOfCards);
    }

    /// <summary>It may have come to where the first card was: a hand that has moved there is no second half of a double click.</summary>
    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.4f)]
    public void ASecondCardIsPlayedRightAfterTheFirst(float seconds)
    {
        Show(new(["A"], null, [River], randomSeed: 1));
        LetPlay(static rules => new RandomPlayer(rules, 1), until: () => Screen.FindActivations<PlayPowerCardActivation>().Count() > 1 && Spirit.RemainingCardPlays > 1);
        Wait(2);
        var views = FindAll<CardView>(Screen.FindSpiritView(Spirit).HandView!.Node).Where(static view => view.HasActivation).ToList();
        var (neighbour, first) = (views[^2], views[^1]);
        CardController?[] cards = [first.Card, neighbour.Card];
        Player.Click(first.ActivationButton!);
        Wait(seconds);
        Player.Click(neighbour.ActivationButton!);
        Wait(2);
        Assert.DoesNotContain(Spirit.Hand.CardControllers, cards.Contains);
    }

    /// <summary>Who plays cards quickly clicks where the next one was a moment ago. No other card is played, and the empty panel opens nothing.</summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.5f)]
    public void AQuickClickIsMeantForTheCardThatWasThere(float seconds)
    {
        Show(new(["A"], null, [River], randomSeed: 1));
        LetPlay(static rules => new RandomPlayer(rules, 1), until: () => Screen.FindActivations<PlayPowerCardActivation>().Count() > 1 && Spirit.RemainingCardPlays > 1);
        Wait(2);
        var views = FindAll<CardView>(Screen.FindSpiritView(Spirit).HandView!.Node).Where(static view => view.HasActivation).ToList();
        var (next, last) = (views[^2], views[^1]);
        var hand = Spirit.Hand.CardControllers.Except([next.Card!, last.Card!]).ToList();
        Player.MoveTo(next.ActivationButton!);
        var place = Pointer.Position;

        Player.Click(last.ActivationButton!);
        Wait(seconds);
        Player.Click(place);
        Wait(2);
        Assert.DoesNotContain(last.Card, Spirit.Hand.CardControllers);
        Assert.Empty(hand.Except(Spirit.Hand.CardControllers));
        Assert.False(Screen.FullCardPanel!.Node.IsActive);
    }

    private Effect CreateEffect(string text, List<string> done) => new(Rules, text, () => Note(text, done));

    private static Routine Note(string text, List<string> done)
    {
        done.Add(text);
        yield break;
    }

    private ElementIndicator FindElement(ElementType element) => Screen.FindSpiritView(Spirit).ElementIndicators.First(view => view.ElementType == element);

    private void Click(ElementType element)
    {
        Player.Click(FindElement(element).ElementButton);
        Wait(0.2f);
    }
}

/*
 * Plays short stretches of a game with clicks and pointer moves, then checks the rules and the
 * views against each other. A test starts with Play, which takes a seed, the boards and the
 * spirits; where the wanted question comes later, LetPlay hands the game to a computer player
 * until the given condition holds. A click merely sets things going, so WaitForQuestion or a wait
 * of fixed length stands between it and the asserts. Rules has to be read anew after an undo,
 * because another controller then takes the place of the old one.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameScreens;

/// <summary>Questions that are answered by hand.</summary>
public sealed class PointerTests : GameScreenTest
{
    [Fact]
    public void ASpiritGrowsByAClickAndTakesItBack()
    {
        Play(1, ["A"], [River]);
        var growth = Prompt<SelectGrowthGroupActivation>();
        // The length of the journal serves as a mark: the growth must push it beyond this number,
        // and the undo must bring back exactly this number.
        int entries = Rules.Journal.JournalEntries.Count;
        Player.Click(FindAll<GrowthGroupView>().First(view => view.HasActivation));
        WaitForQuestion();
        Assert.True(growth.NumberOfTimesUsed > 0);
        Assert.True(Rules.Journal.JournalEntries.Count > entries);

        var earlier = Rules;
        Player.Click(Screen.HUDView!.UndoButton!);
        // The controller may be null while the earlier position is being restored, so both
        // conditions are needed. Without the comparison the wait would end at once on the old
        // game.
        Player.Until(() => Screen.GameController != null && Screen.GameController != earlier, seconds: 10);
        WaitForQuestion();
        Assert.Equal(entries, Rules.Journal.JournalEntries.Count);
        Assert.NotEmpty(Screen.FindActivations<SelectGrowthGroupActivation>());
    }

    /// <summary>The question moves to the large panel and back, and is answered wherever it is.</summary>
    [Fact]
    public void PromptsFollowTheFocus()
    {
        Play(2, ["A", "B"], [River, Earth]);
        var spirit = Rules.SpiritControllers[1];
        // Looked up before the toggle, so this is the small panel. The same lookup gives the large
        // panel while the spirit has the focus, and this very instance again afterwards.
        var small = Screen.FindSpiritView(spirit);
        Player.Click(small.FocusToggleButton!);
        WaitForQuestion();
        Assert.Same(Screen.FocusSpiritView, Screen.FindSpiritView(spirit));
        // The search starts at the large panel, so a growth group on another panel can't be
        // clicked by mistake.
        var group = FindAll<GrowthGroupView>(Screen.FocusSpiritView!.Node).First(view => view.HasActivation);
        Player.Click(group);
        WaitForQuestion();
        Assert.True(spirit.Spirit.SpiritPhaseStatus != null);

        Player.Click(Screen.FocusSpiritView.FocusToggleButton!);
        WaitForQuestion();
        Assert.Same(small, Screen.FindSpiritView(spirit));
    }

    /// <summary>
    /// One button serves both ways: it plays the card from the hand, and takes it back once the
    /// card lies in the play area.
    /// </summary>
    [Fact]
    public void ACardIsPlayedFromTheHandAndTakenBack()
    {
        Play(1, ["A"], [River]);
        LetPlay(rules => new RandomPlayer(rules, 1), until: () => Screen.FindActivations<PlayPowerCardActivation>().Any());
        var card = Prompt<PlayPowerCardActivation>().PowerCardToPlay;
        Player.Click(Screen.FindCardView(card, allowInspectorView: false)!.ActivationButton!);
        WaitForQuestion();
        Assert.True(card.OwnerLocationController!.IsPlayArea);

        // Another click, not the second half of the first.
        Player.Wait(0.5f);
        Player.Click(Screen.FindCardView(card, allowInspectorView: false)!.ActivationButton!);
        WaitForQuestion();
        Assert.True(card.OwnerLocationController!.IsHand);
    }

    /// <summary>
    /// A click on a card that the spirit can't pay for brings a reason and leaves the card in the
    /// hand.
    /// </summary>
    [Fact]
    public void ACardThatIsTooDearSaysSo()
    {
        Play(1, ["A"], ["LightningsSwiftStrike"]);
        LetPlay(rules => new RandomPlayer(rules, 1), until: () => Screen.FindActivations<PlayPowerCardActivation>().Any());
        // Single makes the test fail at once if the seed doesn't lead to exactly one prompt for
        // this card.
        var prompt = Rules.FindActivations<PlayPowerCardActivation>(static prompt => prompt.PowerCardToPlay.Identifier == "RagingStorm").Single();
        Player.Wait(1);
        Player.Click(Screen.FindCardView(prompt.PowerCardToPlay, allowInspectorView: false)!);
        Player.Wait(0.5f);
        // The nested Single calls also check that one click brings one refusal, with one label in
        // it.
        Assert.Contains("It costs 3", Assert.Single(FindAll<Label>(Assert.Single(FindAll<Refusal>()).Node)).Text);

        // Another sheet of the spirit may lie over the hand meanwhile.
        var hand = Screen.FindCardView(prompt.PowerCardToPlay, allowInspectorView: false)!.Node.Parent!;
        hand.SetActive(false);
        // The time of the refusal must run out while the hand is inactive. It is looked for just
        // 0.1 seconds after the hand returns, so a refusal that had merely paused would still be
        // found.
        Player.Wait(3);
        hand.SetActive(true);
        Player.Wait(0.1f);
        Assert.Empty(FindAll<Refusal>());
        Assert.True(prompt.PowerCardToPlay.OwnerLocationController!.IsHand);
    }

    /// <summary>Where the card was, the panel opens its spirit.</summary>
    [Fact]
    public void ADoubleClickOnAPlayedCardOpensNothing()
    {
        Play(1, ["A"], [River]);
        LetPlay(rules => new GreedyPlayer(rules, 1), until: () => Screen.FindActivations<UnplayPowerCardActivation>().Any());
        Player.Wait(1);
        var card = Prompt<UnplayPowerCardActivation>().PowerCardToUnplay;
        // The place is worked out once, before the first click. Both clicks then hit the same
        // point of the screen, although the card leaves it in between.
        var place = Player.FindPlace(Screen.FindCardView(card, allowInspectorView: false)!.ActivationButton!)!.Value;
        Player.Click(place);
        Player.Wait(0.3f);
        Player.Click(place);
        WaitForQuestion();
        Assert.False(Screen.FullCardPanel!.Node.IsActive);
    }

    /// <summary>One sheet goes while the other comes.</summary>
    [Fact]
    public void ChosenGrowthLeavesNoEmptyPanel()
    {
        Play(11, ["A"], [River]);
        Player.Click(FindAll<GrowthGroupView>().Where(static view => view.HasActivation).ElementAt(1));
        var sheets = Screen.FindSpiritView(Rules.SpiritControllers[0]).Sheets!.Sheets;

        // The frame advances at the end of a round, so the first check sees the panel right after
        // the click. The opacity of the active sheets is added up, and a sheet without a
        // CanvasGroup counts as 1. Sheets at 0.3 and 0.7 give 1 and pass; two at 0.4 give 0.8,
        // which is the gap this test looks for.
        for (int i = 0; i < 40; i++, Frame())
            Assert.InRange(sheets.Where(static sheet => sheet.Node.IsActive).Sum(static sheet => sheet.Node.Get<CanvasGroup>()?.Alpha ?? 1), 0.9f, 2);

        Assert.True(Screen.FindSpiritView(Rules.SpiritControllers[0]).PresencePanel!.IsShowing);
    }

    /// <summary>While cards are chosen, nothing else says what the innate powers need.</summary>
    [Fact]
    public void ElementsShowWhatTheyAreGoodFor()
    {
        Play(1, ["A"], ["OceansHungryGrasp"]);
        var panel = Screen.FindSpiritView(Rules.SpiritControllers[0]);
        Player.MoveTo(panel.ElementIndicators[0].Node.Parent!.Get<Button>()!);
        Player.Wait(1);
        // The titles are compared as sequences, so the list must also keep the order of the
        // spirit's innate powers.
        Assert.Equal(
            Rules.SpiritControllers[0].InnatePowerControllers.Select(static power => power.Title),
            FindAll<ListedPowerView>(panel.Node).Select(static view => view.TitleLabel!.Text));
        Player.MoveTo(new Vector2(900, 500));
        Player.Wait(1);
        Assert.Empty(FindAll<ListedPowerView>(panel.Node));
    }

    /// <summary>The first card of the hand stays where it is when it is played.</summary>
    [Fact]
    public void ADoubleClickPlaysACard()
    {
        Play(1, ["A"], [River]);
        LetPlay(rules => new RandomPlayer(rules, 1), until: () => Screen.FindActivations<PlayPowerCardActivation>().Any());
        Player.Wait(1);
        // The leftmost card on the screen is the first of the hand, whatever the order of the
        // prompts.
        var first = Screen.FindActivations<PlayPowerCardActivation>()
            .Select(prompt => Screen.FindCardView(prompt.PowerCardToPlay, allowInspectorView: false)!)
            .MinBy(static view => view.Node.Position.X)!;
        var card = first.Card!;
        var place = Player.FindPlace(first.ActivationButton!)!.Value;
        Player.Click(place);
        // Short enough for both clicks to be one double click. After half a second, as in
        // ACardIsPlayedFromTheHandAndTakenBack, the second click would take the card back.
        Player.Wait(0.13f);
        Player.Click(place);
        WaitForQuestion();
        Assert.True(card.OwnerLocationController!.IsPlayArea);
    }

    [Fact]
    public void ALandIsChosenOnTheIsland()
    {
        Play(1, ["A", "B"], [River, Earth]);
        // Looking at the first choice is enough to tell a question about lands from one about
        // other places.
        LetPlay(rules => new RandomPlayer(rules, 1), until: () => Screen.FindActivations<SelectLocationActivation>().Any(prompt => prompt.LocationChoices[0] is LandController));
        var question = Prompt<SelectLocationActivation>();
        // The last choice is taken, so that with several lands an answer that merely fell to the
        // first one would be noticed.
        var land = question.LocationChoices[^1];
        Player.Click(Screen.FindLocationView(land)!);
        WaitForQuestion();
        Assert.Same(land, question.SelectedLocation);
    }
}

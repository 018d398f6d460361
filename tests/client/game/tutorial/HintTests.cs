/*
 * Plays games after the tutorial, by random and greedy players or by hand, and checks which hints
 * come up, when, and where they stand. A test opens a game, switches the hints on through the
 * screen's TutorialManager and then lets a player or an action of the rules bring up the question
 * or event that a hint speaks of. What has been shown outlives a game, so the preferences are
 * shared state: one test relies on that over two games, and Dispose clears them for the next test.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.GameQuestions;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.GameTutorial;

/// <summary>Hints of later games come up by themselves, each of them once, and hold up nobody for ever.</summary>
public sealed class HintTests : DecisionTest
{
    [Fact]
    public void EachHintComesOnceInAllGames()
    {
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, false);
        var seen = new List<string>();

        // The preferences aren't cleared between the two games, so the second has to leave out
        // what the first has shown.
        for (int seed = 1; seed <= 2; seed++)
        {
            Show(PlayableContent.CreateGame(seed, ["A", "B"], [Earth, "LightningsSwiftStrike"], "TheKingdomOfEngland", 3));
            Screen.TutorialManager!.EnablePostTutorialHints(true);
            LetPlay(rules => new RandomPlayer(rules, seed));
            Assert.True(Rules.IsGameOver);
            seen.AddRange(Screen.TutorialManager.Hints.Where(static hint => hint.HasBeenShown).Select(static hint => hint.Text));
        }

        // A hint shown in both games would stand twice in the list but once in its distinct form,
        // and the two would differ in length.
        Assert.Equal(seen.Distinct(), seen);
        // Both ends are allowed. The lower one keeps the test from passing when hardly any hint
        // comes up.
        Assert.InRange(seen.Count, 6, 19);
    }

    /// <summary>Nobody has chosen the major power, and still a card must go.</summary>
    [Fact]
    public void AFixedOrderOfCardsExplainsWhatAMajorPowerCosts()
    {
        string[] boards = ["A"];
        // River is named among the spirits with a power progression, which is how a major power
        // can come without anybody's choice.
        Show(new(boards, DefaultBoardLayout.Create(boards), [River], spiritsUsingPowerProgression: [River], randomSeed: 3));
        Screen.TutorialManager!.EnablePostTutorialHints(true);
        // The condition looks for the question which card to forget, the moment at which the price
        // of a major power must be explained.
        LetPlay(rules => new GreedyPlayer(rules, 3), () => Screen.FindActivations<SelectCardActivation>().Any(static question => question.SelectCardReason == SelectCardReason.ForgetPower));
        Assert.Contains(Screen.TutorialManager.Hints, static hint => hint.HasBeenShown && hint.Text.StartsWith("Major powers are strong.", StringComparison.Ordinal));
    }

    /// <summary>Once: afterwards everybody knows what blight does, and the land is no longer lit.</summary>
    [Fact]
    public void PresenceThatIsLostToBlightIsMourned()
    {
        Play(1, ["A"], [River]);
        Screen.Node.Remove(Reader);
        Screen.TutorialManager!.EnablePostTutorialHints(true);
        // The blight must fall where the spirit has presence, or none would be destroyed and no
        // popup would come.
        var land = Rules.SpiritControllers[0].PresenceOnIsland.First().OwnerLandController!;
        // Started here but not awaited: the popup comes while it runs, and its end is awaited
        // after the click on the button.
        var blight = Screen.IntentManager!.Drive(Rules.AddBlight(null, land));
        var hint = Screen.TutorialManager.TutorialPanel!.PopupPanel;
        Player.Until(() => hint.Popup != null, seconds: 20);
        Assert.Contains("has destroyed presence", hint.Popup!.Text);
        Assert.True(Screen.IslandView!.FindLandView(land)!.IsLit);
        Player.Click(hint.NextButton);
        Player.Until(() => blight.IsDone, seconds: 20);
        Assert.False(Screen.IslandView.FindLandView(land)!.IsLit);
    }

    /// <summary>Also when the player folds up the panel beside which the effects stand, or unfolds it.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 2)]
    [InlineData(2, 3)]
    [InlineData(3, 4)]
    public void AHintLeavesTheEffectsFreeOfWhichItSpeaks(int asked, int count)
    {
        // The asked spirit is the last one taken. With asked 2 and count 3 the boards are A to C
        // and the question goes to LightningsSwiftStrike.
        Play(1, [.. new[] { "A", "B", "C", "D" }.Take(count)], [.. new[] { River, Earth, "LightningsSwiftStrike", "Thunderspeaker" }.Take(count)]);
        Screen.Node.Remove(Reader);
        Screen.TutorialManager!.EnablePostTutorialHints(true);
        var (spirit, hint) = (Rules.SpiritControllers[asked], Screen.TutorialManager.TutorialPanel!.PopupPanel);
        Ask<SelectEffectActivation>(Rules.ActivateSelectEffect(spirit.Hand.PowerCardControllers.First(), spirit, [CreateEffect("Defend 2"), CreateEffect("Push 1 {Town}")]));
        AssertLeavesEffectsFree();

        // Two clicks fold the panel and unfold it again, with a check after each. With a single
        // spirit the loop is left out.
        for (int i = 0; i < 2 && count > 1; i++)
        {
            Player.Click(Screen.FindSpiritView(spirit).FocusToggleButton!);
            Wait(2);
            AssertLeavesEffectsFree();
        }

        // The buttons need nothing but a text, so the effects have no steps to run.
        Effect CreateEffect(string text) => new(Rules, text, static () => Enumerable.Empty<Handle?>().GetEnumerator());

        void AssertLeavesEffectsFree()
        {
            // Without a popup the text is null and this fails too, so the check for overlap can't
            // pass for want of a hint.
            Assert.StartsWith("Here you choose", hint.Popup?.Text);
            var effects = FindAll<SelectEffectButton>();
            Assert.Equal(2, effects.Count);
            Assert.All(effects, button => Assert.False(AreOverEachOther(button.Node, hint.Node)));
        }
    }

    public override void Dispose()
    {
        TypedPreferences.DeleteAll();
        base.Dispose();
    }
}

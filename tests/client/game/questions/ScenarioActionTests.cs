/*
 * Plays games with a scenario or an adversary and checks what the screen offers because of them.
 * One test brings about the conditions of a ritual step by step and performs it by its button; the
 * other lets a player go on until a question with a certain title comes up and then reads its
 * hint.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.Tests.Client.GameQuestions;

/// <summary>What only one scenario lets the players do.</summary>
public sealed class ScenarioActionTests : DecisionTest
{
    /// <summary>Its button comes with the last condition that is met.</summary>
    [Fact]
    public void ARitualIsPerformedByItsButton()
    {
        const string button = "Perform a Ritual";
        Show(PlayableContent.CreateGame(1, ["A"], [Earth], scenario: "RitualsOfTerror"));
        LetPlay(rules => new GreedyPlayer(rules, 1), until: () => Screen.FindActivations<UsePowerActivation>().Any());
        var spirit = Rules.SpiritControllers[0];
        Put("A4", IslandPieceType.Zezir, IslandPieceType.Zezir, IslandPieceType.Zezir);
        // All energy is paid first, so that with three Zezir and three presence in A4 energy is
        // the only thing missing. The button must appear with the 4 gained afterwards.
        Do(Rules.PayEnergy(null, spirit, spirit.Energy));
        Do(Rules.MovePresence(null, spirit.PresenceControllers.Take(3), Land("A4")));
        Assert.False(IsOffered());

        Do(Rules.GainEnergy(null, spirit, 4));
        Assert.True(IsOffered());

        ClickButton(button);
        LetPlay(rules => new GreedyPlayer(rules, 1), until: () => Rules.TerrorLevel == 2 && !Land("A4").HasZezir);
        // Of the 4 energy 1 is left, so 3 were spent on the way.
        Assert.Equal(1, spirit.Energy);

        void Do(GameAction? action) => Finish(Screen.IntentManager!.Drive(Rules.DoAction(action)));

        // The label may go on after the name, so only its beginning is compared. An inactive
        // button doesn't count as offered.
        bool IsOffered() => FindAll<View.PromptButton>().Exists(shown => shown.Node.IsActive && shown.Label!.Text.StartsWith(button, StringComparison.Ordinal));
    }

    /// <summary>The player decides for somebody else: he reads the rule as long as he is asked, and what comes of it.</summary>
    [Theory]
    [InlineData("TheKingdomOfEngland", 1, null, "Crown Charters:", "Build in the land with the most")]
    [InlineData("TheKingdomOfBrandenburgPrussia", 5, null, "Marching Orders:", "to a land without")]
    [InlineData("TheKingdomOfSweden", 4, null, "Prospectors First:", "the matching land with the fewest Invaders")]
    [InlineData(null, null, "Blitz", "Blitz:", "to 1 explored land on each board")]
    [InlineData(null, null, "GuardTheIslesHeart", "Guard the Isle's Heart:", "to an Inner Land")]
    public void AQuestionNamesTheRuleBehindIt(string? adversary, int? level, string? scenario, string title, string rule)
    {
        Show(PlayableContent.CreateGame(2, ["A"], [Earth], adversary, level, scenario));
        // The game stops as soon as the title is in the hints, so the text of the rule is looked
        // for while the same question is still shown.
        LetPlay(rules => new GreedyPlayer(rules, 1), until: () => Hints.Contains(title, StringComparison.Ordinal));
        Assert.Contains(rule, Hints);
    }
}

using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.Tests.Client.Actions;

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
        Do(Rules.PayEnergy(null, spirit, spirit.Energy));
        Do(Rules.MovePresence(null, spirit.PresenceControllers.Take(3), Land("A4")));
        Assert.False(IsOffered());

        Do(Rules.GainEnergy(null, spirit, 4));
        Assert.True(IsOffered());

        ClickButton(button);
        LetPlay(rules => new GreedyPlayer(rules, 1), until: () => Rules.TerrorLevel == 2 && !Land("A4").HasZezir);
        Assert.Equal(1, spirit.Energy);

        void Do(GameAction? action) => Finish(Screen.IntentManager!.Drive(Rules.DoAction(action)));

        bool IsOffered() => FindAll<View.PromptButton>().Exists(shown => shown.Node.IsActive && shown.Label!.Text.StartsWith(button, StringComparison.Ordinal));
    }
}

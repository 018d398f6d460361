using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Modifiers;

/// <summary>Inner lands that the invaders must never settle.</summary>
public sealed class GuardTheIslesHeartTests
{
    /// <summary>Land 7, or the land where three boards meet. Where these lie together in another way, the players choose.</summary>
    [Theory]
    [InlineData("A", "", "A7")]
    [InlineData("A B", "", "A7 B7")]
    [InlineData("A B C", "", "A8 B8 C8")]
    [InlineData("NorthWest NorthEast East", "NorthEast5, NorthEast4, East3", "NorthEast5 NorthEast4 East3")]
    public void TheSetupPreparesTheHeart(string boards, string answers, string innerLands)
    {
        var table = new TestTable(boards, "Thunderspeaker RiverSurgesInSunlight VitalStrengthOfTheEarth", scenario: "GuardTheIslesHeart", isSetUp: true).Answer(answers);
        table.RunState(StateType.PlayerSetup);
        int presence = table.Rules.IslandController.PresenceControllers.Count();
        table.Do(table.Rules.CompleteSetup(null));
        table.SetState(StateType.SlowPower);
        table.Load();

        var lands = table.Rules.ScenarioController!.ScenarioLands.ToList();
        Assert.Equal(innerLands, lands.Names());
        Assert.All(lands, land => Assert.True(land.HasExplorers && land.NumberOfPresence > 0));
        Assert.Equal(presence + lands.Count, table.Rules.IslandController.PresenceControllers.Count());
        Assert.DoesNotContain(table.Rules.IslandController.Invaders, invader => invader.IsTown);
        Assert.All(table.Rules.SpiritControllers, spirit => Assert.Equal(
            [PowerType.Major, PowerType.Minor], spirit.Hand.PowerCardControllers.Select(card => card.PowerType).TakeLast(2)));
    }

    /// <summary>A town may stand there in the first turn, but not when it ends.</summary>
    [Theory]
    [InlineData("A4:T P", "A7:E", null)]
    [InlineData("A7:T P", "A7:E", EndingResult.LoseScenario)]
    [InlineData("A7:E P", "A7:C", EndingResult.LoseScenario)]
    public void FromTheSecondTurnOnTheHeartMustBeFree(string atFirst, string then, EndingResult? ending)
    {
        var table = new TestTable(scenario: "GuardTheIslesHeart").Put(atFirst);
        table.Rules.DebugDoNotAllowGameOver = false;
        table.Do(table.Rules.DoScenarioUniqueAction(null, table["A7"]));
        Assert.Null(table.Rules.EndingResult);

        table.Do(table.Rules.TimePasses(null));
        table.Put(then).Do(table.Rules.SendMessage(null, "Still there?"));
        Assert.Equal(ending, table.Rules.EndingResult);
    }

    /// <summary>Plate and strip are read in the slow powers of the first turn, when the next Build is that of the second, and after the game: nothing can be cleared or built then.</summary>
    [Theory]
    [InlineData("A7:T", StateType.TimePasses, "Clear A7 this turn")]
    [InlineData("A7:E", StateType.Build, "Build threatens A7")]
    [InlineData("A7:E", null, null)]
    [InlineData("A7:C", null, "Town or City in A7")]
    public void OnlyWhatIsStillToComeIsSaid(string position, StateType? end, string? text)
    {
        var table = new TestTable(scenario: "GuardTheIslesHeart").Put(position);
        table.Do(table.Rules.DoScenarioUniqueAction(null, table["A7"]));
        table.Game.BuildSlot.AddCard(table.Game.ExploreSlot.InvaderCards.First(card => card.LandTypes.Contains(table["A7"].LandType)));

        if (end == null)
        {
            table.Game.IncreaseTurnIndex();
            table.Game.SetGameOverEndingResult(EndingResult.LoseScenario);
        }

        Assert.Equal(text, table.Rules.ScenarioController!.CountLoss()?.Text);
        Assert.Equal(end, table.Rules.FindLossIn(table.Rules.FindStateController(StateType.Build)!)?.End.StateType);
    }
}

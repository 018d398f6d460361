using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Flow;

/// <summary>What happens in the states of a turn, and in which order they come.</summary>
public sealed class StateTests
{
    private const string Turn = "SpiritPhase FastPower BlightedIsland Fear Ravage Build Explore AdvanceInvaderCards SlowPower TimePasses";

    private readonly TestTable _table = new();

    private GameController Rules => _table.Rules;

    [Fact]
    public void TheStatesOfATurnFollowOneAnother()
    {
        List<StateType> states = [];

        for (int i = 0; i < 13; i++)
        {
            var next = i == 0 ? Rules.FirstStateController : Rules.GetNextStateController()!;
            _table.SetState(next.StateType);
            states.Add(next.StateType);
        }

        Assert.Equal($"PlayerSetup InvadersStartingAction {Turn} SpiritPhase", string.Join(' ', states));
    }

    /// <summary>A coastal card names the lands beside the ocean, whatever their terrain. A loaded game keeps to the lands of the first list.</summary>
    [Theory]
    [InlineData("", "A1 A3", "A1 A3")]
    [InlineData("A3", "A3 A7", "A7")]
    [InlineData("A3 A7", "A3 A7", "")]
    public void ALoadedGameRavagesWhatIsLeft(string ravaged, string recorded, string expected)
    {
        PutIntoRavageSlot(LandType.Coastal);
        _table.Put("A1:E, A3:E, A7:E");

        if (ravaged != "")
        {
            Rules.Journal.RecordInvaderStateJournalEntry([.. FindLands(recorded)]);
            FindLands(ravaged).ToList().ForEach(land => Rules.Journal.RecordRavageLandJournalEntry(land));
        }

        int before = Rules.Journal.JournalEntries.Count;
        _table.RunState(StateType.Ravage);

        Assert.Equal(expected, Names(Rules.Journal.JournalEntries.Skip(before).OfType<RavageLandJournalEntry>().Select(entry => entry.LandRavaged)));
        Assert.Equal(recorded, Names(Assert.Single(Rules.Journal.FindJournalEntries<InvaderStateJournalEntry>()).LandsToActUpon));
    }

    /// <summary>Once the player has begun to say the order, he goes on, also when it no longer matters after loading.</summary>
    [Fact]
    public void ALoadedGameGoesOnAskingForTheOrder()
    {
        PutIntoRavageSlot(LandType.Coastal);
        _table.Put("A1:E, A2:E, A3:E");
        Rules.Journal.RecordInvaderStateJournalEntry([.. FindLands("A1 A2 A3")]);
        Rules.Journal.RecordRavageLandJournalEntry(_table["A1"].Land);

        _table.Answer("A3").RunState(StateType.Ravage);

        Assert.Equal("A1 A3 A2", Names(Rules.Journal.FindJournalEntries<RavageLandJournalEntry>().Select(entry => entry.LandRavaged)));
    }

    /// <summary>Blight would spread from one of the lands, so the order matters. The last land needs no question.</summary>
    [Fact]
    public void ThePlayerOrdersTheRavages()
    {
        PutIntoRavageSlot(LandType.Coastal);

        _table.Put("A1:E, A3:C B").Answer("A3").RunState(StateType.Ravage);

        Assert.Equal("A3 A1", Names(Rules.Journal.FindJournalEntries<RavageLandJournalEntry>().Select(entry => entry.LandRavaged)));
        Assert.Equal(SelectLocationReason.RavageLand, Assert.IsType<SelectLocationActivation>(_table.Asked[0]).SelectLocationReason);
    }

    /// <summary>Traders have come to land 2: it has its turn among the others, and a town is built there. The blight of land 3 spreads to land 4.</summary>
    [Fact]
    public void ThePlayerAlsoOrdersWhatReplacesARavage()
    {
        PutIntoRavageSlot(LandType.Coastal);
        _table.Put("A1:E, A2:E, A3:C B").Use("CallToTrade", _table["A2"]);

        _table.Answer("A3, A4, A2").RunState(StateType.Ravage);

        Assert.Equal("A3 A2 A1", Names(Rules.Journal.FindJournalEntries<RavageLandJournalEntry>().Select(entry => entry.LandRavaged)));
        Assert.Equal("T E", _table["A2"].Look());
    }

    [Theory]
    [InlineData(null, true, true, StateType.SpiritPhase)]
    [InlineData(PracticeModeType.SkipInitialInvaderActions, false, true, StateType.SpiritPhase)]
    [InlineData(PracticeModeType.StartOfGameGrowth, true, false, StateType.Grow)]
    public void PracticeModesChangeTheStart(PracticeModeType? mode, bool isExplored, bool isSetupComplete, StateType next)
    {
        var table = new TestTable(practiceMode: mode, isSetUp: true);
        var rules = table.Rules;

        table.RunState(StateType.PlayerSetup);
        table.RunState(StateType.InvadersStartingAction);

        Assert.Equal((isExplored ? 1 : 0, isSetupComplete, next), (rules.BuildSlot.NumberOfCards, rules.HasSetupCompleted, rules.GetNextStateController()!.StateType));
    }

    private void PutIntoRavageSlot(LandType type) =>
        _table.Game.RavageSlot.AddCard(_table.Game.ExploreSlot.InvaderCards.First(card => card.LandTypes.Contains(type)));

    private IEnumerable<Land> FindLands(string names) => names.Split(' ').Select(name => _table[name].Land);

    private string Names(IEnumerable<Land> lands) => lands.Select(land => Rules.FindLandController(land)!).Names();
}

using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Powers;

/// <summary>What single cards do on a prepared land.</summary>
public sealed class PowerCardTests
{
    private readonly PowerTable _table = new();

    /// <summary>Lands 1 and 4 of board A are jungles, 3 and 5 sands, 6 and 8 wetlands. The lands around are empty.</summary>
    [Theory]
    [InlineData("CleansingFloods", "A3", "C T2 B", false, "T2", 2)]
    [InlineData("CleansingFloods", "A3", "C T2 B", true, "", 4)]
    [InlineData("Drought", "A5", "C T4 Z", false, "C T Z B", 3)]
    [InlineData("Drought", "A5", "C T2 Z", true, "Z B", 4)]
    [InlineData("PullBeneathTheHungryEarth", "A4", "E3 P", false, "E2 P", 1)]
    [InlineData("PullBeneathTheHungryEarth", "A3", "E3 P", false, "E P", 1)]
    [InlineData("PullBeneathTheHungryEarth", "A5", "E3", false, "E2", 0)]
    [InlineData("PullBeneathTheHungryEarth", "A4", "E3", false, "E3", 0)]
    [InlineData("CallToTend", "A4", "Z B", false, "Z", 0)]
    [InlineData("CallToTend", "A4", "Z4", false, "Z", 0)]
    [InlineData("GnawingRootbiters", "A4", "T3 E", false, "T E", 0)]
    [InlineData("Tsunami", "A3", "C3 Z3", false, "C Z", 6)]
    [InlineData("WindsOfRustAndAtrophy", "A4", "T C", false, "C E", 1)]
    public void CardsDoWhatTheySay(string card, string land, string before, bool withThreshold, string after, int fear)
    {
        _table.Put(land, before);

        _table.Use(card, _table[land], withThreshold);

        Assert.Equal((after, fear), (_table.Look(land), _table.FearMade));
    }

    /// <summary>Each other coast of the board, and no land of another board.</summary>
    [Fact]
    public void TheTsunamiRunsAlongTheCoast()
    {
        string[] lands = ["A1", "A2", "A3", "A4"];

        foreach (string land in lands)
            _table.Put(land, "T3 Z3");

        _table.Use("Tsunami", _table["A2"], withThreshold: true);

        Assert.Equal(["T Z2", "Z", "T Z2", "T3 Z3"], lands.Select(_table.Look));
        Assert.Equal(2 + 3 + 2 * (1 + 2), _table.FearMade);
    }

    /// <summary>A use that was cut off in its blight step doesn't do again what came before.</summary>
    [Fact]
    public void TheDroughtIsTakenUpWhereItWasCutOff()
    {
        var drought = _table.Play("Drought").PowerController;
        drought.SkipToAddBlight = true;
        _table.Put("A4", "T3");

        _table.Use(drought, _table["A4"]);

        Assert.Equal(("T3 B", false), (_table.Look("A4"), drought.SkipToAddBlight));
    }

    [Fact]
    public void AnElementalBoonIsSharedOnlyWithAnotherSpirit()
    {
        var table = new PowerTable(numberOfSpirits: 2);

        table.Use("ElementalBoon", table.Spirit);
        Assert.Equal((3, 0), (table.Spirit.TotalNumberOfElements, table.OtherSpirit.TotalNumberOfElements));

        table.Use("ElementalBoon", table.OtherSpirit);
        Assert.Equal((6, 3), (table.Spirit.TotalNumberOfElements, table.OtherSpirit.TotalNumberOfElements));
    }

    /// <summary>The dead strike back once for each piece, also beside other dead.</summary>
    [Theory]
    [InlineData(1, false, "T E3", "E2", "E2")]
    [InlineData(2, false, "T E3", "E", "E2")]
    [InlineData(1, false, "T2", "", "E2")]
    [InlineData(1, true, "T2", "", "")]
    public void TheDeadTakeRevenge(int numberOfUses, bool withThreshold, string before, string here, string besides)
    {
        var land = _table.Put("A4", before);
        _table.Put("A5", "E2");

        for (int i = 0; i < numberOfUses; i++)
            _table.Use("VengeanceOfTheDead", land, withThreshold);

        _table.Run(_table.Rules.PerformRuleAction(
            null, source => _table.Rules.DoAction(_table.Rules.DestroyPieces(source, land.Towns.ToList())), RuleActionType.InvaderAction));

        Assert.Equal((here, besides), (_table.Look("A4"), _table.Look("A5")));
    }

    /// <summary>One card of each of them comes back; the others are discarded as always.</summary>
    [Fact]
    public void ConstancyKeepsCardsFromTheDiscard()
    {
        var table = new PowerTable(numberOfSpirits: 2);
        var kept = table.Play("CallToTend", table.OtherSpirit);
        var discarded = table.Play("CallToMigrate", table.OtherSpirit);
        var gift = table.Play("GiftOfConstancy");
        table.Use(gift.PowerController, table.OtherSpirit);

        table.SetState(StateType.TimePasses);
        table.Answers.Enqueue("CallToTend");
        table.Do(table.Rules.TimePasses(null));

        Assert.Equal(
            [table.OtherSpirit.Hand, table.OtherSpirit.Discard, table.Spirit.Hand], new[] { kept, discarded, gift }.Select(card => card.OwnerLocationController));
        Assert.Equal(2, table.OtherSpirit.Energy);
    }
}

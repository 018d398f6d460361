using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Powers;

/// <summary>What single cards do on a prepared land.</summary>
public sealed class PowerCardTests
{
    private readonly TestTable _table = new();

    /// <summary>Lands 1 and 4 of board A are jungles, 3 and 5 sands, 6 and 8 wetlands. What is pushed out of land 4 goes to land 2.</summary>
    [Theory]
    [InlineData("CleansingFloods", "A3", "A3:C 2T B", "", "A3:T T', fear 2")]
    [InlineData("CleansingFloods", "A3", "A3:C 2T B", "all", "fear 4")]
    [InlineData("Drought", "A5", "A5:C 4T Z", "", "A5:C' T' Z B, fear 3")]
    [InlineData("Drought", "A5", "A5:C 2T Z", "all", "A5:Z B, fear 4")]
    [InlineData("PullBeneathTheHungryEarth", "A4", "A4:3E P", "", "A4:2E P, fear 1")]
    [InlineData("PullBeneathTheHungryEarth", "A3", "A3:3E P", "", "A3:E P, fear 1")]
    [InlineData("PullBeneathTheHungryEarth", "A5", "A5:3E", "", "A5:2E")]
    [InlineData("PullBeneathTheHungryEarth", "A4", "A4:3E", "", "A4:3E")]
    [InlineData("CallToTend", "A4", "A4:Z B", "", "A4:Z")]
    [InlineData("CallToTend", "A4", "A4:4Z", "", "A2:3Z, A4:Z")]
    [InlineData("GnawingRootbiters", "A4", "A4:3T E", "", "A2:2T, A4:T E")]
    [InlineData("Tsunami", "A3", "A3:3C 3Z", "", "A3:C'' Z, fear 6")]
    [InlineData("WindsOfRustAndAtrophy", "A4", "A4:T C", "", "A4:C E, fear 1, defend A4:6")]
    public void CardsDoWhatTheySay(string card, string land, string before, string elements, string after) =>
        Assert.Equal(after, _table.Put(before).TryOut(card, land, elements));

    /// <summary>Each other coast of the board, and no land of another board. The fear is 2, 1 for each other coast and 1 for each town.</summary>
    [Fact]
    public void TheTsunamiRunsAlongTheCoast()
    {
        var table = new TestTable("A B").Put("A1:3T 3Z, A2:3T 3Z, A3:3T 3Z, A4:3T 3Z, B1:T");

        Assert.Equal("A1:T 2Z, A2:Z, A3:T 2Z, A4:3T 3Z, B1:T, fear 11", table.TryOut("Tsunami", "A2", "all"));
    }

    /// <summary>A use that was cut off in its blight step doesn't do again what came before.</summary>
    [Fact]
    public void TheDroughtIsTakenUpWhereItWasCutOff()
    {
        var drought = _table.Play("Drought").PowerController;
        drought.SkipToAddBlight = true;
        _table["A4"].Put("3T");

        _table.Use(drought, _table["A4"]);

        Assert.Equal(("3T B", false), (_table["A4"].Look(), drought.SkipToAddBlight));
    }

    [Fact]
    public void AnElementalBoonIsSharedOnlyWithAnotherSpirit()
    {
        var table = new TestTable("A B");

        table.Use("ElementalBoon", table.Spirit);
        Assert.Equal((3, 0), (table.Spirit.TotalNumberOfElements, table.OtherSpirit.TotalNumberOfElements));

        table.Use("ElementalBoon", table.OtherSpirit);
        Assert.Equal((6, 3), (table.Spirit.TotalNumberOfElements, table.OtherSpirit.TotalNumberOfElements));
    }

    /// <summary>The dead strike back once for each piece, also beside other dead.</summary>
    [Theory]
    [InlineData(1, "", "A4:T 3E, A5:2E", "A4:2E, A5:2E")]
    [InlineData(2, "", "A4:T 3E, A5:2E", "A4:E, A5:2E")]
    [InlineData(1, "", "A4:2T, A5:2E", "A5:2E")]
    [InlineData(1, "all", "A4:2T, A5:2E", "")]
    public void TheDeadTakeRevenge(int numberOfUses, string elements, string before, string after)
    {
        var land = _table.Put(before)["A4"];

        for (int i = 0; i < numberOfUses; i++)
            _table.Use("VengeanceOfTheDead", land, elements);

        _table.Run(_table.Rules.PerformRuleAction(
            null, source => _table.Rules.DoAction(_table.Rules.DestroyPieces(source, land.Towns.ToList())), RuleActionType.InvaderAction));

        Assert.Equal(after, _table.Look());
    }

    /// <summary>One card of each of them comes back; the others are discarded as always.</summary>
    [Fact]
    public void ConstancyKeepsCardsFromTheDiscard()
    {
        var table = new TestTable("A B");
        var kept = table.Play("CallToTend", table.OtherSpirit);
        var discarded = table.Play("CallToMigrate", table.OtherSpirit);
        var gift = table.Play("GiftOfConstancy");
        table.Use(gift.PowerController, table.OtherSpirit);

        table.SetState(StateType.TimePasses);
        table.Answer("CallToTend");
        table.Do(table.Rules.TimePasses(null));

        Assert.Equal(
            [table.OtherSpirit.Hand, table.OtherSpirit.Discard, table.Spirit.Hand], new[] { kept, discarded, gift }.Select(card => card.OwnerLocationController));
        Assert.Equal(2, table.OtherSpirit.Energy);
    }
}

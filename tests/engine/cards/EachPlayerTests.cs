using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Cards;

/// <summary>One player after another chooses a land: who is asked, and what for.</summary>
public sealed class EachPlayerTests
{
    private readonly TestTable _table = new TestTable("A B").Put("A4:2E, A5:2E");

    /// <summary>Skipping the land ends the effect for all. Refusing the effect as such, or taking the other one, doesn't.</summary>
    [Theory]
    [InlineData(false, "-", 1, "A4:2E, A5:2E")]
    [InlineData(true, "-, Remove, A5", 4, "A4:2E, A5:E")]
    [InlineData(true, "Other, Remove, A5", 4, "A4:2E, A5:E")]
    [InlineData(true, "Remove, -", 2, "A4:2E, A5:2E")]
    public void ASkippedLandEndsTheEffect(bool hasAlternative, string answers, int asked, string after)
    {
        _table.Answer(answers).Run(_table.Rules.EachPlayerRemovesIslandPieces(
            _table.Rules.IslandController,
            (_, piece) => piece.IsExplorer,
            isOptional: true,
            alternateEffect: hasAlternative ? new Effect(_table.Rules, "Other", DoNothing) : null));

        Assert.Equal((asked, after), (_table.Asked.Count, _table.Look()));
    }

    [Fact]
    public void NobodyIsToldTwiceThatThereIsNoLand()
    {
        _table.Run(_table.Rules.EachPlayerAddsTokens(_table.Rules.IslandController, TokenType.Beast, 1, (_, land) => land.HasTowns, "lands with {Town}"));

        Assert.Equal(["There were no lands with {Town} to select."], _table.Messages);
    }

    /// <summary>Each land is hit once, and a skip leaves the next player all of them.</summary>
    [Theory]
    [InlineData("-, A5", "A4:2E, A5:E")]
    [InlineData("A5, A4", "A4:E, A5:E")]
    public void EachPlayerDealsDamageOnce(string answers, string after)
    {
        _table.Answer(answers).Run(_table.Rules.EachPlayerDealsDamageInLand(
            _table.Rules.IslandController, land => land.HasExplorers, _ => 1, isOptional: true, damageSources: null, RuleActionType.FearAction));

        Assert.Equal(after, _table.Look());
    }

    /// <summary>A piece is paid for with the health that it has in its land, not with the one that it gets back when it leaves.</summary>
    [Fact]
    public void WeakInvadersAreRemovedForLess()
    {
        var source = _table.Rules.IslandController;
        _table.Put("A7:3Css");
        _table.Run(_table.Rules.CreateAdjustHealthStatusEffect(source, -1, null, null, perStrife: true, minimumHealth: 1, allInvaders: true));

        _table.Run(_table.Rules.EachPlayerRemovesIslandPieces(source, (_, piece) => piece.IsCity, amountOfHealth: (_, _) => 3));

        Assert.Equal("A4:2E, A5:2E", _table.Look());
    }

    private static Routine DoNothing()
    {
        yield break;
    }
}

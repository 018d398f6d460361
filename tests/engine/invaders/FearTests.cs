using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Invaders;

/// <summary>A full pool of fear earns a card, and what comes up next may raise the terror level.</summary>
public sealed class FearTests
{
    // One spirit: a pool of 4. Three cards lie on top of terror level II.
    [Theory]
    [InlineData(0, 0, 0, 1)]
    [InlineData(-3, 0, 0, 1)]
    [InlineData(3, 3, 0, 1)]
    [InlineData(5, 1, 1, 1)]
    [InlineData(8, 0, 2, 1)]
    [InlineData(14, 2, 3, 2)]
    public void FearFillsThePoolAndEarnsCards(int fear, int left, int earned, int terrorLevel)
    {
        var table = new TestTable();
        var toNextLevel = table.Rules.GetFearRequiredForNextTerrorLevel();

        table.Run(table.Rules.GenerateFear(null, fear));

        Assert.Equal(12, toNextLevel);
        Assert.Equal((left, earned, terrorLevel), (table.Rules.FearGenerated, table.Rules.FearEarned.NumberOfCards, table.Rules.TerrorLevel));
    }

    [Fact]
    public void FearStopsAtTheEndOfTheGame()
    {
        using var log = new LogCapture();
        var table = new TestTable();
        table.Rules.DebugDoNotAllowGameOver = false;
        table.Do(table.Rules.GameOver(null, EndingResult.LoseTimeRunsOut)!);

        table.Run(table.Rules.GenerateFear(null, 20));

        Assert.Empty(log.Errors);
        Assert.Equal(0, table.Rules.FearGenerated);
    }

    [Fact]
    public void TheCardEarnedFirstIsResolvedFirst()
    {
        var table = new TestTable();
        table.Run(table.Rules.GenerateFear(null, 8));
        var earned = table.Game.FearEarned.Cards.ToList();
        var resolved = new List<Card>();

        // Resolving is another matter: here the cards only leave the pile. The last of them is kept from it and must not come up for ever.
        table.Rules.AddTrigger<ResolveFearCardAction>(null, _ => true, Resolve, TriggerTiming.Before, TriggerPriority.High);
        table.Run(table.Rules.ResolveAllFearCards(null));

        Assert.Equal(earned, resolved);

        Routine Resolve(ResolveFearCardAction action)
        {
            resolved.Add(action.FearCardBeingResolved.Card);

            if (resolved.Count == 1)
                table.Game.FearDiscard.AddCard(action.FearCardBeingResolved.Card);

            yield return table.Rules.Run(table.Rules.DoAction(table.Rules.CancelAction(null, action)));
        }
    }

    [Fact]
    public void FallenTownsAndCitiesMakeFearOnce()
    {
        var table = new TestTable();
        var land = table["A3"].Put("C T E Z");

        // The land lends its invaders health, which they lose when they leave it dead.
        _ = new TestRule(table.Rules, (TestRule.HealthChange)((_, origin, _, _) => origin == land ? -3 : 0), AskType.IslandPieceHealthAdjustment);

        table.Do(table.Rules.DestroyPieces(null, land.IslandPieceControllersInPlay)!);

        Assert.Equal("", table["A3"].Look());
        Assert.Equal(3, table.Rules.FearGenerated);
    }
}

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
        var island = new TestIsland();
        var toNextLevel = island.Controller.GetFearRequiredForNextTerrorLevel();

        island.Run(island.Controller.GenerateFear(null, fear));

        Assert.Equal(12, toNextLevel);
        Assert.Equal((left, earned, terrorLevel), (island.Controller.FearGenerated, island.Controller.FearEarned.NumberOfCards, island.Controller.TerrorLevel));
    }

    [Fact]
    public void FearStopsAtTheEndOfTheGame()
    {
        using var log = new LogCapture();
        var island = new TestIsland();
        island.Controller.DebugDoNotAllowGameOver = false;
        island.Do(island.Controller.GameOver(null, EndingResult.LoseTimeRunsOut)!);

        island.Run(island.Controller.GenerateFear(null, 20));

        Assert.Empty(log.Errors);
        Assert.Equal(0, island.Controller.FearGenerated);
    }

    [Fact]
    public void TheCardEarnedFirstIsResolvedFirst()
    {
        var island = new TestIsland();
        island.Run(island.Controller.GenerateFear(null, 8));
        var earned = island.Game.FearEarned.Cards.ToList();
        var resolved = new List<Card>();

        // Resolving is another matter: here the cards only leave the pile. The last of them is kept from it and must not come up for ever.
        island.Controller.AddTrigger<ResolveFearCardAction>(null, _ => true, Resolve, TriggerTiming.Before, TriggerPriority.High);
        island.Run(island.Controller.ResolveAllFearCards(null));

        Assert.Equal(earned, resolved);

        Routine Resolve(ResolveFearCardAction action)
        {
            resolved.Add(action.FearCardBeingResolved.Card);

            if (resolved.Count == 1)
                island.Game.FearDiscard.AddCard(action.FearCardBeingResolved.Card);

            yield return island.Controller.Run(island.Controller.DoAction(island.Controller.CancelAction(null, action)));
        }
    }

    [Fact]
    public void FallenTownsAndCitiesMakeFearOnce()
    {
        var island = new TestIsland();
        var land = island.Put("SandsA3", "C T E Z");

        // The land lends its invaders health, which they lose when they leave it dead.
        _ = new RuleStub(island.Controller, AskType.IslandPieceHealthAdjustment) { HealthOnLeaving = origin => origin == land ? -3 : 0 };

        island.Do(island.Controller.DestroyPieces(null, land.IslandPieceControllersInPlay)!);

        Assert.Equal("", island.Look("SandsA3"));
        Assert.Equal(3, island.Controller.FearGenerated);
    }
}

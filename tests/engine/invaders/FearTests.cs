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

    /// <summary>The invaders have fled: nobody is left whom the next card could frighten.</summary>
    [Fact]
    public void TerrorVictoryComesBeforeTheNextCard()
    {
        var table = new TestTable(cards: "ZezirOnTheirGuard Retreat").Put("A4:P C");
        var rules = table.Rules;
        rules.DebugDoNotAllowGameOver = false;
        table.SetTerrorLevel(3);
        table.Game.FearEarned.AddCards(table.Game.FearDeck.FearCards.Where(card => card.Identifier is "ZezirOnTheirGuard" or "Retreat").ToList());
        rules.AddTrigger<ResolveFearCardAction>(null, _ => true, _ => RaiseTerror(), TriggerTiming.After, TriggerPriority.Standard);

        table.Run(rules.ResolveAllFearCards(null));

        Assert.Equal((EndingResult.WinTerrorVictory, 1), (rules.EndingResult, table.Game.FearEarned.NumberOfCards));

        Routine RaiseTerror()
        {
            table.SetTerrorLevel(4);
            yield break;
        }
    }

    /// <summary>The player sees it beside the lands that it changes.</summary>
    [Theory]
    [InlineData("Quarantine", 3)]
    [InlineData("PanickedByWildBeasts", 3)]
    [InlineData("OverseasTradeSeemsSafer", 2)]
    public void ALoadedEffectKnowsItsFearCard(string card, int terrorLevel)
    {
        var table = new TestTable(cards: card);
        table.SetTerrorLevel(terrorLevel);
        table.SetState(StateType.Fear);
        var controller = table.Rules.FearCardControllers.Single(controller => controller.Identifier == card);
        table.Do(table.Rules.ResolveFearCard(table.Rules.StateController, controller));

        table.Load();

        Assert.NotEmpty(table.Rules.StatusEffectControllers);
        Assert.All(table.Rules.StatusEffectControllers, effect => Assert.Equal(card, effect.SourceController?.Identifier));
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

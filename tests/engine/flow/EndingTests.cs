/*
 * Checks how GameController decides that a game has ended, which text and score it gives, and
 * whether a coming ravage could still win. Prepare turns a few words into a game state, and Act
 * then does the least that makes the rules look for an ending. The pieces of a land are given as
 * short texts to Put. The last test compares the totals that the rules draw from the journal with
 * known damage, fear and elements.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Flow;

/// <summary>How a game ends, and what it was worth.</summary>
public sealed class EndingTests
{
    private readonly TestTable _table = new();
    private readonly GameController _rules;

    public EndingTests()
    {
        _rules = _table.Rules;
        // Endings have to be allowed, or no case of this class could reach one.
        _rules.DebugDoNotAllowGameOver = false;
    }

    /// <summary>The whole deck of 12 cards is left except where time runs out.</summary>
    [Theory]
    [InlineData("P 3Z B", "", EndingResult.WinInvadersDestroyed, 10 + 24 + 3 - 1, "The Spirits have rid the island of invaders!")]
    [InlineData("P 2T Z", "terror 4", EndingResult.WinTerrorVictory, 10 + 24 + 1, "The Spirits have scared off all the invaders!")]
    [InlineData("2B", "", EndingResult.WinSacrificeVictory, 10 + 24 - 2, "The Spirits sacrifice themselves and ultimately save the island.")]
    [InlineData("T 4Z B", "", EndingResult.LoseSpiritDestroyed, 4 - 1, "The Spirits have lost their physical connection to the island.")]
    [InlineData("P T Z", "no time", EndingResult.LoseTimeRunsOut, 12 + 1, "The Island is overrun with Invaders; the Spirits cannot stop them.")]
    [InlineData("P E 2B", "no blight", EndingResult.LoseTooMuchBlight, -2, "The Island has been blighted beyond recovery.")]
    public void EachEndingHasItsScoreAndText(string pieces, string situation, EndingResult ending, int score, string text)
    {
        _table["A4"].Put(pieces);
        Prepare(situation);

        Act();

        // A victory is worth 10 plus 2 for each of the 12 cards left, a defeat 1 for each card
        // gone. With one spirit each Zezir adds a point and each blight takes one: "P 3Z B" gives
        // 10 + 24 + 3 - 1 = 36. Blight can push a score below zero, as the -2 of the last case
        // shows.
        Assert.Equal((ending, score), (_rules.EndingResult!.Value, _rules.GetGameScore(out var lines)));
        Assert.Equal($"===== GAME OVER: {text} =====", _table.Actions.OfType<GameOverAction>().Single().ToFriendlyString(pastTense: true));
        Assert.Equal(score, lines.Sum(line => line.Points));
    }

    /// <summary>A whole point needs as many pieces as there are spirits.</summary>
    [Theory]
    [InlineData(EndingResult.WinScenario, 5, "10 Victory|{5d} +5x Difficulty ({d})|10 +2 per Invader Card in deck (5)")]
    [InlineData(EndingResult.LoseAdversary, 3, "0 Defeat|{3d} +3x Difficulty ({d})|7 +1 per Invader Card not in deck (7)")]
    public void HarderGamesAreWorthMore(EndingResult ending, int factor, string expected)
    {
        var table = new TestTable("NorthEast East", adversary: "TheKingdomOfEngland", adversaryLevel: 2, scenario: "GuardTheIslesHeart");
        var (game, lands) = (table.Game, table.Rules.IslandController.LandControllers);
        int difficulty = game.Adversary!.Difficulty + game.Scenario!.Difficulty + 3;
        // ToList fixes the seven cards before they are moved out of the slot they are read from.
        // Of the 12 cards 5 stay in the deck, which gives 2 * 5 = 10 points for a victory and 7
        // for a defeat.
        game.DiscardSlot.AddCards(game.ExploreSlot.Cards.Take(7).ToList());
        lands[3].Put("7Z");
        lands[4].Put("3B");
        game.SetGameOverEndingResult(ending);

        int score = table.Rules.GetGameScore(out var lines);

        // For a factor of 5 the braces produce "{5d}", which becomes five times the difficulty;
        // "{d}" becomes the difficulty itself.
        expected = expected.Replace($"{{{factor}d}}", $"{factor * difficulty}").Replace("{d}", $"{difficulty}");
        // Both endings share the last two lines. With two spirits, 7 Zezir make 3 whole points and
        // 3 blight cost 1; the remainder is dropped.
        Assert.Equal($"{expected}|3 +1 per 2 living Zezir (7)|-1 -1 per 2 Blight on the Island (3)", string.Join('|', lines.Select(line => $"{line.Points} {line.Text}")));
        Assert.Equal(score, lines.Sum(line => line.Points));
    }

    [Theory]
    [InlineData("P E", "")]
    [InlineData("P E", "terror 4, no terror victory, no destruction victory")]
    [InlineData("P", "no destruction victory")]
    [InlineData("P T", "no blight yet")]
    [InlineData("T", "setup")]
    [InlineData("P E", "terror 2, but towns elsewhere")]
    public void TheGameGoesOn(string pieces, string situation)
    {
        _table["A4"].Put(pieces);
        // Each situation lacks one thing for an ending. Terror level 4 does not win while that
        // victory is prevented, the empty blight pool of "no blight yet" does not lose while the
        // card is unflipped, and during setup a missing presence is no defeat yet.
        Prepare(situation);

        Act();

        Assert.Null(_rules.EndingResult);
        // A game that has not ended has the score -1 and no lines. A lost game can reach a
        // negative score too, so only EndingResult tells them apart.
        Assert.Equal(-1, _rules.GetGameScore(out var lines));
        Assert.Empty(lines);
    }

    /// <summary>The Zezir strike back: a town makes 1 fear, and from terror level 2 on explorers don't count.</summary>
    [Theory]
    [InlineData("T 2Z", "", 1, true)]
    [InlineData("T 2Z", "E", 1, true)]
    [InlineData("T 2Z", "E", 2, false)]
    [InlineData("2T Z", "", 1, false)]
    public void RavagesMayWinByTheNextTerrorLevel(string ravaged, string elsewhere, int fearMissing, bool isPossible)
    {
        var land = _table["A4"].Put(ravaged);
        _table["A7"].Put(elsewhere);
        land.Land.AddDefense(new Defend(null, land.Land, 9));
        LeaveFearCards(1);
        // With 1 fear missing, the destroyed town earns the last fear card before the next terror
        // level, and the explorer elsewhere no longer matters. With 2 missing the level stays, and
        // the same explorer prevents the victory.
        _table.Game.FearGenerated = _table.Game.FearRequiredForFearCard - fearMissing;

        Assert.Equal(isPossible, _rules.IsInvadersDestroyedWinPossible([land]));
    }

    [Theory]
    [InlineData(3, 2, true)]
    [InlineData(3, 3, false)]
    [InlineData(2, 2, false)]
    public void RavagesMayWinByTerror(int terrorLevel, int fearMissing, bool isPossible)
    {
        Prepare($"terror {terrorLevel}");
        LeaveFearCards(1);
        _table.Game.FearGenerated = _table.Game.FearRequiredForFearCard - fearMissing;

        // The two lands bring 1 fear each. That covers 2 missing but not 3, and from level 2 it
        // only leads to level 3, which does not win.
        Assert.Equal(isPossible, _rules.IsTerrorWinPossible(new() { [_table["A3"]] = new(0, 0, 0, 0, 0, Fear: 1), [_table["A4"]] = new(9, 9, 9, 9, 9, Fear: 1) }));
    }

    [Fact]
    public void TheJournalKnowsTheNumbersOfTheGame()
    {
        var land = _table["A3"].Put("2T Z P");
        var (town, zezir) = (land.Towns.First(), land.Zezir.First());
        _table.Do(_rules.DealDamage((BaseController?)null, null, new() { [land] = 3, [town] = 1, [zezir] = 1 }));
        // These 2 damage destroy the town. Together with the 1 from before, invaders have taken 3,
        // and the town's 1 fear joins the 5 generated below to make 6.
        _table.Do(_rules.DealDamage((BaseController?)null, null, new() { [land.Towns.Last()] = 2 }));
        _table.Run(_rules.GenerateFear(null, 5));
        // Fire is gained twice in a single gain, so the total has to count elements and not
        // journal entries.
        _table.Do(_rules.GainElements(null, _table.Spirit, [ElementType.Fire, ElementType.Air, ElementType.Fire]));

        Assert.Equal(
            (3, 3, 1, 6, 2),
            (_rules.GetAllDamageToLandsThisGame(), _rules.GetAllDamageToInvadersThisGame(), _rules.GetAllDamageToZezirThisGame(), _rules.GetAllFearGeneratedThisGame(),
                _rules.GetAllElementsGainedThisGame(ElementType.Fire)));
    }

    private void Prepare(string situation)
    {
        if (situation.StartsWith("terror"))
            _table.SetTerrorLevel(situation["terror ".Length] - '0');

        if (situation.Contains("no blight"))
            _table.Game.OutOfGame.AddPieces(_table.Game.BlightCard.BlightLocation.Pieces);

        // Only a situation that ends in these words flips the card as well. "no blight yet"
        // empties the pool above but leaves the card as it is.
        if (situation.EndsWith("no blight"))
            _table.Game.BlightCard.SetFlipped(true);

        if (situation.Contains("no terror victory"))
            _rules.AddToAskList(AskType.PreventTerrorVictoryWinCondition, _table.Spirit);

        if (situation.Contains("no destruction victory"))
            _rules.AddToAskList(AskType.PreventInvadersDestroyedWinCondition, _table.Spirit);

        if (situation.Contains("elsewhere"))
            _table["A7"].Put("T");

        if (situation == "setup")
            _table.SetState(StateType.PlayerSetup);

        if (situation == "no time")
        {
            // With the explore deck empty and Explore as the current state, Act runs that state
            // and time runs out.
            _table.Game.DiscardSlot.AddCards(_table.Game.ExploreSlot.Cards);
            _table.SetState(StateType.Explore);
        }
    }

    /// <summary>The next terror level comes up as soon as these are earned.</summary>
    private void LeaveFearCards(int number)
    {
        // The end of the list is the top of the deck. For a number of 1, cards are discarded until
        // the next terror card is second from the top, with one fear card above it. If the deck
        // holds no such card, the index runs out of range and the test fails.
        while (_table.Game.FearDeck.Cards[^(number + 1)] is not TerrorLevelCard card || card.TerrorLevel != _rules.TerrorLevel + 1)
            _table.Game.FearDiscard.AddCard(_table.Game.FearDeck.TopCard!);
    }

    /// <summary>
    /// An empty rule action is enough, because the rules look for an ending after each rule action.
    /// Running out of time shows only when the Explore state itself is run.
    /// </summary>
    private void Act() => _table.Run(_table.Rules.IsCurrentState(StateType.Explore)
        ? _rules.RunCurrentState(false)
        : _rules.PerformRuleAction(null, _ => _rules.DoNothing(), RuleActionType.SpiritAction));
}

/*
 * Plays whole games in which a CardDealer has joined the rules, and checks which power cards are
 * gained and whether a loaded game repeats the first one. Play creates the game, seats dealer and
 * player, plays to the end and insists on a trial without faults. Game, dealer and player share
 * one seed.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.Tests.Engine.Play;

/// <summary>The rule that brings all cards into the trials.</summary>
public sealed class CardDealerTests
{
    [Fact]
    public void ItDealsAllCardsOfTheGameWithinAFewGames()
    {
        var waiting = new HashSet<string>();
        var dealt = new HashSet<string>();

        for (int seed = 1; seed <= 40; seed++)
        {
            var rules = Play(seed, keepsFiles: false).Rules;
            waiting.UnionWith(rules.CardControllers.Where(card => card.IsMinorPowerCard || card.IsMajorPowerCard).Select(card => card.Identifier!));
            // The journal tells which cards were really gained; the sets grow over all 40 games,
            // so a card needs to turn up in just one.
            dealt.UnionWith(rules.Journal.FindJournalEntries<GainPowerCardJournalEntry>().Select(entry => entry.PowerCardGained.Identifier!));
        }

        // Without this check an empty set of cards would pass the next line.
        Assert.NotEmpty(waiting);
        Assert.Empty(waiting.Except(dealt));
    }

    [Theory]
    [InlineData(6)]
    [InlineData(7)]
    public void ALoadedGameGetsTheSameCards(int seed)
    {
        var trial = Play(seed, keepsFiles: true);
        string end = GamePosition.Describe(trial.Rules);

        // Every fifth file is resumed, at index 0, 5, 10 and so on.
        foreach (var (bytes, moment) in trial.ContinueFiles.Where((_, i) => i % 5 == 0))
        {
            var resumed = trial.Resume(bytes);
            resumed.PlayToEnd();
            Assert.True(end == GamePosition.Describe(resumed.Rules), $"Loaded from {moment}, the game ends in another way.");
        }
    }

    private static GameTrial Play(int seed, bool keepsFiles)
    {
        var game = PlayableContent.CreateGame(seed, ["A"], ["RiverSurgesInSunlight"], usingMireAndMoth: true);
        var trial = new GameTrial(game, Seat);

        // Files are kept only from here on, so this must come before the game is played.
        if (keepsFiles)
            trial.KeepContinueFiles();

        trial.PlayToEnd();
        Assert.Empty(trial.Faults);
        return trial;

        GamePlayer Seat(GameController rules)
        {
            new CardDealer(rules, seed).Join();
            return new RandomPlayer(rules, seed);
        }
    }
}

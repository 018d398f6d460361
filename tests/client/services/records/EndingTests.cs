/*
 * Checks which achievements, wins and losses a game leaves behind once it has ended. The theories
 * build a game from a line of words, hand it or something made from it to DIZivuvaDedere, and read
 * the outcome back through IsEarned, FindRecord or GetStat. The last test lets a GameDriver play
 * instead and records from within the rules, at the moment the game is over. The recorded state is
 * static and shared, so the tests rely on the base class for a fresh sign-in before each one and a
 * reset after it.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.ServicesRecords;

/// <summary>What remains of a game, for each way to end it.</summary>
public sealed class EndingTests : RecordTest
{
    /// <summary>Each row names only what it is about: an achievement, or one with a minus that doesn't come.</summary>
    [Theory]
    [InlineData(EndingResult.WinInvadersDestroyed, "", "1-0", "WinBasic WinTerrorI -WinTerrorVictory -WinSacrifice -WinStandard")]
    [InlineData(EndingResult.WinInvadersDestroyed, "TerrorLevel2", "1-0", "WinBasic -WinTerrorI")]
    [InlineData(EndingResult.WinTerrorVictory, "", "1-0", "WinBasic WinTerrorVictory -WinTerrorI -WinSacrifice")]
    [InlineData(EndingResult.WinSacrificeVictory, "", "1-0", "WinBasic WinSacrifice -WinTerrorI -WinTerrorVictory")]
    [InlineData(EndingResult.WinScenario, "ZezirInsurrection", "1-0", "WinBasic -WinTerrorI -WinTerrorVictory -WinSacrifice")]
    [InlineData(EndingResult.LoseSpiritDestroyed, "thematic", "0-1", "-WinBasic -WinThematic")]
    [InlineData(EndingResult.LoseTimeRunsOut, "", "0-1", "-WinBasic")]
    [InlineData(EndingResult.LoseTooMuchBlight, "", "0-1", "-WinBasic")]
    [InlineData(EndingResult.LoseAdversary, "England6", "0-1", "-WinBasic -WinStandard -WinLowDifficulty")]
    [InlineData(EndingResult.LoseScenario, "GuardTheIslesHeart Sweden1", "0-1", "-WinBasic -WinStandard")]

    // Difficulties 3, 4, 5, 6, 8, 16 and 17.
    [InlineData(EndingResult.WinScenario, "thematic", "1-0", "WinThematic -WinLowDifficulty")]
    [InlineData(EndingResult.WinScenario, "Sweden3", "1-0", "WinStandard WinLowDifficulty -WinMediumDifficulty -WinThematic")]
    [InlineData(EndingResult.WinScenario, "England3", "1-0", "WinLowDifficulty -WinMediumDifficulty")]
    [InlineData(EndingResult.WinScenario, "Sweden4", "1-0", "WinLowDifficulty WinMediumDifficulty -WinHighDifficulty")]
    [InlineData(EndingResult.WinScenario, "England5", "1-0", "WinMediumDifficulty WinHighDifficulty -WinSuperDifficulty")]
    [InlineData(EndingResult.WinScenario, "England6 GuardTheIslesHeart thematic", "1-0", "WinHighDifficulty -WinSuperDifficulty")]
    [InlineData(EndingResult.WinScenario, "England6 RitualsOfTerror thematic", "1-0", "WinLowDifficulty WinMediumDifficulty WinHighDifficulty WinSuperDifficulty")]

    // Easier rules: a victory is one, but it goes into no statistics. Without a blight card it is no standard game.
    [InlineData(EndingResult.WinTerrorVictory, "UnlimitedUndo England6 thematic", "0-0", "WinBasic WinStandard -WinTerrorVictory -WinThematic -WinLowDifficulty")]
    [InlineData(EndingResult.WinTerrorVictory, "NoBlightCard England6", "0-0", "WinBasic -WinStandard")]
    [InlineData(EndingResult.LoseTooMuchBlight, "UnlimitedUndo", "0-0", "-WinBasic")]
    [InlineData(EndingResult.WinTerrorVictory, "tutorial NoBlightCard", "0-0", "-WinBasic -WinTerrorVictory")]
    public void AGameLeavesItsTrace(EndingResult ending, string setup, string record, string achievements)
    {
        var game = CreateGame(setup);
        // The word tutorial is read here, for the flag of the recording. In the last row it keeps
        // even WinBasic away, whereas NoBlightCard alone still leaves that one.
        DIZivuvaDedere.RecordEndGame(End(game, ending), isTutorialEnabled: setup.Contains("tutorial"));

        // Closing the program changes nothing.
        SignIn();
        // The names lose their minus, and each gets it back if it isn't earned, so the rebuilt
        // line equals the row only when every name behaves as written. With "WinBasic
        // -WinTerrorI", an earned WinTerrorI gives "WinBasic WinTerrorI", and the failure shows
        // the whole line.
        Assert.Equal(achievements, string.Join(' ', achievements.Split(' ').Select(static name => name.TrimStart('-')).Select(static name => IsEarned(name) ? name : "-" + name)));
        // A game without an adversary or a scenario has null there, which OfType drops. Whatever
        // is left, the spirit at least, must have the same wins and losses.
        Assert.All(new[] { game.Spirits[0].Identifier, game.Adversary?.Identifier, game.Scenario?.Identifier }.OfType<string>(), name => Assert.Equal(record, FindRecord(name)));
    }

    [Theory]
    [InlineData("Sweden2 Blitz", "0-1")]
    [InlineData("Sweden2 NoBlightCard", "0-0")]
    public void AnAbandonedGameIsLostUnlessItWasEasier(string setup, string record)
    {
        DIZivuvaDedere.RecordAbandonedGame(CreateGame(setup));
        Assert.Equal(record, FindRecord("RiverSurgesInSunlight"));
        // The adversary has a record of its own under its full identifier; CreateGame found it by
        // the ending "Sweden".
        Assert.Equal(record, FindRecord("TheKingdomOfSweden"));
    }

    /// <summary>During a game, too: nothing of an easier one, and nothing that a rule prevented.</summary>
    [Theory]
    [InlineData("", true, 3)]
    [InlineData("", false, 0)]
    [InlineData("StartOfGameGrowth", true, 0)]
    public void OnlyWhatHappensInFullGamesIsCounted(string setup, bool isSuccessful, int counted)
    {
        var rules = new GameController(CreateGame(setup));
        var action = new GainEnergyAction(rules, null, rules.SpiritControllers[0], 3, fromPresenceTrack: false);
        action.SetSuccessful(isSuccessful);
        // The action is checked without having been carried out, its success set by hand. What is
        // counted is therefore its own amount: 3 after a success in a full game, otherwise 0.
        DIZivuvaDedere.CheckGainEnergyAction(action);
        Assert.Equal(counted, SocialHelper.GetStat(DIZivuvaDedere.Stat_EnergyGained));
    }

    /// <summary>The last Zezir fall together with an invader: the game is lost before anybody is told of him, but the journal has him.</summary>
    [Fact]
    public void WhatTheEndCutsOffCountsAsWell()
    {
        var driver = new GameDriver(CreateGame("ZezirInsurrection"), rules => new GreedyPlayer(rules, 1));
        var rules = driver.Rules;

        while (rules.TurnIndex < 1)
            driver.Step();

        // This has to be in place before the destruction below, because that is what ends the
        // game.
        rules.AddDidPerformActionHandler(static action => action is GameOverAction, Record);
        // The driver's turns may have destroyed invaders already, so the count before is kept and
        // just the difference is tested.
        int before = DIZivuvaDedere.GetStatFromGame(rules, DIZivuvaDedere.Stat_InvadersDestroyed)!.Value;
        // One action takes all Zezir and, last in the list, a single invader: the one by which the
        // journal has to grow.
        var destruction = rules.DestroyPieces(null, [.. rules.IslandController.Zezir, rules.IslandController.Invaders.First()]);
        rules.Run(rules.DoAction(destruction));

        while (!driver.IsOver)
            driver.Step();

        Assert.Equal(EndingResult.LoseScenario, rules.EndingResult);
        Assert.Equal(before + 1, DIZivuvaDedere.GetStatFromGame(rules, DIZivuvaDedere.Stat_InvadersDestroyed));
        // This is the player's statistic, not the journal of the game: the recording at the end
        // has to bring the invader in there as well.
        Assert.Equal(1, SocialHelper.GetStat(DIZivuvaDedere.Stat_InvadersDestroyed));

        // The yield break makes this an iterator, so it can return a Routine without creating one;
        // it ends at once and doesn't hold up the rules.
        static Routine Record(GameAction over)
        {
            DIZivuvaDedere.RecordEndGame(over.GameController!, isTutorialEnabled: false);
            yield break;
        }
    }
}

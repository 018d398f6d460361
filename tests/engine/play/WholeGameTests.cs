/*
 * Plays games from a seed to the end with automatic players and looks for faults, a missing result
 * and logged warnings or errors. Play builds and finishes a game, keeping its saves on the way;
 * ResumeAll then loads each save, plays on and compares the final position with the first one.
 */
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.Tests.Engine.Play;

/// <summary>Whole games, from the set-up to the end. The simulate tool plays thousands of them in the same way.</summary>
public sealed class WholeGameTests : IDisposable
{
    private const string River = "RiverSurgesInSunlight";
    private const string Earth = "VitalStrengthOfTheEarth";

    /// <summary>
    /// Collects what is logged during one test case, as xUnit makes a new instance for each. The
    /// tests read it at their end, before Dispose.
    /// </summary>
    private readonly LogCapture _log = new();

    public static TheoryData<string, string[]> Tables => new()
    {
        { "random", [River] },
        { "random", [Earth] },
        { "random", [River, Earth] },
        { "greedy", [River] },
        { "greedy", [Earth, River] },
        { "idle", [Earth] },
        { "idle", [River] },
    };

    public void Dispose() => _log.Dispose();

    [Theory]
    [MemberData(nameof(Tables))]
    public void EveryGameEndsByItsRules(string player, string[] spirits)
    {
        for (int seed = 0; seed < 15; seed++)
        {
            var trial = Play(player, spirits, seed);
            Assert.Empty(trial.Faults);
            Assert.NotNull(trial.Rules.EndingResult);
        }

        Assert.Empty(_log.Warnings.Concat(_log.Errors));
    }

    /// <summary>
    /// A different end means that a save lacks something the rest of the game depends on, for
    /// example a random state or an effect still running.
    /// </summary>
    [Theory]
    [MemberData(nameof(Tables))]
    public void AGameGoesOnFromEachOfItsSavesToTheSameEnd(string player, string[] spirits) => ResumeAll(Play(player, spirits, seed: 100));

    /// <summary>It lets elements go that it could have chosen. Whoever loads at the end of that turn may not choose them after all.</summary>
    [Fact]
    public void WhatHasEndedWithTheTurnStaysEndedAfterLoading() => ResumeAll(Play("random", ["BringerOfDreamsAndNightmares"], seed: 5));

    private void ResumeAll(GameTrial trial)
    {
        string end = GamePosition.Describe(trial.Rules);
        // Without any save the loop below would check nothing and pass.
        Assert.NotEmpty(trial.ContinueFiles);

        foreach (var (bytes, moment) in trial.ContinueFiles)
        {
            var resumed = trial.Resume(bytes);
            resumed.PlayToEnd();
            Assert.Empty(resumed.Faults);
            Assert.True(end == GamePosition.Describe(resumed.Rules), $"Loaded from {moment}, the game ends in another way.");
        }

        Assert.Empty(_log.Warnings.Concat(_log.Errors));
    }

    /// <summary>
    /// Each spirit gets one board in order, so two spirits play on A and B. Game and player share
    /// the seed.
    /// </summary>
    private static GameTrial Play(string player, string[] spirits, int seed)
    {
        string[] boards = [.. new[] { "A", "B", "C", "D" }.Take(spirits.Length)];
        var trial = new GameTrial(PlayableContent.CreateGame(seed, boards, spirits), rules => GamePlayerFactory.Create(player, rules, seed));
        // Has to come before PlayToEnd, which is when the saves arise.
        trial.KeepContinueFiles();
        trial.PlayToEnd();
        return trial;
    }
}

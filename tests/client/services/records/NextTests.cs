/*
 * Follows the recommendation that FindNext gives after a victory and checks that it leads on to
 * something new. Win ends a game as won, records it and returns the recommended sentence, which
 * the tests compare or read to set up the next game. What was recorded earlier in the same test
 * decides the answer, so the order of the games matters.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.ServicesRecords;

/// <summary>What the end of a game recommends.</summary>
public sealed class NextTests : RecordTest
{
    private const string River = "RiverSurgesInSunlight";

    /// <summary>From one victory to the next: each names something that can be chosen, none names anything twice, and in the end all is done.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("NoBlightCard ")]
    public void WhoeverFollowsItDoesEverythingOnce(string easier)
    {
        var done = new List<string>();
        var game = CreateGame(easier + "Sweden1");

        // An empty sentence means that nothing is left to recommend, and it ends the loop. The
        // check against repetitions also keeps the loop from going round forever.
        while (Win(game) is { Length: > 0 } next)
        {
            Assert.DoesNotContain(next, done);
            done.Add(next);

            // The sentence names titles, not identifiers, so each title is looked for in it.
            // Without a match the game falls back to River.
            string spirit = GameConstants.AvailableSpirits.FirstOrDefault(name => next.Contains(DefinitionCache.FindDefinitionByIdentifier<SpiritDefinition>(name)!.Title!)) ?? River;
            string scenario = GameConstants.AvailableScenarios.FirstOrDefault(name => next.Contains(DefinitionCache.FindDefinitionByIdentifier<ScenarioDefinition>(name)!.Title!)) ?? "";
            // The sentence ends with the level and a full stop, so the last character but one is
            // the digit: "level 2." gives "Sweden2". The blank at the end of easier keeps the
            // words apart.
            game = CreateGame(easier + (next.Contains("Sweden at level") ? "Sweden" + next[^2] : scenario), spirit);
        }

        // Sweden1 and River are done by the first game. That leaves levels 2 to 6, the other
        // spirits and all scenarios.
        Assert.Equal(5 + GameConstants.AvailableSpirits.Count - 1 + GameConstants.AvailableScenarios.Count, done.Count);
    }

    /// <summary>A level that is easier than one already beaten is nothing new.</summary>
    [Theory]
    [InlineData("England4", "England1", "Next: beat England at level 5.")]
    [InlineData("England6", "England1", "Next: play")]
    [InlineData("England6", "Sweden6", "Next: play")]
    [InlineData("England6", "England0", "Next: play")]
    [InlineData("", "England0", "Next: beat England at level 1.")]
    public void TheNextLevelIsAboveTheHighestOne(string before, string now, string next)
    {
        // Only the record of this first victory matters; its own recommendation is ignored. After
        // England4, a victory over England1 must lead to level 5, not 2.
        Win(CreateGame(before));
        Assert.StartsWith(next, Win(CreateGame(now)));
    }

    /// <summary>A lost or abandoned game has shown its spirit.</summary>
    [Fact]
    public void WhatWasLostOrLeftWasPlayed()
    {
        // With the abandoned and the won game below, every spirit has been played, so the advice
        // turns from playing to winning. NoBlightCard keeps these games out of wins and losses,
        // yet they count as played.
        foreach (string spirit in GameConstants.AvailableSpirits.Skip(2))
            DIZivuvaDedere.RecordEndGame(End(CreateGame("NoBlightCard", spirit), EndingResult.LoseTimeRunsOut), isTutorialEnabled: false);

        DIZivuvaDedere.RecordAbandonedGame(CreateGame("NoBlightCard", GameConstants.AvailableSpirits[1]));
        Assert.Contains("Next: win", Win(CreateGame("", GameConstants.AvailableSpirits[0])));
    }

    private static string Win(Game game)
    {
        DIZivuvaDedere.RecordEndGame(End(game, EndingResult.WinInvadersDestroyed), isTutorialEnabled: false);
        return DIZivuvaDedere.FindNext(game);
    }
}

/*
 * Covers how a watched game is chosen and how one game follows another. The first test turns a
 * command line into options, or into the message of its FormatException, and compares either as
 * text. The second loads the spectator's scene, skips ahead faster than islands are built, and
 * counts what is left.
 */
using Quillmarsh.Emberveil.Tests.Client.GamePanels;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Developer;

/// <summary>A game that plays itself, and the island that follows it.</summary>
public sealed class SpectatorTests : ViewTest
{
    [Theory]
    [InlineData("", "1 A,B")]
    [InlineData("--seed 12 --boards C,A --2d", "12 C,A flat")]
    [InlineData("--spirits VitalStrengthOfTheEarth", "1 A")]
    [InlineData("--boards D,C,B,A", "1 D,C,B,A")]
    [InlineData("--boards A,NorthEast", "A, B, C and D don't lie beside boards of the old map.")]
    [InlineData("--boards A,Z", "--boards can't be \"Z\"")]
    [InlineData("--boards A,A", "--boards names something twice.")]
    [InlineData("--boards A --spirits VitalStrengthOfTheEarth,RiverSurgesInSunlight", "Each spirit needs a board of its own.")]
    [InlineData("--seed x", "--seed needs a whole number, not \"x\".")]
    [InlineData("--seed", "--seed needs a value.")]
    [InlineData("--speed 3", "\"--speed\" is unknown.")]
    public void TheArgumentsSayWhichGameIsWatched(string arguments, string expected)
    {
        string result;

        try
        {
            // Without RemoveEmptyEntries the empty command line would become one empty argument
            // instead of none.
            var options = SpectatorOptions.Parse(arguments.Split(' ', StringSplitOptions.RemoveEmptyEntries));
            result = $"{options.Seed} {string.Join(',', options.Boards)}{(options.IsFlat ? " flat" : "")}";
        }
        catch (FormatException problem)
        {
            result = problem.Message;
        }

        // Comparing the start lets a message go on after the tested words, for instance with a
        // list of what is allowed.
        Assert.StartsWith(expected, result);
    }

    /// <summary>Islands that were given up half-built must not stay, and neither must the one that was seen until then.</summary>
    [Fact]
    public void WhoeverHurriesThroughTheGamesSeesOneIsland()
    {
        SpectatorScene.Load(SpectatorOptions.Parse(["--boards", "A"]));
        Frame();
        var games = Player.Find<WatchedGames>();
        Wait(0.2f);

        // No frame passes between these calls, so each one meets the work of the last unfinished.
        for (int i = 0; i < 3; i++)
            games.ShowNextGame();

        Player.Until(() => games.Screen.IsWaitingForPlayer, seconds: 10);
        Assert.Single(Find<IslandView>());
        // Without --seed the first game has seed 1, and each step adds one: 2, 3, 4.
        Assert.Equal(4, games.Screen.GameController!.Game.RandomSeed);
    }

    /// <summary>
    /// Takes inactive nodes along, so that an island that was merely hidden is counted as well.
    /// </summary>
    private static List<T> Find<T>()
        where T : class
    {
        var found = new List<T>();

        foreach (var root in Scenes.Active!.Roots)
            root.GetInChildren(found, inactive: true);

        return found;
    }
}

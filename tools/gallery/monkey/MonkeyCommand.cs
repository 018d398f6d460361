/*
 * Plays one game for each seed, counting up from the given one, and turns the result into an exit
 * code: 0 if no game noted a fault, 1 if at least one did, 2 if the arguments can't be read. Each
 * game is made, played and disposed of before the next begins, because a game changes settings of
 * the whole process while it lives.
 */
using System.Diagnostics;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Lets a monkey play many games on the real screen and tells what broke.</summary>
internal static class MonkeyCommand
{
    private const int Well = 0, Broken = 1, WrongUse = 2;
    private const int UsualGames = 20, UsualMoves = 1500;

    public static int Run(string[] arguments)
    {
        if (!CommandNumbers.TryRead(arguments, new() { ["--games"] = UsualGames, ["--seed"] = 1, ["--moves"] = UsualMoves }, out var values))
            return WrongUse;

        int broken = 0;

        // With --seed 5 and --games 3 the seeds are 5, 6 and 7.
        for (int seed = values["--seed"], last = seed + values["--games"] - 1; seed <= last; seed++)
            broken += Play(seed, values["--moves"]) ? 0 : 1;

        Console.WriteLine($"{values["--games"] - broken} games went well, {broken} did not.");
        return broken == 0 ? Well : Broken;
    }

    private static bool Play(int seed, int moves)
    {
        var begin = Stopwatch.GetTimestamp();
        using var game = new MonkeyGame(seed);
        game.Play(moves);
        Console.WriteLine($"{seed,4}  {game}  {Stopwatch.GetElapsedTime(begin).TotalSeconds:0} s");

        foreach (string fault in game.Faults)
            Console.WriteLine("      " + fault.ReplaceLineEndings(Environment.NewLine + "      "));

        return game.Faults.Count == 0;
    }
}

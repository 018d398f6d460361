/*
 * Plays one AnswerGame for each seed in a row, prints its faults, and returns 1 if any game had
 * some. The games run one after the other and share one painter, which exists only if a folder for
 * pictures is given.
 */
using System.Diagnostics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Plays many games in every layout of the screen and tells which answers the pointer didn't reach.</summary>
internal static class AnswerCommand
{
    private const int Well = 0, Broken = 1, WrongUse = 2;
    private const int UsualGames = 12;

    public static int Run(string[] arguments)
    {
        // Words before the first option are the folder and then the cards, so cards can't be given
        // without a folder.
        string[] words = [.. arguments.TakeWhile(static argument => !argument.StartsWith('-'))];
        string? folder = words.FirstOrDefault();

        if (!CommandNumbers.TryRead(arguments[words.Length..], new() { ["--games"] = UsualGames, ["--seed"] = 1 }, out var values))
            return WrongUse;

        if (folder != null)
            Directory.CreateDirectory(folder);

        using var gpu = folder == null ? null : new OffscreenPainter();
        int broken = 0;

        // With 12 games from seed 5 the seeds are 5 to 16. With 0 games the loop doesn't run and
        // the result is Well.
        for (int seed = values["--seed"], last = seed + values["--games"] - 1; seed <= last; seed++)
            broken += Play(seed, gpu, folder ?? "", [.. words.Skip(1)]) ? 0 : 1;

        Console.WriteLine($"{values["--games"] - broken} games went well, {broken} did not.");
        return broken == 0 ? Well : Broken;
    }

    private static bool Play(int seed, OffscreenPainter? gpu, string folder, string[] cards)
    {
        var begin = Stopwatch.GetTimestamp();
        using var game = new AnswerGame(seed, gpu, folder, cards);
        game.Play();
        Console.WriteLine($"{seed,4}  {game}  {Stopwatch.GetElapsedTime(begin).TotalSeconds:0} s");

        foreach (string fault in game.Faults)
            Console.WriteLine("      " + fault.ReplaceLineEndings(Environment.NewLine + "      "));

        return game.Faults.Count == 0;
    }
}

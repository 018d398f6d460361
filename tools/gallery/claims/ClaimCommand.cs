/*
 * Splits the games among child processes of the same program and sums up their findings. Run
 * without a share starts one process per job through PlayShare; a process with a share plays its
 * seeds through Play and writes one JSON line per claim to standard output. The parent reads these
 * lines into one table, prints it and turns it into the exit code.
 */
using System.Diagnostics;
using System.Globalization;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Plays many games and compares what the screen says by itself with what happens.</summary>
internal static class ClaimCommand
{
    private const int Well = 0, Broken = 1, WrongUse = 2;
    private const int UsualGames = 20;

    /// <summary>For another process that plays some of the games, since each has only one screen.</summary>
    private const string Share = "--share";

    public static int Run(string[] arguments)
    {
        if (!CommandNumbers.TryRead(arguments, new() { ["--games"] = UsualGames, ["--seed"] = 1, ["--jobs"] = 1, [Share] = -1 }, out var values))
            return WrongUse;

        int first = values["--seed"], games = values["--games"], jobs = values["--jobs"];
        var table = new ClaimTable();

        if (values[Share] >= 0)
        {
            // The stride is the number of jobs, so the shares do not overlap: from seed 1 with 20
            // games and 3 jobs, share 0 plays 1, 4 and so on up to 19, and share 2 plays 3, 6 and
            // so on up to 18.
            for (int seed = first + values[Share]; seed < first + games; seed += jobs)
                foreach (string line in Play(seed).ToLines())
                    Console.WriteLine(line);

            return Well;
        }

        Parallel.For(0, jobs, new() { MaxDegreeOfParallelism = jobs }, share => PlayShare([.. arguments, Share, share.ToString(CultureInfo.InvariantCulture)], table));
        table.Print(Console.Out);
        return table.IsTrue ? Well : Broken;
    }

    private static void PlayShare(string[] arguments, ClaimTable table)
    {
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["claims", .. arguments]) { RedirectStandardOutput = true })!;

        // The log stands there, too.
        while (process.StandardOutput.ReadLine() is { } line)
            if (!line.StartsWith('{'))
                Console.Error.WriteLine(line);
            else
                lock (table)
                    table.AddLine(line);

        process.WaitForExit();

        // A share ends with Well even when claims were untrue, since its lines carry that. Another
        // code means that the process broke off and games may be missing.
        if (process.ExitCode == Well)
            return;

        lock (table)
            table.Add("All games are played", false, string.Join(' ', arguments));
    }

    private static ClaimTable Play(int seed)
    {
        var begin = Stopwatch.GetTimestamp();
        var table = new ClaimTable();
        using var game = new ClaimGame(seed, table);
        game.Play();
        Console.Error.WriteLine($"{seed,4}  {game}  {Stopwatch.GetElapsedTime(begin).TotalSeconds:0} s");
        return table;
    }
}

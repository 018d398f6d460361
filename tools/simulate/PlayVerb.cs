using System.Diagnostics;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.Simulate;

/// <summary>Plays whole games, one for each seed, and reports whatever is wrong with them.</summary>
internal sealed class PlayVerb : Verb
{
    public override string Name => "play";

    public override string Usage =>
        $"[--games 100] {GameOptions.Usage} [--player {string.Join('|', GamePlayerFactory.Names)}] [--log] [--resume [3|all]] [--jobs 4]\n"
        + "      plays games without a screen; --log tells them, --resume loads saves on the way and compares the ends";

    public override bool Run(Options options, TextWriter output)
    {
        var game = new GameOptions(options, PlayableContent.SpiritIdentifiers);
        int games = options.GetNumber("games", usual: 1, least: 1);
        int jobs = options.GetNumber("jobs", usual: 1, least: 1);
        string player = options.FindOneOf("player", GamePlayerFactory.Names) ?? "random";
        using var hangWatch = new HangWatch(output);
        var table = new GameTable(game.CreatePlayableGame, player, options.GetFlag("log"), GetResumes(options), hangWatch);
        options.RejectUnknown();

        var watch = Stopwatch.StartNew();
        var results = new GameResult[games];
        Parallel.For(0, games, new ParallelOptions { MaxDegreeOfParallelism = jobs }, i => results[i] = table.Play(game.Seed + i));
        return new PlayReport(results, watch.Elapsed).Print(output);
    }

    /// <summary>How many files of each game are loaded again.</summary>
    private static int GetResumes(Options options)
    {
        const string name = "resume";

        if (!options.IsGiven(name))
            return 0;

        if (!options.HasValue(name))
            return 5;

        return options.Find(name) == "all" ? int.MaxValue : options.GetNumber(name, usual: 0, least: 0);
    }
}

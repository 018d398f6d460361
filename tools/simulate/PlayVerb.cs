/*
 * Reads the options, plays one game for each seed from the first one upwards, on several threads
 * if asked, and prints coverage and report. A GameTable plays the games, and a HangWatch looks
 * after them until the run is over. The run succeeds only if the report finds nothing wrong and
 * the coverage, if counted, is complete.
 */
using System.Diagnostics;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.Simulate;

/// <summary>Plays whole games, one for each seed, and reports whatever is wrong with them.</summary>
internal sealed class PlayVerb : Verb
{
    public override string Name => "play";

    public override string Usage =>
        $"[--games 100] {GameOptions.Usage} {GameOptions.SeriesUsage} [--player {string.Join('|', GamePlayerFactory.Names)}] [--deal] [--log] "
        + $"[--resume [3|all]] [--coverage [--may-miss {string.Join(',', Coverage.Kinds)}]] [--jobs 4]\n"
        + "      plays games without a screen. --deal gives the spirits further power cards each turn, in turn from all there are, also the\n"
        + "      expansion's; --log tells the games, --resume loads saves on the way and compares the ends. --coverage counts what came up; the\n"
        + "      exit code is 1 when something never did, except for what --may-miss names";

    public override bool Run(Options options, TextWriter output)
    {
        var game = new GameOptions(options, PlayableContent.AllSpiritIdentifiers, isSeries: true);
        // By default just enough games for each combination of the series to come up once.
        int games = options.GetNumber("games", usual: game.SeriesLength, least: 1);
        int jobs = options.GetNumber("jobs", usual: 1, least: 1);
        string player = options.FindOneOf("player", GamePlayerFactory.Names) ?? "random";
        using var hangWatch = new HangWatch(output);
        bool isDealing = options.GetFlag("deal");
        var coverage = options.GetFlag("coverage") ? new Coverage() : null;
        var mayMiss = options.FindSeveralOf("may-miss", Coverage.Kinds) ?? [];
        var table = new GameTable(
            seed => game.CreatePlayableGame(seed, isDealing), player, isDealing, options.GetFlag("log"), GetResumes(options), coverage, hangWatch);
        // Has to follow the last option that is read, or a valid name would count as unknown; it
        // also stops a misspelt run before any game starts.
        options.RejectUnknown();

        var watch = Stopwatch.StartNew();
        var results = new GameResult[games];
        // Each game writes only its own slot, so no lock is needed and the results stay in seed
        // order however many jobs run.
        Parallel.For(0, games, new ParallelOptions { MaxDegreeOfParallelism = jobs }, i => results[i] = table.Play(game.Seed + i));
        bool isComplete = coverage?.Print(output, mayMiss) ?? true;
        // Print stands first because the operator would skip the report if an incomplete coverage
        // came before it.
        return new PlayReport(results, watch.Elapsed).Print(output) && isComplete;
    }

    /// <summary>How many files of each game are loaded again.</summary>
    private static int GetResumes(Options options)
    {
        const string name = "resume";

        if (!options.IsGiven(name))
            return 0;

        if (!options.HasValue(name))
            return 5;

        // The largest number makes GameTable load every file that a game kept.
        return options.Find(name) == "all" ? int.MaxValue : options.GetNumber(name, usual: 0, least: 0);
    }
}

/*
 * Times the engine in three ways and prints a line for each result. Report repeats one action and
 * gives its median and slowest run, MeasureSaves applies it to a long game in memory and on disk,
 * and MeasureGames plays many games and splits their time by state. Games and random players get
 * fixed seeds, so repeated runs measure the same work.
 */
using System.Diagnostics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.Simulate;

/// <summary>Measures what must be fast: setting up, saving and loading, and whole games.</summary>
internal sealed class BenchVerb : Verb
{
    /// <summary>More than the longest game with four spirits writes.</summary>
    private const int LongJournal = 4_000;

    public override string Name => "bench";
    public override string Usage => "\n      measures new games, saving and loading, and played games";

    public override bool Run(Options options, TextWriter output)
    {
        // The verb takes no options, so a mistyped one is refused before the long measuring
        // starts.
        options.RejectUnknown();
        Report(output, "a new game, one board", 200, () => CreateGame(1, 1));
        Report(output, "a new game, four boards", 200, () => CreateGame(1, 4));
        MeasureSaves(output);

        foreach (int boards in (int[])[1, 2, 4])
            MeasureGames(output, boards);

        return true;
    }

    private static void MeasureSaves(TextWriter output)
    {
        // The game is played and lengthened before it is encoded, so that the label, the bytes and
        // the files all describe the long journal.
        var game = CreateGame(1, 4);
        CreateDriver(game, 1).PlayToEnd();
        Lengthen(game.Journal);
        byte[] bytes = SaveFormat.Write(game);
        string label = $"four spirits, {game.Journal.JournalEntries.Count} journal entries, {bytes.Length / 1024} KB";
        Report(output, $"encoding {label}", 30, () => SaveFormat.Write(game));
        Report(output, $"decoding {label}", 30, () => SaveFormat.Read(bytes));
        MeasureFiles(output, game, label);
    }

    private static void MeasureFiles(TextWriter output, Game game, string label)
    {
        // The path is shared by the whole process. It points to a temporary folder meanwhile, so
        // that the bench does not write over the player's own saved game.
        string usualFolder = GameSerializer.PersistentDataPath;
        GameSerializer.PersistentDataPath = Directory.CreateTempSubdirectory("emberveil-bench-").FullName;

        try
        {
            // Saving must come first, as it writes the game that is loaded next.
            Report(output, $"saving {label}", 30, () => GameSerializer.SaveForContinue(game, null));
            Report(output, $"loading {label}", 30, () => GameSerializer.LoadContinueGame(null));
        }
        finally
        {
            // Deletes before restoring: the other way round, this would remove the usual folder
            // with all it holds.
            Directory.Delete(GameSerializer.PersistentDataPath, recursive: true);
            GameSerializer.PersistentDataPath = usualFolder;
        }
    }

    /// <summary>Repeats the largest kind of entry.</summary>
    private static void Lengthen(Journal journal)
    {
        var uses = journal.FindJournalEntries<UseActivationJournalEntry>();

        // Goes round the recorded uses until the journal is long enough; one that is long already
        // stays as it is. At least one use must exist, or the remainder divides by zero. The
        // number i behind the identifier tells the copies apart.
        for (int i = 0; journal.JournalEntries.Count < LongJournal; i++)
        {
            var use = uses[i % uses.Count];
            journal.RecordUseActivationJournalEntry(
                journal.Game, use.Source, use.ActivationType, $"{use.ActivationInstanceIdentifier}{i}", use.PowerTarget, use.ElementTypes, use.SelectionIndex,
                use.Power, use.Location, use.ChoiceIdentifiers, use.ShouldSpendEnergy, use.Pieces);
        }
    }

    private static void MeasureGames(TextWriter output, int boards)
    {
        const int games = 200;
        var times = new Dictionary<string, TimeSpan>();
        var watch = Stopwatch.StartNew();

        for (int seed = 1; seed <= games; seed++)
        {
            // Start marks the end of the last counted part. Count moves it on, so the parts follow
            // each other without gaps.
            var start = watch.Elapsed;
            var driver = CreateDriver(CreateGame(seed, boards), seed);
            Count("set-up");
            driver.StateEnded += () => Count($"{driver.Rules.Game.State?.StateType}");
            driver.PlayToEnd();
            // Takes the time since the last StateEnded, which no event would count.
            Count("the last state");

            void Count(string part)
            {
                // Adds up over all the games. If set-up ends at 10 ms and the first state at 14
                // ms, set-up gets 10 and that state 4.
                times[part] = times.GetValueOrDefault(part) + (watch.Elapsed - start);
                start = watch.Elapsed;
            }
        }

        // 200 games in 4 seconds print as 50.0 games/s.
        output.WriteLine($"{games / watch.Elapsed.TotalSeconds,8:0.0} games/s with {boards} board(s). Where the time goes:");

        foreach (var (part, time) in times.OrderByDescending(part => part.Value))
            output.WriteLine($"{100 * time / watch.Elapsed,15:0} %  {part}");
    }

    /// <summary>The median tells what a player feels; the slowest tells about the collector and the disk.</summary>
    private static void Report(TextWriter output, string what, int times, Action action)
    {
        // The first run counts too, so the cost of warming up can show as the slowest.
        var durations = new List<double>();

        for (int i = 0; i < times; i++)
        {
            long start = Stopwatch.GetTimestamp();
            action();
            durations.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        durations.Sort();
        // For 200 runs this takes index 100 of the sorted list, the upper of the two middle ones.
        // At least one run is needed.
        output.WriteLine($"{durations[times / 2],8:0.0} ms, slowest {durations[^1],6:0.0} ms: {what}");
    }

    private static GameDriver CreateDriver(Game game, int seed) => new(game, rules => new RandomPlayer(rules, seed));

    /// <summary>As long as fewer than four spirits have rules, they sit at the table twice: it costs the same time.</summary>
    private static Game CreateGame(int seed, int boards) => PlayableContent.CreateGame(
        seed,
        [.. BoardShapes.BoardIdentifiers.Take(boards)],
        [.. Enumerable.Range(0, boards).Select(i => PlayableContent.SpiritIdentifiers[(seed + i) % PlayableContent.SpiritIdentifiers.Count])]);
}

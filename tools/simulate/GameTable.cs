/*
 * Plays one game to its end, loads some of the files it kept on the way, plays those to the end
 * too and compares the final positions. Play keeps its state in locals, so threads can share one
 * table; the coverage and the watch are shared between their games. Only the first run is told and
 * covered, while faults are gathered from the resumed runs as well.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.Simulate;

/// <summary>Plays the game of a seed and, from some of its continue files, the same game again.</summary>
internal sealed class GameTable(Func<int, Game> createGame, string player, bool isDealing, bool isTold, int resumes, Coverage? coverage, HangWatch watch)
{
    public GameResult Play(int seed)
    {
        // Comes before the game is created, so that complaints during its creation also find a
        // list on this thread.
        using var log = new GameLog();
        using var story = new StringWriter { NewLine = "\n" };
        var trial = new GameTrial(createGame(seed), rules => Seat(rules, seed));

        if (isTold)
            new StoryTeller(trial.Rules, story).Begin(seed);

        if (resumes > 0)
            trial.KeepContinueFiles();

        // Like the story and the continue files, this has to be set up before the game runs.
        coverage?.Watch(trial.Rules);
        watch.Play(seed, trial);
        coverage?.Finish(trial.Rules);
        List<string> errors = [.. trial.Faults];
        var differences = new List<string>();
        var chosen = ChooseFiles(trial, seed);
        string end = GamePosition.Describe(trial.Rules);

        foreach (var (bytes, moment) in chosen)
        {
            var resumed = trial.Resume(bytes);
            watch.Play(seed, resumed);
            errors.AddRange(resumed.Faults.Select(fault => $"Loaded from {moment}: {fault}"));

            if (FindDifference(end, GamePosition.Describe(resumed.Rules)) is { } difference)
                differences.Add($"Loaded from {moment}: {difference}");
        }

        return new GameResult(
            seed,
            [.. trial.Rules.SpiritControllers.Select(spirit => $"{spirit.Title}")],
            trial.Rules.EndingResult,
            [.. errors, .. log.Lines],
            chosen.Count,
            differences,
            story.ToString());
    }

    private GamePlayer Seat(GameController rules, int seed)
    {
        if (isDealing)
            new CardDealer(rules, seed).Join();

        return GamePlayerFactory.Create(player, rules, seed);
    }

    private List<(byte[] Bytes, string Moment)> ChooseFiles(GameTrial trial, int seed)
    {
        List<(byte[] Bytes, string Moment)> files = [.. trial.ContinueFiles];

        if (files.Count <= resumes)
            return files;

        // Shuffling by the seed picks the same files whenever the game is repeated. A limit of
        // int.MaxValue never gets here, because the whole list has been returned.
        files.Shuffle(new GameRandom(seed));
        return files[..resumes];
    }

    private static string? FindDifference(string first, string second)
    {
        if (first == second)
            return null;

        // Pairs the lines by position and reports the first pair that differs, which keeps the
        // message short.
        var (left, right) = first.Split('\n').Zip(second.Split('\n')).FirstOrDefault(lines => lines.First != lines.Second);
        return $"\n      first  {left}\n      second {right}";
    }
}

/*
 * Prints the outcome of a run and tells by its result whether it was free of errors and
 * differences. Equal messages are gathered into kinds, the most frequent first, so that one fault
 * seen in many games takes one line. Totals count every occurrence, also of kinds that are cut
 * off.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Simulate;

/// <summary>Sums up played games: stories, then what was wrong, then the numbers.</summary>
internal sealed class PlayReport(IReadOnlyList<GameResult> results, TimeSpan time)
{
    /// <summary>One fault in the rules shows in many games.</summary>
    private const int MostKinds = 20;

    /// <summary>False when anything was wrong.</summary>
    public bool Print(TextWriter output)
    {
        foreach (var result in results)
            output.Write(result.Story);

        PrintKinds(output, "error", result => result.Errors);
        PrintKinds(output, "different", result => result.Differences);

        foreach (var ending in results.GroupBy(result => result.Ending).OrderByDescending(ending => ending.Count()))
            output.WriteLine($"{ending.Count(),6}  {(ending.Key is { } key ? $"{key}" : "not ended")}");

        int won = results.Count(IsWon);
        // A game without an ending is neither won nor lost: of 10 games with 6 won and 1 not
        // ended, 3 are lost.
        int lost = results.Count(result => result.Ending != null) - won;

        // Without a win each share would be 0 %.
        if (won > 0)
            PrintSpirits(output);

        int errors = results.Sum(result => result.Errors.Count);
        int different = results.Sum(result => result.Differences.Count);
        output.WriteLine(
            $"games {results.Count}, won {won}, lost {lost}, errors {errors}, resumed {results.Sum(result => result.Resumed)}, different {different}, "
            + $"{results.Count / time.TotalSeconds:0.#} games/s");
        return errors == 0 && different == 0;
    }

    private static bool IsWon(GameResult result) => result.Ending is { } ending && GameOverAction.IsWin(ending);

    private void PrintSpirits(TextWriter output)
    {
        // A game counts once for each of its spirits, so the game counts can add up to more than
        // were played. Three wins in 4 games give 75 %.
        foreach (var spirit in results.SelectMany(result => result.Spirits.Select(title => (Title: title, IsWon: IsWon(result)))).GroupBy(entry => entry.Title))
            output.WriteLine($"{100.0 * spirit.Count(entry => entry.IsWon) / spirit.Count(),4:0} % of {spirit.Count()} games won with {spirit.Key}");
    }

    private void PrintKinds(TextWriter output, string label, Func<GameResult, IReadOnlyList<string>> getTexts)
    {
        // Grouping keeps the order of the results, which PlayVerb stores by rising seed, so the
        // first entry of a kind has its lowest seed.
        var kinds = results.SelectMany(result => getTexts(result).Select(text => (result.Seed, Text: text))).GroupBy(found => found.Text)
            .OrderByDescending(kind => kind.Count()).ToList();

        foreach (var kind in kinds.Take(MostKinds))
            output.WriteLine($"{label}, {kind.Count()} times, first with seed {kind.First().Seed}: {kind.Key}");

        if (kinds.Count > MostKinds)
            output.WriteLine($"{label}: {kinds.Count - MostKinds} other kinds");
    }
}

/*
 * Collects the rows of the statistics table as finished texts. Find first yields a record of wins
 * and losses for each spirit, adversary and scenario, either those of the given game or all on
 * offer, and then the counted numbers. Both kinds pass through CreateValues, which decides on the
 * columns by the same conditions as Headers. Missing numbers are shown as 0.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.View;

/// <summary>Finds what stands in the table of statistics: records of spirits, adversaries and scenarios, then the numbers.</summary>
/// <param name="game">Has a column of its own; none shows all that is on offer.</param>
/// <param name="showLocalTotal">With the numbers of all games.</param>
/// <param name="showGlobalTotal">With those of all players.</param>
/// <param name="globalHistory">Days that count for them; 0 for all.</param>
public sealed class StatisticsRows(GameController? game, bool showLocalTotal, bool showGlobalTotal, int globalHistory)
{
    /// <summary>In the order of the table.</summary>
    private static readonly IReadOnlyList<(string Stat, string Picture)> _numbers =
    [
        (DIZivuvaDedere.Stat_EnergyGained, "icons/Energy"),
        (DIZivuvaDedere.Stat_PowersUsed, "icons/GainPowerCard"),
        .. Constants.AllElementTypes.Select(static element => (DIZivuvaDedere.GetElementStat(element), "icons/" + element)),
        (DIZivuvaDedere.Stat_FearGenerated, "icons/Fear"),
        (DIZivuvaDedere.Stat_DamageTakenInvaders, "icons/Explorer"),
        (DIZivuvaDedere.Stat_InvadersDestroyed, "icons/Town"),
        (DIZivuvaDedere.Stat_BlightRemoved, "icons/Blight"),
        (DIZivuvaDedere.Stat_DamageTakenLand, "icons/Mountain"),
        (DIZivuvaDedere.Stat_DamageTakenZezir, "icons/Zezir"),
        (DIZivuvaDedere.Stat_BlightAdded, "icons/Blight"),
    ];

    /// <summary>
    /// The order and the conditions must match CreateValues, or values would stand under the wrong
    /// head.
    /// </summary>
    public IReadOnlyList<string> Headers { get; } =
    [
        "Statistic",
        .. game == null ? [] : new[] { "This Game" },
        .. showLocalTotal ? new[] { "All Time" } : [],
        .. showGlobalTotal ? new[] { "Global" } : [],
    ];

    /// <summary>Whether any game has counted so far.</summary>
    public static bool HasAny => _numbers.Select(static number => number.Stat).Concat(FindRecords(null).SelectMany(WinsAndLosses)).Any(stat => SocialHelper.GetStat(stat) > 0);

    /// <summary>
    /// Evaluated lazily: each pass through the result asks for the numbers again, so a caller that
    /// needs them more than once should keep a list, as StatisticsPanel does.
    /// </summary>
    public IEnumerable<StatisticsRow> Find() => FindRecords(game).Select(CreateRecord).Concat(_numbers.Select(number => CreateNumber(number.Stat, number.Picture)));

    /// <summary>
    /// Tries the table of titles first. Otherwise a name made of an element and the suffix becomes
    /// the element followed by "Gained", and anything else is returned as it is.
    /// </summary>
    public static string FindTitle(string stat)
    {
        if (DIZivuvaDedere.StatTitles.GetValueOrDefault(stat) is { } title)
            return title;

        // If nothing was replaced, the suffix isn't there and this is no element's number.
        string element = stat.Replace(DIZivuvaDedere.Stat_ElementGained_Suffix, "");
        return element != stat && Enum.TryParse<ElementType>(element, out _) ? element + " Gained" : stat;
    }

    public static string FindRecordTitle(string identifier) => $"{FindContent(identifier).Title ?? "Unknown"} Record";

    /// <summary>
    /// Both parts are null for content that is no longer available; FindRecordTitle then writes
    /// "Unknown" and the row has no picture.
    /// </summary>
    private static (string? Title, string? Picture) FindContent(string identifier)
    {
        if (Constants.AvailableSpiritIdentifiers.Contains(identifier))
            return (DefinitionCache.FindDefinitionByIdentifier<SpiritDefinition>(identifier)?.Title, "emblems/Flower_" + identifier);

        if (Constants.AvailableAdversaryIdentifiers.Contains(identifier))
            return (DefinitionCache.FindDefinitionByIdentifier<AdversaryDefinition>(identifier)?.Title, "icons/City");

        return Constants.AvailableScenarioIdentifiers.Contains(identifier)
            ? (DefinitionCache.FindDefinitionByIdentifier<ScenarioDefinition>(identifier)?.Title, "emblems/Emberveil")
            : (null, null);
    }

    /// <summary>
    /// A game may lack an adversary or a scenario. Their identifiers are then null, and OfType
    /// drops them.
    /// </summary>
    private static IEnumerable<string> FindRecords(GameController? game) => game == null
        ? [.. GameConstants.AvailableSpirits, .. GameConstants.AvailableAdversaries, .. GameConstants.AvailableScenarios]
        : game.SpiritControllers.Select(static spirit => spirit.Identifier).Append(game.AdversaryController?.Identifier).Append(game.ScenarioController?.Identifier).OfType<string>();

    /// <summary>
    /// Wins first, then losses: CreateRecord reads them by index.
    /// </summary>
    private static string[] WinsAndLosses(string identifier) => [DIZivuvaDedere.Stat_Wins_Prefix + identifier, DIZivuvaDedere.Stat_Losses_Prefix + identifier];

    private StatisticsRow CreateRecord(string identifier)
    {
        string[] stats = WinsAndLosses(identifier);
        // Stays null without a game, so that CreateValues leaves out the column which Headers
        // leaves out too.
        string? result = game == null ? null : game.EndingResult is { } ending && GameOverAction.IsWin(ending) ? "Won" : "Lost";
        return new(
            FindRecordTitle(identifier),
            CreateValues(result, $"{SocialHelper.GetStat(stats[0]) ?? 0}-{SocialHelper.GetStat(stats[1]) ?? 0}", () => $"{GetGlobalStat(stats[0])}-{GetGlobalStat(stats[1])}"),
            FindContent(identifier).Picture);
    }

    private StatisticsRow CreateNumber(string stat, string picture) => new(
        FindTitle(stat),
        CreateValues(game == null ? null : $"{DIZivuvaDedere.GetStatFromGame(game, stat)}", $"{SocialHelper.GetStat(stat) ?? 0}", () => $"{GetGlobalStat(stat)}"),
        picture);

    /// <summary>
    /// The global value comes as a function, so that it is looked up only if its column is shown.
    /// The other two are cheap enough to arrive as finished texts.
    /// </summary>
    private List<string> CreateValues(string? ofGame, string ofAll, Func<string> findGlobal)
    {
        var values = new List<string>();

        if (ofGame != null)
            values.Add(ofGame);

        if (showLocalTotal)
            values.Add(ofAll);

        if (showGlobalTotal)
            values.Add(findGlobal());

        return values;
    }

    private int GetGlobalStat(string stat)
    {
        if (globalHistory == 0)
            return SocialHelper.GetGlobalStat(stat) ?? 0;

        // Shows a sum only when the history covers the whole span: with 7 days asked for and 5
        // present the result is 0, not a partial sum. With no history at all the comparison with
        // null is false, which gives 0 as well.
        var days = SocialHelper.GetGlobalStatHistory(stat);
        return days?.Count >= globalHistory ? days.Take(globalHistory).Sum() : 0;
    }
}

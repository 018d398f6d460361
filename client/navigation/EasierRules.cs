using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.View;

/// <summary>The rules that make a game easier, as the player reads them.</summary>
public static class EasierRules
{
    public static IReadOnlyList<(string Key, PracticeModeType Mode, string Title, string Effect)> All { get; } =
    [
        (GameConstants.NoBlightCardKey, PracticeModeType.NoBlightCard, "No Blight Card", "blight only counts down: no card changes the island for the worse."),
        (GameConstants.BonusGrowthKey, PracticeModeType.StartOfGameGrowth, "Bonus Growth", "every spirit grows once before the first turn."),
        (GameConstants.OmitInitialExploreKey, PracticeModeType.SkipInitialInvaderActions, "Quiet Shores", "no Invader explores before the first turn."),
        (GameConstants.UnlimitedUndoKey, PracticeModeType.UnlimitedUndo, "Unlimited Undo", "every step can be taken back, even after new cards are revealed."),
    ];

    public static IEnumerable<(string Key, PracticeModeType Mode, string Title, string Effect)> Find(IReadOnlyCollection<PracticeModeType> modes) =>
        All.Where(rule => modes.Contains(rule.Mode));

    /// <summary>For a player who hasn't chosen them himself.</summary>
    public static (string Title, string Text) Describe(IReadOnlyCollection<PracticeModeType> modes) => (
        "Easier Game",
        TextHelper.JoinParagraphs(
        [
            .. Find(modes).Select(static rule => $"<b>{rule.Title}</b>\n{char.ToUpperInvariant(rule.Effect[0])}{rule.Effect[1..]}"),
            "Games like this don't count in your statistics.",
        ]));

    /// <summary>What the star beside a number means. Nothing for a game without such rules.</summary>
    public static string Explain(IReadOnlyCollection<PracticeModeType> modes) => modes.Count == 0
        ? ""
        : $"* Made easier by {string.Join(", ", Find(modes).Select(static rule => $"<b>{rule.Title}</b>"))}. Games like this don't count in your statistics.";
}

using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>How the game in play is won and lost. Whoever tells the player asks here, for a scenario or an adversary may have changed it.</summary>
public static class GoalTexts
{
    private const int LastTerrorLevel = 4, UsualFearCards = 9;

    /// <summary>What wins the game now, and what a scenario or an adversary adds.</summary>
    public static IEnumerable<string?> Describe(GameController rules) => [DescribeVictory(rules), DescribeRise(rules), .. DescribeOtherLosses(rules)];

    /// <summary>What a player who knows plain games must learn to win this one. Nothing for a plain game.</summary>
    public static string DescribeChanges(GameController rules) => TextHelper.JoinParagraphs(
    [
        .. rules.ScenarioController?.Victory?.Select(Clean) ?? [],
        DescribeRise(rules),
        .. DescribeOtherLosses(rules),
        rules.AdversaryController is { } adversary ? DescribeFearCards(adversary) : null,
    ]);

    /// <summary>In one line what a scenario changes about winning and losing, and what stays as it is.</summary>
    public static string Summarize(ScenarioController scenario) => string.Join(' ', new[]
    {
        scenario.Victory == null ? "You win and lose as usual." : "You win only as described under Victory.",
        scenario.AdditionalLossCondition is { } loss ? $"There is one more way to lose: {loss}" : null,
        DescribeRise(scenario.GameController!) is { } rise ? $"{rise.TrimEnd('.')}: earning all {scenario.GameController!.FearDeck.NumberOfCards} fear cards doesn't win." : null,
    }.OfType<string>());

    /// <summary>What wins the game now.</summary>
    public static string DescribeVictory(GameController rules) =>
        rules.TerrorLevelCardController is { } card ? DescribeVictory(card) : "";

    /// <summary>What wins the game while the card counts.</summary>
    public static string DescribeVictory(TerrorLevelCardController card)
    {
        if (card.GameController?.ScenarioController?.Victory is { } victories)
            return FindVictory(victories, card.TerrorLevel) ?? $"You can't win yet. {Clean(victories.First())}";

        var pieces = card.VictoryConditions.Select(static condition => condition switch
        {
            VictoryCondition.NoExplorers => "{Explorer}",
            VictoryCondition.NoTowns => "{Town}",
            _ => "{City}",
        }).ToList();
        return pieces.Count == 0 ? "The Invaders flee." : $"You win when no {string.Join(" and no ", pieces)} {(pieces.Count == 1 ? "is" : "are")} left.";
    }

    /// <summary>What loses the game besides the usual.</summary>
    public static IEnumerable<string> DescribeOtherLosses(GameController rules) =>
        new[] { rules.ScenarioController?.AdditionalLossCondition, rules.AdversaryController?.AdditionalLossCondition }.OfType<string>();

    /// <summary>None where the fear deck raises the terror level.</summary>
    public static string? DescribeRise(GameController rules) =>
        rules.ScenarioController is { UseSpecialFearHandling: true } scenario ? $"{scenario.ScenarioUniqueActionDescription} to raise the terror level." : null;

    /// <summary>None when there are as many as in a plain game, or when the scenario makes a deck of its own.</summary>
    public static string? DescribeFearCards(AdversaryController adversary)
    {
        if (adversary.Level is not { } number || adversary.GameController?.ScenarioController is { UseSpecialFearHandling: true })
            return null;

        var level = adversary.AdversaryLevelControllers[number - 1];
        int cards = level.StageIFearCards + level.StageIIFearCards + level.StageIIIFearCards;
        return cards == UsualFearCards ? null : $"There are {cards} fear cards to earn instead of {UsualFearCards}.";
    }

    /// <summary>The last one isn't a victory where a scenario goes on from there.</summary>
    public static string NameTerrorLevel(GameController rules) =>
        rules.TerrorLevel == LastTerrorLevel && rules.ScenarioController?.AllowsEnding(EndingResult.WinTerrorVictory) == false ? "IV" : GameConstants.TerrorLevelNames[rules.TerrorLevel - 1];

    /// <summary>What enough fear leads to.</summary>
    public static string NameNextGoal(GameController rules) => rules.TerrorLevel switch
    {
        < LastTerrorLevel - 1 => "terror level " + GameConstants.TerrorLevelNames[rules.TerrorLevel],
        _ when rules.ScenarioController?.Victory != null => "terror victory",
        _ => "the Invaders flee",
    };

    /// <summary>The card of the scenario names the terror level at the beginning of each line.</summary>
    private static string? FindVictory(IEnumerable<string> victories, int terrorLevel)
    {
        string heading = terrorLevel == LastTerrorLevel ? "Terror Victory: " : $"Terror Level {GameConstants.TerrorLevelNames[terrorLevel - 1]}: ";
        return victories.Select(Clean).FirstOrDefault(line => line.StartsWith(heading, StringComparison.Ordinal)) is { } found
            ? char.ToUpperInvariant(found[heading.Length]) + found[(heading.Length + 1)..]
            : null;
    }

    /// <summary>Without the marks of a list.</summary>
    private static string Clean(string line) => line.Replace("{bullet}", "").Replace("{endbullet}", "");
}

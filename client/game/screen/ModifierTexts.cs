using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>What the scenario and the adversary of a game change, for a player who hasn't chosen them himself.</summary>
internal static class ModifierTexts
{
    public const string MapTitle = "Thematic Map";

    /// <summary>For the plate beside the strip. What was only done in the set-up is left out.</summary>
    public static (string Title, string Text) Describe(CardController? card) => card switch
    {
        ScenarioController scenario => (scenario.Title ?? "", TextHelper.JoinParagraphs(
        [
            .. scenario.IntroductionBody ?? [],
            .. scenario.RulesChangesBody ?? [],
            .. scenario.Victory ?? [],
            scenario.AdditionalLossCondition,
            DescribeLoss(scenario),
        ])),
        AdversaryController adversary => ($"{adversary.Title}, {NameLevel(adversary)}", TextHelper.JoinParagraphs(
        [
            adversary.AdditionalLossCondition is { } loss ? Name(adversary.AdditionalLossConditionTitle, loss) : null,
            DescribeLoss(adversary),
            Name($"{adversary.StageIIEscalationTitle} (when a card has the escalation sign)", adversary.StageIIEscalationBody),
            .. adversary.AdversaryLevelControllers.Take(adversary.Level ?? 0).Select(static level => Name(level.GameEffectTitle, level.GameEffectBody)),
            GoalTexts.DescribeFearCards(adversary),
        ])),
        _ => ("", ""),
    };

    /// <summary>Around the large card, before the game begins.</summary>
    public static (string Heading, string Note) Introduce(CardController card) => card switch
    {
        AdversaryController adversary => ("An adversary leads the Invaders in this game", $"{DescribeLevel(adversary.Level)} {GoalTexts.DescribeFearCards(adversary)}".TrimEnd()),
        ScenarioController scenario => ("A scenario changes the rules of this game", GoalTexts.Summarize(scenario)),
        _ => ("", ""),
    };

    /// <summary>The number that the player finds again at the end, and where it comes from. Nothing where the only card says it, or for a plain game.</summary>
    public static string DescribeDifficulty(GameController rules)
    {
        var parts = new List<string>();

        if (rules.ScenarioController is { } scenario)
            parts.Add($"{scenario.Title} {scenario.Difficulty}");

        if (rules.AdversaryController is { } adversary)
            parts.Add($"{adversary.ShortTitle} {adversary.Difficulty}");

        if (rules.IslandController.IsThematic)
            parts.Add($"{MapTitle} {FindMapDifficulty(rules)}");

        if (parts.Count > 1)
            return $"Difficulty {rules.GetDifficultyRating()}: {string.Join(" + ", parts)}";

        // Its card has a number for each level.
        return rules.AdversaryController == null ? "" : $"Difficulty {rules.GetDifficultyRating()}";
    }

    /// <summary>What the boards have that others don't.</summary>
    public static string DescribeMap() => TextHelper.JoinParagraphs(
    [
        "The boards are parts of one large island. They always lie together in the same way.",
        "Each board has nine or ten lands instead of eight. Three of them are Mountains instead of two.",
        "The map changes nothing about the rules, or about winning and losing.",
    ]);

    /// <summary>For the plate beside the strip, which has no room for a number.</summary>
    public static string DescribeMap(GameController rules) => TextHelper.JoinParagraphs([DescribeMap(), $"This map adds {FindMapDifficulty(rules)} to the difficulty."]);

    /// <summary>The rules that make the game easier, and what else spares a beginner decisions.</summary>
    public static (string Title, string Text) DescribeEasierRules(GameController rules)
    {
        var (title, text) = EasierRules.Describe([.. rules.PracticeModeTypes]);
        return (title, rules.SpiritControllers.Any(static spirit => spirit.SpiritUsesPowerProgression)
            ? TextHelper.JoinParagraphs(["<b>Power Cards in a Fixed Order</b>\nNew cards come by themselves: you don't choose among four.", text])
            : text);
    }

    public static int FindMapDifficulty(GameController rules) =>
        rules.GetDifficultyRating() - (rules.ScenarioController?.Difficulty ?? 0) - (rules.AdversaryController?.Difficulty ?? 0);

    /// <summary>How near it is.</summary>
    private static string? DescribeLoss(GameModifierController rule) =>
        rule.CountLoss() is { } count ? $"<color=#{HexColor.RGBToHex(count.IsNear ? Palette.Threat : Palette.Gold)}>{count.Text}.</color>" : null;

    private static string DescribeLevel(int? level) => level switch
    {
        null => "At base level, only what is on the left applies.",
        1 => "At level 1, the lit rule applies, and what is on the left.",
        _ => $"At level {level}, the lit rules apply, and what is on the left.",
    };

    private static string Name(string? title, string? rule) => $"<b>{title}:</b> {rule}";

    private static string NameLevel(AdversaryController adversary) => adversary.Level is { } level ? $"level {level}" : "base level";
}

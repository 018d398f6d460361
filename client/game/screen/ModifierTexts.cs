using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>What the scenario and the adversary of a game change, for a player who hasn't chosen them himself.</summary>
internal static class ModifierTexts
{
    /// <summary>For the plate beside the strip. What was only done in the set-up is left out.</summary>
    public static (string Title, string Text) Describe(CardController? card) => card switch
    {
        ScenarioController scenario => (scenario.Title ?? "", TextHelper.JoinParagraphs(
        [
            .. scenario.IntroductionBody ?? [],
            .. scenario.RulesChangesBody ?? [],
            .. scenario.Victory ?? [],
            scenario.AdditionalLossCondition,
        ])),
        AdversaryController adversary => ($"{adversary.Title}, {NameLevel(adversary)}", TextHelper.JoinParagraphs(
        [
            adversary.AdditionalLossCondition is { } loss ? Name(adversary.AdditionalLossConditionTitle, loss) : null,
            Name($"{adversary.StageIIEscalationTitle} (when a card has the escalation sign)", adversary.StageIIEscalationBody),
            .. adversary.AdversaryLevelControllers.Take(adversary.Level ?? 0).Select(static level => Name(level.GameEffectTitle, level.GameEffectBody)),
            GoalTexts.DescribeFearCards(adversary),
        ])),
        _ => ("", ""),
    };

    /// <summary>Around the large card, before the game begins.</summary>
    public static (string Heading, string Note) Introduce(CardController card) => card is AdversaryController adversary
        ? ("An adversary leads the Invaders in this game", $"{DescribeLevel(adversary.Level)} {GoalTexts.DescribeFearCards(adversary)}".TrimEnd())
        : ("A scenario changes the rules of this game", "");

    private static string DescribeLevel(int? level) => level switch
    {
        null => "At base level, only what is on the left applies.",
        1 => "At level 1, the lit rule applies, and what is on the left.",
        _ => $"At level {level}, the lit rules apply, and what is on the left.",
    };

    private static string Name(string? title, string? rule) => $"<b>{title}:</b> {rule}";

    private static string NameLevel(AdversaryController adversary) => adversary.Level is { } level ? $"level {level}" : "base level";
}

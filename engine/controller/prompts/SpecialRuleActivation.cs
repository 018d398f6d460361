namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Lets a spirit use one of its special rules. It stays on offer through the whole game.</summary>
public class SpecialRuleActivation(GameController gameController, SpiritController spiritWithRule, string specialRuleIdentifier)
    : Activation(
        gameController, spiritWithRule, [spiritWithRule], isPersistent: true, isExclusive: false, isOptional: true, isGrowthIcon: false, skipToAutoResolve: false)
{
    public SpiritController SpiritWithRule => spiritWithRule;
    public string SpecialRuleIdentifier => specialRuleIdentifier;
    public override bool DoesAffectIsland => true;
    public override bool ShouldCheckForContinueAfterActivation => true;

    /// <summary>The number of uses makes each use a question of its own.</summary>
    public override string ActivationString =>
        $"SpecialRule-{spiritWithRule?.Identifier}-{specialRuleIdentifier}-{Rules.StateController?.Identifier}-{NumberOfTimesUsed}";

    public override bool ShouldSaveAfterActivation() => true;

    public override string? GetWarningOutput() => spiritWithRule == null ? "SpiritWithRule is null" : null;

    /// <summary>Not before play has begun: a loaded game first takes up its state.</summary>
    public override bool ShouldBeEnabledNow() => Rules.HasStartGameCompleted && spiritWithRule.ShouldSpecialRuleActivationBeEnabled(this);

    public override string ToFriendlyString() => $"[{spiritWithRule.Title}] {spiritWithRule.GetSpecialRule(specialRuleIdentifier)?.Title}";

    public override string ToString() => $"{GetType().Name}: SpiritWithRule={spiritWithRule?.Identifier}, SpecialRuleIdentifier={specialRuleIdentifier}]";

    public override void TakeAnswer(IReadOnlyList<object?>? information)
    {
    }

    protected override Routine DoActivation()
    {
        RecordUseActivationJournalEntry();
        yield return Run(spiritWithRule.PerformSpecialRule(this, specialRuleIdentifier));
        EvaluateIsEnabled();
    }
}

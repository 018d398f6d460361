using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A power keeps watch over its target and reacts to actions. What concerns it and what it does then is told by the power.</summary>
public sealed class ReflectionStatusEffectController : StatusEffectController
{
    /// <summary>Not saved: whatever had happened before a game was saved has had its reaction.</summary>
    private int _journalLengthAtLastReaction;

    public ReflectionStatusEffectController(GameController gameController, ReflectionStatusEffect statusEffect)
        : base(gameController, statusEffect)
    {
        PowerTarget = FindPowerTargetController(statusEffect.PowerTarget);
        MarkJournal();
    }

    public ReflectionStatusEffectController(
        GameController gameController,
        BaseController sourceController,
        PowerController power,
        SpiritController spiritWithPower,
        TriggerTiming beforeOrAfter,
        PowerTargetController powerTarget,
        bool useElements,
        int? numberOfUses)
        : base(
            gameController,
            sourceController,
            new ReflectionStatusEffect(
                sourceController.BaseModel, power.Power, spiritWithPower.Spirit, beforeOrAfter, powerTarget.PowerTarget, useElements, numberOfUses))
    {
        PowerTarget = powerTarget;
        MarkJournal();
    }

    public ReflectionStatusEffect ReflectionStatusEffect => (ReflectionStatusEffect)StatusEffect;
    public PowerTargetController? PowerTarget { get; }
    public Power PowerWithController => ReflectionStatusEffect.PowerWithController;
    public Spirit? SpiritWithPower => ReflectionStatusEffect.SpiritWithPower;
    public TriggerTiming BeforeOrAfter => ReflectionStatusEffect.BeforeOrAfter;
    public bool UseElements => ReflectionStatusEffect.UseElements;
    public override IEnumerable<LandController>? Lands => PowerTarget is LandController land ? [land] : null;
    public override IEnumerable<SpiritController>? Spirits => PowerTarget is SpiritController spirit ? [spirit] : null;

    public override void AddTriggers()
    {
        base.AddTriggers();
        var power = FindPowerController(PowerWithController)!;
        AddTriggerToStatusEffect<GameAction>(
            SourceController,
            action => power.CheckReflectionCriteria(SourceController, this, action, PowerTarget, UseElements),
            action => ReflectionResponse(power, action),
            BeforeOrAfter);
    }

    /// <summary>
    /// What has happened since the effect began or has last reacted. So every event has one reaction, however actions lie within each
    /// other, and the reaction itself sets off no other.
    /// </summary>
    public List<T> FindNewJournalEntries<T>()
        where T : JournalEntry => [.. Journal.JournalEntries.Skip(_journalLengthAtLastReaction).OfType<T>()];

    public Routine ReflectionResponse(PowerController powerController, GameAction action)
    {
        yield return Run(Rules.PerformRuleAction(
            this,
            source => powerController.PerformReflectionResponse(source, this, action, PowerTarget, UseElements, FindSpiritController(SpiritWithPower)!),
            RuleActionType.SpiritAction,
            [action]));
        MarkJournal();
        yield return Run(SpendUse());
    }

    private void MarkJournal() => _journalLengthAtLastReaction = Journal.JournalEntries.Count;
}

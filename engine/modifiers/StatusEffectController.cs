using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The rules of a change that lasts for a while. Its data is the record, which is saved; the class of the record decides the kind.</summary>
public abstract class StatusEffectController : BaseControllerSourced
{
    /// <summary>For a record of a loaded game.</summary>
    protected StatusEffectController(GameController gameController, StatusEffect statusEffect, params AskType[] questions)
        : base(gameController, FindSource(gameController, statusEffect.Source) is { } source ? [source] : [])
    {
        StatusEffect = statusEffect;
        Array.ForEach(questions, AddToAskList);
    }

    /// <summary>For a new effect. It answers questions from here on, before it has been added to the game.</summary>
    protected StatusEffectController(GameController gameController, BaseController sourceController, StatusEffect statusEffect, params AskType[] questions)
        : base(gameController, sourceController)
    {
        StatusEffect = statusEffect;
        Array.ForEach(questions, AddToAskList);
    }

    public StatusEffect StatusEffect { get; }
    public override BaseModel? BaseModel => StatusEffect;
    public StatusEffectType StatusEffectType => StatusEffect.StatusEffectType;

    /// <summary>The uses that are left; none for as many as one likes.</summary>
    public int? NumberOfUses => StatusEffect.NumberOfUses;

    /// <summary>All of them go when the effect expires.</summary>
    public List<ITrigger> Triggers { get; } = [];

    /// <summary>The effect has prompts that aren't saved: <see cref="StartGame"/> runs also when a game is continued.</summary>
    public virtual bool PerformStartGame => false;

    /// <summary>False when nothing is to come this turn that it could change.</summary>
    public virtual bool CanMatter => true;

    /// <summary>The power or card that has made the effect: it may be long ago.</summary>
    public override NamedRule? UsualRule => (SourcePowerController ?? (BaseController?)SourceCardController)?.UsualRule;

    /// <summary>The lands that show the effect.</summary>
    public abstract IEnumerable<LandController>? Lands { get; }

    /// <summary>The spirits that show the effect.</summary>
    public abstract IEnumerable<SpiritController>? Spirits { get; }

    public override string ToString() => $"[{GetType().Name}: StatusEffect={StatusEffect}, NumberOfUses={NumberOfUses}]";

    /// <summary>Only for a new effect, not after loading.</summary>
    public virtual Routine PerformOnCreation() => Rules.DoNothing();

    /// <summary>The triggers are gone by now, but the effect still answers questions.</summary>
    public virtual Routine PerformOnExpiry() => Rules.DoNothing();

    public virtual Routine StartGame() => Rules.DoNothing();

    /// <summary>An effect without uses left ends with the next action, unless it has ended itself.</summary>
    public override void AddTriggers()
    {
        base.AddTriggers();

        if (NumberOfUses != null)
            AddTriggerToStatusEffect<GameAction>(this, _ => NumberOfUses < 1, _ => Expire(), TriggerTiming.After);
    }

    public void AddTriggerToStatusEffect<T>(BaseController? source, Func<T, bool> criteria, Func<T, Routine?> response, TriggerTiming triggerTiming)
        where T : GameAction =>
        Rules.RegisterFor(() => UsualRule, () => Triggers.Add(Rules.AddTrigger(source, criteria, response, triggerTiming, TriggerPriority.Standard)));

    /// <summary>Nothing for an effect that doesn't count its uses.</summary>
    protected Routine SpendUse()
    {
        if (NumberOfUses == null)
            yield break;

        StatusEffect.NumberOfUses--;

        if (NumberOfUses <= 0)
            yield return Run(Expire());
    }

    /// <summary>Whether the spirit could still use such a power this turn.</summary>
    protected bool HasPowerLeft(SpiritController? spirit, Func<PowerController, bool> criteria) =>
        spirit != null
        && spirit.InnatePowerControllers.Where(spirit.DoesHaveEnoughElementsToUsePower)
            .Concat(spirit.PlayArea.PowerCardControllers.Select(card => card.PowerController))
            .Any(power => Rules.IsPowerUsable(power, spirit) && criteria(power));

    protected Routine Expire() => Rules.DoAction(Rules.ExpireStatusEffect(this, this));

    /// <summary>The same controllers that had made the effect; spirits, blight cards and the like are not found again.</summary>
    private static BaseController? FindSource(GameController gameController, BaseModel? source) => source switch
    {
        Power power => gameController.FindPowerController(power),
        Adversary => gameController.AdversaryController,
        Scenario => gameController.ScenarioController,
        FearCard card => gameController.FindFearCardController(card),
        _ => null,
    };
}

using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Invaders leave out their actions, in one land or in all lands of some types.</summary>
public sealed class SkipInvaderActionsStatusEffectController : StatusEffectController
{
    public SkipInvaderActionsStatusEffectController(GameController gameController, SkipInvaderActionsStatusEffect statusEffect)
        : base(gameController, statusEffect, AskType.LandCanBeRavaged)
    {
    }

    public SkipInvaderActionsStatusEffectController(
        GameController gameController,
        BaseController sourceController,
        LandController? landToSkip,
        int? numberOfUses,
        IEnumerable<StateType>? statesToSkip,
        IEnumerable<TargetType>? targetTypesToAffect)
        : base(
            gameController,
            sourceController,
            new SkipInvaderActionsStatusEffect(sourceController.BaseModel, landToSkip?.Land, numberOfUses, statesToSkip, targetTypesToAffect),
            AskType.LandCanBeRavaged)
    {
    }

    public SkipInvaderActionsStatusEffect SkipInvaderActionsStatusEffect => (SkipInvaderActionsStatusEffect)StatusEffect;
    public LandController? LandToSkip => FindLandController(SkipInvaderActionsStatusEffect.LandToSkip);
    public IReadOnlyList<StateType> StatesToSkip => SkipInvaderActionsStatusEffect.StatesToSkip;
    public IReadOnlyList<TargetType> TargetTypesToAffect => SkipInvaderActionsStatusEffect.TargetTypesToAffect;
    public override IEnumerable<LandController>? Lands => LandToSkip is { } land ? [land] : FindLandControllers(DoesLandMatchCriteria);
    public override IEnumerable<SpiritController>? Spirits => null;

    public override void AddTriggers()
    {
        base.AddTriggers();
        AddTriggerToStatusEffect<InvaderAction>(
            SourceController, action => ShouldSkip(action, Rules.StateController?.StateType), SkipInvaderActionResponse, TriggerTiming.Before);
    }

    /// <summary>With a list of states that names the ravage, no land at all counts as one that can be ravaged.</summary>
    public override bool? AskIfLandCanBeRavaged(LandController landController) =>
        StatesToSkip.Contains(StateType.Ravage) || landController == LandToSkip ? false : null;

    public bool ShouldSkip(InvaderAction? action, StateType? stateType) =>
        DoesLandMatchCriteria(action?.LandTargetForInvaderAction) && ShouldSkipState(stateType);

    public bool ShouldSkipState(StateType? stateType) => StatesToSkip.Count == 0 || (stateType is { } state && StatesToSkip.Contains(state));

    public bool DoesLandMatchCriteria(LandController? land)
    {
        if (land == null)
            return false;

        return LandToSkip is { } landToSkip ? land == landToSkip : TargetTypesToAffect.Any(type => land.DoesMatchTargetType(this, type));
    }

    public Routine SkipInvaderActionResponse(InvaderAction action)
    {
        yield return Do(Rules.CancelAction(SourceController, action));
    }
}

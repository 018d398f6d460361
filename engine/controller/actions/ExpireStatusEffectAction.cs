namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A change that lasted for a while ends. Until its last routine has run, the effect still answers questions.</summary>
public class ExpireStatusEffectAction(GameController gameController, BaseController? source, StatusEffectController effect) : GameAction(gameController, source)
{
    public StatusEffectController StatusEffectController { get; } = effect;

    public override Routine DoActionRoutine()
    {
        // Its last use and its own rule may both end an effect.
        if (Rules.FindStatusEffectController(StatusEffectController.StatusEffect) == null)
            yield break;

        StatusEffectController.Triggers.ForEach(StatusEffectController.RemoveTrigger);
        StatusEffectController.Triggers.Clear();

        yield return Run(StatusEffectController.PerformOnExpiry());

        Game.RemoveStatusEffect(StatusEffectController.StatusEffect);
        Rules.RemoveStatusEffectController(StatusEffectController);
        Rules.RemoveFromAllAskLists(StatusEffectController);
    }

    public override string ToFriendlyString(bool pastTense) => $"\"{StatusEffectController.Title}\" expired.";

    public override string ToString() => $"[{GetType().Name}: StatusEffectController={StatusEffectController}]";
}

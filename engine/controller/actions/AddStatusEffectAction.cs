/*
 * Puts a status effect into play in three steps: its model joins the game, its controller joins
 * the rules, and then its creation routine runs.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A change that lasts for a while begins.</summary>
public class AddStatusEffectAction(GameController gameController, BaseController? source, StatusEffectController effect) : GameAction(gameController, source)
{
    public StatusEffectController StatusEffectController { get; } = effect;

    public override Routine DoActionRoutine()
    {
        Game.AddStatusEffect(StatusEffectController.StatusEffect);
        Rules.AddStatusEffectController(StatusEffectController);
        // Comes last, so that the effect is already registered with the game and the rules when
        // its creation routine runs.
        yield return Run(StatusEffectController.PerformOnCreation());
    }

    public override string ToFriendlyString(bool pastTense) => $"{StatusEffectController.Title}.";

    public override string ToString() => $"[{GetType().Name}: StatusEffectController={StatusEffectController}]";
}

/*
 * Answers whether a ravage in a given land gets other targets, and which ones. The land is checked
 * in the first answer alone; the second goes by the flag and doesn't look at SpecificLand again.
 * Both settings live in the status effect model and are read through it at each access, so the
 * controller holds no state of its own.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Ravaging invaders hit the invaders of the lands around instead of their own land and its Zezir.</summary>
public sealed class ChangeRavageTargetStatusEffectController : StatusEffectController
{
    /// <summary>
    /// Shared by both constructors, so an effect wrapped around an existing model answers the same
    /// questions as a newly made one.
    /// </summary>
    private static readonly AskType[] Questions = [AskType.ChangeRavageTarget, AskType.PreventsAutoResolvingRavage];

    public ChangeRavageTargetStatusEffectController(GameController gameController, ChangeRavageTargetStatusEffect statusEffect)
        : base(gameController, statusEffect, Questions)
    {
    }

    public ChangeRavageTargetStatusEffectController(
        GameController gameController, BaseController sourceController, bool changeToAdjacentInvaders, LandController? specificLand)
        : base(
            gameController,
            sourceController,
            new ChangeRavageTargetStatusEffect(sourceController.BaseModel, changeToAdjacentInvaders, specificLand?.Land),
            Questions)
    {
    }

    public ChangeRavageTargetStatusEffect ChangeRavageTargetStatusEffect => (ChangeRavageTargetStatusEffect)StatusEffect;
    public bool ChangeToAdjacentInvaders => ChangeRavageTargetStatusEffect.ChangeToAdjacentInvaders;
    public Land? SpecificLand => ChangeRavageTargetStatusEffect.SpecificLand;
    public override IEnumerable<LandController>? Lands => FindLandController(SpecificLand) is { } land ? [land] : null;
    public override IEnumerable<SpiritController>? Spirits => null;

    /// <summary>
    /// Without a specific land the answer is true for any land. With one, other lands get null,
    /// which is no answer rather than a no.
    /// </summary>
    public override bool? AskIfRavageTargetShouldBeChanged(LandController land) => SpecificLand == null || SpecificLand == land.Land ? true : null;

    /// <summary>Without any, the ravage keeps its usual targets.</summary>
    public override List<DamageTargetController>? GetChangedRavageTargets(LandController land) =>
        ChangeToAdjacentInvaders ? [.. land.GetAdjacentLands(this).SelectMany(adjacent => adjacent.Invaders)] : [];
}

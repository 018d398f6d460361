using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>In a ravage the Zezir strike together with the invaders, in one land or everywhere.</summary>
public sealed class ZezirSimultaneousDamageStatusEffectController : StatusEffectController
{
    public ZezirSimultaneousDamageStatusEffectController(GameController gameController, ZezirSimultaneousDamageStatusEffect statusEffect)
        : base(gameController, statusEffect, AskType.ZezirSimultaneousDamage)
    {
    }

    public ZezirSimultaneousDamageStatusEffectController(GameController gameController, BaseController sourceController, LandController? specificLand)
        : base(
            gameController,
            sourceController,
            new ZezirSimultaneousDamageStatusEffect(sourceController.BaseModel, specificLand?.Land),
            AskType.ZezirSimultaneousDamage)
    {
    }

    public ZezirSimultaneousDamageStatusEffect ZezirSimultaneousDamageStatusEffect => (ZezirSimultaneousDamageStatusEffect)StatusEffect;
    public Land? SpecificLand => ZezirSimultaneousDamageStatusEffect.SpecificLand;
    public override IEnumerable<LandController>? Lands => FindLandController(SpecificLand) is { } land ? [land] : null;
    public override IEnumerable<SpiritController>? Spirits => null;

    public override bool? AskIfZezirDealSimultaneousDamage(LandController land) => SpecificLand == null || SpecificLand == land.Land ? true : null;
}

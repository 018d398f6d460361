/*
 * Lengthens the range of the powers of chosen spirits and, if a target type is set, keeps the
 * extra reach to lands of that type. AskPowerRange adds the modifier without regard to the land,
 * and AskIfLandCanBeTargetedByPower then judges the lands beyond the unmodified range. The two
 * rely on each other: the second measures that range by asking with this effect as the source,
 * which makes the first leave its modifier out.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The powers of some spirits reach further, everywhere or only toward lands of one type.</summary>
public sealed class ModifyRangeStatusEffectController : StatusEffectController
{
    private static readonly AskType[] Questions = [AskType.PowerRange, AskType.CanLandBeTargeted];

    public ModifyRangeStatusEffectController(GameController gameController, ModifyRangeStatusEffect statusEffect)
        : base(gameController, statusEffect, Questions)
    {
    }

    public ModifyRangeStatusEffectController(
        GameController gameController, BaseController sourceController, IEnumerable<SpiritController> spirits, int rangeModifier, TargetType? targetType)
        : base(
            gameController,
            sourceController,
            new ModifyRangeStatusEffect(sourceController.BaseModel, spirits.Select(spirit => spirit.Spirit), rangeModifier, targetType),
            Questions)
    {
    }

    public ModifyRangeStatusEffect ModifyRangeStatusEffect => (ModifyRangeStatusEffect)StatusEffect;
    /// <summary>
    /// A null list in the model becomes an empty one, so the effect then changes no range.
    /// </summary>
    public IReadOnlyList<Spirit> SpiritsToModify => ModifyRangeStatusEffect.SpiritsToModify ?? [];
    public int RangeModifier => ModifyRangeStatusEffect.RangeModifier;
    public TargetType? TargetType => ModifyRangeStatusEffect.TargetType;
    /// <summary>
    /// One spirit with a land-targeting power left is enough.
    /// </summary>
    public override bool CanMatter => SpiritsToModify.Any(spirit => HasPowerLeft(FindSpiritController(spirit), static power => power.DoesTargetLand));
    public override IEnumerable<LandController>? Lands => null;
    public override IEnumerable<SpiritController>? Spirits => SpiritsToModify.Select(FindSpiritController).OfType<SpiritController>();

    /// <summary>The effect itself asks for the range without it.</summary>
    public override int? AskPowerRange(BaseController? source, PowerController power) =>
        source != this && power.OwnerSpiritController is { } owner && SpiritsToModify.Contains(owner.Spirit) ? RangeModifier : null;

    /// <summary>Speaks only of lands that the power wouldn't reach without the effect.</summary>
    public override bool? AskIfLandCanBeTargetedByPower(BaseController? source, PowerController power, LandController sourceLand, LandController targetLand)
    {
        // Without a target type the longer range holds for all lands, so there is nothing to
        // judge. Passing this as the source matters: with another source the range would already
        // include the modifier, and the lands gained by it would go unchecked. A power without a
        // range gets no answer.
        if (TargetType is not { } targetType || Rules.GetPowerRange(this, power) is not { } range)
            return null;

        // With a range of 1 and a modifier of 1, a land at distance 2 gets true or false by its
        // type, since 2 > 1. A land at distance 1 gets null, whatever its type, because the power
        // reaches it anyway.
        return Rules.GetDistanceBetweenLands(source, sourceLand, targetLand) > range ? targetLand.DoesMatchTargetType(source, targetType) : null;
    }
}

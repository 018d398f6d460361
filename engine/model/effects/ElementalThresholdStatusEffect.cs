/*
 * Holds the one power whose thresholds are lifted, with no limit on uses. Its type value is
 * ForgetPower, which ForgetPowerStatusEffect has too, so only the class tells the two apart.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>All elemental thresholds of a power count as met.</summary>
public sealed class ElementalThresholdStatusEffect(BaseModel? source, Power power)
    : StatusEffect(source, statusEffectType: StatusEffectType.ForgetPower)
{
    public Power PowerWithAllElementalThresholds { get; } = power;

    public override string? Title => $"{PowerWithAllElementalThresholds.Title} has all elemental thresholds";

    public override string ToString() =>
        $"[{nameof(ElementalThresholdStatusEffect)}: Source={Source?.Title}, PowerWithAllElementalThresholds={PowerWithAllElementalThresholds}]";
}

/*
 * Holds a change of range and the spirits and target it is limited to. No type is passed to the
 * base class, so StatusEffectType takes its default, RepeatPower, and the effect must be found by
 * its class.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>The powers of some spirits reach further.</summary>
public sealed class ModifyRangeStatusEffect(BaseModel? source, IEnumerable<Spirit>? spirits, int rangeModifier, TargetType? targetType)
    : StatusEffect(source)
{
    /// <summary>
    /// A copy, so later changes to the caller's collection don't show here; null stays null.
    /// </summary>
    private readonly List<Spirit>? _spiritsToModify = spirits?.ToList();

    public int RangeModifier { get; } = rangeModifier;

    /// <summary>Only powers with this target; none for all.</summary>
    public TargetType? TargetType { get; } = targetType;

    public IReadOnlyList<Spirit>? SpiritsToModify => _spiritsToModify;

    public override string? Title =>
        $"Modify Range: Source-{Source?.Title} Spirits-{SpiritsToModify.ToCommaList()} Range-{RangeModifier} TargetType-{TargetType}";

    public override string ToString() =>
        $"[{nameof(ModifyRangeStatusEffect)}: Source={Source?.Title}, Spirits={SpiritsToModify.ToCommaList()}, "
        + $"RangeModifier={RangeModifier}, TargetType={TargetType}]";
}

/*
 * Holds the limits on repeating powers and a record of what was repeated. The limits are fixed
 * when the effect is made, while the record grows through AddPowerToRepeatedList and NumberOfUses
 * can be set from outside. Nothing here checks a power against the limits; that is left to the
 * code that reads them.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A spirit may repeat powers.</summary>
public sealed class RepeatPowerStatusEffect(
    BaseModel? source,
    Spirit spiritToRepeatPower,
    int? numberOfUses,
    bool payCostToRepeat,
    int? maxPowerCost,
    Power? specificPower,
    bool powerCardOnly,
    IEnumerable<PowerTarget>? allowedTargets,
    bool onlyAllowRepeats)
    : StatusEffect(source, numberOfUses, StatusEffectType.RepeatPower)
{
    /// <summary>
    /// Null and an empty collection end up the same, an empty list, so callers can loop over it
    /// without a null check.
    /// </summary>
    private readonly List<PowerTarget> _allowedTargets = allowedTargets?.ToList() ?? [];
    private readonly List<Power> _repeatedPowers = [];

    public Spirit SpiritToRepeatPower { get; } = spiritToRepeatPower;

    /// <summary>The card is paid for again.</summary>
    public bool PayCostToRepeat { get; } = payCostToRepeat;
    public int? MaxPowerCost { get; } = maxPowerCost;

    /// <summary>Only this power; none for any.</summary>
    public Power? SpecificPower { get; } = specificPower;
    public bool PowerCardOnly { get; } = powerCardOnly;

    /// <summary>While the effect lasts, the spirit can't use powers in any other way.</summary>
    public bool OnlyAllowRepeats { get; } = onlyAllowRepeats;

    /// <summary>Empty for any target.</summary>
    public IReadOnlyList<PowerTarget> AllowedTargets => _allowedTargets;
    /// <summary>
    /// Shows the live list, so adding a power while looping over it makes the loop throw.
    /// </summary>
    public IReadOnlyList<Power> RepeatedPowers => _repeatedPowers;

    public override string? Title =>
        $"Repeat Power: Source-{Source?.Title} Uses-{NumberOfUses} Pay-Cost-{PayCostToRepeat} Max-Cost-{MaxPowerCost} Specific-Power-{SpecificPower} "
        + $"Power-Card-Only-{PowerCardOnly} AllowedTargets-{AllowedTargets.ToCommaList(selectPredicate: target => target.Title)}";

    /// <summary>
    /// Only records the power: NumberOfUses is not lowered here, and a power repeated twice is
    /// listed twice.
    /// </summary>
    public void AddPowerToRepeatedList(Power power) => _repeatedPowers.Add(power);

    public override string ToString() =>
        $"[{nameof(RepeatPowerStatusEffect)}: Source={Source?.Title}, NumberOfUses={NumberOfUses}, PayCostToRepeat={PayCostToRepeat}, "
        + $"MaxPowerCost={MaxPowerCost}, SpecificPower={SpecificPower}, PowerCardOnly={PowerCardOnly}, "
        + $"AllowedTargets={AllowedTargets.ToCommaList(selectPredicate: target => target.Title)}]";
}

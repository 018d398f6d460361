/*
 * Holds the extra damage, the spirit that has it and a list of the powers already served. The list
 * starts empty and grows until ClearIncreasedPowers empties it, after which the same powers count
 * as new.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A spirit deals more damage.</summary>
public sealed class IncreaseDamageStatusEffect(BaseModel? source, int increaseAmount, Spirit? spiritWithIncrease, bool increaseDamageFromPowers)
    : StatusEffect(source, statusEffectType: StatusEffectType.IncreaseDamage)
{
    private readonly List<Power> _increasedPowers = [];

    public int IncreaseAmount { get; } = increaseAmount;
    public Spirit? SpiritWithIncrease { get; } = spiritWithIncrease;
    public bool IncreaseDamageFromPowers { get; } = increaseDamageFromPowers;

    /// <summary>The powers that have had their increase already.</summary>
    public IReadOnlyList<Power> IncreasedPowers => _increasedPowers;

    /// <summary>
    /// Doesn't look whether the power is listed already, so a second call with it lists it twice.
    /// </summary>
    public void AddToIncreasedPowers(Power power) => _increasedPowers.Add(power);

    public void ClearIncreasedPowers() => _increasedPowers.Clear();

    public override string ToString() =>
        $"[{nameof(IncreaseDamageStatusEffect)}: Source={Source?.Title}, IncreaseAmount={IncreaseAmount}, SpiritWithIncrease={SpiritWithIncrease}]";
}

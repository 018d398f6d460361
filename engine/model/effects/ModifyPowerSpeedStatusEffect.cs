namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A spirit may use powers at another speed.</summary>
public sealed class ModifyPowerSpeedStatusEffect(BaseModel? source, Spirit spirit, bool? newSpeed, int? numberOfUses)
    : StatusEffect(source, numberOfUses, StatusEffectType.ModifyPowerSpeed)
{
    public Spirit SpiritWithPowersToModify { get; } = spirit;

    /// <summary>True is fast; none takes the speed of the phase that runs.</summary>
    public bool? ModifiedSpeed { get; } = newSpeed;

    public override string? Title =>
        $"Modify Power Speed: Source-{Source?.Title} Uses-{NumberOfUses} Spirit-{SpiritWithPowersToModify} Speed-{ModifiedSpeed}";

    public override string ToString() =>
        $"[{nameof(ModifyPowerSpeedStatusEffect)}: Source={Source?.Title}, NumberOfUses={NumberOfUses}, "
        + $"SpiritWithPowersToModify={SpiritWithPowersToModify}, ModifiedSpeed={ModifiedSpeed}]";
}

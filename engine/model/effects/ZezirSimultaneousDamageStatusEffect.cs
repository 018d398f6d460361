namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>In a ravage the Zezir strike together with the invaders instead of after them.</summary>
public sealed class ZezirSimultaneousDamageStatusEffect(BaseModel? source, Land? specificLand)
    : StatusEffect(source, statusEffectType: StatusEffectType.ZezirSimultaneousDamage)
{
    public Land? SpecificLand { get; } = specificLand;

    public override string? Title => $"Zezir deal damage simultaneously during Ravage: Source-{Source?.Title}";

    public override string ToString() => $"[{nameof(ZezirSimultaneousDamageStatusEffect)}: Source={Source?.Title}, SpecificLand={SpecificLand?.Title}]";
}

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>Ravaging invaders damage each other.</summary>
public sealed class ChangeRavageTargetStatusEffect(BaseModel? source, bool changeToAdjacentInvaders, Land? specificLand)
    : StatusEffect(source, statusEffectType: StatusEffectType.ChangeRavageTarget)
{
    public Land? SpecificLand { get; } = specificLand;

    /// <summary>The damage goes to the invaders of the lands around.</summary>
    public bool ChangeToAdjacentInvaders { get; } = changeToAdjacentInvaders;

    public override string? Title => $"Changing Invader's Ravage target: Source-{Source?.Title}";

    public override string ToString() => $"[{nameof(ChangeRavageTargetStatusEffect)}: Source={Source?.Title}, SpecificLand={SpecificLand?.Title}]";
}

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A change of the rules that lasts: its data. What it does is its controller's, which is found by the class of the record.</summary>
public class StatusEffect : BaseModel
{
    public StatusEffect(BaseModel? source, int? numberOfUses = null, StatusEffectType statusEffectType = StatusEffectType.RepeatPower)
    {
        Source = source;
        NumberOfUses = numberOfUses;
        StatusEffectType = statusEffectType;
        Identifier = $"{GetType().Name}-{source?.Identifier}-{numberOfUses}";
    }

    /// <summary>Whose rule made the effect.</summary>
    public BaseModel? Source { get; private set; }

    /// <summary>How often it can still be used; none for as often as one likes.</summary>
    public int? NumberOfUses { get; set; }

    /// <summary>Several kinds share a value: tell effects apart by their class.</summary>
    public StatusEffectType StatusEffectType { get; private set; }

    public override string? Title => $"Status Effect: Source-{Source} Uses-{NumberOfUses}";

    public override string ToString() => $"[{nameof(StatusEffect)}: Source={Source?.Title}, NumberOfUses={NumberOfUses}]";
}

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A power acts once more by itself, before or after the actions that set it off.</summary>
public sealed class ReflectionStatusEffect(
    BaseModel? source,
    Power powerWithController,
    Spirit? spiritWithPower,
    TriggerTiming beforeOrAfter,
    PowerTarget? powerTarget,
    bool useElements,
    int? numberOfUses)
    : StatusEffect(source, numberOfUses)
{
    public readonly Power PowerWithController = powerWithController;
    public readonly TriggerTiming BeforeOrAfter = beforeOrAfter;
    public readonly PowerTarget? PowerTarget = powerTarget;

    /// <summary>The elements of the spirit count for the thresholds.</summary>
    public readonly bool UseElements = useElements;
    public readonly Spirit? SpiritWithPower = spiritWithPower;

    public override string? Title =>
        $"Reflection: Source-{Source?.Title} Uses-{NumberOfUses} PowerWithController-{PowerWithController} BeforeOrAfter-{BeforeOrAfter} "
        + $"PowerTarget-{PowerTarget?.Title}";

    public override string ToString() =>
        $"[{nameof(ReflectionStatusEffect)}: Source={Source?.Title}, NumberOfUses={NumberOfUses}, PowerWithController={PowerWithController}, "
        + $"SpiritWithPower={SpiritWithPower}, BeforeOrAfter={BeforeOrAfter}, PowerTarget={PowerTarget?.Title}, UseElements={UseElements}]";
}

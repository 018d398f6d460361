/*
 * Holds which steps invaders leave out, and the land or kinds of land where they do. Both
 * collections are copied, and null becomes an empty list, so readers need no null check for them;
 * LandToSkip can still be null.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>Invaders leave out steps, everywhere or in some lands.</summary>
public sealed class SkipInvaderActionsStatusEffect(
    BaseModel? source, Land? landToSkip, int? numberOfUses, IEnumerable<StateType>? statesToSkip, IEnumerable<TargetType>? targetTypesToAffect)
    : StatusEffect(source, numberOfUses, StatusEffectType.SkipInvaderActions)
{
    /// <summary>
    /// As empty stands for all steps, a caller whose own filter finds no step and passes the empty
    /// result makes an effect that covers every step, not one that covers none.
    /// </summary>
    private readonly List<StateType> _statesToSkip = statesToSkip?.ToList() ?? [];
    private readonly List<TargetType> _targetTypesToAffect = targetTypesToAffect?.ToList() ?? [];

    public Land? LandToSkip { get; } = landToSkip;

    /// <summary>Empty for all steps.</summary>
    public IReadOnlyList<StateType> StatesToSkip => _statesToSkip;
    public IReadOnlyList<TargetType> TargetTypesToAffect => _targetTypesToAffect;

    public override string? Title =>
        $"Skip Invader Actions: Source-{Source?.Title} Uses-{NumberOfUses} States-To-Skip-{StatesToSkip.ToCommaList()} "
        + $"LandToSkip-{LandToSkip?.Title} TargetTypesToAffect-{TargetTypesToAffect.ToCommaList()}";

    public override string ToString() =>
        $"[{nameof(SkipInvaderActionsStatusEffect)}: Source={Source?.Title}, NumberOfUses={NumberOfUses}, StatesToSkip={StatesToSkip.ToCommaList()}, "
        + $"LandToSkip={LandToSkip?.Identifier}, TargetTypesToAffect={TargetTypesToAffect.ToCommaList()}]";
}

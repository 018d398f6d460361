namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>Actions of one kind do not happen, everywhere or where its conditions hold.</summary>
public sealed class CancelActionStatusEffect(
    BaseModel? source,
    CancelActionType cancelActionType,
    IEnumerable<IslandPieceType>? islandPieceTypes,
    IEnumerable<TargetType>? targetTypes,
    bool zezirOutnumberTownsAndCities,
    int? minimumNumberOfZezir,
    Land? targetLand,
    bool damageFromRavage,
    CancelActionType? replacementAction,
    int? numberOfUses,
    bool normalActionOnly)
    : StatusEffect(source, numberOfUses, StatusEffectType.CancelAction)
{
    private readonly List<IslandPieceType>? _islandPieceTypes = islandPieceTypes?.ToList();
    private readonly List<TargetType>? _targetTypes = targetTypes?.ToList();

    public CancelActionType CancelActionType { get; } = cancelActionType;
    public bool ZezirOutnumberTownsAndCities { get; } = zezirOutnumberTownsAndCities;
    public int? MinimumNumberOfZezir { get; } = minimumNumberOfZezir;
    public Land? TargetLand { get; } = targetLand;

    /// <summary>Only damage that comes from a ravage.</summary>
    public bool DamageFromRavage { get; } = damageFromRavage;

    /// <summary>What happens in the target land instead.</summary>
    public CancelActionType? ReplacementAction { get; } = replacementAction;

    /// <summary>Only what the invader phase itself does, not what other rules make the invaders do.</summary>
    public bool NormalActionOnly { get; } = normalActionOnly;

    public IReadOnlyList<IslandPieceType>? IslandPieceTypes => _islandPieceTypes;
    public IReadOnlyList<TargetType>? TargetTypes => _targetTypes;

    public override string? Title => $"Cancel Actions: Source-{Source?.Title} Uses-{NumberOfUses}";

    public override string ToString() => $"[{nameof(CancelActionStatusEffect)}: Source={Source?.Title}, NumberOfUses={NumberOfUses}]";
}

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>Island pieces have more or less health.</summary>
public sealed class AdjustHealthStatusEffect(
    BaseModel? source,
    int healthModifier,
    IslandPieceType? pieceType,
    IEnumerable<Land>? landsToAffect,
    bool perStrife,
    int? minimumHealth,
    bool allInvaders)
    : StatusEffect(source, statusEffectType: StatusEffectType.AdjustHealth)
{
    private readonly List<Land>? _landsToAffect = landsToAffect?.ToList();

    public int HealthModifier { get; } = healthModifier;

    /// <summary>None for pieces of every type.</summary>
    public IslandPieceType? PieceType { get; } = pieceType;

    /// <summary>The health changes once for each strife on a piece.</summary>
    public bool PerStrife { get; } = perStrife;
    public int? MinimumHealth { get; } = minimumHealth;
    public bool AllInvaders { get; } = allInvaders;

    /// <summary>What was changed, so that it can be taken back piece by piece.</summary>
    public OrderedDictionary<IslandPiece, int> HealthModifiedByPiece { get; } = [];

    /// <summary>None for all lands.</summary>
    public IReadOnlyList<Land>? LandsToAffect => _landsToAffect;

    public override string? Title =>
        $"Adjust Health: Source-{Source?.Title} HealthModifier-{HealthModifier} PieceType-{PieceType} LandsToAffect-{LandsToAffect.ToCommaList()} "
        + $"PerStrife-{PerStrife} MinimumHealth-{MinimumHealth} AllInvaders-{AllInvaders}";

    public override string ToString() =>
        $"[{nameof(AdjustHealthStatusEffect)}: Source={Source?.Title} HealthModifier={HealthModifier} PieceType={PieceType} "
        + $"LandsToAffect={LandsToAffect.ToCommaList()} PerStrife={PerStrife} MinimumHealth={MinimumHealth} AllInvaders={AllInvaders}]";
}

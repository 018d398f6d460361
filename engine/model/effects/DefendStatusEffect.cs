namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>Pieces defend the land in which they stand. The effect keeps the lists that it is given.</summary>
public sealed class DefendStatusEffect(
    BaseModel? source,
    int defendAmount,
    int defendPerPiece,
    List<PieceType>? pieceTypes,
    List<IslandPieceType>? islandPieceTypes,
    List<Spirit>? spiritsWithPiecesThatDefend)
    : StatusEffect(source, statusEffectType: StatusEffectType.Defend)
{
    public int DefendAmount { get; } = defendAmount;

    /// <summary>Comes on top for each piece.</summary>
    public int DefendPerPiece { get; } = defendPerPiece;
    public List<PieceType>? PieceTypes { get; } = pieceTypes;
    public List<IslandPieceType>? IslandPieceTypes { get; } = islandPieceTypes;
    public List<Spirit>? SpiritsWithPiecesThatDefend { get; } = spiritsWithPiecesThatDefend;

    public override string? Title => $"{GetPieceTypeString()} grant {DefendAmount} Defense: Source-{Source?.Title}";

    /// <summary>Names the pieces that defend; island pieces by their own types.</summary>
    public string GetPieceTypeString()
    {
        if (PieceTypes == null)
            return "Pieces";

        string pieces = PieceTypes.ToCommaList();
        return IslandPieceTypes == null ? pieces : pieces.Replace(nameof(PieceType.IslandPiece), IslandPieceTypes.ToCommaList());
    }

    public override string ToString() =>
        $"[{nameof(DefendStatusEffect)}: Source={Source?.Title}, DefendAmount={DefendAmount}, "
        + $"PieceTypes=[{PieceTypes.ToCommaList()}, IslandPieceTypes=[{IslandPieceTypes.ToCommaList()}]]]";
}

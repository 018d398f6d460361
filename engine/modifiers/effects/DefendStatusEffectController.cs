/*
 * Adds defense to a land according to the pieces that stand in it when the question comes.
 * AskForDefenseValueAdjustment counts them through GetNumberOfViablePiecesInLand, which tests each
 * piece with DoesDefend. No count is stored, so pieces that come or go change the next answer.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Pieces of some kinds defend the land in which they stand.</summary>
public sealed class DefendStatusEffectController : StatusEffectController
{
    public DefendStatusEffectController(GameController gameController, DefendStatusEffect statusEffect)
        : base(gameController, statusEffect, AskType.DefenseValueAdjustment)
    {
    }

    public DefendStatusEffectController(
        GameController gameController,
        BaseController sourceController,
        int defendAmount,
        int defendPerPiece,
        List<PieceType> pieceTypes,
        List<IslandPieceType>? islandPieceTypes,
        List<Spirit>? spiritsWithPiecesThatDefend)
        : base(
            gameController,
            sourceController,
            new DefendStatusEffect(sourceController.BaseModel, defendAmount, defendPerPiece, pieceTypes, islandPieceTypes, spiritsWithPiecesThatDefend),
            AskType.DefenseValueAdjustment)
    {
    }

    public DefendStatusEffect DefendStatusEffect => (DefendStatusEffect)StatusEffect;
    public int DefendAmount => DefendStatusEffect.DefendAmount;
    public int DefendPerPiece => DefendStatusEffect.DefendPerPiece;
    public List<PieceType>? PieceTypes => DefendStatusEffect.PieceTypes;
    public List<IslandPieceType>? IslandPieceTypes => DefendStatusEffect.IslandPieceTypes;
    public List<Spirit>? SpiritsWithPiecesThatDefend => DefendStatusEffect.SpiritsWithPiecesThatDefend;
    public override bool CanMatter => Rules.CanRavageThisTurn;
    public override IEnumerable<LandController>? Lands => null;
    /// <summary>
    /// A null or empty spirit list gives no spirits here, although DoesDefend reads the same list
    /// as no limit on whose presence defends.
    /// </summary>
    public override IEnumerable<SpiritController>? Spirits =>
        SpiritControllers.Where(spirit => SpiritsWithPiecesThatDefend?.Contains(spirit.Spirit) == true);

    /// <summary>
    /// The flat amount counts once per land, not once per piece: with DefendAmount 1,
    /// DefendPerPiece 2 and three defending pieces the answer is 1 + 3 * 2 = 7. Without such a
    /// piece it is null, so the flat amount is lost too.
    /// </summary>
    public override int? AskForDefenseValueAdjustment(LandController land) =>
        GetNumberOfViablePiecesInLand(land) is > 0 and var count ? DefendAmount + count * DefendPerPiece : null;

    public int GetNumberOfViablePiecesInLand(LandController land) => land.PieceControllersInPlay.Count(DoesDefend);

    /// <summary>
    /// The three lists treat absence differently. Null PieceTypes lets no piece defend, null
    /// IslandPieceTypes admits any island piece while an empty list admits none, and a null or
    /// empty spirit list admits the presence of any spirit. Pieces of other classes need only the
    /// right piece type.
    /// </summary>
    private bool DoesDefend(PieceController piece) =>
        PieceTypes?.Contains(piece.PieceType) == true
        && piece switch
        {
            PresenceController presence => SpiritsWithPiecesThatDefend is not { Count: > 0 } spirits || spirits.Contains(presence.Presence.OwnerSpirit),
            IslandPieceController islandPiece => IslandPieceTypes?.Contains(islandPiece.IslandPieceType) ?? true,
            _ => true,
        };
}

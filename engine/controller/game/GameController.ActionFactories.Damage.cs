/*
 * Builds the actions for damage, destruction, defence, health changes and the invaders' steps;
 * building one doesn't carry it out. Forms with a single source wrap it with AsSources and pass it
 * to the forms with several. The factories for destroying give null when there is nothing to
 * destroy, while the others return an action in each case. One form of DestroyPieces differs: it
 * gives a routine that lets a player choose and carries out the destruction itself.
 */
using System.Runtime.CompilerServices;

namespace Quillmarsh.Emberveil.Engine.Controller;

// Damage and destruction, what protects from them, and what invaders do.
// A missing source is no source, not a missing list of sources: the first form of each pair comes first.
public partial class GameController
{
    /// <summary>
    /// A bare null fits both a controller and a sequence of controllers, and neither type is the
    /// better match. The priority of 1 beats the default of 0 and settles the call.
    /// </summary>
    [OverloadResolutionPriority(1)]
    public DealDamageAction DealDamage(
        BaseController? source,
        OrderedDictionary<DamageSourceController, int>? damageAmountsBySource,
        OrderedDictionary<DamageTargetController, int> damageDistribution,
        bool setDamageInstead = false,
        LandController? targetLand = null,
        Func<IslandPieceController, bool>? targetCriteria = null,
        int? maxNumberOfTargets = null) =>
        DealDamage(AsSources(source), damageAmountsBySource, damageDistribution, setDamageInstead, targetLand, targetCriteria, maxNumberOfTargets);

    /// <summary>
    /// Takes the distribution as given: each target is already paired with its own amount. The form
    /// for a power, further down, works the amounts out itself.
    /// </summary>
    public DealDamageAction DealDamage(
        IEnumerable<BaseController> sources,
        OrderedDictionary<DamageSourceController, int>? damageAmountsBySource,
        OrderedDictionary<DamageTargetController, int> damageDistribution,
        bool setDamageInstead = false,
        LandController? targetLand = null,
        Func<IslandPieceController, bool>? targetCriteria = null,
        int? maxNumberOfTargets = null) =>
        new(this, sources, damageAmountsBySource, damageDistribution, setDamageInstead, targetLand, targetCriteria, maxNumberOfTargets);

    /// <summary>Every matching piece of the land takes the full amount.</summary>
    [OverloadResolutionPriority(1)]
    public DealDamageAction DealDamage(
        BaseController? source,
        PowerController powerDamageSource,
        LandController targetLand,
        int damageAmount,
        Func<IslandPieceController, bool> targetCriteria,
        int? maxNumberOfTargets = null) =>
        DealDamage(AsSources(source), powerDamageSource, targetLand, damageAmount, targetCriteria, setDamageInstead: false, maxNumberOfTargets);

    /// <summary>
    /// Here setDamageInstead has no default and stands before the maximum, unlike in the
    /// single-source form, which passes false for it.
    /// </summary>
    public DealDamageAction DealDamage(
        IEnumerable<BaseController> sources,
        PowerController powerDamageSource,
        LandController targetLand,
        int damageAmount,
        Func<IslandPieceController, bool> targetCriteria,
        bool setDamageInstead,
        int? maxNumberOfTargets = null)
    {
        // Only pieces in play in this land are considered. If none match, the distribution is
        // empty, but an action is still returned.
        var targets = targetLand.IslandPieceControllersInPlay.Where(targetCriteria);

        // The amount isn't shared out: with a damage of 2 and three matching pieces, the power is
        // entered with 2 and each piece with 2, so 6 in all. The maximum isn't applied here but
        // handed on with the criteria. The cast is needed because a pair keyed by the piece type
        // doesn't convert to one keyed by the target type.
        return new(
            this,
            sources,
            new() { [powerDamageSource] = damageAmount },
            new(targets.Select(piece => KeyValuePair.Create((DamageTargetController)piece, damageAmount))),
            setDamageInstead,
            targetLand,
            targetCriteria,
            maxNumberOfTargets);
    }

    /// <summary>
    /// Accepts null, so the result of a search can be passed straight in; the caller then has to
    /// cope with a null action.
    /// </summary>
    public DestroyPiecesAction? DestroyPiece(BaseController? source, PieceController? pieceToDestroy) =>
        pieceToDestroy == null ? null : new(this, AsSources(source), [pieceToDestroy]);

    /// <summary>
    /// AsSources turns the source into a sequence, so the call goes to the form below and not back
    /// to this one.
    /// </summary>
    [OverloadResolutionPriority(1)]
    public DestroyPiecesAction? DestroyPieces(BaseController? source, IEnumerable<PieceController> piecesToDestroy) => DestroyPieces(AsSources(source), piecesToDestroy);

    public DestroyPiecesAction? DestroyPieces(IEnumerable<BaseController> sources, IEnumerable<PieceController> piecesToDestroy)
    {
        // The sequence is run once and copied, so the pieces counted are the same ones that the
        // action gets.
        List<PieceController> pieces = [.. piecesToDestroy];
        return pieces.Count == 0 ? null : new(this, sources, pieces);
    }

    /// <summary>
    /// The criteria are applied to the pieces in play in the whole game, not in one land, at the
    /// moment of the call. No match gives null.
    /// </summary>
    public DestroyPiecesAction? DestroyPieces(BaseController? source, Func<PieceController, bool> criteria) =>
        DestroyPieces(source, FindPieceControllersInPlay(criteria));

    /// <summary>The player picks pieces of the land, each destroyed at once.</summary>
    public Routine DestroyPieces(
        BaseController? source,
        SpiritController? spirit,
        LandController land,
        int numberOfPieces,
        Func<PieceController, bool> criteria,
        string criteriaDescription,
        List<PieceController>? storedResultsPieces = null) =>
        SelectPiecesAndDoAction(
            source,
            piece => piece.IsInLand(land) && criteria(piece),
            (_, piece) => DoAction(DestroyPiece(source, piece)),
            SelectPieceReason.DestroyPiece,
            numberOfPieces: numberOfPieces,
            decisionMakers: spirit?.ToArray(),
            storedResultsPieces: storedResultsPieces,
            criteriaDescription: criteriaDescription,
            eliminateOptions: true);

    /// <summary>
    /// Null in, null out, as with a single piece.
    /// </summary>
    public DestroyBoardAction? DestroyBoard(BaseController? source, IslandBoardController? boardToDestroy) =>
        boardToDestroy == null ? null : new(this, source, boardToDestroy);

    /// <summary>
    /// The amount goes unchanged to the form for several lands, with a list of one.
    /// </summary>
    public DefendAction DefendLand(BaseController? source, LandController targetLand, int defenseAmount) => DefendLands(source, [targetLand], defenseAmount);

    public DefendAction DefendLands(BaseController? source, IEnumerable<LandController> targetLands, int defenseAmount) => new(this, source, targetLands, defenseAmount);

    public ModifyMaxHealthAction ModifyMaxHealth(BaseController? source, IEnumerable<IslandPieceController> piecesToModify, int healthModifier) =>
        new(this, source, piecesToModify, healthModifier);

    /// <summary>
    /// Both lands have the same type, so the compiler won't notice if they are swapped: the
    /// explored land comes first, then the land it is explored from. The card may be null.
    /// </summary>
    public ExploreAction ExploreLand(BaseController? source, LandController landToExplore, LandController sourceLand, InvaderCardController? exploreSlotInvaderCard) =>
        new(this, source, landToExplore, sourceLand, exploreSlotInvaderCard);

    public BuildAction BuildLand(BaseController? source, LandController landToBuild) => new(this, source, landToBuild);

    /// <summary>
    /// A missing adjustment is passed on as null, not turned into 0, so the action can tell the two
    /// apart.
    /// </summary>
    public RavageAction RavageLand(BaseController? source, LandController land, int? damageAdjustment = null) => new(this, source, land, damageAdjustment);
}

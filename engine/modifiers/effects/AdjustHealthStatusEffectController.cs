/*
 * Changes the maximum health of pieces and keeps account of it, so that the same amount can be
 * given back. There are two modes: a fixed change inside certain lands, or a change for each
 * strife. PerformOnCreation treats the pieces that are there already; afterwards
 * AskForIslandPieceHealthAdjustment answers for moves and for strife that comes or goes, and
 * PerformOnExpiry undoes the effect. The answers write to HealthModifiedByPiece, so asking isn't
 * free of side effects.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Island pieces have more or less health: in some lands, or for each strife that they carry.</summary>
public sealed class AdjustHealthStatusEffectController : StatusEffectController
{
    public AdjustHealthStatusEffectController(GameController gameController, AdjustHealthStatusEffect statusEffect)
        : base(gameController, statusEffect, AskType.IslandPieceHealthAdjustment)
    {
    }

    /// <summary>
    /// Builds the record from models, not controllers. A null landsToAffect stays null, which
    /// switches off the rules for lands, whereas an empty list would be a list that no land is in.
    /// </summary>
    public AdjustHealthStatusEffectController(
        GameController gameController,
        BaseController sourceController,
        int healthModifier,
        IslandPieceType? pieceType,
        IEnumerable<LandController>? landsToAffect,
        bool perStrife,
        int? minimumHealth,
        bool allInvaders)
        : base(
            gameController,
            sourceController,
            new AdjustHealthStatusEffect(
                sourceController.BaseModel, healthModifier, pieceType, landsToAffect?.Select(land => land.Land), perStrife, minimumHealth, allInvaders),
            AskType.IslandPieceHealthAdjustment)
    {
    }

    public AdjustHealthStatusEffect AdjustHealthStatusEffect => (AdjustHealthStatusEffect)StatusEffect;
    public int HealthModifier => AdjustHealthStatusEffect.HealthModifier;
    public IslandPieceType? PieceType => AdjustHealthStatusEffect.PieceType;
    public IReadOnlyList<Land>? LandsToAffect => AdjustHealthStatusEffect.LandsToAffect;
    public bool PerStrife => AdjustHealthStatusEffect.PerStrife;
    public int? MinimumHealth => AdjustHealthStatusEffect.MinimumHealth;
    public bool AllInvaders => AdjustHealthStatusEffect.AllInvaders;
    /// <summary>
    /// Belongs to the record and is keyed by the model piece, so it doesn't depend on this
    /// controller object. It holds what a piece really got after the minimum was applied, which can
    /// be less than HealthModifier.
    /// </summary>
    public OrderedDictionary<IslandPiece, int> HealthModifiedByPiece => AdjustHealthStatusEffect.HealthModifiedByPiece;

    /// <summary>Every change is taken back from here on. Not saved.</summary>
    public bool IsExpiring { get; private set; }

    /// <summary>
    /// Null without a list of lands. Lands that can't be found any more are dropped.
    /// </summary>
    public override IEnumerable<LandController>? Lands => LandsToAffect?.Select(FindLandController).OfType<LandController>();
    public override IEnumerable<SpiritController>? Spirits => null;

    /// <summary>The answer is recorded as carried out.</summary>
    public override int? AskForIslandPieceHealthAdjustment(
        IslandPieceController piece, LocationController? origin, LocationController? destination, int strifeAdded, int strifeRemove)
    {
        if (!IsAffected(piece))
            return null;

        // Without both ends of a move, or without a list of lands, only strife can matter. Equal
        // numbers added and removed cancel out, so nothing is recorded.
        if (origin == null || destination == null || LandsToAffect == null)
            return PerStrife && strifeAdded != strifeRemove ? ChangeForStrife(piece) : null;

        bool isEntering = IsAffected(destination);
        // Only crossing the border counts: from one affected land to another, or between two
        // others, the piece keeps what it has.
        return isEntering == IsAffected(origin) ? null : ChangeForMove(piece, isEntering);
    }

    public override Routine PerformOnCreation() => ChangeHealth(Lands?.SelectMany(land => land.IslandPieceControllersInPlay), HealthModifier);

    /// <summary>The board of a piece may have left the game meanwhile.</summary>
    public override Routine PerformOnExpiry()
    {
        // Has to be set before the changes run, because ChangeForStrife then aims at a total of 0
        // and so returns the whole recorded amount.
        IsExpiring = true;
        yield return Run(ChangeHealth(Lands?.SelectMany(land => land.AllIslandPieceControllers), -HealthModifier));
    }

    /// <summary>
    /// A null PieceType equals no piece's type, so then only AllInvaders can let a piece in.
    /// </summary>
    private bool IsAffected(IslandPieceController piece) => (AllInvaders && piece.IsInvader) || PieceType == piece.IslandPieceType;

    /// <summary>
    /// Call it only when LandsToAffect isn't null. Places that aren't lands are never affected.
    /// </summary>
    private bool IsAffected(LocationController location) => location is LandController land && LandsToAffect!.Contains(land.Land);

    /// <summary>Nobody is weakened below the minimum.</summary>
    private int Limit(int change, int health) =>
        change < 0 && MinimumHealth is { } minimum ? Math.Max(change, Math.Min(0, minimum - health)) : change;

    /// <summary>Whoever leaves gives back what it got. Who was there when the effect began stands in no record.</summary>
    private int ChangeForMove(IslandPieceController piece, bool isEntering)
    {
        // With a modifier of -1 and a minimum of 1, a piece with health 1 gets 0 on entering, and
        // 0 is what it returns on leaving. Without the entry it would leave with 2.
        if (!isEntering)
            return HealthModifiedByPiece.Remove(piece.IslandPiece, out int recorded) ? -recorded : -HealthModifier;

        return HealthModifiedByPiece[piece.IslandPiece] = Limit(HealthModifier, piece.MaxHealth);
    }

    /// <summary>All strife that the piece has now counts, not what came or went: the minimum may have spared it a part.</summary>
    private int ChangeForStrife(IslandPieceController piece)
    {
        int recorded = HealthModifiedByPiece.GetValueOrDefault(piece.IslandPiece);
        // Taking the recorded part off gives the health without this effect. With health 3, -1 for
        // each strife and a minimum of 1, three strifes give -2, not -3; when one goes, the total
        // is still -2 and the answer is 0.
        int total = IsExpiring ? 0 : Limit(piece.NumberOfStrifes * HealthModifier, piece.MaxHealth - recorded);
        HealthModifiedByPiece[piece.IslandPiece] = total;
        return total - recorded;
    }

    private Routine ChangeHealth(IEnumerable<IslandPieceController>? piecesInLands, int change)
    {
        if (piecesInLands?.Where(piece => piece.IslandPieceType == PieceType).ToList() is { Count: > 0 } pieces)
            yield return Do(Rules.ModifyMaxHealth(this, pieces, change));

        // The sequence is lazy, and each step writes to the record while Rules.ChangeMaxHealth
        // reads it. A second pass would reckon with the entries of the first.
        if (PerStrife)
            yield return Run(Rules.ChangeMaxHealth(
                FindIslandPieceControllers(piece => piece.HasStrife && IsAffected(piece)).Select(piece => (piece, (int?)ChangeForStrife(piece)))));
    }
}

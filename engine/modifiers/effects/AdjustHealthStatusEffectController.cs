using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Island pieces have more or less health: in some lands, or for each strife that they carry.</summary>
public sealed class AdjustHealthStatusEffectController : StatusEffectController
{
    public AdjustHealthStatusEffectController(GameController gameController, AdjustHealthStatusEffect statusEffect)
        : base(gameController, statusEffect, AskType.IslandPieceHealthAdjustment)
    {
    }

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
    public OrderedDictionary<IslandPiece, int> HealthModifiedByPiece => AdjustHealthStatusEffect.HealthModifiedByPiece;

    /// <summary>Every change is taken back from here on. Not saved.</summary>
    public bool IsExpiring { get; private set; }

    public override IEnumerable<LandController>? Lands => LandsToAffect?.Select(FindLandController).OfType<LandController>();
    public override IEnumerable<SpiritController>? Spirits => null;

    /// <summary>The answer is recorded as carried out.</summary>
    public override int? AskForIslandPieceHealthAdjustment(
        IslandPieceController piece, LocationController? origin, LocationController? destination, int strifeAdded, int strifeRemove)
    {
        if (!(AllInvaders && piece.IsInvader) && PieceType != piece.IslandPieceType)
            return null;

        if (origin != null && destination != null && LandsToAffect != null)
        {
            bool isLeaving = IsAffected(origin);
            bool isEntering = IsAffected(destination);
            return isLeaving == isEntering ? null : Record(piece, isEntering ? HealthModifier : -HealthModifier, isEntering);
        }

        return PerStrife && strifeAdded != strifeRemove
            ? Record(piece, (strifeAdded - strifeRemove) * HealthModifier, isEntering: piece.HasStrife && !IsExpiring)
            : null;
    }

    public override Routine PerformOnCreation()
    {
        yield return Run(ChangeHealthInLands(HealthModifier));

        if (PerStrife)
            yield return Run(ChangeHealthOfPiecesWithStrife(piece => AskForIslandPieceHealthAdjustment(piece, null, null, piece.NumberOfStrifes, 0)));
    }

    public override Routine PerformOnExpiry()
    {
        IsExpiring = true;
        yield return Run(ChangeHealthInLands(-HealthModifier));

        if (PerStrife)
            yield return Run(ChangeHealthOfPiecesWithStrife(piece => AskForIslandPieceHealthAdjustment(piece, null, null, 0, piece.NumberOfStrifes)));
    }

    private bool IsAffected(LocationController location) => location is LandController land && LandsToAffect!.Contains(land.Land);

    /// <summary>What the minimum has spared a piece is not given back to it later: whoever leaves gets exactly what was taken.</summary>
    private int Record(IslandPieceController piece, int change, bool isEntering)
    {
        if (change < 0 && MinimumHealth is { } minimum && piece.MaxHealth + change < minimum)
            change = minimum - piece.MaxHealth;

        int recorded = HealthModifiedByPiece.GetValueOrDefault(piece.IslandPiece);

        if (isEntering)
            HealthModifiedByPiece[piece.IslandPiece] = recorded + change;
        else if (HealthModifiedByPiece.Remove(piece.IslandPiece))
            change = -recorded;

        return change;
    }

    private Routine ChangeHealthInLands(int change)
    {
        var pieces = Lands?.SelectMany(land => land.IslandPieceControllersInPlay).Where(piece => piece.IslandPieceType == PieceType).ToList();

        if (pieces is { Count: > 0 })
            yield return Do(GameController!.ModifyMaxHealth(this, pieces, change));
    }

    private Routine ChangeHealthOfPiecesWithStrife(Func<IslandPieceController, int?> getChange)
    {
        var groups = FindIslandPieceControllers(piece => piece.HasStrife)
            .Select(piece => (Piece: piece, Change: getChange(piece)))
            .Where(changed => changed.Change != null)
            .GroupBy(changed => changed.Change!.Value, changed => changed.Piece)
            .ToList();

        foreach (var pieces in groups)
            yield return Do(GameController!.ModifyMaxHealth(null, [.. pieces], pieces.Key));
    }
}

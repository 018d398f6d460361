/*
 * Cancels destruction and damage by this spirit's own powers and plays out a dream instead. One
 * trigger takes the pieces out of a destroy action, another books pretend damage and picks the
 * pieces whose pretend health has run out. Both pass them to HandleBringerPostDestroy, which marks
 * them and, for each land, makes fear and pushes. The two lists remember the touched pieces until
 * a third trigger resets them after the rule action.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.BringerOfDreamsAndNightmares;

/// <summary>
/// What its powers do to pieces is only dreamt. Whatever they would destroy stays on the island: a town gives 2 fear, a city 5, and
/// explorers and towns are pushed.
/// </summary>
public sealed class BringerOfDreamsAndNightmaresSpiritController : SpiritController
{
    // A dream lasts for one rule action, and no game is saved within one.
    private readonly List<IslandPieceController> _piecesWithPretendDamage = [];
    private readonly List<PieceController> _piecesPretendDestroyed = [];

    public BringerOfDreamsAndNightmaresSpiritController(GameController gameController, Spirit spirit)
        : base(gameController, spirit) => AddToAskList(AskType.MakesDamagePretend);

    /// <summary>
    /// The damage trigger uses the same test, so both agree on what is a dream. The answer is true
    /// or null, never false.
    /// </summary>
    public override bool? AskIfDamageShouldBePretend(BaseController? source, List<DamageSourceController> damageSources, bool setDamageInstead) =>
        IsBringerPowerDealingDamage(source, damageSources, setDamageInstead) ? true : null;

    public override void AddTriggers()
    {
        base.AddTriggers();
        Before<DestroyPiecesAction>(IsBringerPowerDestroying, PreventDestroyResponse);
        Before<DealDamageAction>(IsBringerPowerDealingDamage, PreventDamageResponse);
        // Waiting for the rule action lets pretend damage stay on a piece from one blow to the
        // next within it.
        After<GameAction>(
            action => action.IsRuleAction && (_piecesWithPretendDamage.Count > 0 || _piecesPretendDestroyed.Count > 0),
            _ => ClearPretendDamageDestroy());
    }

    public override Routine Setup()
    {
        yield return PlacePresence(FindHighestLand(LandType.Sands), number: 2);
    }

    private static int GetFearFor(PieceController piece) => piece.IsCity ? 5 : piece.IsTown ? 2 : 0;

    private bool IsBringerPowerDealingDamage(DealDamageAction damage) =>
        IsBringerPowerDealingDamage(damage.SourceController, damage.DamageSources ?? [], damage.SetDamageInstead);

    /// <summary>Another spirit's power that keeps watch deals real damage, also when it was a power of this spirit that it has reacted to.</summary>
    private bool IsBringerPowerDealingDamage(BaseController? source, IEnumerable<DamageSourceController> damageSources, bool setDamageInstead)
    {
        // This has to come before the test below, which would say yes as soon as a power of this
        // spirit is among the damage sources. If the watcher is this spirit, that test decides.
        if (setDamageInstead
            || source is RuleAction { SourceStatusEffectController: ReflectionStatusEffectController { SpiritWithPower: { } watcher } } && watcher != Spirit)
            return false;

        return IsOwnPower(source) || damageSources.Any(IsOwnPower);
    }

    /// <summary>Blight and the end of a whole board destroy as they always do, and the spirit's own presence is really given up.</summary>
    private bool IsBringerPowerDestroying(DestroyPiecesAction destroy) =>
        IsOwnPower(destroy.SourceUsePowerAction?.PowerToUse)
        && destroy.SourceAddBlightAction == null
        && destroy.SourceController is not DestroyBoardAction
        && (destroy.DamageThatCausedDestroy == null || IsBringerPowerDealingDamage(destroy.DamageThatCausedDestroy))
        && (destroy.SourceSpiritController ?? this) == this
        && !destroy.PiecesBeingDestroyed.Any(piece => piece is PresenceController presence && presence.OwnerSpiritController == this);

    /// <summary>
    /// Null, or anything that is not a power, gives false, so callers pass their source unchecked.
    /// </summary>
    private bool IsOwnPower(object? source) => source is PowerController power && power.OwnerSpiritController == this;

    private Routine PreventDestroyResponse(DestroyPiecesAction destroy)
    {
        yield return Do(Rules.CancelAction(this, destroy));
        // Taken before the removal, because the dream still needs the pieces for fear and pushes.
        var pieces = destroy.PiecesBeingDestroyed;
        destroy.RemovePiecesFromDestroy(pieces);
        yield return Run(HandleBringerPostDestroy(destroy, pieces));
    }

    private Routine PreventDamageResponse(DealDamageAction damage)
    {
        yield return Do(Rules.CancelAction(this, damage));
        var hurt = new List<IslandPieceController>();

        foreach (var (target, amount) in damage.DamageDistribution)
        {
            // Other targets take nothing at all, since the real damage is already cancelled.
            if (target is not IslandPieceController piece)
                continue;

            piece.TakePretendDamage(amount);
            hurt.Add(piece);
        }

        // A piece hit earlier in the same rule action is in the list already and is not added
        // again.
        _piecesWithPretendDamage.AddRange(hurt.Except(_piecesWithPretendDamage));
        // A piece with pretend health 2 that takes 1 is left alone; another 1 in the same rule
        // action brings it to 0 and it counts as destroyed.
        yield return Run(HandleBringerPostDestroy(damage, [.. hurt.Where(piece => piece.CurrentPretendHealth <= 0)]));
    }

    /// <summary>Land by land, in the order that the player picks. Nobody flees twice, whatever land he comes to.</summary>
    public Routine HandleBringerPostDestroy(GameAction source, IReadOnlyList<PieceController> pieces)
    {
        // Marked before any fear or push, so whatever those set off already finds the pieces
        // destroyed in the dream.
        foreach (var piece in pieces)
            piece.IsPretendDestroyed = true;

        _piecesPretendDestroyed.AddRange(pieces);
        // The lookup is filled at once and keeps each piece under the land where it stood. Someone
        // pushed into a land whose turn comes later is therefore not in that land's group.
        var piecesByLand = pieces.Where(piece => piece.IsInLand()).ToLookup(piece => piece.OwnerLandController!);

        if (piecesByLand.Count == 1)
            yield return Run(GenerateFearAndPushPiecesResponse(source, piecesByLand.Single()));
        else if (piecesByLand.Count > 1)
            yield return Run(Rules.SelectLocationsAndDoAction(
                this,
                location => location is LandController land && piecesByLand.Contains(land),
                (_, location) => GenerateFearAndPushPiecesResponse(source, piecesByLand.Single(land => land.Key == location)),
                SelectLocationReason.Push,
                numberOfLocations: piecesByLand.Count,
                decisionMakers: ToArray(),
                eliminateOptions: true));
    }

    public Routine GenerateFearAndPushPiecesResponse(GameAction source, IGrouping<LandController, PieceController> pieces)
    {
        // One sum for the whole land: a city, two towns and an explorer give 5 + 2 + 2 + 0 = 9
        // fear.
        yield return Run(Rules.GenerateFear(source, pieces.Sum(GetFearFor), pieces.Key));
        var fleeing = pieces.Where(piece => piece.IsExplorer || piece.IsTown).ToList();
        yield return Run(Rules.ActivatePush(source, ToArray(), pieces.Key, fleeing, fleeing.Count, fleeing.Count));
    }

    private Routine ClearPretendDamageDestroy()
    {
        foreach (var piece in _piecesWithPretendDamage)
            piece.ResetPretendDamage();

        foreach (var piece in _piecesPretendDestroyed)
            piece.IsPretendDestroyed = false;

        // Emptied only after the loops, which need the lists to find the pieces.
        _piecesWithPretendDamage.Clear();
        _piecesPretendDestroyed.Clear();
        yield break;
    }
}

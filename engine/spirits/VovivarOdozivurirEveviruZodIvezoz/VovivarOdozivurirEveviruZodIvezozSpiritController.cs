/*
 * Keeps the spirit's presence on the island under a limit that grows with the deep slumber track,
 * which is its SpecialRuleLocation and may hold presence of several spirits. The limit works
 * twice: GetAddablePresence offers nothing once it is reached, and a trigger before each presence
 * move holds back what would exceed it. Power cards call the slumber methods to fill and count the
 * track.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.VovivarOdozivurirEveviruZodIvezoz;

/// <summary>Only a part of it may be awake on the island: the more presence, of whatever spirit, lies in deep slumber, the more.</summary>
public sealed class VovivarOdozivurirEveviruZodIvezozSpiritController(GameController gameController, Spirit spirit) : SpiritController(gameController, spirit)
{
    /// <summary>By the number of presence in deep slumber.</summary>
    private static readonly int[] PresenceLimits = [5, 7, 8, 10, 11, 12, 13];

    /// <summary>
    /// The index stops at the last entry: 0 asleep allow 5, 3 allow 10, and 6 or more allow 13.
    /// </summary>
    public override int? PresenceLimit => PresenceLimits[Math.Min(GetNumberOfPresenceOnDeepSlumberTrack(), PresenceLimits.Length - 1)];

    public override IEnumerable<PresenceController> GetAddablePresence(BaseController? source) =>
        PresenceOnIsland.Count() < PresenceLimit ? base.GetAddablePresence(source) : [];

    public override void AddTriggers()
    {
        base.AddTriggers();
        // Must act before the move, while the pieces entering are not yet counted on the island.
        Before<MovePresenceAction>(CheckIfPresenceBeingAddedGoesOverLimit, RemovePresenceOverLimitResponse);
    }

    public override Routine Setup()
    {
        yield return PlacePresence(FindStartingLand(5));
    }

    public Routine MovePresenceToDeepSlumber(BaseController source, PresenceController presence)
    {
        yield return Do(Rules.MovePresence(source, [presence], SpecialRuleLocation!));
    }

    /// <summary>Without a spirit, that of all of them.</summary>
    public int GetNumberOfPresenceOnDeepSlumberTrack(SpiritController? spirit = null) =>
        SpecialRuleLocation!.AllPresenceControllers.Count(presence => spirit == null || presence.OwnerSpiritController == spirit);

    /// <summary>
    /// Counts each spirit's own presence on the track, not the total that sets the limit.
    /// </summary>
    public IEnumerable<SpiritController> GetOtherSpiritsWithDeepSlumberPresence(int minNumberOfPresence) =>
        SpiritControllers.Where(spirit => spirit != this && GetNumberOfPresenceOnDeepSlumberTrack(spirit) >= minNumberOfPresence);

    public bool CheckIfPresenceBeingAddedGoesOverLimit(MovePresenceAction move) => FindPresenceOverLimit(move).Count > 0;

    /// <summary>Presence that only goes from land to land is awake already.</summary>
    private List<PieceController> FindPresenceOverLimit(MovePresenceAction move)
    {
        var entering = move.PieceMovements
            .Where(movement => movement is { From: not LandController, To: LandController })
            .Select(movement => movement.Piece)
            .Where(piece => piece is PresenceController presence && presence.OwnerSpiritController == this)
            .ToList();
        // With a limit of 5, 4 on the island and 3 entering, 1 is allowed and the first 2 are held
        // back. If there is room for all, Take gets zero or less and the list is empty.
        int allowed = Math.Max(0, PresenceLimit!.Value - PresenceOnIsland.Count());
        return [.. entering.Take(entering.Count - allowed)];
    }

    private Routine RemovePresenceOverLimitResponse(MovePresenceAction move)
    {
        var staying = FindPresenceOverLimit(move);

        // Compared with the whole move, other spirits' pieces included, so the move is cancelled
        // only when nothing would be left in it.
        if (staying.Count == move.PieceMovements.Count)
            yield return Do(Rules.CancelAction(this, move));
        else
            move.RemovePiecesFromMove(staying);
    }
}

/*
 * Extends the spirit's range, then lets one of its presence be pushed and takes companions from
 * the land it left to the land it reached. Use picks the companion kinds by the threshold before
 * anything moves and hands them to PushPresenceAndMovePieces, which runs for the selected
 * presence.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// The spirit's powers reach 2 lands further this turn. Push up to 1 of its presence; up to 2 explorers, 2 towns and 2 Zezir may move along.
/// 3 air, 2 water: up to 2 cities and 2 blight, too.
/// </summary>
public sealed class FlowLikeWaterReachLikeAirPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        yield return ExtendRange(spirit, 2);
        PieceKind[] companions = Threshold() ? [Explorer, Town, Zezir, City, Blight] : [Explorer, Town, Zezir];
        yield return WithPieces(
            1,
            spirit.PresenceOnIsland,
            SelectPieceReason.MovePresence,
            presence => Run(PushPresenceAndMovePieces(spirit, presence, companions)),
            $"{spirit.ShortTitle}'s presence",
            isOptional: true);
    }

    private Routine PushPresenceAndMovePieces(SpiritController spirit, PieceController presence, PieceKind[] companions)
    {
        // Read before the push, because afterwards OwnerLandController gives the land the presence
        // was pushed to.
        var origin = presence.OwnerLandController!;
        yield return PushOf([presence], origin, most: 1, into: land => spirit.CanMovePresenceToLand(Now.Source, land, ignoreLandTypeRestrictions: false));

        if (presence.OwnerLandController is not { } destination || destination == origin)
            yield break;

        var pieces = origin.PieceControllersInPlay.Where(PieceKind.AnyOf(companions)).ToList();
        // The total allows two per kind present: 3 explorers, 1 town and no Zezir give 2 + 1 + 0 =
        // 3 moves. The isStillLeft test stops a third explorer from using up the town's move.
        yield return WithPieces(
            companions.Sum(kind => Math.Min(2, pieces.Count(kind.Includes))),
            pieces,
            SelectPieceReason.MovePiece,
            piece => Move([piece], destination),
            isOptional: true,
            isStillLeft: piece => piece.IsInLand(origin) && CountMoved(companions.First(kind => kind.Includes(piece))) < 2);

        // The list was taken before the moves, so pieces that have left the origin can still be
        // counted.
        int CountMoved(PieceKind kind) => pieces.Count(piece => kind.Includes(piece) && !piece.IsInLand(origin));
    }
}

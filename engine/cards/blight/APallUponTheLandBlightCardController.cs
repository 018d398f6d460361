/*
 * When the card turns over, runs two rounds of picks over the boards, first for presence and then
 * for towns.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>At once: on each board destroy 1 presence and remove 1 town.</summary>
public sealed class APallUponTheLandBlightCardController(GameController? gameController, BlightCard blight) : BlightCardController(gameController, blight)
{
    public override bool ImplementsImmediateEffect => true;

    public override Routine ImmediateEffect()
    {
        // Yielding the handle holds back the towns until the presence round is over. Presence is
        // destroyed but towns are removed, which are different rules calls.
        yield return OnEachBoard(
            piece => piece.IsPresence, SelectPieceReason.DestroyPresence, "presence", (_, presence) => Rules.DoAction(Rules.DestroyPiece(this, presence)));
        yield return OnEachBoard(
            piece => piece.IsTown, SelectPieceReason.RemovePiece, "{Town}", (_, town) => Rules.DoAction(Rules.RemoveIslandPieces(this, [town])));
    }
}

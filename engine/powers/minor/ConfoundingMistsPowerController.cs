/*
 * Defends at once, or sets a watch on the land instead. CheckReflectionCriteria lets an action
 * through if its new journal entries add invaders to that land, and React then offers to push
 * them. Both go through FindAddedPieces, so they judge the same entries.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Defend 4. Or each time that invaders are added there this turn, push any number of them.</summary>
public sealed class ConfoundingMistsPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option("Defend 4", () => Defend(land, 4)),
            Option("Push Invaders added to land this turn", () => KeepWatch(TriggerTiming.After)));
    }

    /// <summary>
    /// An action that has this very effect in its source chain is left out, so the watch doesn't
    /// answer itself.
    /// </summary>
    public override bool CheckReflectionCriteria(
        BaseController? source, ReflectionStatusEffectController sourceEffect, GameAction? action, PowerTargetController? originalTarget, bool useElements) =>
        action is { IsRuleAction: true }
        && !action.FindTypeInSourceChain<StatusEffectController>().Contains(sourceEffect)
        && FindAddedPieces(sourceEffect).Count > 0;

    protected override Routine React(ReflectionStatusEffectController effect, GameAction action)
    {
        var land = (LandController)effect.PowerTarget!;
        var added = FindAddedPieces(effect);
        // Only added pieces that are still in play in the land can be pushed; one that has left
        // since is dropped here.
        yield return PushOf(land.PieceControllersInPlay.Where(piece => added.Contains(piece.Piece)), land);
    }

    /// <summary>
    /// Entries are matched as a whole: one invader added to the land brings in all pieces of its
    /// entry, even those added elsewhere, which React then sorts out by land.
    /// </summary>
    private static List<IslandPiece> FindAddedPieces(ReflectionStatusEffectController effect) =>
    [
        .. effect.FindNewJournalEntries<AddIslandPiecesJournalEntry>()
            .Where(entry => entry.IslandPieceAdditions.Exists(addition => IsInvaderIn(addition, effect.PowerTarget)))
            .SelectMany(entry => entry.IslandPiecesAdded),
    ];

    private static bool IsInvaderIn((IslandPiece Piece, Location Destination) addition, PowerTargetController? land) =>
        addition.Piece.IsInvader && addition.Destination == (land as LandController)?.Land;
}

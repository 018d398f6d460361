/*
 * Gives fear at once, then sets a watch that answers one later destruction. Use starts the watch,
 * CheckReflectionCriteria decides which actions count, and React gives the fear for the one that
 * passes.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>2 fear. The next time that invaders are destroyed there this turn, 1 fear.</summary>
public sealed class PortentsOfDisasterPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(2);
        yield return KeepWatch(TriggerTiming.After, times: 1);
    }

    /// <summary>
    /// One invader destroyed out of the watched land is enough, so an action that destroys 3 there
    /// still gives 1 fear.
    /// </summary>
    public override bool CheckReflectionCriteria(
        BaseController? source, ReflectionStatusEffectController sourceEffect, GameAction? action, PowerTargetController? originalTarget, bool useElements) =>
        action is DestroyPiecesAction { IsSuccessful: true } destruction
        && destruction.PiecesBeingDestroyed.Any(piece => piece.IsInvader && destruction.PieceFromLocations[piece] == originalTarget);

    protected override Routine React(ReflectionStatusEffectController effect, GameAction action)
    {
        yield return Fear(1);
    }
}

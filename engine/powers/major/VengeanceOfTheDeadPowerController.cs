/*
 * Gives 3 fear, then leaves a watch on the target land that answers later destruction there with
 * damage. Use sets the watch, CheckReflectionCriteria decides whether an action sets it off, and
 * React deals the damage. The last two both read the journal through GetViableDestroyEntries, so
 * the test and the damage rest on the same entries.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// 3 fear. Whenever towns, cities or Zezir are destroyed there this turn, 1 damage for each of them. 3 moon, 2 animal: the damage may
/// also go to adjacent lands.
/// </summary>
public sealed class VengeanceOfTheDeadPowerController : PowerController
{
    public VengeanceOfTheDeadPowerController(GameController game, BaseController owner, Power power)
        : base(game, owner, power) => AddToAskList(AskType.PreventsAutoResolvingRavage);

    /// <summary>The player decides about the damage that a ravage in a watched land sets off.</summary>
    public override bool? AskIfPreventsAutoRavage(List<LandController> landsToRavage) =>
        Rules.StatusEffectControllers.OfType<ReflectionStatusEffectController>()
            .Any(effect => effect.SourceController == this && landsToRavage.Exists(land => land == effect.PowerTarget))
            ? false
            : base.AskIfPreventsAutoRavage(landsToRavage);

    /// <summary>What its own damage destroys doesn't count.</summary>
    public override bool CheckReflectionCriteria(
        BaseController? source, ReflectionStatusEffectController sourceEffect, GameAction? action, PowerTargetController? originalTarget, bool useElements) =>
        action is { IsRuleAction: true }
        && !action.FindTypeInSourceChain<StatusEffectController>().Contains(sourceEffect)
        && GetViableDestroyEntries(sourceEffect).Count > 0;

    protected override Routine Use(LandController land)
    {
        yield return Fear(3);
        // The threshold is tested now, when the power is used, and handed to the watch; React goes
        // by effect.UseElements and doesn't test again.
        yield return KeepWatch(TriggerTiming.After, useElements: Threshold());
    }

    protected override Routine React(ReflectionStatusEffectController effect, GameAction action)
    {
        // The cast relies on CheckReflectionCriteria, which finds entries only if the target is a
        // land.
        var land = (LandController)effect.PowerTarget!;
        var lands = effect.UseElements ? Adjacent(land).Prepend(land).ToList() : [land];
        var entries = GetViableDestroyEntries(effect);

        // Damage counts pieces, not entries: one entry with 2 towns and 1 explorer destroyed here
        // gives 2.
        yield return Run(Rules.DistributeDamage(
            Now.Source,
            [this],
            entries.Sum(entry => entry.Destroys.Count(destroyed => IsAvenged(destroyed, land))),
            targetCriteria: piece => piece.IsInvader && piece.IsInLand(lands.Contains),
            additionalSources: [.. Rules.FindBaseControllers(entries.Select(entry => entry.SourceModel).OfType<BaseModel>()).OfType<BaseController>()]));
    }

    /// <summary>
    /// Keeps an entry if at least one of its pieces counts, so React has to filter the pieces
    /// again. A target that isn't a land gives an empty list.
    /// </summary>
    private static List<DestroyPiecesJournalEntry> GetViableDestroyEntries(ReflectionStatusEffectController effect) =>
        effect.PowerTarget is LandController land
            ? effect.FindNewJournalEntries<DestroyPiecesJournalEntry>().FindAll(entry => entry.Destroys.Any(destroyed => IsAvenged(destroyed, land)))
            : [];

    /// <summary>
    /// The piece must have been destroyed in the watched land itself; adjacent lands widen only
    /// where the damage may go, not what is counted.
    /// </summary>
    private static bool IsAvenged((Piece Piece, Location Location) destroyed, LandController land) =>
        destroyed.Location == land.Land && destroyed.Piece is IslandPiece { IsExplorer: false };
}

/*
 * Changes the game's fear pool by a signed amount and writes the change to the journal, without a
 * routine. The pool is read once when the action is built and again right after the change, so
 * both totals can be reported. If a DestroyPiecesAction caused the fear, its pieces are kept here
 * and journaled too.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Fear comes into the pool, or leaves it when a fear card was earned. A full pool is the business of whoever makes the fear.</summary>
public class AdjustFearGeneratedAction(GameController gameController, BaseController? source, int amount, LandController? landGeneratingFear)
    : GameAction(gameController, source)
{
    /// <summary>Below 0 it takes fear away.</summary>
    public int AmountOfFearBeingGenerated { get; } = amount;
    /// <summary>
    /// Read when the action is built, so a change to the pool between then and DoAction shows up in
    /// the difference between the two totals.
    /// </summary>
    public int AmountOfGeneratedFearBeforeAction { get; } = gameController.FearGenerated;
    public int AmountOfGeneratedFearAfterAction { get; private set; }
    public LandController? LandGeneratingFear { get; } = landGeneratingFear;

    /// <summary>The pieces whose end frightened the invaders; none for all other fear.</summary>
    public IReadOnlyList<PieceController>? DestroyedPieces { get; private set; }
    /// <summary>
    /// False until DoAction has filled the list, and false for an empty one.
    /// </summary>
    public bool IsFromDestroyingTownsOrCities => DestroyedPieces is { Count: > 0 };

    public override bool ShouldUseRoutines => false;

    public override void DoAction()
    {
        Game.FearGenerated += AmountOfFearBeingGenerated;
        AmountOfGeneratedFearAfterAction = Game.FearGenerated;
        DestroyedPieces = (SourceGameAction as DestroyPiecesAction)?.PiecesBeingDestroyed;

        Journal.RecordAdjustFearGeneratedJournalEntry(
            Game, SourceModel, AmountOfFearBeingGenerated, LandGeneratingFear?.Land, DestroyedPieces?.Select(piece => piece.Piece));
    }

    public override JournalEntry? FindMatchingMidRoutineJournalEntries()
    {
        // With a DestroyPiecesAction as the source, only entries that have no source can match.
        var source = SourceController is DestroyPiecesAction ? null : SourceModel;

        // The amount isn't compared: the first entry with this source and land is taken. Without a
        // land, only entries without a land match.
        return Journal.FindMidRoutineJournalEntries<AdjustFearGeneratedJournalEntry>(
            entry => entry.Source == source && entry.TargetLand == LandGeneratingFear?.Land).FirstOrDefault();
    }

    public override string ToFriendlyString(bool pastTense)
    {
        // The verb carries the sign, so the number is shown without it: -3 in the past tense reads
        // "Removed 3 fear".
        string verb = (AmountOfFearBeingGenerated > 0, pastTense) switch
        {
            (true, true) => "Generated",
            (true, false) => "Generating",
            (false, true) => "Removed",
            (false, false) => "Removing",
        };

        return $"{verb} {Math.Abs(AmountOfFearBeingGenerated)} fear; total is now {Rules.FearGenerated}.";
    }

    public override string ToString() =>
        $"[{GetType().Name}: {nameof(AmountOfFearBeingGenerated)}={AmountOfFearBeingGenerated},Source={SourceController},"
        + $"{nameof(AmountOfGeneratedFearBeforeAction)}={AmountOfGeneratedFearBeforeAction},"
        + $"{nameof(AmountOfGeneratedFearAfterAction)}={AmountOfGeneratedFearAfterAction},{nameof(LandGeneratingFear)}={LandGeneratingFear}]";
}

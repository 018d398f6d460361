/*
 * Asks which of the offered pieces come into one land, then moves them there. GiveInfo is the
 * common entry for the view, the decider and AutoResolve; it trims an answer that is too long but
 * stores one that is too short or names foreign pieces. GetWarningOutput is what reports those
 * cases, so it has to be consulted before the prompt is used. DoActivation relies on
 * SelectedPieces being set, and fills NumberOfPiecesGathered only after the move.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The player brings pieces from adjacent lands into a land.</summary>
public class GatherPiecesActivation : Activation
{
    public GatherPiecesActivation(
        GameController gameController,
        BaseController? source,
        IEnumerable<SpiritController>? decisionMakers,
        LandController landToGatherInto,
        IEnumerable<PieceController> piecesThatCanBeGathered,
        int? minNumberToGather,
        int? maxNumberToGather)
        : base(
            gameController,
            source,
            decisionMakers,
            isPersistent: false,
            isExclusive: true,
            isOptional: minNumberToGather is null,
            isGrowthIcon: false,
            skipToAutoResolve: false)
    {
        LandToGatherInto = landToGatherInto;
        PieceChoices = [.. piecesThatCanBeGathered];
        // Both limits are cut down to the pieces on offer, so that a demand for 3 with only 2
        // there becomes 2 and can be met. A missing limit compares as false and stays missing.
        MinNumberOfPiecesToGather = minNumberToGather > PieceChoices.Count ? PieceChoices.Count : minNumberToGather;
        MaxNumberOfPiecesToGather = maxNumberToGather > PieceChoices.Count ? PieceChoices.Count : maxNumberToGather;
    }

    public LandController LandToGatherInto { get; }
    public IReadOnlyList<PieceController> PieceChoices { get; }
    public int? MinNumberOfPiecesToGather { get; }
    public int? MaxNumberOfPiecesToGather { get; }

    /// <summary>The answer.</summary>
    public IReadOnlyList<PieceController>? SelectedPieces { get; private set; }

    /// <summary>0 until the prompt was used.</summary>
    public int NumberOfPiecesGathered { get; private set; }

    public override string ActivationString =>
        $"GatherPieces-{LandToGatherInto.Identifier}-{MinNumberOfPiecesToGather}-{MaxNumberOfPiecesToGather}-"
        + $"{PieceChoices.ToCommaList(selectPredicate: piece => piece.Identifier)}-";

    public override bool CanAutoResolve => true;
    public override bool DoesAffectIsland => true;

    /// <summary>No answer means that nothing is gathered, where that is allowed. Of too many pieces the first ones count.</summary>
    public void GiveInfo(IEnumerable<PieceController>? piecesToGather)
    {
        // Repeated pieces are dropped before counting. With a maximum of 2, the answer A, A, B, C
        // becomes A, B, C and is then cut to A and B. A missing answer becomes an empty list only
        // where the prompt is optional; otherwise it stays null and GetWarningOutput reports it.
        var pieces = (piecesToGather ?? (IsOptional ? [] : null))?.Distinct().ToList();
        HasViewGivenInfo = true;

        if (pieces?.Count > MaxNumberOfPiecesToGather)
        {
            int maximum = MaxNumberOfPiecesToGather.Value;
            Log.Warning(
                $"View called {nameof(GatherPiecesActivation)}.{nameof(GiveInfo)} with more pieces to gather ({pieces.Count}) "
                + $"than allowed by the {nameof(MaxNumberOfPiecesToGather)} ({maximum}). Only taking the first {maximum}.");
            pieces.RemoveRange(maximum, pieces.Count - maximum);
        }
        else if (pieces?.Count < MinNumberOfPiecesToGather)
        {
            // Too few pieces are only logged here. The short list is still stored below, and
            // GetWarningOutput objects to it.
            Log.Warning(
                $"View called {nameof(GatherPiecesActivation)}.{nameof(GiveInfo)} with fewer pieces to gather ({pieces.Count}) "
                + $"than required by the {nameof(MinNumberOfPiecesToGather)} ({MinNumberOfPiecesToGather}).");
        }

        SelectedPieces = pieces;
    }

    /// <summary>
    /// Entries that are not pieces, null included, are left out without a warning.
    /// </summary>
    public override void TakeAnswer(IReadOnlyList<object?>? information) => GiveInfo(information?.OfType<PieceController>());

    public override IReadOnlyList<object> FindChoices() => PieceChoices;

    public override void AnswerBy(IDecider decider) =>
        GiveInfo(decider.ChooseSome(this, PieceChoices, MinNumberOfPiecesToGather, MaxNumberOfPiecesToGather));

    public override string? GetWarningOutput()
    {
        if (SelectedPieces == null)
            return $"{nameof(SelectedPieces)} is null";

        if (SelectedPieces.FirstOrDefault(piece => !PieceChoices.Contains(piece)) is { } foreign)
            return $"{foreign} was chosen as a piece to gather even though it is not one of the {nameof(PieceChoices)}";

        return SelectedPieces.Count < MinNumberOfPiecesToGather ? $"{SelectedPieces.Count} pieces were chosen. Min: {MinNumberOfPiecesToGather}" : null;
    }

    /// <summary>There is nothing to decide when all must come, or when nobody could tell apart those that come from those that stay.</summary>
    public override bool ShouldAutoResolve() => MinNumberOfPiecesToGather >= PieceChoices.Count || IsAnyAnswerTheSame();

    /// <summary>
    /// Takes exactly the minimum, in the order of PieceChoices, and nothing where no minimum is
    /// set.
    /// </summary>
    public override void AutoResolve() => GiveInfo(PieceChoices.Take(MinNumberOfPiecesToGather ?? 0));

    public override string ToFriendlyString() =>
        $"Gather pieces into {LandToGatherInto.Title}: [{PieceChoices.ToCommaList(selectPredicate: piece => piece.IdentifierAndLand)}]";

    public override string ToString() => $"{GetType().Name}: LandToGatherInto={LandToGatherInto.Identifier}]";

    protected override void ClearAnswer()
    {
        base.ClearAnswer();
        SelectedPieces = null;
    }

    protected override Routine DoActivation()
    {
        // Held in a local because ClearAnswer can empty SelectedPieces, while the list is needed
        // both for the move and for the count after it.
        var pieces = SelectedPieces!;
        DeactivateSelf();
        yield return Do(Rules.MovePieces(SourceController, pieces, LandToGatherInto, isGather: true));
        NumberOfPiecesGathered = pieces.Count;
    }

    /// <summary>
    /// Which pieces are picked matters only if the number is fixed and the pieces are alike. With a
    /// minimum and maximum of 2 and four like pieces, any two will do; with a maximum of 3 the
    /// number itself would still be a choice.
    /// </summary>
    private bool IsAnyAnswerTheSame() =>
        MinNumberOfPiecesToGather > 0 && MinNumberOfPiecesToGather == MaxNumberOfPiecesToGather && Rules.AreAllPiecesTheSame(PieceChoices);
}

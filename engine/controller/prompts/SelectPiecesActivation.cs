/*
 * Asks for a set of pieces within a lower and an upper limit. An answer comes in through GiveInfo,
 * directly or by way of TakeAnswer or AnswerBy, and is stored without being checked.
 * GetWarningOutput does the checking and describes the first rule the answer breaks. Activation
 * only withdraws the prompt, so the code that offered it has to read SelectedPieces and act on the
 * pieces.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Asks for several pieces at once. Whoever offered the prompt reads the answer from it.</summary>
public class SelectPiecesActivation : Activation
{
    /// <summary>
    /// A minimum of null or 0 makes the prompt optional. This is settled from the minimum as passed
    /// in, before it is cut down to the number of pieces.
    /// </summary>
    public SelectPiecesActivation(
        GameController gameController,
        BaseController? source,
        IEnumerable<SpiritController>? decisionMakers,
        IEnumerable<PieceController> pieceChoices,
        SelectPieceReason reason,
        int? minNumberOfPieces,
        int? maxNumberOfPieces)
        : base(gameController, source, decisionMakers, false, false, minNumberOfPieces is null or 0, false, false)
    {
        // Must be filled before the limits below, which are cut to its count.
        PieceChoices = [.. pieceChoices];
        SelectPiecesReason = reason;

        // Nobody can choose more pieces than there are.
        MinNumberOfPieces = minNumberOfPieces > PieceChoices.Count ? PieceChoices.Count : minNumberOfPieces;
        // A limit of 5 among 3 pieces becomes 3. A null limit stays null, because a comparison
        // with null is false, and means that there is no limit.
        MaxNumberOfPieces = maxNumberOfPieces > PieceChoices.Count ? PieceChoices.Count : maxNumberOfPieces;
    }

    public IReadOnlyList<PieceController> PieceChoices { get; }
    /// <summary>
    /// Null means no usable answer, while an empty list is an accepted answer of no pieces.
    /// </summary>
    public IReadOnlyList<PieceController>? SelectedPieces { get; private set; }
    public int? MinNumberOfPieces { get; }
    public int? MaxNumberOfPieces { get; }
    public SelectPieceReason SelectPiecesReason { get; }
    public override bool DoesRequireViewToCallGiveInfo => true;
    public override bool DoesAffectIsland => true;

    /// <summary>
    /// Holds the limits after the cut, so asking for 5 or for 3 out of the same 3 pieces gives the
    /// same string.
    /// </summary>
    public override string ActivationString =>
        $"SelectPiecesActivation-{MinNumberOfPieces}-{MaxNumberOfPieces}-{JoinIdentifiers(PieceChoices)}-{SelectPiecesReason}-";

    public override string ToString() =>
        $"{GetType().Name}: PieceChoices: {string.Join(", ", PieceChoices)}, SelectedPieces: {string.Join(", ", SelectedPieces ?? [])}";

    /// <summary>Nothing is a skip, which only an optional prompt accepts.</summary>
    public void GiveInfo(IEnumerable<PieceController>? selectedPieces)
    {
        // Set even when the answer turns out to be null; GetWarningOutput is what reports that
        // case.
        HasViewGivenInfo = true;
        // Repeated pieces count once: A, A, B is stored as A, B and counts as 2 towards the
        // limits.
        SelectedPieces = selectedPieces?.Distinct().ToList() ?? (IsOptional ? [] : null);
    }

    /// <summary>
    /// Entries that are null or not pieces are dropped silently. Missing information stays null and
    /// is handled as a skip.
    /// </summary>
    public override void TakeAnswer(IReadOnlyList<object?>? information) => GiveInfo(information?.OfType<PieceController>());

    public override IReadOnlyList<object> FindChoices() => PieceChoices;

    /// <summary>
    /// The decider receives the limits already cut to the number of pieces.
    /// </summary>
    public override void AnswerBy(IDecider decider) => GiveInfo(decider.ChooseSome(this, PieceChoices, MinNumberOfPieces, MaxNumberOfPieces));

    public override string? GetWarningOutput()
    {
        // Has to be the first test, since the later ones read the list.
        if (SelectedPieces == null)
            return "GiveInfo() has not provided a non-null IEumerable of selected pieces.";

        if (SelectedPieces.Except(PieceChoices).ToList() is { Count: > 0 } foreign)
            return $"These selected pieces are not among the choices for selection: {string.Join(", ", foreign)}";

        // With a null limit this comparison is false, as is the one for the maximum, so an open
        // end raises no warning.
        if (SelectedPieces.Count < MinNumberOfPieces)
            return $"The min number of pieces were not chosen. Min: {MinNumberOfPieces}, Chosen: {SelectedPieces.Count}";

        return SelectedPieces.Count > MaxNumberOfPieces
            ? $"The number of pieces chosen exceeds the maximum number of pieces allowed. Max: {MaxNumberOfPieces}, Chosen: {SelectedPieces.Count}"
            : null;
    }

    public override string ToFriendlyString()
    {
        if (GetQuestion() is not { } question)
            return $"WARNING: Incoming {nameof(SelectPiecesActivation)} has unhandled {nameof(SelectPiecesReason)}: {SelectPiecesReason}";

        string selection = SelectedPieces == null ? "" : $" [Selected: {JoinIdentifiers(SelectedPieces)}]";
        return $"{question} [PieceChoices: {string.Join(", ", PieceChoices.Select(piece => piece.IdentifierAndLand))}]{selection}";
    }

    protected override Routine DoActivation()
    {
        // The selection stays readable after this, as only ClearAnswer or a new answer changes it.
        DeactivateSelf();
        yield return null;
    }

    protected override void ClearAnswer()
    {
        base.ClearAnswer();
        // Null and not an empty list, which would pass for a deliberate choice of nothing.
        SelectedPieces = null;
    }

    /// <summary>
    /// Covers only the reasons listed; with another one, ToFriendlyString returns its warning text
    /// before it describes any pieces.
    /// </summary>
    private string? GetQuestion() => SelectPiecesReason switch
    {
        SelectPieceReason.DestroyPiece => "Select pieces to destroy...",
        SelectPieceReason.MovePresence => "Select presence to move...",
        SelectPieceReason.AddToken => "Select a piece to gain a token...",
        SelectPieceReason.RemoveToken => "Select tokens to remove...",
        _ => null,
    };
}

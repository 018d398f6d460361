/*
 * Asks for one piece and runs the caller's callback with the result. SelectionActivation stores
 * the choice, and this class widens the automatic answer to cover pieces that Rules finds to be
 * the same. The reason selects the question and is part of ActivationString.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Asks for one piece. Between pieces that are all alike there is nothing to decide.</summary>
public class SelectPieceActivation(
    GameController gameController,
    BaseController? source,
    IEnumerable<SpiritController>? decisionMakers,
    IEnumerable<PieceController> choices,
    SelectPieceReason reason,
    bool isOptional,
    Func<SelectPieceActivation, Routine?>? response = null)
    : SelectionActivation<PieceController>(gameController, source, decisionMakers, choices, false, isOptional, null, null)
{
    public SelectPieceReason SelectPieceReason => reason;
    public Func<SelectPieceActivation, Routine?>? Response => response;
    public IReadOnlyList<PieceController> PieceChoices => Choices;
    public PieceController? SelectedPiece => Selected;
    /// <summary>
    /// Built from the pieces and the reason; the decision makers do not enter it.
    /// </summary>
    public override string ActivationString => $"SelectPieceActivation-{JoinIdentifiers(Choices)}-{reason}-";
    public override bool DoesAffectIsland => true;

    /// <summary>
    /// Three identical pieces fail the base test, which wants exactly one, but pass the second, and
    /// AutoResolve takes the first. An optional prompt is still asked, because skipping is a
    /// decision of its own. The count check keeps an empty list from resolving, where index 0 would
    /// be out of range.
    /// </summary>
    public override bool ShouldAutoResolve() =>
        base.ShouldAutoResolve() || (!IsOptional && Choices.Count > 0 && Rules.AreAllPiecesTheSame(Choices));

    public override string ToFriendlyString() => GetQuestion() is { } question
        ? DescribeSelection(question, Choices.Select(choice => choice.IdentifierAndLand))
        : $"WARNING: Incoming {nameof(SelectPieceActivation)} has unhandled {nameof(SelectPieceReason)}: {reason}";

    protected override Routine? Respond() => response?.Invoke(this);

    /// <summary>
    /// For DestroyPresence the first decision maker is named; with no decision makers the text says
    /// "any spirit's". A reason without a case gives null and leads to the warning text.
    /// </summary>
    private string? GetQuestion() => reason switch
    {
        SelectPieceReason.DestroyPresence => $"Select {(DecisionMakers is [var first, ..] ? $"{first.ShortTitle}'s" : "any spirit's")} presence to destroy...",
        SelectPieceReason.DestroyPiece => "Select piece to destroy...",
        SelectPieceReason.ReplacePiece => "Select piece to replace...",
        SelectPieceReason.RemovePiece => "Select piece to remove...",
        SelectPieceReason.DrownPiece => "Select piece to drown...",
        SelectPieceReason.MovePiece => "Select piece to move...",
        SelectPieceReason.DealDamage => "Select piece to deal damage to...",
        SelectPieceReason.MovePresence => "Select a presence to move...",
        SelectPieceReason.AddToken => "Select a piece to gain a token...",
        SelectPieceReason.RemoveToken => "Select a token to remove...",
        _ => null,
    };
}

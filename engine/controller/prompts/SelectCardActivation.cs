/*
 * Asks for one card out of a list and passes the finished prompt to an optional callback.
 * SelectionActivation keeps the choices and the answer; this class adds the reason, which decides
 * the question shown and whether a single card may be taken without asking. The prompt is
 * exclusive, unlike the other single-choice prompts built on the same base.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Asks for one card. A card that would be gained is shown first, even when there is only one.</summary>
public class SelectCardActivation : SelectionActivation<CardController>
{
    public SelectCardActivation(
        GameController gameController,
        BaseController? source,
        IEnumerable<SpiritController>? decisionMakers,
        IEnumerable<CardController> cardControllerChoices,
        SelectCardReason reason,
        bool isOptional,
        int? amount,
        Func<SelectCardActivation, Routine?>? response = null)
        : base(gameController, source, decisionMakers, cardControllerChoices, true, isOptional, amount, null)
    {
        SelectCardReason = reason;

        // The callback is registered as a response and not returned from Respond as in the sibling
        // prompts; it gets this prompt, so it can read SelectedCard.
        if (response != null)
            AddResponse(_ => response(this));
    }

    public SelectCardReason SelectCardReason { get; }
    public IReadOnlyList<CardController> CardChoices => Choices;
    public CardController? SelectedCard => Selected;
    public IEnumerable<CardController> UnselectedCards => Unselected;
    /// <summary>
    /// The cards are not part of this string; the base compares their identifiers separately when a
    /// journal entry is checked.
    /// </summary>
    public override string ActivationString => $"SelectCard-{SourceController?.Identifier}-{JoinIdentifiers(DecisionMakers)}-{SelectCardReason}";
    public override bool ShouldConfigureWithUseActivationJournalEntry => true;

    /// <summary>
    /// With one card and no option to skip, ForgetPower resolves itself, while GainPower still
    /// waits for the view.
    /// </summary>
    public override bool ShouldAutoResolve() => SelectCardReason != SelectCardReason.GainPower && base.ShouldAutoResolve();

    public override string ToFriendlyString() => GetQuestion() is { } question
        ? DescribeSelection(question, Choices.Select(choice => choice.Title))
        : $"WARNING: Incoming {nameof(SelectCardActivation)} has unhandled CardsActivationReason: {SelectCardReason}";

    /// <summary>
    /// A reason without a case here gives null, and ToFriendlyString then returns a warning in
    /// place of the question.
    /// </summary>
    private string? GetQuestion() => SelectCardReason switch
    {
        SelectCardReason.RepeatPower => "Select a power card to repeat...",
        SelectCardReason.ReclaimCard => "Select a power card to reclaim...",
        SelectCardReason.GainPower => "Select a power card to gain...",
        SelectCardReason.ForgetPower => "Select a power card to forget...",
        SelectCardReason.FlipCard => "Select a card to flip...",
        _ => null,
    };
}

/*
 * Asks for one spirit, for example to pay energy or to gain a power card, and runs the caller's
 * callback with the answer. SelectionActivation stores and checks the choice. The reason picks the
 * question and also affects replay: an energy payment skips its prompt whenever a journal entry
 * for it exists, while the other reasons leave that to the base's comparison of choices.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Asks for one spirit.</summary>
public class SelectSpiritActivation(
    GameController gameController,
    BaseController? source,
    IEnumerable<SpiritController>? decisionMakers,
    IEnumerable<SpiritController> choices,
    SelectSpiritReason reason,
    Func<SelectSpiritActivation, Routine?>? response,
    bool isOptional,
    IEnumerable<PieceController>? associatedPieces = null,
    Func<SpiritController, int?>? associatedAmount = null)
    : SelectionActivation<SpiritController>(gameController, source, decisionMakers, choices, false, isOptional, null, associatedPieces)
{
    public SelectSpiritReason SelectSpiritReason => reason;
    public Func<SelectSpiritActivation, Routine?>? Response => response;
    public Func<SpiritController, int?>? AssociatedAmount => associatedAmount;
    public IReadOnlyList<SpiritController> SpiritChoices => Choices;
    public SpiritController? SelectedSpirit => Selected;
    /// <summary>
    /// The decision makers are not included, so prompts with the same spirits and the same reason
    /// share this string.
    /// </summary>
    public override string ActivationString => $"SelectSpiritActivation-{JoinIdentifiers(Choices)}--{reason}-";

    /// <summary>
    /// Calls the supplied function each time, so the amount can follow the current state; null when
    /// no function was given.
    /// </summary>
    public int? GetAssociatedAmount(SpiritController spirit) => associatedAmount?.Invoke(spirit);

    /// <summary>A payment has left its own entry, so it is never asked for twice.</summary>
    public override bool ShouldSkipIfUseActivationJournalEntryExists(UseActivationJournalEntry entry) =>
        reason == SelectSpiritReason.PayEnergy || base.ShouldSkipIfUseActivationJournalEntryExists(entry);

    public override string ToFriendlyString() => GetQuestion() is { } question
        ? DescribeSelection(question, Choices.Select(choice => choice.Title))
        : $"WARNING: Incoming {nameof(SelectSpiritActivation)} has unhandled {nameof(SelectSpiritReason)}: {reason}";

    /// <summary>
    /// The callback gets the prompt itself and reads SelectedSpirit, which is null after a skip.
    /// </summary>
    protected override Routine? Respond() => response?.Invoke(this);

    /// <summary>
    /// Null for a reason without a question, which ToFriendlyString turns into a warning.
    /// </summary>
    private string? GetQuestion() => reason switch
    {
        SelectSpiritReason.PayEnergy => "Select spirit to pay energy...",
        SelectSpiritReason.ForgetPowerOrDestroyPresence => "Select spirit to forget a power or destroy a presence...",
        SelectSpiritReason.AddPresence => "Select spirit to add presence...",
        SelectSpiritReason.GainPowerCard => "Select spirit to gain a power card...",
        _ => null,
    };
}

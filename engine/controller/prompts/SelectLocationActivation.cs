/*
 * Asks for one location, such as a land or a power deck, and runs the caller's callback once the
 * choice is accepted. SelectionActivation keeps the choices and checks the answers from the view.
 * The reason picks the question text and is part of the prompt's identity, while the associated
 * pieces and amounts only accompany the choices. When a journal entry is replayed, the recorded
 * location takes precedence over the recorded index.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Asks for a land, a deck or another place.</summary>
public class SelectLocationActivation(
    GameController gameController,
    BaseController? source,
    IEnumerable<SpiritController>? decisionMakers,
    IEnumerable<LocationController> choices,
    SelectLocationReason reason,
    Func<SelectLocationActivation, Routine?>? response,
    bool isOptional,
    IEnumerable<PieceController>? associatedPieces = null,
    Func<LocationController, int?>? associatedAmount = null,
    bool skipToAutoResolve = false,
    string instanceIdentifierSuffix = "")
    : SelectionActivation<LocationController>(
        gameController, source, decisionMakers, choices, false, isOptional, null, associatedPieces, skipToAutoResolve: skipToAutoResolve)
{
    public SelectLocationReason SelectLocationReason => reason;
    public Func<SelectLocationActivation, Routine?>? Response => response;
    /// <summary>
    /// Called afresh for each request through GetAssociatedAmount; no amount is stored in the
    /// prompt.
    /// </summary>
    public Func<LocationController, int?>? AssociatedAmount => associatedAmount;
    public IReadOnlyList<LocationController> LocationChoices => Choices;
    /// <summary>
    /// Null both before an answer and after a skip; HasSelectionBeenMade tells the two apart.
    /// </summary>
    public LocationController? SelectedLocation => Selected;
    /// <summary>
    /// One land among the choices is enough. A prompt that offers only decks does not count as
    /// affecting the island.
    /// </summary>
    public override bool DoesAffectIsland => Choices.Any(choice => choice is LandController);
    public override bool ShouldConfigureWithUseActivationJournalEntry => true;

    /// <summary>The suffix tells prompts apart that are otherwise the same.</summary>
    public override string ActivationString =>
        $"SelectLocation-{instanceIdentifierSuffix}-{JoinIdentifiers(DecisionMakers)}-{reason}-{JoinIdentifiers(Choices)}";

    /// <summary>
    /// Null means either that no amounts were supplied or that the supplied function has none for
    /// this location.
    /// </summary>
    public int? GetAssociatedAmount(LocationController location) => associatedAmount?.Invoke(location);

    /// <summary>The recorded place counts more than its position.</summary>
    public override void ConfigureWithUseActivationJournalEntry(UseActivationJournalEntry entry)
    {
        // Must come first: the base applies the recorded index, and the location below then
        // replaces that choice. In the other order the index would win.
        base.ConfigureWithUseActivationJournalEntry(entry);

        // Accept does not check against the choices, so the recorded location is taken even when
        // it is not in the list. If the entry says index 1 but names another land, the named land
        // is selected. Without a location, the choice made by index stands.
        if (entry.Location != null)
            Accept(FindLocationController(entry.Location));
    }

    /// <summary>
    /// The selected location is appended by DescribeSelection once an answer was accepted, so the
    /// text changes over the life of the prompt.
    /// </summary>
    public override string ToFriendlyString() => GetQuestion() is { } question
        ? DescribeSelection(question, Choices.Select(choice => choice.Title))
        : $"WARNING: Incoming {nameof(SelectLocationActivation)} has unhandled {nameof(SelectLocationReason)}: {reason}";

    /// <summary>
    /// Runs as part of the base's DoActivation, after the choice was recorded; without a callback
    /// there is no further step.
    /// </summary>
    protected override Routine? Respond() => response?.Invoke(this);

    /// <summary>
    /// The texts are for display only and can be reworded freely, since ActivationString uses the
    /// reason itself. A new reason needs a case here, or else the null result turns the friendly
    /// text into a warning.
    /// </summary>
    private string? GetQuestion() => reason switch
    {
        SelectLocationReason.PowerDeckToDrawFrom => "Select which power deck to draw from...",
        SelectLocationReason.CascadingBlight => "Select which land blight will cascade into...",
        SelectLocationReason.AddingPresence => "Select which land to add presence to...",
        SelectLocationReason.RemovingInvaders => "Select which land to remove invaders from...",
        SelectLocationReason.GatherAndDamage => "Select which land to gather pieces and deal damage...",
        SelectLocationReason.PerformPower => "Select which land to perform power in...",
        SelectLocationReason.Push => "Select which land to push pieces from...",
        SelectLocationReason.MovePieceToLand => "Select which land to move piece to...",
        SelectLocationReason.DealDamage => "Select the land in which damage will be dealt...",
        SelectLocationReason.SelectEffect => "Select a land in which something will happen...",
        SelectLocationReason.Gather => "Select a land in which to gather pieces...",
        SelectLocationReason.PushOrGather => "Select a land within which to push or gather...",
        SelectLocationReason.AddingTown => "Select a land within which to add a town...",
        SelectLocationReason.BuildingInLand => "Select land to build in...",
        SelectLocationReason.AddingExplorer => "Select land in which to add an explorer...",
        SelectLocationReason.RemoveBlight => "Select land to remove blight from...",
        SelectLocationReason.ReplacingInvaders => "Select invaders to replace...",
        SelectLocationReason.RavageLand => "Select land to ravage in...",
        SelectLocationReason.DestroyPresenceAndPush => "Select which land to destroy presence and push pieces...",
        SelectLocationReason.MovePresence => "Select which land to move presence into...",
        SelectLocationReason.InnerLand => "Select a land to become an Inner land...",
        SelectLocationReason.MovePieceToLegalPosition => "Select a legal position to move piece into...",
        SelectLocationReason.AddingBeast => "Select a land within which to add a beast...",
        SelectLocationReason.AdditionalDamage => "Select a land to deal additional damage in...",
        SelectLocationReason.ExtraPowerTarget => "Select an additional land to target...",
        SelectLocationReason.AddingStrife => "Select a land within which to add a strife...",
        SelectLocationReason.AddingDisease => "Select a land within which to add a disease...",
        SelectLocationReason.PreventRavage => "Select a land to prevent Ravages in...",
        _ => null,
    };
}

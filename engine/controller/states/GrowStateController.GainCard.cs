/*
 * Lets the gain-card options of a growth group share prompts. For each option it is given,
 * AddGainCardPrompt adds a use to the deck choice already listed, takes up cards lying open in the
 * spirit's RevealLocation, or creates a deck choice. No prompt is tied to one option: the
 * responses call CompleteNextGainCardOption, which finds the next open one through the journal.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// Growth that gains a power card: first a deck is chosen, then one of its top cards. Each card that is gained completes one option.
public partial class GrowStateController
{
    private Activation? AddGainCardPrompt(
        GrowthGroupController group, GrowthOptionController option, List<Activation> groupPrompts, Func<Activation?, Routine?> postActivationResponse)
    {
        if (FindDeckChoice(groupPrompts) is { } sharedDeckChoice)
        {
            // With two such options, the first creates the deck choice and the second only adds a
            // use, so the list keeps a single prompt.
            sharedDeckChoice.IncreaseNumberOfUses(1);
            return sharedDeckChoice;
        }

        var cardChoice = FindCardChoice(groupPrompts);
        // The open cards serve one option only. Once their card choice is listed, the next option
        // gets a deck choice, although the cards still lie there.
        bool areCardsLaidOut = cardChoice == null && group.OwnerSpiritController.RevealLocation.NumberOfCards > 0;
        Activation? prompt = areCardsLaidOut ? ResumeCardChoice(group, option) : CreateDeckChoice(group, option, postActivationResponse);

        // A new deck choice goes in front of a listed card choice, otherwise the prompt goes to
        // the end.
        if (prompt != null)
            groupPrompts.Insert(cardChoice == null ? groupPrompts.Count : groupPrompts.IndexOf(cardChoice), prompt);

        return prompt;
    }

    private SelectLocationActivation? CreateDeckChoice(
        GrowthGroupController group, GrowthOptionController option, Func<Activation?, Routine?> postActivationResponse)
    {
        var prompt = Rules.CreateSelectPowerDeckAndSelectPowerCardToGain(
            option,
            group.OwnerSpiritController,
            isSelectCardsExclusive: false,
            isGrowthIcon: true,
            forgetIfMajor: true,
            storedResultsGainPower: null,
            [_ => CompleteNextGainCardOption(group), postActivationResponse]);

        if (prompt == null)
            Log.Debug("Could not create SelectPowerDeckAndSelectPowerCardToGain activation because both Major/Minor decks and discards are empty!");

        return prompt;
    }

    /// <summary>The game was saved while the cards lay open.</summary>
    private SelectCardActivation? ResumeCardChoice(GrowthGroupController group, GrowthOptionController option)
    {
        var spirit = group.OwnerSpiritController;
        // Cards can be revealed several times in one state, and the last entry stands for those
        // still open.
        var entry = Journal.FindJournalEntriesThisState<RevealCardsJournalEntry>(entry => entry.SpiritRevealingCards == spirit.Spirit).LastOrDefault();

        if (entry == null)
        {
            Log.Warning($"{nameof(CreateActivationsForGrowthOption)}: Could not find existing {nameof(RevealCardsJournalEntry)}.");
            return null;
        }

        if (FindLocationController(entry.LocationRevealedFrom) == null)
        {
            Log.Warning(
                $"{nameof(CreateActivationsForGrowthOption)}: Found existing {nameof(RevealCardsJournalEntry)}, "
                + $"but could not find {nameof(LocationController)} for Location: {entry.LocationRevealedFrom}");
            return null;
        }

        return Rules.CreateSelectPowerCardToGainActivation(
            option,
            spirit,
            spirit.RevealLocation.PowerCardControllers,
            spirit.RevealLocation,
            forgetIfMajor: true,
            isGrowthIcon: true,
            storedResultsGainPower: null,
            [_ => CompleteNextGainCardOption(group)]);
    }

    private static SelectLocationActivation? FindDeckChoice(List<Activation> prompts) => prompts.OfType<SelectLocationActivation>()
        .FirstOrDefault(prompt => prompt.SelectLocationReason == SelectLocationReason.PowerDeckToDrawFrom);

    private static SelectCardActivation? FindCardChoice(List<Activation> prompts) => prompts.OfType<SelectCardActivation>()
        .FirstOrDefault(prompt => prompt.SelectCardReason == SelectCardReason.GainPower);

    private Routine? CompleteNextGainCardOption(GrowthGroupController group)
    {
        var options = group.GrowthOptionControllers;
        // With the options GainPowerCard, ReclaimCards, GainPowerCard, the first call completes
        // index 0 and the second index 2, as Complete records each. First throws when none is
        // open, so there must not be more uses than options.
        Complete(group, Enumerable.Range(0, options.Count).First(i => options[i].GrowthType == GrowthType.GainPowerCard && !IsRecorded(group, i)));
        return null;
    }
}

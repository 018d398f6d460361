using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// What the options of a growth group do. Some happen at once, others through prompts, and energy comes last of all.
public partial class GrowStateController
{
    /// <summary>The player is told only once.</summary>
    public bool HasShownCannotGainPowerCardsMessage { get; private set; }

    /// <summary>
    /// Takes up a group, or takes it up again in a loaded game: options that the journal knows as done are left out. The response
    /// runs after every use of one of the group's prompts, or at once when there is none.
    /// </summary>
    public Routine GrowthGroupSelectedResponse(SpiritController spirit, GrowthGroupController group, Func<Activation?, Routine?> response)
    {
        RecordEntry(group, optionIndex: null);
        Rules.SuggestSaveNow();

        int cost = spirit.GetCostForGrowthGroup(group);

        if (cost > 0)
            yield return Do(Rules.PayEnergy(group, spirit, cost));

        var prompts = new List<Activation>();

        for (int i = 0; i < group.GrowthOptionControllers.Count; i++)
        {
            // A damaged file may have forgotten it, and a group that is never complete would be taken up for ever.
            if (IsRecorded(group, i))
                group.GrowthOptionControllers[i].GrowthOption.SetUsedThisTurn(true);
            else
                yield return Run(TakeUpOption(group, i, prompts, response));
        }

        if (prompts.Count == 0 && response(null) is { } routine)
            yield return Run(routine);

        foreach (var prompt in prompts)
            prompt.AddResponse(response);

        Rules.Activate(group, prompts);

        // A card that is already laid out must be chosen before the spirit grows on.
        if (FindCardChoice(prompts) is { } cardChoice)
            Rules.DisableActivations(cardChoice, GameController.IsOnlyFor(spirit));
    }

    /// <summary>The energy of a group comes when everything else of it is done, so that it can't pay for that.</summary>
    public Routine HandleGainEnergy(GrowthGroupController growthGroup)
    {
        var spirit = growthGroup.OwnerSpiritController;

        for (int i = 0; i < growthGroup.GrowthOptionControllers.Count; i++)
        {
            var option = growthGroup.GrowthOptionControllers[i];

            if (option.GrowthType != GrowthType.GainEnergy)
                continue;

            int amount = option.Number!.Value * (option.ElementType is { } element ? spirit.GetNumberOfElements(element) : 1);
            yield return RunSpiritAction(growthGroup, source => Rules.DoAction(Rules.GainEnergy(source, spirit, amount)));
            Complete(growthGroup, i);
        }
    }

    private Routine TakeUpOption(GrowthGroupController group, int optionIndex, List<Activation> prompts, Func<Activation?, Routine?> response)
    {
        var spirit = group.OwnerSpiritController;
        var option = group.GrowthOptionControllers[optionIndex];
        option.GrowthOption.SetUsedThisTurn(false);

        switch (option.GrowthType)
        {
            case GrowthType.GainEnergy:
                yield break;

            case GrowthType.ReclaimCards:
                if (spirit.Discard.NumberOfCards > 0)
                    yield return Run(ReclaimCards(group, spirit, onlyOne: option.Number != null));
                break;

            case GrowthType.CardPlayThisTurn:
                yield return RunSpiritAction(group, source => Rules.DoAction(Rules.AdjustCardPlays(source, spirit, option.Number!.Value)));
                break;

            case GrowthType.GainPowerCard when FindProgressionCard(spirit) is { } card:
                yield return RunSpiritAction(group, source => GainProgressionCard(source, spirit, card));
                break;

            default:
                if (option.GrowthType == GrowthType.GainPowerCard)
                    yield return Run(TellIfNoPowerCardIsLeft());

                // The prompts complete the option when they are used.
                if (CreateActivationsForGrowthOption(group, optionIndex, prompts, response).Count > 0)
                    yield break;
                break;
        }

        Complete(group, optionIndex);
    }

    private Routine ReclaimCards(GrowthGroupController group, SpiritController spirit, bool onlyOne)
    {
        if (onlyOne)
            yield return Run(Rules.AddOrExecuteStartOfGameRoutine(
                Rules.PerformRuleAction(group, source => ReclaimOneCard(source, spirit), RuleActionType.SpiritAction)));
        else
            yield return RunSpiritAction(
                group, source => Rules.DoAction(Rules.MoveCards(source, spirit.Discard.CardControllers, spirit.Hand)));
    }

    private Routine ReclaimOneCard(BaseController source, SpiritController spirit) => Rules.SelectCardsAndDoAction(
        source,
        spirit.Discard.CardControllers,
        (prompt, card) => Rules.DoAction(Rules.MoveCards(prompt, [card], spirit.Hand)),
        SelectCardReason.ReclaimCard,
        storedResultsSelection: null,
        numberOfCards: 1,
        spirit.ToArray());

    private static PowerCardController? FindProgressionCard(SpiritController spirit) =>
        spirit.IsCurrentlyUsingPowerProgression ? spirit.PowerProgressionDeck.TopCard as PowerCardController : null;

    private Routine GainProgressionCard(BaseController source, SpiritController spirit, PowerCardController card) => Rules.GainPowerCard(
        source,
        spirit,
        card,
        unselectedPowerCards: null,
        spirit.PowerProgressionDeck,
        forgetIfMajor: true,
        isGrowthIcon: false,
        storedResultsGainPower: null);

    private Routine TellIfNoPowerCardIsLeft()
    {
        LocationController[] piles =
            [Rules.MajorPowerDeck, Rules.MajorPowerDiscard, Rules.MinorPowerDeck, Rules.MinorPowerDiscard];

        if (HasShownCannotGainPowerCardsMessage || piles.Any(pile => pile.NumberOfCards > 0))
            yield break;

        yield return Do(Rules.SendMessage(this, "There are no Power Cards left to gain."));
        HasShownCannotGainPowerCardsMessage = true;
    }

    private Handle RunSpiritAction(GrowthGroupController group, Func<BaseController, Routine> step) =>
        Run(Rules.PerformRuleAction(group, step, RuleActionType.SpiritAction));

    private static bool IsRecorded(GrowthGroupController group, int optionIndex) => group.OwnerSpiritController.FindGrowthEntriesThisState()
        .Exists(entry => entry.GrowthGroupNumber == group.GroupNumber && entry.GrowthOptionIndex == optionIndex);

    private void Complete(GrowthGroupController group, int optionIndex)
    {
        RecordEntry(group, optionIndex);
        group.GrowthOptionControllers[optionIndex].GrowthOption.SetUsedThisTurn(true);
    }

    /// <summary>Without an option, the entry says that the group was taken.</summary>
    private void RecordEntry(GrowthGroupController group, int? optionIndex)
    {
        var spirit = group.OwnerSpiritController;
        Journal.RecordUseGrowthOptionJournalEntry(spirit.Spirit, group.GroupNumber, optionIndex, group == spirit.AlwaysGrowthGroupController);
    }
}

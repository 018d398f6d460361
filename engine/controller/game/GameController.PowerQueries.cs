using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// Questions about spirits and powers that other rules may change, or that depend on what has happened this turn.
public partial class GameController
{
    /// <summary>When a rule declares the thresholds met, these are elements that meet every one of them.</summary>
    public Dictionary<ElementType, int>? GetElementsInUseForPower(PowerController power, Dictionary<ElementType, int>? elementsInUse)
    {
        if (AskIfPowerMeetsElementalThreshold(power) != true)
            return elementsInUse;

        return Constants.AllElementTypes.ToDictionary(
            element => element,
            element => power.Power.PowerElementOptions.Select(option => option.GetCost(element)).DefaultIfEmpty().Max());
    }

    public bool DoesPowerMeetElementalThreshold(
        PowerController power, PowerTargetController? target, Dictionary<ElementType, int>? elementsInUse, int? elementalOptionIndex) =>
        AskIfPowerMeetsElementalThreshold(power) ?? power.IsPowerUsingRequiredElements(target, elementsInUse, elementalOptionIndex);

    public bool DoesSpiritMeetThreshold(SpiritController spirit, PowerElementOption threshold, Dictionary<ElementType, int>? elementsInUse) =>
        Constants.AllElementTypes.All(element => spirit.GetNumberOfElements(element, elementsInUse) >= threshold.GetCost(element));

    /// <summary>The highest uncovered number counts, not the sum. An adjustment applies to every spirit.</summary>
    public int GetSpiritEnergyPerTurn(SpiritController spirit) =>
        GetHighestUncoveredNumber(spirit, node => node.IsEnergyPerTurn)
        + AskForSum(AskType.SpiritEnergyPerTurnAdjustment, controller => controller.AskForSpiritEnergyPerTurnAdjustment());

    public int GetSpritCardPlaysPerTurn(SpiritController spirit) =>
        GetHighestUncoveredNumber(spirit, node => node.IsCardPlaysPerTurn)
        + AskForSum(AskType.SpiritCardPlaysPerTurnAdjustment, controller => controller.AskForSpiritCardPlaysPerTurnAdjustment());

    /// <summary>May be negative; whoever pays makes sense of that.</summary>
    public int GetEnergyCostOfPowerCard(BaseController? source, PowerCardController powerCardController) =>
        powerCardController.PowerCard!.EnergyCost
        + AskForSum(AskType.EnergyCostAdjustment, controller => controller.AskForEnergyCostAdjustment(source, powerCardController));

    /// <summary>Without a spirit, uses by all of them count.</summary>
    public int GetNumberOfPowerUsesThisTurn(PowerController power, SpiritController? spiritUsingPower = null) =>
        Journal.FindJournalEntriesThisTurn<UsePowerJournalEntry>(
            entry => entry.PowerUsed == power.Power && (spiritUsingPower == null || entry.SpiritThatUsedPower == spiritUsingPower.Spirit)).Count;

    public bool HasPowerBeenUsedThisTurn(PowerController power, SpiritController? spiritUsingPower = null) =>
        GetNumberOfPowerUsesThisTurn(power, spiritUsingPower) > 0;

    public bool IsPowerUsable(PowerController? power, SpiritController? spiritUsingPower) =>
        power != null && (power.CanBeRepeatedThisTurn || !HasPowerBeenUsedThisTurn(power, spiritUsingPower));

    /// <summary>A spirit may still choose elements this turn, and an innate power that lacks just these could then be used in this phase.</summary>
    public bool CanChosenElementsAllowPower()
    {
        bool isFast = IsCurrentState(StateType.FastPower);

        return (isFast || IsCurrentState(StateType.SlowPower)) && Activations
            .OfType<ChooseElementsActivation>()
            .Where(choice => choice.IsPersistent && choice.ShouldBeEnabledNow())
            .GroupBy(choice => choice.SpiritToGain)
            .Any(choices => choices.Key.InnatePowerControllers.Any(power =>
                power.Speed == isFast
                && !power.DoesSpiritHavePowerElements()
                && power.DoesSpiritHavePowerElements(choices.Sum(choice => choice.NumberOfElementsToChoose ?? 1))
                && IsPowerUsable(power, choices.Key)
                && power.GetPowerTargetChoices().Count > 0));
    }

    /// <summary>A power may be used once more before all others, which wait for that.</summary>
    public RepeatPowerStatusEffectController? FindRepeatThatComesFirst() => StatusEffectControllers
        .OfType<RepeatPowerStatusEffectController>()
        .FirstOrDefault(repeat => repeat.OnlyAllowRepeats && Activations.Any(activation => activation.IsDisabledBy(repeat)));

    /// <summary>Each card once, unless it was taken back as often as it was played.</summary>
    public List<PowerCardController> GetPowerCardsPlayedThisTurn(SpiritController? specificSpirit = null)
    {
        var entries = Journal.FindJournalEntriesThisTurn<PlayPowerCardJournalEntry>(
            entry => specificSpirit == null || entry.SpiritPlayingCard == specificSpirit.Spirit);

        return
        [
            .. entries
                .GroupBy(entry => entry.PowerCardPlayed)
                .Where(card => card.Sum(entry => entry.WasCardUnplayed ? -1 : 1) > 0)
                .Select(card => FindCardController(card.Key))
                .OfType<PowerCardController>(),
        ];
    }

    public bool WasPowerModifiedBySource(BaseController source, PowerController power) =>
        Journal.FindJournalEntriesThisTurn<ModifyPowersJournalEntry>(
            entry => entry.ModifySource == source.BaseModel && entry.PowersModified.Contains(power.Power)).Count > 0;

    public bool DoesLandContainSacredSiteOfSpirit(LandController land, SpiritController spirit, bool forPowerTargeting) =>
        AskIfLandContainsSacredSiteOfSpirit(land, spirit, forPowerTargeting) ?? land.PresenceOfSpirit(spirit, forPowerTargeting, inPlayOnly: true) >= 2;

    public List<SpiritController> GetSpiritsWithSacredSitesInLand(LandController land, bool forPowerTargeting) =>
        [.. SpiritControllers.Where(spirit => DoesLandContainSacredSiteOfSpirit(land, spirit, forPowerTargeting))];

    public bool DoesLandContainSacredSiteOfAnySpirit(LandController land, bool forPowerTargeting) =>
        SpiritControllers.Any(spirit => DoesLandContainSacredSiteOfSpirit(land, spirit, forPowerTargeting));

    /// <summary>Then a choice between them would mean nothing. Never true for no pieces.</summary>
    public bool AreAllPiecesTheSame(IEnumerable<PieceController> pieces)
    {
        var all = pieces.ToList();
        return all.Count > 0 && all.TrueForAll(piece => piece.IsSameAs(all[0]));
    }

    private bool? AskIfPowerMeetsElementalThreshold(PowerController power) =>
        AskFirst(AskType.DoesPowerMeetElementalThreshold, power, static (c, power) => c.AskIfPowerMeetsElementalThreshold(power));

    private static int GetHighestUncoveredNumber(SpiritController spirit, Func<PresenceTrackNodeController, bool> criteria) =>
        spirit.GetAllUncoveredNodesOnTracks(criteria).Max(node => node.Number) ?? 0;
}

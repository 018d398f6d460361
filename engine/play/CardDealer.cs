using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>
/// A rule for trials: at the start of each turn every spirit gains further power cards, in turn from all in the game, and what it takes to
/// play them. In every other game they also gain the elements for all that their powers can do. Otherwise games end before most cards come up.
/// </summary>
public sealed class CardDealer(GameController rules, int seed)
{
    private const int CardsPerTurn = 3;

    /// <summary>Has no common divisor with any number of cards, so that games with neighbouring seeds begin with cards far from each other.</summary>
    private const int StepBetweenGames = 101;

    /// <summary>A loaded game needs it again; what was dealt before is saved with the game.</summary>
    public void Join() => rules.AddTrigger<ChangeSpiritPhaseStatusAction>(
        null, action => action.ToSpiritPhaseStatus == SpiritPhaseStatus.Grow, action => Deal(action.SpiritChangingStatus), TriggerTiming.After, TriggerPriority.Low);

    private Routine Deal(SpiritController spirit)
    {
        foreach (var card in ChooseCards(spirit))
        {
            yield return rules.Run(rules.GainPowerCard(null, spirit, card, null, null, forgetIfMajor: false, isGrowthIcon: false, null));
            int energy = card.PowerCard!.EnergyCost + card.PowerController.PowerElementOptions.Sum(option => option.CostEnergy);
            yield return rules.Run(rules.DoAction(rules.GainEnergy(null, spirit, energy)));
            yield return rules.Run(rules.DoAction(rules.AdjustCardPlays(null, spirit, 1)));
        }

        if (seed % 2 == 0)
            yield return rules.Run(rules.DoAction(rules.GainElements(null, spirit, FindMissingElements(spirit))));
    }

    private List<PowerCardController> ChooseCards(SpiritController spirit)
    {
        var all = rules.CardControllers.OfType<PowerCardController>().Where(card => card.IsMinorPowerCard || card.IsMajorPowerCard)
            .OrderBy(card => card.Identifier, StringComparer.Ordinal).ToList();
        int turn = (rules.TurnIndex * rules.NumberOfSpirits) + rules.SpiritControllers.ToList().IndexOf(spirit);
        int first = (int)((((long)(uint)seed * StepBetweenGames) + (turn * CardsPerTurn)) % Math.Max(1, all.Count));
        return [.. all.Skip(first).Concat(all.Take(first)).Where(IsFree).Take(CardsPerTurn)];
    }

    private bool IsFree(PowerCardController card) =>
        card.OwnerLocationController is { } place
        && (place == rules.MinorPowerDeck || place == rules.MinorPowerDiscard || place == rules.MajorPowerDeck || place == rules.MajorPowerDiscard);

    private static IEnumerable<ElementType> FindMissingElements(SpiritController spirit)
    {
        var powers = new[] { spirit.Hand, spirit.Discard, spirit.PlayArea }.SelectMany(place => place.PowerCardControllers).Select(card => card.PowerController);
        List<PowerElementOption> options = [.. powers.Concat(spirit.InnatePowerControllers).SelectMany(power => power.PowerElementOptions)];
        return Constants.AllElementTypes.SelectMany(element => Enumerable.Repeat(
            element, Math.Max(0, options.Select(option => option.GetCost(element)).DefaultIfEmpty().Max() - spirit.GetNumberOfElements(element))));
    }
}

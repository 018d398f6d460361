/*
 * Runs two effects in turn, a fear card to flip and an element to gain. Each checks its own
 * threshold, and declining the flip doesn't stop the second.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.BringerOfDreamsAndNightmares;

/// <summary>2 moon, 2 air: turn 1 fear card face up. 3 moon, 2 air, 1 animal: the spirit gains 1 element that it already has.</summary>
public sealed class SpiritsMayYetDreamPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        // Cards that are face up or in the fear discard are not offered.
        if (Threshold())
            yield return Run(Rules.SelectCardsAndDoAction(
                Now.Source,
                FindCardControllers(card => card.IsFearCard && !card.IsFlipped && card.OwnerLocationController != Rules.FearDiscard),
                (source, card) => Rules.DoAction(Rules.FlipCard(source, card)),
                SelectCardReason.FlipCard,
                storedResultsSelection: null,
                numberOfCards: 1,
                decisionMakers: null,
                isOptional: true,
                "fear cards"));

        // An element may be listed with a count of 0; only those above 0 can be chosen, and with
        // none there is no question.
        var elements = spirit.Elements.Where(element => element.Value > 0).Select(element => element.Key).ToList();

        if (!Threshold(1) || elements.Count == 0)
            yield break;

        var prompt = Rules.CreateChooseElementsActivation(
            Now.Source, spirit, numberOfElementsToChoose: 1, isOptional: false, allowRepeatElements: false, elements, persistent: false);
        // The prompt itself carries the answer, so its choice is read only after this has run.
        yield return Run(Rules.ActivateExclusive(Now.Source, [prompt]));
        yield return GainElements(spirit, prompt.ElementsChosen ?? []);
    }
}

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A spirit gains elements. While powers are used, they may be enough for another innate power.</summary>
public class GainElementsAction(GameController gameController, BaseController? source, SpiritController spirit, IEnumerable<ElementType> elementsToGain)
    : GameAction(gameController, source)
{
    public SpiritController SpiritGainingElements { get; } = spirit;

    /// <summary>An element counts as often as it stands here.</summary>
    public IReadOnlyList<ElementType> ElementsToGain { get; } = [.. elementsToGain];

    public override bool ShouldUseRoutines => false;
    public override bool ShouldCallAfterAction => true;

    public override void DoAction()
    {
        foreach (var element in ElementsToGain)
            SpiritGainingElements.Spirit.AdjustElement(element, 1);

        Journal.RecordGainElementsJournalEntry(SourceModel, SpiritGainingElements.Spirit, [.. ElementsToGain]);
    }

    public override Routine AfterAction()
    {
        if (!IsSuccessful || Rules.StateController is not { IsPowerState: true } state)
            yield break;

        List<Activation> prompts = [.. Rules.CreateUsePowerActivations(state, Rules.FindPowerControllers(IsNewlyUsable).ToList())];

        // The last prompt of the phase may just have been withdrawn, since nothing else was left. Without one, used powers would stay for ever.
        if (prompts.Count > 0 && !FindActivations<ContinueActivation>(static prompt => prompt.ContinueReason == ContinueReason.FinishedUsingPowers, includePendingActivations: true).Any())
            prompts.Add(Rules.CreateContinueActivation(state, ContinueReason.FinishedUsingPowers));

        Rules.Activate(null, prompts);
        yield return null;
    }

    public override string ToFriendlyString(bool pastTense) =>
        $"{SpiritGainingElements.Title} {(pastTense ? "gained" : "gains")} elements: {ElementsToGain.ToCommaList()}.";

    private bool IsNewlyUsable(PowerController power) =>
        power.IsInnate
        && power.Speed == IsCurrentState(StateType.FastPower)
        && power.DoesSpiritHavePowerElements()
        && !power.IsResolving
        && Rules.IsPowerUsable(power, SpiritGainingElements)
        && !FindActivations<UsePowerActivation>(activation => activation.PowerToUse == power, includePendingActivations: true).Any();
}

using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// The elements of presence-track spaces that have just been uncovered.
public partial class GameController
{
    /// <summary>Spaces that show their elements come first; for the others the player chooses one, now or later in the turn.</summary>
    public Routine CheckPresenceTrackNodesForElements(
        BaseController? source, IEnumerable<PresenceTrackNodeController> nodesToCheck, bool shouldAllowElementChoiceImmediately)
    {
        var nodes = nodesToCheck.Where(node => node.TrackNodeType == TrackNodeType.Element).ToList();

        foreach (var node in nodes)
            yield return Run(DoAction(GainElements(node, node.OwnerSpiritController, node.ElementTypes)));

        foreach (var node in nodes.Where(node => node.ElementTypes == null))
            yield return Run(GainElementOfChoice(node, shouldAllowElementChoiceImmediately));
    }

    private Routine GainElementOfChoice(PresenceTrackNodeController node, bool shouldAllowChoiceImmediately)
    {
        var spirit = node.OwnerSpiritController;

        // A growing spirit gains the elements of its tracks when it has grown.
        if (IsCurrentState(StateType.SpiritPhase) && spirit.SpiritPhaseStatus == SpiritPhaseStatus.Grow)
            yield break;

        if (shouldAllowChoiceImmediately)
        {
            var prompt = CreateChooseElementsActivation(
                node, spirit, numberOfElementsToChoose: 1, isOptional: true, allowRepeatElements: false, allowedElements: null, persistent: false);
            yield return Run(ActivateExclusive(node, [prompt]));

            if (prompt.ElementsChosen is { Count: > 0 } elements)
            {
                yield return Run(DoAction(GainElements(node, spirit, elements)));
                yield break;
            }
        }

        yield return Run(CreateChooseElementsStatusEffect(node, node));
    }
}

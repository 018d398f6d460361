/*
 * Takes elements from a spirit and, in a power state, withdraws prompts for innate powers that
 * lack their elements. DoAction lowers the counts first, so AfterAction tests the prompts against
 * the new ones.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A spirit loses elements. While powers are used, some innate powers may then be out of its reach.</summary>
public class LoseElementsAction(GameController gameController, BaseController? source, SpiritController spirit, IEnumerable<ElementType> elements)
    : GameAction(gameController, source)
{
    public SpiritController SpiritLosingElements { get; } = spirit;
    public IReadOnlyList<ElementType> ElementsToLose { get; } = [.. elements];

    public override bool ShouldUseRoutines => false;
    public override bool ShouldCallAfterAction => true;

    public override void DoAction()
    {
        // An element that is listed twice is lowered by 2.
        foreach (var element in ElementsToLose)
            SpiritLosingElements.Spirit.AdjustElement(element, -1);
    }

    public override Routine AfterAction()
    {
        if (!IsSuccessful || Rules.StateController is not { IsPowerState: true })
            yield break;

        // Pending prompts are searched too. ToList finishes the search before the first prompt is
        // withdrawn, so the loop doesn't run over a collection that is changing.
        foreach (var activation in FindActivations<UsePowerActivation>(IsOutOfReach, includePendingActivations: true).ToList())
            activation.DeactivateSelf();

        yield return null;
    }

    public override string ToFriendlyString(bool pastTense) =>
        $"{SpiritLosingElements.Title} {(pastTense ? "lost" : "loses")} elements: {ElementsToLose.ToCommaList()}.";

    /// <summary>
    /// Powers that aren't innate keep their prompts, whatever elements are left.
    /// </summary>
    private static bool IsOutOfReach(UsePowerActivation activation) => activation.PowerToUse.IsInnate && !activation.PowerToUse.DoesSpiritHavePowerElements();
}

/*
 * Asks a spirit to take one of its usable growth groups, with no way to skip. SelectionActivation
 * handles the answer, and Respond then passes this prompt to the callback, which can read
 * SelectedGrowthGroup.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Asks a spirit how it grows this turn.</summary>
public class SelectGrowthGroupActivation(
    GameController gameController, BaseController? source, SpiritController spiritController, Func<SelectGrowthGroupActivation, Routine?>? response)
    : SelectionActivation<GrowthGroupController>(
        gameController, source, [spiritController], spiritController.UsableGrowthGroupControllers, false, false, 1, null)
{
    public SpiritController SpiritController => spiritController;
    public Func<SelectGrowthGroupActivation, Routine?>? Response => response;
    /// <summary>
    /// The list is copied at construction, so groups that become usable later are missing. A single
    /// usable group is taken without asking, because the prompt is mandatory.
    /// </summary>
    public IReadOnlyList<GrowthGroupController> GrowthGroupChoices => Choices;
    public GrowthGroupController? SelectedGrowthGroup => Selected;
    public override string ActivationString => $"GrowthGroup-{spiritController.Identifier}-";

    public override string ToFriendlyString()
    {
        string selection = SelectedGrowthGroup == null
            ? ""
            : $" [Selected: {string.Join(", ", SelectedGrowthGroup.GrowthOptionControllers.Select(option => option.Title))}]";
        return $"{spiritController.ShortTitle}'s Growth{selection}";
    }

    protected override Routine? Respond() => response?.Invoke(this);
}

using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class SelectGrowthGroupActivation(GameController g, BaseController? source, SpiritController spiritController, Func<SelectGrowthGroupActivation, Routine?>? response)
    : SelectionActivation<GrowthGroupController>(g, source, [spiritController], spiritController.UsableGrowthGroupControllers, false, false, 1, null)
{
    public override string ActivationString => throw new NotImplementedException();
    public SpiritController SpiritController => spiritController;
    public Func<SelectGrowthGroupActivation, Routine?>? Response => response;
    public IReadOnlyList<GrowthGroupController> GrowthGroupChoices => Choices;
    public GrowthGroupController? SelectedGrowthGroup => Selected;
}

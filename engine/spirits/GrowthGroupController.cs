using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class GrowthGroupController(GameController g, IEnumerable<GrowthOptionController> growthOptionControllers, SpiritController ownerSpirit, int groupNumber) : BaseControllerSourced(g, ownerSpirit)
{
    public override BaseModel? BaseModel => null;
    public IReadOnlyList<GrowthOptionController> GrowthOptionControllers { get; } = growthOptionControllers.ToList();
    public SpiritController OwnerSpiritController => ownerSpirit;
    public int GroupNumber => groupNumber;
    public bool WasGrowthGroupCompletedThisTurn => throw new NotImplementedException();
}

using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class GrowthOptionController(GameController g, GrowthOption growthOption, SpiritController spirit) : BaseController(g)
{
    public GrowthOption GrowthOption => spirit is null ? growthOption : growthOption;
    public override BaseModel? BaseModel => growthOption;
    public GrowthType GrowthType => throw new NotImplementedException();
    public int? Number => throw new NotImplementedException();
    public ElementType? ElementType => throw new NotImplementedException();
}

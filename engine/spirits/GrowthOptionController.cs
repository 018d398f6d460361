using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>One step of a spirit's growth.</summary>
public class GrowthOptionController : BaseController
{
    /// <summary>The spirit is not kept: presence that grows would count as moved by a special rule of the spirit.</summary>
    public GrowthOptionController(GameController gameController, GrowthOption growthOption, SpiritController spirit)
        : base(gameController) => GrowthOption = growthOption;

    public GrowthOption GrowthOption { get; }
    public override BaseModel? BaseModel => GrowthOption;
    public GrowthType GrowthType => GrowthOption.GrowthType;

    /// <summary>An amount, a range or a count, as the type uses it.</summary>
    public int? Number => GrowthOption.Number;
    public ElementType? ElementType => GrowthOption.ElementType;
}

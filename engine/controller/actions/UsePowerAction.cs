using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class UsePowerAction(GameController g, BaseController? source, SpiritController? spirit, PowerController power, PowerTargetController target, Dictionary<ElementType, int>? elementsInUse, BaseModel? repeatSource, bool shouldSpendEnergy, LandController? sourceLand, List<PowerTargetController>? extraTargets) : SpiritAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public SpiritController? SpiritUsingPower => spirit;
    public PowerController PowerToUse => power;
    public PowerTargetController PowerTarget => target;
    public Dictionary<ElementType, int>? ElementsInUse => elementsInUse;
    public BaseModel? RepeatSource => repeatSource;
    public bool ShouldSpendEnergy => shouldSpendEnergy;
    public LandController? SourceLand => sourceLand;
    public List<PowerTargetController>? ExtraPowerTargets { get; private set; } = extraTargets;
    public bool IsBeingRepeated => repeatSource != null;
    public UsePowerActivation? UsePowerActivation => SourceController as UsePowerActivation;
}

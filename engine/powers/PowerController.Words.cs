using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The words that cards are written in. Each starts its work at once: yield it on the same line.</summary>
public partial class PowerController
{
    private PowerUse? _use;

    /// <summary>One use of this power; set on the first step of the routine, because creating a routine runs nothing.</summary>
    protected sealed record PowerUse(BaseController Source, PowerTargetController Target, Dictionary<ElementType, int>? Elements, bool ShouldSpendEnergy, LandController? SourceLand, List<PowerTargetController>? ExtraTargets);

    protected PowerUse Now => _use ?? throw new InvalidOperationException("The words of a power work only while it is being used.");
    protected LandController TargetLand => (LandController)Now.Target;
    protected SpiritController Owner => OwnerSpiritController!;

    protected virtual Routine Use(LandController land) => throw Undefined();
    protected virtual Routine Use(SpiritController spirit) => throw Undefined();

    protected Routine StartUse(BaseController source, PowerTargetController target, Dictionary<ElementType, int>? elements, bool spend, LandController? sourceLand, List<PowerTargetController>? extra)
    {
        var outer = _use;
        _use = new(source, target, elements, spend, sourceLand, extra);
        yield return Run(target is LandController land ? Use(land) : Use((SpiritController)target));
        _use = outer;
    }

    protected bool Threshold(int option = 0) => ShouldUseElementalThreshold(Now.Target, Now.Elements, option);

    private NotImplementedException Undefined() => new($"Power not defined: {Identifier}. You probably need to create a {Identifier}PowerController class.");
}

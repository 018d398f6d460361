using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class UsePowerActivation : Activation
{
    public UsePowerActivation(GameController gameController, BaseController? source, PowerController power) : base(gameController, source, null, false, false, true, false, false) { }
    public UsePowerActivation(GameController gameController, BaseController? source, PowerCardController powerCard) : base(gameController, source, null, false, false, true, false, false) { }
    public override string ActivationString => throw new NotImplementedException();
    protected override Routine DoActivation() => throw new NotImplementedException();
    public PowerController PowerToUse { get; }
    public PowerCardController? PowerCardWithPower { get; }
    public IReadOnlyList<PowerTargetController> PowerTargetChoices => throw new NotImplementedException();
    public PowerTargetController? SelectedPowerTarget { get; }
    public IReadOnlyList<(PowerTargetController Target, int? EnergyCost, BaseController Source)> ExtraPowerTargets => throw new NotImplementedException();
    public bool ExtraTargetsOnly { get; }
    public Dictionary<ElementType, int>? ElementsInUse { get; }
    public RepeatPowerStatusEffectController? RepeatedByStatusEffect { get; }
    public int NumberOfTimesPowerUsedByThisActivation { get; }
    public bool ShouldSpendEnergy { get; }
    public IReadOnlyList<LandController> SourceLandChoices => throw new NotImplementedException();
    public LandController? SourceLand { get; }
    public SpiritController? SpiritUsingPower => throw new NotImplementedException();
    public IReadOnlyList<PowerTargetController> PowerTargetsWithinRange => throw new NotImplementedException();
    public bool PayCostToRepeat => throw new NotImplementedException();
    public void GiveInfo(PowerTargetController? powerTarget, Dictionary<ElementType, int>? elementsInUse, bool shouldSpendEnergy, LandController? sourceLand = null, List<PowerTargetController>? extraTargets = null) => throw new NotImplementedException();
    public void AddPowerTargets(BaseController source, IEnumerable<PowerTargetController> powerTargets, int? energyCost, bool extraTargetsOnly) => throw new NotImplementedException();
    public void RemovePowerTargets(BaseController source, bool clearExtraTargetsOnly) => throw new NotImplementedException();
    public void RemoveRepeatSource(BaseModel repeatSource) => throw new NotImplementedException();
    public int? GetEnergyCostForPowerTarget(PowerTargetController target) => throw new NotImplementedException();
    public bool CanPowerTargetBeChosen(PowerTargetController target, Dictionary<ElementType, int>? elementsInUse) => throw new NotImplementedException();
    public void UpdateChoices() => throw new NotImplementedException();
    public void CheckForExpiredRepeatEffects() => throw new NotImplementedException();
}

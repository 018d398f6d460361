using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public partial class PowerController(GameController? gameController, BaseController? powerOwner, Power power) : BaseController(gameController), DamageSourceController
{
    public Power Power { get; } = power;
    public BaseController? OwnerController { get; } = powerOwner;
    public override BaseModel? BaseModel => Power;
    public DamageSource DamageSourceModel => Power;
    public virtual int? DamageToDeal => null;
    public virtual bool IsIslandPiece => false;
    public virtual bool IsSpirit => false;
    public virtual bool IsPower => true;
    public virtual bool IsScenario => false;
    public virtual SpiritController? OwnerSpiritController => throw new NotImplementedException();
    public virtual Routine UsePower(BaseController source, PowerTargetController target, Dictionary<ElementType, int>? elementsInUse, bool shouldSpendEnergy, LandController? sourceLand, List<PowerTargetController>? extraTargets) => StartUse(source, target, elementsInUse, shouldSpendEnergy, sourceLand, extraTargets);
    public virtual bool CheckReflectionCriteria(BaseController? source, ReflectionStatusEffectController sourceEffect, GameAction? action, PowerTargetController? originalTarget, bool useElements) => throw new NotImplementedException();
    public virtual Routine PerformReflectionResponse(BaseController source, ReflectionStatusEffectController sourceEffect, GameAction action, PowerTargetController? originalTarget, bool useElements, SpiritController spiritWithPower) => throw new NotImplementedException();
    public virtual bool IsPowerUsingRequiredElements(PowerTargetController? target, Dictionary<ElementType, int>? elementsInUse, int? elementalOptionIndex) => throw new NotImplementedException();
    public IReadOnlyList<string> Body => throw new NotImplementedException();
    public IReadOnlyList<PowerElementOption> PowerElementOptions => throw new NotImplementedException();
    public PowerType PowerType => throw new NotImplementedException();
    public int? RangeDistance => throw new NotImplementedException();
    public int? RangeSecondary => throw new NotImplementedException();
    public IEnumerable<LandType>? RangeLandTypes => throw new NotImplementedException();
    public bool RangeSacredSite => throw new NotImplementedException();
    public TargetType TargetType => throw new NotImplementedException();
    public bool Speed => throw new NotImplementedException();
    public bool IsFastPower => throw new NotImplementedException();
    public bool IsSlowPower => throw new NotImplementedException();
    public bool IsMajor => throw new NotImplementedException();
    public bool IsMinor => throw new NotImplementedException();
    public bool IsUnique => throw new NotImplementedException();
    public bool IsInnate => throw new NotImplementedException();
    public bool DoesTargetSpirit => throw new NotImplementedException();
    public bool DoesTargetLand => !DoesTargetSpirit;
    public PowerCardController? OwnerPowerCardController => OwnerController as PowerCardController;
    public bool CanBeRepeatedThisTurn => throw new NotImplementedException();
    public bool IsRepeating() => CanBeRepeatedThisTurn;
    public bool IsResolving { get; private set; }
    public void SetIsResolving(bool isResolving) => IsResolving = isResolving;
    public bool SkipToAddBlight { get; set; }
    public List<PowerTargetController> GetPowerTargetChoices(IEnumerable<PowerTargetController>? specificTargets = null, int? overrideRange = null) => throw new NotImplementedException();
    public List<LandController> GetViableSourceLandsForPower() => throw new NotImplementedException();
    public int? GetSecondaryRangeForPower(BaseController source, LandController currentSource, LandController currentTarget) => throw new NotImplementedException();
    public bool DoesSpiritHavePowerElements() => throw new NotImplementedException();
    public bool ShouldUseElementalThreshold(PowerTargetController? target, Dictionary<ElementType, int>? elementsInUse, int? elementalOptionIndex) => throw new NotImplementedException();
}

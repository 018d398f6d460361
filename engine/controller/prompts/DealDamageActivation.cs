using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class DealDamageActivation(GameController g, IEnumerable<BaseController> sources, IEnumerable<SpiritController>? decisionMakers, OrderedDictionary<DamageSourceController, int>? damageAmountsBySource, IEnumerable<DamageTargetController> damageTargets, int? damageAmount, OrderedDictionary<DamageTargetController, int>? damageDistribution, bool setDamageInstead, bool isDamagePretend, LandController? targetLand, Func<IslandPieceController, bool>? targetCriteria, int? maxNumberOfTargets) : Activation(g, sources, decisionMakers, false, false, false, false, false)
{
    public override string ActivationString => throw new NotImplementedException();
    protected override Routine DoActivation() => throw new NotImplementedException();
    public OrderedDictionary<DamageSourceController, int>? DamageAmountsBySource => damageAmountsBySource;
    public IReadOnlyList<DamageTargetController> DamageTargets { get; } = damageTargets.ToList();
    public OrderedDictionary<DamageTargetController, int>? DamageDistribution { get; private set; } = damageDistribution;
    public int FullDamageAmount => throw new NotImplementedException();
    public DealDamageAction? DealDamageAction { get; private set; }
    public bool SetDamageInstead => setDamageInstead;
    public bool IsDamagePretend => isDamagePretend;
    public LandController? TargetLand => targetLand;
    public Func<IslandPieceController, bool>? TargetCriteria => targetCriteria;
    public int? MaxNumberOfTargets => maxNumberOfTargets;
    public IEnumerable<DamageSourceController>? DamageSources => damageAmountsBySource?.Keys;
    public int DamageAmount => FullDamageAmount;
    public void GiveInfo(OrderedDictionary<DamageTargetController, int>? damageDistribution) => throw new NotImplementedException();
    public List<DamageTargetController> GetViableDamageTargets(OrderedDictionary<DamageTargetController, int>? existingDamageDistribution) => throw new NotImplementedException();
    public bool IsTargetViableForDamage(DamageTargetController target, OrderedDictionary<DamageTargetController, int>? existingDamageDistribution) => throw new NotImplementedException();
    public int GetRemainingDamageToAllocate(OrderedDictionary<DamageTargetController, int>? existingDamageDistribution, IEnumerable<DamageSourceController>? sourcesToExclude) => throw new NotImplementedException();
}

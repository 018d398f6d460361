using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class DealDamageAction(GameController g, IEnumerable<BaseController?> sources, OrderedDictionary<DamageSourceController, int>? damageAmountsBySource, OrderedDictionary<DamageTargetController, int> damageDistribution, bool setDamageInstead, LandController? targetLand, Func<IslandPieceController, bool>? targetCriteria, int? maxNumberOfTargets) : GameAction(g, sources)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public OrderedDictionary<DamageSourceController, int>? DamageAmountsBySource => damageAmountsBySource;
    public OrderedDictionary<DamageTargetController, int> DamageDistribution => damageDistribution;
    public DestroyPiecesAction? DestroyPiecesAction { get; private set; }
    public IReadOnlyList<LandController> LandsWhereDamageIsBeingDealt => throw new NotImplementedException();
    public bool SetDamageInstead => setDamageInstead;
    public LandController? TargetLand => targetLand;
    public Func<IslandPieceController, bool>? TargetCriteria => targetCriteria;
    public int? MaxNumberOfTargets => maxNumberOfTargets;
    public IEnumerable<DamageSourceController>? DamageSources => damageAmountsBySource?.Keys;
    public IEnumerable<DamageTargetController> DamageTargets => damageDistribution.Keys;
    public void RemoveDamageTargets(Func<DamageTargetController, bool> criteria) => throw new NotImplementedException();
    public int GetAmountOfDamageDealtToLand() => throw new NotImplementedException();
}

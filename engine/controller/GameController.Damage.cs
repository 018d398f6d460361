/*
 * Declares the damage entry points of the partial GameController. Both methods take a total
 * amount, an optional split by target and another by source, plus a land and filter for choosing
 * targets. Every body throws NotImplementedException on entry, so a storedResults list passed in
 * stays as it was.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public partial class GameController
{
    /// <summary>
    /// The two dictionaries are keyed differently, damageDistribution by target and
    /// damageAmountsBySource by source. Targets can be described by land and criteria or listed in
    /// directDamageTargets, and the signature accepts both, one or neither.
    /// </summary>
    public Routine DistributeDamage(BaseController? source, IEnumerable<DamageSourceController>? damageSources, int amount, LandController? targetLand = null, Func<IslandPieceController, bool>? targetCriteria = null, IEnumerable<DamageTargetController>? directDamageTargets = null, bool removeInsteadOfDestroy = false, List<DealDamageAction>? storedResults = null, OrderedDictionary<DamageTargetController, int>? damageDistribution = null, GameAction? sourceAction = null, List<BaseController>? additionalSources = null, bool setDamageInstead = false, int? maxNumberOfTargets = null, OrderedDictionary<DamageSourceController, int>? damageAmountsBySource = null) => throw new NotImplementedException();
    /// <summary>
    /// Nothing has a default here, so unused arguments need an explicit null. setDamageInstead and
    /// isDamagePretend are neighbouring bools that compile when swapped; name them at the call.
    /// </summary>
    public Routine ActivateDealDamage(List<BaseController> sources, OrderedDictionary<DamageSourceController, int>? damageAmountsBySource, IEnumerable<DamageTargetController> damageTargets, int amount, List<DealDamageActivation>? storedResults, IEnumerable<SpiritController>? decisionMakers, OrderedDictionary<DamageTargetController, int>? damageDistribution, GameAction? sourceAction, bool setDamageInstead, bool isDamagePretend, LandController? targetLand, Func<IslandPieceController, bool>? targetCriteria, int? maxNumberOfTargets) => throw new NotImplementedException();
    public List<DamageTargetController> DamageTargets => throw new NotImplementedException();
}

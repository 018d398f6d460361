/*
 * Supplies lands to add to, or take out of, the sources from which invaders explore. One flag
 * decides which of the two questions gets the lands; the other gets an empty list.
 * FindAffectedLands searches afresh each time, so lands that gain or lose a matching type are
 * followed.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Invaders also explore from lands of some types, or no longer do.</summary>
public sealed class ModifyExploreSourcesStatusEffectController : StatusEffectController
{
    private static readonly AskType[] Questions = [AskType.AddExploreSources, AskType.RemoveExploreSources];

    public ModifyExploreSourcesStatusEffectController(GameController gameController, ModifyExploreSourcesStatusEffect statusEffect)
        : base(gameController, statusEffect, Questions)
    {
    }

    public ModifyExploreSourcesStatusEffectController(
        GameController gameController, BaseController sourceController, bool addingOrRemovingSources, List<TargetType> targetTypesToAffect)
        : base(
            gameController,
            sourceController,
            new ModifyExploreSourcesStatusEffect(sourceController.BaseModel, addingOrRemovingSources, targetTypesToAffect),
            Questions)
    {
    }

    public ModifyExploreSourcesStatusEffect ModifyExploreSourcesStatusEffect => (ModifyExploreSourcesStatusEffect)StatusEffect;

    /// <summary>True adds lands, false takes them out.</summary>
    public bool AddingOrRemovingSources => ModifyExploreSourcesStatusEffect.AddingOrRemovingSources;
    public List<TargetType> TargetTypesToAffect => ModifyExploreSourcesStatusEffect.TargetTypesToAffect;
    /// <summary>
    /// Searches with the effect itself as the source, whereas the two answers below search with the
    /// source that the asker passes in.
    /// </summary>
    public override IEnumerable<LandController>? Lands => FindAffectedLands(this);
    public override IEnumerable<SpiritController>? Spirits => null;

    /// <summary>
    /// Null isn't used for the direction that doesn't apply: a removing effect returns an empty
    /// list here, as an adding one does below.
    /// </summary>
    public override List<LandController>? AskForExploreSourcesToAdd(BaseController? source) => AddingOrRemovingSources ? FindAffectedLands(source) : [];

    public override List<LandController>? AskForExploreSourcesToRemove(BaseController? source) => AddingOrRemovingSources ? [] : FindAffectedLands(source);

    /// <summary>
    /// One matching type is enough. With two types listed, a land that matches both still appears
    /// once, because the types are tested inside the filter. An empty type list finds no land.
    /// </summary>
    private List<LandController> FindAffectedLands(BaseController? source) =>
        [.. Rules.FindLandControllers(source, land => TargetTypesToAffect.Exists(type => land.DoesMatchTargetType(source, type)))];
}

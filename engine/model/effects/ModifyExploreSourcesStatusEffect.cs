namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>Invaders also explore from lands of some kinds, or no longer do. The effect keeps the list that it is given.</summary>
public sealed class ModifyExploreSourcesStatusEffect(BaseModel? source, bool addingOrRemovingSources, List<TargetType> targetTypesToAffect)
    : StatusEffect(source, statusEffectType: StatusEffectType.ModifyExploreSources)
{
    /// <summary>True adds lands, false takes them out.</summary>
    public bool AddingOrRemovingSources { get; } = addingOrRemovingSources;
    public List<TargetType> TargetTypesToAffect { get; } = targetTypesToAffect;

    public override string? Title => $"Modifying exploration targets: Source-{Source?.Title}";

    public override string ToString() =>
        $"[{nameof(ModifyExploreSourcesStatusEffect)}: Source={Source?.Title}, AddingOrRemovingSources={AddingOrRemovingSources} "
        + $"TargetTypesToAffect={TargetTypesToAffect.ToCommaList()}]";
}

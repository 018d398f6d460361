namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>Damage was dealt. Sources and targets are kept by identifier: statistics and resuming look for those.</summary>
public sealed class DealDamageJournalEntry(
    Game game,
    BaseModel? source,
    IEnumerable<string>? damageSourceIdentifiers,
    IEnumerable<string> damageTargetIdentifiers,
    OrderedDictionary<string, int>? damageDistribution,
    IEnumerable<Land> lands,
    bool setDamageInstead)
    : JournalEntry(game)
{
    public BaseModel? Source { get; } = source;
    public List<string>? DamageSourceIdentifiers { get; } = damageSourceIdentifiers?.ToList();
    public List<string> DamageTargetIdentifiers { get; } = damageTargetIdentifiers.ToList();
    public List<Land> LandsWhereDamageWasDealt { get; } = lands.ToList();

    /// <summary>By target. It is the table that the entry was given: never touch it again.</summary>
    public OrderedDictionary<string, int>? DamageDistribution { get; } = damageDistribution;

    /// <summary>The damage took the place of what the targets had, instead of adding to it.</summary>
    public bool SetDamageInstead { get; } = setDamageInstead;
}

/*
 * Holds the spirits that share and whether sharing counts for targeting alone. The type value is
 * the base default, RepeatPower, so the class identifies the effect.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>Spirits use each other's presence as their own.</summary>
public sealed class SharePresenceStatusEffect(BaseModel? source, IEnumerable<Spirit>? spirits, bool forPowerTargetingOnly)
    : StatusEffect(source)
{
    /// <summary>
    /// Copied once from the caller; null is kept and not turned into an empty list.
    /// </summary>
    private readonly List<Spirit>? _spiritsToSharePresence = spirits?.ToList();

    public bool ForPowerTargetingOnly { get; } = forPowerTargetingOnly;

    public IReadOnlyList<Spirit>? SpiritsToSharePresence => _spiritsToSharePresence;

    public override string? Title => $"Sharing Presence: Source-{Source?.Title} Spirits-{SpiritsToSharePresence.ToCommaList()}";

    public override string ToString() => $"[{nameof(SharePresenceStatusEffect)}: Source={Source?.Title}, Spirits={SpiritsToSharePresence.ToCommaList()}]";
}

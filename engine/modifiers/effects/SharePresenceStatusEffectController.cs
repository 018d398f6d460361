using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Spirits count each other's presence as their own, always or only to aim their powers.</summary>
public sealed class SharePresenceStatusEffectController : StatusEffectController
{
    public SharePresenceStatusEffectController(GameController gameController, SharePresenceStatusEffect statusEffect)
        : base(gameController, statusEffect, AskType.SpiritOwnsPresence)
    {
    }

    public SharePresenceStatusEffectController(
        GameController gameController, BaseController sourceController, IEnumerable<SpiritController> spiritsToSharePresence, bool forPowerOnly)
        : base(
            gameController,
            sourceController,
            new SharePresenceStatusEffect(sourceController.BaseModel, spiritsToSharePresence.Select(spirit => spirit.Spirit), forPowerOnly),
            AskType.SpiritOwnsPresence)
    {
    }

    public SharePresenceStatusEffect SharePresenceStatusEffect => (SharePresenceStatusEffect)StatusEffect;
    public IReadOnlyList<Spirit> SpiritsToSharePresence => SharePresenceStatusEffect.SpiritsToSharePresence ?? [];
    public bool ForPowerTargetingOnly => SharePresenceStatusEffect.ForPowerTargetingOnly;
    public override IEnumerable<LandController>? Lands => null;
    public override IEnumerable<SpiritController>? Spirits => SpiritsToSharePresence.Select(FindSpiritController).OfType<SpiritController>();

    public override bool? AskIfSpiritOwnsPresence(SpiritController spirit, PresenceController presence, bool forPowerTargeting) =>
        presence.OwnerSpiritController is { } owner && AreSpiritsSharingPresence(spirit, owner, forPowerTargeting) ? true : null;

    public bool AreSpiritsSharingPresence(SpiritController spirit1, SpiritController spirit2, bool forPowerTargeting) =>
        (forPowerTargeting || !ForPowerTargetingOnly) && SpiritsToSharePresence.Contains(spirit1.Spirit) && SpiritsToSharePresence.Contains(spirit2.Spirit);
}

/*
 * Offers to return a played card while its spirit is still in the state for playing cards. Using
 * it runs the unplay through Rules and then offers the card for play again if that is still
 * possible.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Offers to take back a card while its spirit is still playing cards.</summary>
public class UnplayPowerCardActivation(GameController gameController, BaseController? source, SpiritController spirit, PowerCardController powerCard)
    : Activation(gameController, source, [spirit], isPersistent: false, isExclusive: false, isOptional: true, isGrowthIcon: false, skipToAutoResolve: false)
{
    public SpiritController SpiritToUnplayPowerCard { get; } = spirit;
    /// <summary>
    /// With an EnergyCost of -2 the spirit needs at least 2 energy for the offer to be enabled.
    /// </summary>
    public PowerCardController PowerCardToUnplay { get; } = powerCard;

    public override string ActivationString => $"UnplayPowerCard-{PowerCardToUnplay.Identifier}-";

    private bool IsSpiritPlayingCards => Rules.StateController?.IsPlayPowerStateForSpirit(SpiritToUnplayPowerCard) == true;

    public override string ToFriendlyString() => $"Unplay {PowerCardToUnplay.Title}";

    /// <summary>A card that gave energy must be paid back.</summary>
    public override bool ShouldBeEnabledNow() =>
        PowerCardToUnplay.OwnerLocationController is { IsPlayArea: true }
        && IsSpiritPlayingCards
        && SpiritToUnplayPowerCard.Energy >= -PowerCardToUnplay.EnergyCost;

    public override void TakeAnswer(IReadOnlyList<object?>? information)
    {
    }

    protected override Routine DoActivation()
    {
        // Only disabled for now, so it can't be used again during the unplay; it is withdrawn at
        // the end.
        DisableSelf();
        yield return Do(Rules.UnplayPowerCard(this, SpiritToUnplayPowerCard, PowerCardToUnplay));

        // The state is checked again because the unplay may have changed it, and the search avoids
        // a second play prompt for the same card.
        if (IsSpiritPlayingCards && !IsActivated<PlayPowerCardActivation>(offered => offered.PowerCardToPlay == PowerCardToUnplay))
        {
            var state = Rules.StateController;
            Rules.Activate(state, [Rules.CreatePlayPowerCardActivation(state, SpiritToUnplayPowerCard, PowerCardToUnplay)]);
        }

        DeactivateSelf();
    }
}

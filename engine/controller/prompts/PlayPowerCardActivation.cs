/*
 * Offers one card to one spirit and plays it when the prompt is used. It is enabled only while the
 * energy covers the current cost and, where card plays are counted, at least one is left. The card
 * is fixed at construction, so TakeAnswer has nothing to read.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Offers a card of the hand to be played.</summary>
public class PlayPowerCardActivation(GameController gameController, BaseController? source, SpiritController spirit, PowerCardController powerCard)
    : Activation(gameController, source, [spirit], isPersistent: false, isExclusive: false, isOptional: true, isGrowthIcon: false, skipToAutoResolve: false)
{
    public SpiritController SpiritToPlayPowerCard { get; } = spirit;
    public PowerCardController PowerCardToPlay { get; } = powerCard;

    public override string ActivationString => $"PlayPowerCard-{PowerCardToPlay.Identifier}-";

    public override string ToFriendlyString() => $"Play {PowerCardToPlay.Title}";

    /// <summary>Card plays are counted only while the spirits play their cards.</summary>
    public override bool ShouldBeEnabledNow() =>
        SpiritToPlayPowerCard.Energy >= Rules.GetEnergyCostOfPowerCard(SourceController, PowerCardToPlay)
        && (SpiritToPlayPowerCard.RemainingCardPlays > 0 || !PlayPowerCardAction.AreCardPlaysCounted(Rules));

    public override void TakeAnswer(IReadOnlyList<object?>? information)
    {
    }

    protected override Routine DoActivation()
    {
        // Disabled before the card is played, so the offer is not open during that routine; it is
        // deactivated only afterwards.
        DisableSelf();
        yield return Do(Rules.PlayPowerCard(this, SpiritToPlayPowerCard, PowerCardToPlay));
        DeactivateSelf();
    }
}

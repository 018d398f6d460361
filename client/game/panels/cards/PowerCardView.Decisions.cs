using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Playing the card and taking it back.
public partial class PowerCardView
{
    private PlayPowerCardActivation? _playPowerCardActivation;
    private Action? _playPowerCardCompletionHandler;
    private UnplayPowerCardActivation? _unplayPowerCardActivation;
    private Action? _unplayPowerCardCompletionHandler;

    /// <summary>A card that can be played stands a little higher in the hand.</summary>
    public float Lift { get; private set; }

    public override void Step()
    {
        const float playable = 6, perSecond = 60;
        base.Step();
        float target = _playPowerCardActivation is { CanBeUsedByView: true } ? playable : 0;

        if (Lift == target)
            return;

        float way = GameConstants.UseInstantAnimations ? playable : perSecond * Clock.Delta;
        Lift = Math.Clamp(target, Lift - way, Lift + way);
        MarkChanged();
    }

    public void ActivateForPlayPowerCard(PlayPowerCardActivation activation, Action callback)
    {
        (_playPowerCardActivation, _playPowerCardCompletionHandler) = (activation, callback);
        Arm(activation, "Play Card", callback);
    }

    public void DeactivateForPlayPowerCard(PlayPowerCardActivation activation)
    {
        (_playPowerCardActivation, _playPowerCardCompletionHandler) = (null, null);
        Disarm(activation);
    }

    public void UpdateDisplayForPlayPowerCard(PlayPowerCardActivation activation) => UpdateInteractions();

    public void ActivateForUnplayPowerCard(UnplayPowerCardActivation activation, Action callback)
    {
        (_unplayPowerCardActivation, _unplayPowerCardCompletionHandler) = (activation, callback);
        Arm(activation, "Un-play Card", callback);
    }

    public void DeactivateForUnplayPowerCard(UnplayPowerCardActivation activation)
    {
        (_unplayPowerCardActivation, _unplayPowerCardCompletionHandler) = (null, null);
        Disarm(activation);
    }

    public void UpdateDisplayForUnplayPowerCard(UnplayPowerCardActivation activation) => UpdateInteractions();

    /// <summary>Who would like to play it learns why he can't.</summary>
    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);

        if (e.Button != 0 || HasSlidUnderPointer || _playPowerCardActivation is not { IsActivated: true } play || play.ShouldBeEnabledNow())
            return;

        int cost = play.PowerCardToPlay.EnergyCost, energy = play.SpiritToPlayPowerCard.Energy;
        EffectsHelper.PlayEffect(GameConstants.EffectClickLight);
        Refusal.Say(Node, cost > energy ? $"It costs {cost} {{Energy}}.\nYou have {energy}." : "No more cards can be played this turn.");
    }

    public override bool HandleClick()
    {
        if (base.HandleClick())
            return true;

        if (_playPowerCardActivation?.CanBeUsedByView == true)
            _playPowerCardCompletionHandler?.Invoke();

        if (_unplayPowerCardActivation?.CanBeUsedByView == true)
            _unplayPowerCardCompletionHandler?.Invoke();

        return false;
    }

    public override void TransferActivations(CardView other)
    {
        base.TransferActivations(other);

        if (other is not PowerCardView view)
            return;

        if (_playPowerCardActivation is { } play && _playPowerCardCompletionHandler is { } whenPlayed)
        {
            view.ActivateForPlayPowerCard(play, whenPlayed);
            DeactivateForPlayPowerCard(play);
        }

        if (_unplayPowerCardActivation is { } unplay && _unplayPowerCardCompletionHandler is { } whenUnplayed)
        {
            view.ActivateForUnplayPowerCard(unplay, whenUnplayed);
            DeactivateForUnplayPowerCard(unplay);
        }
    }
}

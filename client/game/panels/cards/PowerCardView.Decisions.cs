/*
 * Lets the player play a card or take it back. The Activate methods arm an activation with its
 * callback and button text, and the Deactivate methods disarm it. Step looks up the armed play
 * activation to raise or lower the card, and OnPointerDown looks up the same one to explain a
 * refusal.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Playing the card and taking it back.
public partial class PowerCardView
{
    /// <summary>A card that can be played stands a little higher in the hand. Its name stays in line with the others.</summary>
    public float Lift { get; private set; }

    public override void Step()
    {
        const float playable = 6, perSecond = 60;
        base.Step();
        float target = FindArmed<PlayPowerCardActivation>() is { CanBeUsedByView: true } ? playable : 0;

        // Exact comparison works, as the clamp below ends on the target itself.
        if (Lift == target)
            return;

        // At 60 per second the full lift of 6 takes a tenth of a second. Instant animations cover
        // it in one step.
        float way = GameConstants.UseInstantAnimations ? playable : perSecond * Clock.Delta;
        float before = Lift;
        Lift = Math.Clamp(target, Lift - way, Lift + way);
        // Moves the name down by this step's rise only, divided by the scale because its position
        // is in the card's own units.
        NameLabel?.Node.Rect!.AnchoredPosition -= new Vector2(0, (Lift - before) / Node.LocalScale.Y);
        MarkChanged();
    }

    public void ActivateForPlayPowerCard(PlayPowerCardActivation activation, Action callback) => Arm(activation, new Reply(callback) { Text = "Play Card" });

    public void DeactivateForPlayPowerCard(PlayPowerCardActivation activation) => Disarm(activation);

    public void UpdateDisplayForPlayPowerCard(PlayPowerCardActivation activation) => UpdateInteractions();

    public void ActivateForUnplayPowerCard(UnplayPowerCardActivation activation, Action callback) => Arm(activation, new Reply(callback) { Text = "Un-play Card" });

    public void DeactivateForUnplayPowerCard(UnplayPowerCardActivation activation) => Disarm(activation);

    public void UpdateDisplayForUnplayPowerCard(UnplayPowerCardActivation activation) => UpdateInteractions();

    /// <summary>Who would like to play it learns why he can't.</summary>
    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);

        // Only an armed and activated play that is currently not allowed gets an answer.
        if (e.Button != 0 || HasSlidUnderPointer || FindArmed<PlayPowerCardActivation>() is not { IsActivated: true } play || play.ShouldBeEnabledNow())
            return;

        int cost = play.PowerCardToPlay.EnergyCost, energy = play.SpiritToPlayPowerCard.Energy;
        EffectsHelper.PlayEffect(GameConstants.EffectClickLight);
        Refusal.Say(Node, cost > energy ? $"It costs {cost} {{Energy}}.\nYou have {energy}." : "No more cards can be played this turn.");
    }
}

/*
 * Asks for a spirit and leaves the arming to the base class, adding only a log entry and a hint
 * that says what the chosen spirit will do or get.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses a spirit by its panel.</summary>
public class SelectSpiritActivationView : ActivationView<SelectSpiritActivation>
{
    /// <summary>
    /// A reason without a sentence gives null, thus no hint, and unlike in the questions about
    /// cards or lands nothing is logged.
    /// </summary>
    public override string? GetHintText(Activation activation) => ((SelectSpiritActivation)activation).SelectSpiritReason switch
    {
        SelectSpiritReason.PayEnergy => "Click a Spirit to spend their Energy.",
        SelectSpiritReason.ForgetPowerOrDestroyPresence => "Click a Spirit to have them forget a Power or destroy {Presence}.",
        SelectSpiritReason.AddPresence => "Click a Spirit to add {Presence}.",
        SelectSpiritReason.GainPowerCard => "Click a Spirit to gain a Power Card.",
        _ => null,
    };

    protected override void Arm(SelectSpiritActivation activation)
    {
        Log.Debug("Select spirit reason: " + activation.SelectSpiritReason);
        base.Arm(activation);
    }
}

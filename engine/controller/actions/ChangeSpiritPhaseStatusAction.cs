/*
 * Sets a spirit's phase status in a plain call without a routine and remembers the status it had
 * before. On either side, null stands for no status.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A spirit comes to the next step of the spirit phase, or leaves the phase.</summary>
public class ChangeSpiritPhaseStatusAction(GameController gameController, BaseController? source, SpiritController spirit, SpiritPhaseStatus? toSpiritPhaseStatus)
    : GameAction(gameController, source)
{
    public SpiritController SpiritChangingStatus { get; } = spirit;
    /// <summary>
    /// Taken when the action is built; once DoAction has run, the spirit no longer holds the old
    /// status.
    /// </summary>
    public SpiritPhaseStatus? FromSpiritPhaseStatus { get; } = spirit.SpiritPhaseStatus;
    public SpiritPhaseStatus? ToSpiritPhaseStatus { get; } = toSpiritPhaseStatus;

    public override bool ShouldUseRoutines => false;

    /// <summary>
    /// Asks for a save only on arrival at PlayPayPower; any other status, or null, gives false.
    /// </summary>
    public override bool ShouldSaveAfterAction() => ToSpiritPhaseStatus == SpiritPhaseStatus.PlayPayPower;

    public override void DoAction() => SpiritChangingStatus.Spirit.SetSpiritPhaseStatus(ToSpiritPhaseStatus);

    public override string ToFriendlyString(bool pastTense)
    {
        // Ends in a space because "to" follows directly; without a previous status the text reads
        // "changes to the PlayPayPower status".
        string from = FromSpiritPhaseStatus is { } previous ? $"from the {previous} status " : "";
        return $"{SpiritChangingStatus.ShortTitle} changes {from}to {(ToSpiritPhaseStatus is { } next ? $"the {next} status" : "no status")}.";
    }

    public override string ToString() =>
        $"[{GetType().Name}: SpiritChangingStatus={SpiritChangingStatus}, FromSpiritPhaseStatus={FromSpiritPhaseStatus}, ToSpiritPhaseStatus={ToSpiritPhaseStatus}]";
}

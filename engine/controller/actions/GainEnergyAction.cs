/*
 * Adds energy to a spirit and journals the gain. Energy from a presence track and from elsewhere
 * takes the same path; the flag only decides whether this counts as a spirit action.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A spirit gains energy.</summary>
public class GainEnergyAction(GameController gameController, BaseController? source, SpiritController spirit, int amount, bool fromPresenceTrack)
    : GameAction(gameController, source)
{
    public SpiritController SpiritGainingEnergy { get; } = spirit;
    public int AmountOfEnergy { get; } = amount;
    public bool IsFromPresenceTrack { get; } = fromPresenceTrack;

    /// <summary>
    /// Replaces the type test of the base class, which would give false here.
    /// </summary>
    public override bool IsSpiritAction => IsFromPresenceTrack;
    public override bool ShouldUseRoutines => false;

    public override void DoAction()
    {
        // Zero or less changes nothing and writes no entry, so an amount of -2 takes no energy
        // away.
        if (AmountOfEnergy <= 0)
            return;

        SpiritGainingEnergy.Spirit.AdjustEnergy(AmountOfEnergy);
        Journal.RecordGainEnergyJournalEntry(SourceModel, SpiritGainingEnergy.Spirit, AmountOfEnergy);
    }

    public override string ToFriendlyString(bool pastTense) => $"{SpiritGainingEnergy.Title} {(pastTense ? "gained" : "gains")} {AmountOfEnergy} energy.";

    public override string ToString() =>
        $"[{GetType().Name}: SpiritGainingEnergy:{SpiritGainingEnergy.Identifier} Amount:{AmountOfEnergy}, Source: {SourceString}]";
}

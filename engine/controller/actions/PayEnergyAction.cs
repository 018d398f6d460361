/*
 * Takes energy from a spirit and records the payment in the journal. DoAction caps the amount
 * before it uses it, so the property, the journal and the texts then all show the capped figure.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A spirit pays energy, never more than it has.</summary>
public class PayEnergyAction(GameController gameController, BaseController? source, SpiritController spirit, int amount) : GameAction(gameController, source)
{
    public SpiritController SpiritPayingEnergy { get; } = spirit;
    public int AmountOfEnergy { get; private set; } = amount;

    public override bool ShouldUseRoutines => false;

    public override void DoAction()
    {
        // Asked for 5 with 3 left, the action logs a warning, lowers the amount to 3 and leaves
        // the spirit at 0.
        if (AmountOfEnergy > SpiritPayingEnergy.Energy)
        {
            Log.Warning(
                $"{GetType().Name} is trying to pay more energy from {SpiritPayingEnergy.Title} than they have! Only spending {SpiritPayingEnergy.Energy} energy.");
            AmountOfEnergy = SpiritPayingEnergy.Energy;
        }

        // A negative amount counts as 0, so paying can't add energy; PlayPowerCardAction sends
        // negative costs to GainEnergy instead.
        SpiritPayingEnergy.Spirit.AdjustEnergy(-Math.Max(0, AmountOfEnergy));
        SetJournalIndex(Journal.RecordPayEnergyJournalEntry(SourceModel, SpiritPayingEnergy.Spirit, AmountOfEnergy));
    }

    /// <summary>Growth groups have no model: one payment without source stands for all. A group that is taken up again thus costs nothing.</summary>
    public override JournalEntry? FindMatchingMidRoutineJournalEntries() =>
        Journal.FindJournalEntries<PayEnergyJournalEntry>(entry => entry.Source == SourceModel).FirstOrDefault();

    public override string ToFriendlyString(bool pastTense) =>
        $"{SpiritPayingEnergy.Title} {(pastTense ? "paid" : "pays")} {AmountOfEnergy} energy. Total is now {SpiritPayingEnergy.Energy}.";

    public override string ToString() =>
        $"[{GetType().Name}: SpiritPayingEnergy:{SpiritPayingEnergy.Identifier} Amount:{AmountOfEnergy}, Source: {SourceString}]";
}

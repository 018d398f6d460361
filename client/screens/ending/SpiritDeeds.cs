using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>What a spirit has done in the whole game, in three numbers.</summary>
public sealed class SpiritDeeds : Component
{
    public Label PowersLabel = null!;
    public Label EnergyLabel = null!;
    public Label PresenceLabel = null!;

    public void Configure(SpiritController spirit)
    {
        var game = spirit.GameController!;
        var journal = game.Game.Journal;
        Show(PowersLabel, journal.FindJournalEntries<UsePowerJournalEntry>(entry => entry.SpiritThatUsedPower == spirit.Spirit).Count);
        Show(EnergyLabel, journal.FindJournalEntries<GainEnergyJournalEntry>(entry => entry.Spirit == spirit.Spirit).Sum(entry => entry.Amount));
        Show(PresenceLabel, game.IslandController.PresenceControllers.Count(presence => presence.OwnerSpiritController == spirit));
    }

    private static void Show(Label label, int number) => label.Text = number.ToString();
}

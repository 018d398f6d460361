using System.Globalization;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Energy, card plays and elements. Every call shows what the rules say now.
public partial class SpiritView
{
    private const float CountSeconds = 0.3f, CountScale = 1.1f;

    /// <summary>Before the spirit has collected its energy this turn, and afterwards.</summary>
    public Color PreGainEnergyLabelColor = Palette.Gold, PostGainEnergyLabelColor = Palette.Mist;

    /// <summary>What the label is to say, one after another.</summary>
    private readonly Queue<int> _energyAnimationQueue = new();
    private Handle? _energyCount;

    /// <summary>Animated changes are counted up one after another.</summary>
    public void UpdateEnergy(GainEnergyAction? gain, PayEnergyAction? pay, bool animated)
    {
        if (EnergyLabel == null)
            return;

        if (animated && EnergyLabel.IsLive)
        {
            _energyAnimationQueue.Enqueue(SpiritController!.Energy);
            return;
        }

        _energyAnimationQueue.Clear();
        StopCounting();
        EnergyLabel.Text = Write(SpiritController!.Energy);
    }

    public void UpdateEnergyPerTurn(MovePresenceAction? move, bool animated)
    {
        if (EnergyPerTurnLabel == null)
            return;

        var color = HasGainedEnergyThisTurn() ? PostGainEnergyLabelColor : PreGainEnergyLabelColor;
        EnergyPerTurnLabel.Text = "+" + Write(SpiritController!.GetEnergyPerTurn());
        Tweens.Kill(EnergyPerTurnLabel);

        if (animated && EnergyPerTurnLabel.IsLive)
            EnergyPerTurnLabel.ColorTo(color, GameConstants.FadeDuration);
        else
            EnergyPerTurnLabel.Color = color;
    }

    public void UpdateCardPlays(MovePresenceAction? move, AdjustCardPlaysAction? adjust, bool animated)
    {
        // Before a game has begun, the tracks tell how many there will be.
        bool hasBegun = SpiritController!.GameController!.Game.State != null;
        CardPlaysPerTurnLabel?.Text = Write(hasBegun ? SpiritController.RemainingCardPlays : SpiritController.GetCardPlaysPerTurn());
    }

    public void UpdateElements(IEnumerable<ElementType> elements, bool animated)
    {
        foreach (var element in elements)
            Array.Find(ElementIndicators, indicator => indicator.ElementType == element)?.UpdateDisplay(SpiritController!.GetNumberOfElements(element), animated);
    }

    /// <summary>The first line stands on another panel of the same spirit, and is kept up to date from here.</summary>
    public void UseHeaderOf(SpiritView strip)
    {
        FocusToggleButton = strip.FocusToggleButton;
        EnergyLabel = strip.EnergyLabel;
        EnergyPerTurnLabel = strip.EnergyPerTurnLabel;
        CardPlaysPerTurnLabel = strip.CardPlaysPerTurnLabel;
        EnergyView = strip.EnergyView;
        EnergyPerTurnView = strip.EnergyPerTurnView;
        CardPlaysPerTurnView = strip.CardPlaysPerTurnView;
        (PreGainEnergyLabelColor, PostGainEnergyLabelColor) = (strip.PreGainEnergyLabelColor, strip.PostGainEnergyLabelColor);
    }

    private void CountEnergy()
    {
        if (_energyCount is { IsDone: false })
        {
            // Hidden labels don't count.
            if (!EnergyLabel!.IsLive)
                UpdateEnergy(null, null, animated: false);
        }
        else if (_energyAnimationQueue.TryDequeue(out int target))
        {
            _energyCount = EnergyLabel!.Start(EnergyLabel.SetNumberAnimated(target, GameConstants.GetAnimationDuration(CountSeconds), CountScale, EnergyLabel.Node.Parent));
        }
    }

    private void StopCounting()
    {
        _energyCount?.Stop();
        _energyCount = null;
    }

    private bool HasGainedEnergyThisTurn() =>
        SpiritController!.GameController!.Journal.FindJournalEntriesThisTurn<GainEnergyJournalEntry>(entry => entry.Spirit == SpiritController.Spirit && entry.Source is State).Count > 0;

    private static string Write(int number) => number.ToString(CultureInfo.InvariantCulture);
}

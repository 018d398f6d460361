using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Two lines that tell what can be done, what would happen now, and why something didn't.</summary>
public sealed class NewGameHint : Component
{
    // Set by the builder.
    public Label MainLabel = null!, DetailLabel = null!;

    /// <summary>Whether there are boards left to take.</summary>
    public Func<bool> HasBoards = static () => true;

    private const float WarningSeconds = 4;

    private bool _isWarning;

    /// <summary>While a board is in the hand.</summary>
    public void Show(DropPlan plan)
    {
        _isWarning = false;
        CancelScheduled(nameof(Rest));
        var (text, detail) = Describe(plan);
        Show(text, detail, isWarning: plan.Refusal is not (DropRefusal.None or DropRefusal.TooFar));
    }

    /// <summary>The board goes back.</summary>
    public void Warn(DropPlan plan)
    {
        var (text, detail) = Describe(plan);
        Warn(text, detail);
    }

    /// <summary>Why something wasn't done. It stays for a while.</summary>
    public void Warn(string text, string detail = "")
    {
        Show(text, detail, isWarning: true);
        _isWarning = true;
        Schedule(nameof(Rest), WarningSeconds, () =>
        {
            _isWarning = false;
            Rest();
        });
    }

    /// <summary>The hand is empty.</summary>
    public void Rest()
    {
        if (_isWarning)
            return;

        if (HasBoards())
            Show("Drag a board to the island.", "Its place lights up.");
        else
            Show("Every board is on the island.", "Drag one here to take it back.");
    }

    protected override void OnStarted() => Rest();

    private void Show(string text, string detail, bool isWarning = false)
    {
        MainLabel.Text = text;
        DetailLabel.Text = detail;
        MainLabel.Color = isWarning ? Palette.Gold : Palette.Bone;
    }

    private static (string Text, string Detail) Describe(DropPlan plan) => plan.Refusal switch
    {
        DropRefusal.TooFar => ("Bring it to a side of the island.", "Its place lights up."),
        DropRefusal.NoRoom => ("There is no room here.", "Another board is in the way."),
        DropRefusal.OceanTouchesLand => ("An ocean can't touch another board.", "Try another side."),
        DropRefusal.SeparateOnMap => ("These parts of the map don't touch.", "First add one that lies between them."),
        DropRefusal.FixedOnMap => ("On this map, every board has its place.", "You can put it back on the shelf."),
        _ => ("Let go to place it here.", plan.IsDefaultLayout ? "This makes the usual layout." : ""),
    };
}

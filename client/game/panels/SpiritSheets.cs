using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The sheets of a spirit's panel. They share one place: one of them at most is open.</summary>
public class SpiritSheets : Component, IStep
{
    private const float Patience = 0.25f;

    // Set by the builder.
    public SpiritSubPanel[] Sheets = [];

    /// <summary>Where the place is never empty: open while nothing is asked.</summary>
    public SpiritSubPanel? AtRest;

    /// <summary>Otherwise the cards stand beside them.</summary>
    public bool LieOverCards;

    /// <summary>The player has turned to a sheet himself: it stays until something is asked.</summary>
    private bool _isChosen;

    /// <summary>The player has closed the sheet that was open: he wants to see the cards below.</summary>
    private bool _isPutAway;

    private bool _wasAsking;

    /// <summary>Seconds without a question. The next one mostly follows at once: until then the sheet of the last one stays.</summary>
    private float _idle;

    /// <summary>So long the cards below must be seen.</summary>
    private int _framesAside;

    public bool IsOpen => Array.Exists(Sheets, static sheet => sheet.IsShowing);

    public bool IsMoving => Array.Exists(Sheets, static sheet => sheet.IsSliding);

    void IStep.Step()
    {
        // A question may have waited for another one, and what the player looked at meanwhile doesn't hide it.
        bool isAsking = Array.Exists(Sheets, static sheet => sheet.IsAsking);

        if (isAsking && !_wasAsking)
            ForgetChoice();

        _wasAsking = isAsking;
        _idle = isAsking ? 0 : _idle + Clock.RealDelta;
        _framesAside--;

        if (_idle >= Patience)
            ShowAtRest();

        TakeTurn();
    }

    /// <summary>For another spirit, or the same one in another position.</summary>
    public void Reset()
    {
        ForgetChoice();

        foreach (var sheet in Sheets)
            sheet.Show(false, animated: false);

        ShowAtRest();
    }

    /// <summary>Bound to the tabs.</summary>
    public void Toggle(SpiritSubPanel sheet)
    {
        _isChosen = true;
        _isPutAway = sheet.IsShowing;

        if (!sheet.IsShowing)
            sheet.Restore();
        else if (AtRest == null)
            sheet.Minimize();
    }

    /// <summary>In every frame in which the player compares the cards below with others. He can still turn to a sheet.</summary>
    public void KeepCardsInSight()
    {
        if (!LieOverCards)
            return;

        _framesAside = 2;

        if (_isChosen)
            return;

        foreach (var sheet in Sheets)
            if (sheet.IsShowing)
                sheet.Minimize();
    }

    public void ForgetChoice() => _isChosen = _isPutAway = false;

    /// <param name="sheet">Takes the place of the others.</param>
    /// <param name="seen">How much of it is seen already.</param>
    /// <returns>Whether another one was open.</returns>
    internal bool CloseOthers(SpiritSubPanel sheet, float seen)
    {
        bool wasOpen = false;

        foreach (var other in Sheets)
        {
            if (other == sheet || !(other.IsShowing || other.IsSliding))
                continue;

            wasOpen = true;
            other.MakeWayFor(sheet, seen);
        }

        return wasOpen;
    }

    /// <summary>Shows the sheet on which something else is asked. False when the place may be empty now.</summary>
    internal bool ShowNext(SpiritSubPanel? except)
    {
        foreach (var sheet in Sheets)
        {
            if (sheet == except || !sheet.IsAsking || !sheet.HasTurn)
                continue;

            sheet.Show(true);
            return true;
        }

        return AtRest != null;
    }

    /// <summary>
    /// A question that had to wait for the linked panel, or for a choice among the cards, gets its sheet as soon as there is room. A sheet on
    /// which nothing is asked makes room for it, unless the player has turned to it himself.
    /// </summary>
    private void TakeTurn()
    {
        bool isTaken = _isChosen ? IsOpen : Array.Exists(Sheets, static sheet => sheet is { IsShowing: true, IsAsking: true });

        if (_framesAside <= 0 && !_isPutAway && !isTaken && !IsMoving)
            ShowNext(except: null);
    }

    /// <summary>Steps of growth that are still to come are worth more than the tracks.</summary>
    private void ShowAtRest()
    {
        if (AtRest == null || _isChosen || Array.Exists(Sheets, static sheet => sheet.IsAsking))
            return;

        var sheet = Array.Find(Sheets, static sheet => sheet is GrowthPanel { HasMoreToDo: true }) ?? AtRest;

        if (!sheet.IsShowing)
            sheet.Show(true, animated: false);
    }
}

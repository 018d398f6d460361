using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Whoever ends a phase too early reads what he loses: it must be of use now, and can't be had later. What can wait must come again.</summary>
internal sealed class WarningCheck(GameViewController screen, ClaimTable table, Func<string> nameMoment, TestPlayer player) : ClaimCheck(screen, table, nameMoment)
{
    private const string More = "Warning: You can use more Powers! Last chance: ";

    private readonly Dictionary<PowerController, string> _lost = [], _waiting = [];

    /// <summary>What the player was told when he ended a phase: that he may lose.</summary>
    private (string Text, int Phase, string Moment)? _defeat;

    /// <summary>Whether something may have prevented it, and whether only the right card was missing.</summary>
    private bool _isPrevented, _isPossible;

    /// <summary>Whether the player has ended the phase himself. It ends by itself after the last power.</summary>
    private bool _isPressed;

    /// <returns>Whether nothing warned: the phase is over.</returns>
    public bool Press(ContinueActivation end)
    {
        _isPressed = true;
        var view = (ContinueActivationView)Screen.ActivationViewFactory!.GetViewForActivation(end)!;
        List<UsePowerActivation> powers = [.. Screen.FindActivations<UsePowerActivation>()];
        player.Click(view.PlainContinueButton is { IsLive: true } plain ? plain : view.ContinueButton!);

        if (view.ConfirmEndPanel is not { IsActive: true })
            return true;

        string text = view.ConfirmEndLabel!.Text;

        if (text.Contains("later", StringComparison.Ordinal))
            foreach (var power in powers.Where(static power => power.PowerToUse.IsSlowPower))
                _waiting[power.PowerToUse] = NameMoment();
        else if (text.Contains("Powers", StringComparison.Ordinal))
            CompareLost(powers.Find(power => view.ConfirmEndNoteLabel!.Text.StartsWith($"Last chance: {power.PowerToUse.Title}", StringComparison.Ordinal))!);
        else if (text.Contains("You may lose", StringComparison.Ordinal))
            (_defeat, _isPrevented, _isPossible) = ((text, Rules.StateIndex, NameMoment()), false, false);
        else
            Add(text, Screen.FindActivations<PlayPowerCardActivation>().Any(static card => card.HasAnswer));

        view.HideWarning();
        return false;
    }

    /// <summary>The card that is turned over may bring one more building.</summary>
    public override void Before(GameAction action) => _isPossible |= action is FlipCardAction
        && Rules.IsCurrentState(StateType.Explore)
        && _defeat is { } defeat && defeat.Text.Contains("Explore", StringComparison.Ordinal)
        && Rules.IslandController.LandControllers.Any(land => Rules.AdversaryController!.IsLostWith(IslandPieceType.Town, land));

    /// <summary>Nobody knows what would have come without it.</summary>
    public override void After(GameAction action) => _isPrevented |= action is CancelAction or ResolveFearCardAction or UsePowerAction;

    public override void AtRest()
    {
        _isPressed &= Rules.StateController is not ({ IsPowerState: true } or { StateType: StateType.SpiritPhase });

        if (_defeat is { } defeat && defeat.Phase != Rules.StateIndex && Rules.StateController is { StateType: StateType.SlowPower or StateType.SpiritPhase })
        {
            if (_isPossible || !_isPrevented)
                Add(defeat.Text, _isPossible, defeat.Moment);

            _defeat = null;
        }

        foreach (var power in Screen.FindActivations<UsePowerActivation>())
        {
            if (_lost.Remove(power.PowerToUse, out string? moment))
                Add($"{More}it can't be had later", false, $"{power.PowerToUse.Title}, {moment}, again in {NameMoment()}");

            if (Rules.IsCurrentState(StateType.SlowPower) && _waiting.Remove(power.PowerToUse))
                Add("These Powers can also be used later.", true);
        }
    }

    public override void EndStep()
    {
        if (Rules.StateController?.StateType != StateType.TimePasses)
            return;

        // The invaders may have taken away all that it could reach.
        foreach (var (power, moment) in _waiting)
            if (power.GetPowerTargetChoices().Count > 0)
                Add("These Powers can also be used later.", false, $"{power.Title}, {moment}");

        foreach (var _ in _lost)
            Add($"{More}it can't be had later", true);

        _waiting.Clear();
        _lost.Clear();
    }

    public override void EndGame()
    {
        if (Rules.EndingResult is not (EndingResult.LoseAdversary or EndingResult.LoseScenario))
            return;

        if (_defeat is { } defeat)
            Add(defeat.Text, true);

        // In other steps the player has chosen it himself. What an adversary does for a scenario isn't foreseen.
        if (_isPressed
            && Rules.StateController is { StateType: StateType.HighImmigration or StateType.Ravage or StateType.Build or StateType.Explore or StateType.TimePasses }
            && (Rules.EndingResult == EndingResult.LoseAdversary || Rules.AdversaryController == null))
            Add("Defeat by an adversary or a scenario is announced", _defeat != null);
    }

    private void CompareLost(UsePowerActivation power)
    {
        _lost[power.PowerToUse] = NameMoment();
        Add($"{More}it is of use", PowerUse.ChangesSomething(power), $"{power.PowerToUse.Title}, {NameMoment()}");
    }
}

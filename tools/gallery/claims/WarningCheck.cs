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

    /// <summary>What the player was told to lose by when he ended a phase.</summary>
    private (string Text, int Phase, string Moment)? _defeat;

    /// <returns>Whether nothing warned: the phase is over.</returns>
    public bool Press(ContinueActivation end)
    {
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
        else if (text.Contains("You lose", StringComparison.Ordinal))
            _defeat = (text, Rules.StateIndex, NameMoment());
        else
            Add(text, Screen.FindActivations<PlayPowerCardActivation>().Any(static card => card.HasAnswer));

        view.HideWarning();
        return false;
    }

    /// <summary>Nobody knows what would have come without it.</summary>
    public override void After(GameAction action)
    {
        if (action is CancelAction or ResolveFearCardAction)
            _defeat = null;
    }

    public override void AtRest()
    {
        if (_defeat is { } defeat && defeat.Phase != Rules.StateIndex && Rules.StateController is { IsPowerState: true } or { StateType: StateType.SpiritPhase })
        {
            Add(defeat.Text, false, defeat.Moment);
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
        if (_defeat is { } defeat && Rules.EndingResult is EndingResult.LoseAdversary or EndingResult.LoseScenario)
            Add(defeat.Text, true);
    }

    private void CompareLost(UsePowerActivation power)
    {
        _lost[power.PowerToUse] = NameMoment();
        Add($"{More}it is of use", PowerUse.ChangesSomething(power), $"{power.PowerToUse.Title}, {NameMoment()}");
    }
}

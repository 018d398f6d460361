using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The button that ends a phase or a step. It warns while something could still be used.</summary>
public class ContinueActivationView : ActivationView<ContinueActivation>, ILateStep
{
    // Set by the builder.
    public PromptButton? ContinueButton;

    /// <summary>In its place while there is something else to do: it doesn't call for a click then.</summary>
    public PromptButton? PlainContinueButton;
    public Node? ConfirmEndPanel;
    public Button? ConfirmEndButton;
    public Label? ConfirmEndLabel;

    /// <summary>What can't be used any more afterwards.</summary>
    public Label? ConfirmEndNoteLabel;

    /// <summary>Only when nothing else is left: until then the hints of the other decisions tell what to do.</summary>
    public override string? GetHintText(Activation activation) => !IsLast() ? null : ((ContinueActivation)activation).ContinueReason switch
    {
        ContinueReason.FinishedMovingPieces => "Nothing more can be moved.",
        ContinueReason.FinishedUsingPowers when GameViewController.FindActivations<UsePowerActivation>().Any() => "The powers that are left can do nothing now.",
        ContinueReason.FinishedUsingPowers => "No more powers can be used.",
        ContinueReason.FinishedPlayingPowerCards => "No more cards can be played.",
        _ => "Nothing more can be done in this phase.",
    };

    public override void ShowTutorialEffect(Activation activation, bool show)
    {
        base.ShowTutorialEffect(activation, show);
        ContinueButton?.ShowTutorialEffects(show);
        PlainContinueButton?.ShowTutorialEffects(show);
    }

    /// <summary>Bound to the button that leads back to the game.</summary>
    public void HideWarning() => ConfirmEndPanel?.SetActive(false);

    void ILateStep.LateStep()
    {
        if (ConfirmEndPanel is { IsActive: true })
            PlaceWarning();
    }

    protected override void Arm(ContinueActivation activation) => ShowButton(activation);

    /// <summary>The warning may no longer be true.</summary>
    protected override void Refresh(ContinueActivation activation)
    {
        HideWarning();
        ShowButton(activation);
    }

    protected override void Disarm(ContinueActivation activation)
    {
        HideWarning();
        ContinueButton?.Release(activation);
        PlainContinueButton?.Release(activation);
    }

    private static string GetButtonText(ContinueActivation activation) => activation.ContinueReason switch
    {
        ContinueReason.FinishedUsingPowers when FindRepeat(activation) != null => "Don't Repeat It",
        ContinueReason.FinishedMovingPieces => "Finish Moving Pieces",
        ContinueReason.FinishedUsingPowers => "Finish Using Powers",
        ContinueReason.FinishedPlayingPowerCards => "Finish Playing Cards",
        _ => "Finish Phase",
    };

    /// <summary>All other powers wait until a power has been repeated, or the player has declined it.</summary>
    private static RepeatPowerStatusEffectController? FindRepeat(ContinueActivation activation) => activation.GameController?.FindRepeatThatComesFirst();

    /// <summary>Cards can be taken back to the end, and powers used that find nothing to do: that is no reason to stay.</summary>
    private bool IsLast() => GameViewController.FindActivations<Activation>().All(other =>
        other is ContinueActivation or UnplayPowerCardActivation || (other is UsePowerActivation power && !GameViewController.PowerProspects.CanDoSomething(power)));

    private void ShowButton(ContinueActivation activation)
    {
        var (shown, hidden) = IsLast() ? (ContinueButton, PlainContinueButton) : (PlainContinueButton, ContinueButton);
        hidden?.Release(activation);
        shown?.Serve(activation, GetButtonText(activation), () => Click(activation));
    }

    private void Click(ContinueActivation activation)
    {
        Log.Debug("Continue button clicked for " + activation.ContinueReason);
        GameViewController.PowerProspects.Complete();

        if ((FindLoss(activation) ?? FindWarning(activation)) is { } warning)
            ShowWarning(activation, warning);
        else
            Continue(activation);
    }

    /// <returns>What the player reads, whether he loses something, and what it is where he can't see it.</returns>
    private (string Text, bool IsLoss, string Lost)? FindWarning(ContinueActivation activation)
    {
        var reason = activation.ContinueReason;

        if (reason == ContinueReason.FinishedUsingPowers && FindRepeat(activation) == null && GameViewController.FindActivations<UsePowerActivation>().Where(GameViewController.PowerProspects.CanDoSomething).ToList() is { Count: > 0 } unused)
        {
            unused.RemoveAll(CanWait);
            return unused.Count == 0 ? ("These Powers can also be used later.", false, "") : ("Warning: You can use more Powers!", true, NameLost(unused));
        }

        return reason == ContinueReason.FinishedPlayingPowerCards
            && EndsPhase(activation)
            && GameViewController.FindActivations<PlayPowerCardActivation>().Any()
                ? ("Warning: You can play more Power cards!", true, "")
                : null;
    }

    /// <summary>A power can offer a card to play in the middle of another phase.</summary>
    private bool EndsPhase(ContinueActivation activation) => activation.ContinueReason switch
    {
        ContinueReason.FinishedMovingPieces => false,
        ContinueReason.FinishedPlayingPowerCards => GameViewController.StateController?.StateType == StateType.SpiritPhase,
        _ => true,
    };

    private static string NameLost(List<UsePowerActivation> powers) =>
        "Last chance: " + powers[0].PowerToUse.Title + (powers.Count == 1 ? "" : $" and {powers.Count - 1} more");

    /// <summary>A slow power that some rule makes fast: nothing is lost, unless a scenario makes all of them fast for good.</summary>
    private bool CanWait(UsePowerActivation power) =>
        power.PowerToUse.IsSlowPower
        && GameViewController.StateController?.StateType == StateType.FastPower
        && GameViewController.GameController?.ScenarioController?.AskForPowerSpeed(null, power.PowerToUse) != true;

    /// <summary>Whoever means it clicks twice in the same place.</summary>
    private void ShowWarning(ContinueActivation activation, (string Text, bool IsLoss, string Lost) warning)
    {
        if (ConfirmEndPanel == null || ConfirmEndButton == null || PlainContinueButton == null)
        {
            Continue(activation);
            return;
        }

        EffectsHelper.PlayEffect(GameConstants.EffectClickLight);
        ConfirmEndPanel.SetActive(true);
        PlaceWarning();
        ConfirmEndLabel?.Text = warning.Text;
        ConfirmEndNoteLabel?.Text = warning.Lost;
        ConfirmEndNoteLabel?.Node.SetActive(warning.Lost.Length > 0);
        ConfirmEndButton.GetLabel().Text = warning.IsLoss ? "Finish Anyway" : "Finish";
        ConfirmEndButton.ClearClicked();
        float shown = Clock.Now;

        // The second half of a double click has read nothing.
        ConfirmEndButton.Clicked += () =>
        {
            if (Clock.Now - shown > GameConstants.MobileDoubleTapDelay)
                Continue(activation);
        };
    }

    /// <summary>Over the hints. They move with the edges of the window.</summary>
    private void PlaceWarning()
    {
        if (GameViewController.HintPanel is { } hints)
            ConfirmEndPanel!.Rect!.SizeDelta = hints.HintParent.Rect!.Size;

        // The other one is hidden, and may never have been given its place.
        var button = ContinueButton is { Node.IsActive: true } ? ContinueButton : PlainContinueButton!;
        ConfirmEndPanel!.Position += button.Node.Position - ConfirmEndButton!.Node.Position;
    }

    private void Continue(ContinueActivation activation)
    {
        HideWarning();
        EffectsHelper.PlayEffect(GameConstants.EffectClickHeavy);
        IntendActivation(activation, FindRepeat(activation) != null);
    }

    /// <summary>By a rule of the scenario or the adversary. Nobody can do anything about it afterwards.</summary>
    private (string Text, bool IsLoss, string Lost)? FindLoss(ContinueActivation activation)
    {
        if (!EndsPhase(activation) || FindRepeat(activation) != null || activation.GameController?.FindLossBeforeNextPowers() is not { } loss)
            return null;

        var (warning, reason) = StripTexts.DescribeLoss(loss);
        return ("Warning: " + warning, true, TextHelper.ReplaceTemplates(reason));
    }
}

using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The narrator's words over the game, one popup after the other. The game waits until those with a button have been read.</summary>
public partial class TutorialPanel : BlockingPanel, IStep
{
    private const float MoveDuration = 0.3f;

    // Set by the builder.
    public TutorialManager TutorialManager = null!;
    public GameViewController GameViewController = null!;
    public TutorialPopupView PopupPanel = null!;
    public TutorialPopupView ModalPopupPanel = null!;
    public CanvasGroup Voice = null!;
    public Button? HelpButton;
    public Button[] StopButtons = [];

    /// <summary>Asks whether the tour is really to end.</summary>
    public Node? StopQuestion;

    /// <summary>For developers.</summary>
    public Label? DebugMomentLabel;

    /// <summary>Of the guided popup; the script may choose another height.</summary>
    public Vector2 DefaulPopupPosition;

    private readonly Queue<TutorialPopup> _thingsToShow = [];

    /// <summary>With it the player goes on reading.</summary>
    internal Button? OpenButton => IsHeld(ModalPopupPanel) ? ModalPopupPanel.NextButton : IsHeld(PopupPanel) ? PopupPanel.NextButton : null;

    /// <summary>The panel itself is always there: it lies over the game only while something must be read.</summary>
    public override bool IsOpen => IsShown && (IsHeld(ModalPopupPanel) || IsHeld(PopupPanel) || WillHold || StopQuestion is { IsActive: true });

    /// <summary>Asked in every frame.</summary>
    private bool WillHold
    {
        get
        {
            foreach (var popup in _thingsToShow)
                if (popup.HoldsGame)
                    return true;

            return false;
        }
    }

    /// <summary>The number of cards that can still be played belongs to the card before: nobody should read a wrong one meanwhile.</summary>
    public override bool ShouldBlockGameAction(GameAction action)
    {
        if (action is AdjustCardPlaysAction)
            return false;

        if (IsOpen)
            DebugX.LogInfrequent("TutorialPanel.ShouldBlockGameAction", "TutorialPanel is blocking action: " + action.Identifier);

        return IsOpen;
    }

    public override bool ShouldBlockIntent(Intent intent)
    {
        if (IsOpen)
            DebugX.LogInfrequent("TutorialPanel.ShouldBlockIntent", "TutorialPanel is blocking intent: " + intent.Activation?.Identifier);

        return IsOpen;
    }

    public override bool ShouldBlockNextState(GameController gc) => IsOpen || (IsShown && TutorialManager.ShouldBlockNextState(gc));

    public override bool ShouldBlockMapInteraction() => IsShown && ModalPopupPanel.Node.IsActive;

    public void EnqueuePopup(TutorialPopup popup)
    {
        popup.Text = TextHelper.ReplaceTemplates(popup.Text);
        popup.WillBeShown = true;
        _thingsToShow.Enqueue(popup);
    }

    /// <summary>What is cleared holds nothing back any more, and nothing stays lit.</summary>
    public void ClearPopups()
    {
        Log.Debug("TutorialPanel.ClearPopups");

        foreach (var popup in _thingsToShow)
            popup.HasBeenClosed = true;

        _thingsToShow.Clear();
        PutOutLights();

        foreach (var view in new[] { PopupPanel, ModalPopupPanel })
        {
            view.Close();
            view.Hide(animated: true);
        }
    }

    // Bound to the buttons of the two views. Each closes its own popup.
    public void NextPopupClicked() => ReadOn(PopupPanel);
    public void ModalPopupClicked() => ReadOn(ModalPopupPanel);

    /// <summary>A part of an answer: no wrong click, even where the question stays the same.</summary>
    internal void HandleChoice() => _choices++;

    /// <summary>Whoever answers the question has no need of the hint to it.</summary>
    internal void HandleAnswer()
    {
        HandleChoice();

        if (PopupPanel.Popup is { Moment: null })
            Close(PopupPanel);
    }

    /// <summary>As if the open one had been clicked away.</summary>
    internal void ReadOn()
    {
        foreach (var view in new[] { ModalPopupPanel, PopupPanel })
            if (IsHeld(view))
                ReadOn(view);
    }

    /// <summary>The player clicks what is lit instead of the button. False when it isn't lit, or nothing waits for the player.</summary>
    internal bool ReadOnBy(BaseView view)
    {
        if (OpenButton == null || !_lights.Contains((view, null)))
            return false;

        ReadOn();
        return true;
    }

    /// <summary>Bound to the answer yes.</summary>
    public void StopTutorialClicked()
    {
        StopQuestion?.SetActive(false);
        TutorialManager.StopTutorial();
    }

    /// <summary>Bound to the button of the manual, which opens where the game is.</summary>
    public void HelpClicked() => HelpViewController.ShowForGameState(GameViewController.StateController);

    public void ShowPopup(TutorialPopup popup)
    {
        var view = FindView(popup);
        Array.ForEach(StopButtons, button => button.Node.SetActive(TutorialManager.IsGuiding));
        HelpButton?.Node.SetActive(MenuController.Instance != null && Scenes.IsRegistered(AppScreens.Help) && GameViewController.StateController != null);
        view.Configure(popup);

        if (view == PopupPanel)
            MovePopup(FindPlace(popup));

        view.Show(animated: true);
        popup.HasBeenShown = true;
        Schedule(nameof(StayOutOfTheWay), TimeBetweenLooks, StayOutOfTheWay);

        if (popup.Moment == null)
            popup.SetShownInPreferences(true);

        TutorialManager.CountAsSeen(popup.Teaches);
        PointOut(popup);
    }

    /// <summary>Another popup comes as soon as there is room.</summary>
    internal bool IsChanging => _thingsToShow.Count > 0 && PopupPanel.Popup == null && ModalPopupPanel.Popup == null;

    internal void ShowDebugMoment(string? text)
    {
        DebugMomentLabel?.Text = text ?? "";
        DebugMomentLabel?.Node.Parent?.SetActive(false);
    }

    /// <summary>Nothing is shown below the manual.</summary>
    void IStep.Step()
    {
        AnswerIdleClicks();
        KeepLandsLit();
        StepAside();

        if (ModalPopupPanel.Node.IsActive || Scenes.Count > 1 || !_thingsToShow.TryPeek(out var popup) || FindView(popup).Node.IsActive)
            return;

        // It would not know what it covers.
        if (popup.Moment == null && GameViewController.IslandView is { IsFlying: true })
            return;

        ShowPopup(_thingsToShow.Dequeue());
    }

    private static bool IsHeld(TutorialPopupView view) => view.Popup is { HoldsGame: true };

    private void ReadOn(TutorialPopupView view)
    {
        if (view.Popup is { Moment: not null })
            CloseWindows();

        Close(view);
    }

    /// <summary>The player has looked into one on the way. It would hold the game, and the guide no longer says what to do. What he is sent to stays open.</summary>
    private void CloseWindows()
    {
        if (TutorialManager.ActiveMoment?.EndCondition is { UsedInterface.Length: > 0 })
            return;

        foreach (var panel in GameViewController.BlockingPanels)
            if (panel is not (TutorialPanel or MenuPanel) && panel.IsOpen)
                panel.Node.SetActive(false);
    }

    private void Close(TutorialPopupView view)
    {
        // The lights of the tour go with its moments.
        if (view.Popup is { Moment: null })
            PutOutLights();

        view.Close();
        view.Hide(animated: false);
    }

    private TutorialPopupView FindView(TutorialPopup popup) => popup.IsModal ? ModalPopupPanel : PopupPanel;

    private void MovePopup(Vector2 position)
    {
        var rect = PopupPanel.RectTransform;

        // One that comes into the picture stands in its place already.
        rect.AnchorTo(position, PopupPanel.Node.IsActive && !GameConstants.UseInstantAnimations ? MoveDuration : 0);
    }
}

using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// What a popup shows on the screen besides its words.
public partial class TutorialPanel
{
    /// <summary>After this time a click would have shown its effect.</summary>
    private const float PatienceWithClick = 0.4f;

    /// <summary>What has been lit since the moment began, with the number of its highlight; none for its tutorial effects.</summary>
    private readonly List<(BaseView View, int? Index)> _lights = [];

    /// <summary>
    /// What was said and asked, how often the player had chosen something, and whether the game was ready for him: in the frame before, and before the
    /// pointer went down. A quick click is over within one frame, and has taken effect before this panel hears of it.
    /// </summary>
    private (TutorialPopup? Popup, string? Question, int Choices, bool IsReady) _before, _pressed;
    private int _choices;

    private void PointOut(TutorialPopup popup)
    {
        if (popup.ResetZoom)
            Start(GameViewController.IslandView!.ResetCamera(force: true));
        else if (popup.ZoomToLand is { } land)
            Start(GameViewController.ZoomToLand(land));
        else if (popup.Moment != null)
            GameViewController.IslandView?.BringBack();

        Light(popup.HighlightLands, GameViewController.FindLandView, LocationView.TutorialHighlightIndex, true, "land");
        Light(popup.UnhighlightLands, GameViewController.FindLandView, LocationView.TutorialHighlightIndex, false, "land");
        Light(popup.HighlightPieces, GameViewController.FindPieceView, PieceView.TutorialHighlightIndex, true, "piece");
        Light(popup.UnhighlightPieces, GameViewController.FindPieceView, PieceView.TutorialHighlightIndex, false, "piece");

        foreach (string fragment in popup.AllowActivations ?? [])
            GameViewController.AllowActivations(fragment);

        if (popup.HighlightInterface is { } lit)
            _lights.AddRange(GameViewController.HighlightInterfaceForTutorial(lit, true).Select(static view => (view, (int?)null)));

        if (popup.UnhighlightInterface is { } unlit)
            GameViewController.HighlightInterfaceForTutorial(unlit, false);
    }

    private void Light(IReadOnlyList<string>? identifiers, Func<string, BaseView?> find, int index, bool isOn, string kind)
    {
        foreach (string identifier in identifiers ?? [])
        {
            if (find(identifier) is not { } view)
            {
                Log.Warning($"Could not find {kind} view to highlight: {identifier}");
                continue;
            }

            view.SetHighlighted(isOn, index);

            _lights.Remove((view, index));

            if (isOn)
                _lights.Add((view, index));
        }
    }

    /// <summary>Whatever was dragged over a land, or asked for a click on it, has put out its light.</summary>
    private void KeepLandsLit()
    {
        if (BaseView.DraggingView != null)
            return;

        foreach (var (view, index) in _lights)
            if (view is LandView { IsLit: false, Node.IsDestroyed: false })
                view.SetHighlighted(true, index);
    }

    /// <summary>A card may have gone elsewhere with its light.</summary>
    private void PutOutLights()
    {
        foreach (var (view, index) in _lights.Where(static light => !light.View.Node.IsDestroyed))
        {
            if (index == null)
                view.ShowTutorialEffects(false);
            else
                view.SetHighlighted(false, index);
        }

        _lights.Clear();
    }

    /// <summary>A click or a drop that leads nowhere isn't left without an answer: the popup that says what to do draws the eye.</summary>
    private void AnswerIdleClicks()
    {
        if (Pointer.WentDown())
            _pressed = _before;

        _before = Look();

        // What was taken up may have asked for something else until then.
        if (BaseView.DraggingView != null)
            _pressed = _before;

        // Whatever can be used may be used meanwhile.
        if (Pointer.WentUp() && !Pointer.HasUsedControl && FindSpeaking() is { } view && !view.RectTransform.Local.Contains(view.RectTransform.FromScreen(Pointer.Position)))
            Schedule("Nod", PatienceWithClick, NodIfNothingHappened);
    }

    private void NodIfNothingHappened()
    {
        // The line below tells of each piece that has been chosen.
        if (_pressed != Look())
        {
            FindSpeaking()?.ClearAnswer();
            return;
        }

        if (_pressed.IsReady && BaseView.DraggingView == null && !Array.Exists(GameViewController.BlockingPanels, panel => panel != this && panel.IsOpen))
            FindSpeaking()?.AnswerWrongClick();
    }

    private (TutorialPopup? Popup, string? Question, int Choices, bool IsReady) Look() =>
        (FindSpeaking()?.Popup, GameViewController.HintPanel?.Question, _choices, IsOpen || GameViewController.IsWaitingForPlayer);

    /// <summary>Only while the player is led: hints and the farewell ask for nothing. Asked in every frame.</summary>
    private TutorialPopupView? FindSpeaking() =>
        ModalPopupPanel.Popup?.Moment != null ? ModalPopupPanel : PopupPanel.Popup?.Moment != null ? PopupPanel : null;
}

using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// What a popup shows on the screen besides its words.
public partial class TutorialPanel
{
    /// <summary>After this time a click would have shown its effect.</summary>
    private const float PatienceWithClick = 0.4f;

    /// <summary>What has been lit since the moment began, with the number of its highlight; none for its tutorial effects.</summary>
    private readonly List<(BaseView View, int? Index)> _lights = [];

    private void PointOut(TutorialPopup popup)
    {
        if (popup.ResetZoom)
            Start(GameViewController.IslandView!.ResetCamera(force: true));
        else if (popup.ZoomToLand is { } land)
            Start(GameViewController.ZoomToLand(land));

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

            if (isOn)
                _lights.Add((view, index));
        }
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

    /// <summary>A click that leads nowhere isn't left without an answer: the popup that says what to do draws the eye.</summary>
    private void AnswerIdleClicks()
    {
        if (Pointer.WentUp() && FindSpeaking() is { } view && !view.RectTransform.Local.Contains(view.RectTransform.FromScreen(Pointer.Position)))
            Schedule("Nod", PatienceWithClick, NodIfNothingHappened);
    }

    private void NodIfNothingHappened()
    {
        bool isIdle = IsOpen || GameViewController.IsWaitingForPlayer;

        if (isIdle && BaseView.DraggingView == null && !Array.Exists(GameViewController.BlockingPanels, panel => panel != this && panel.IsOpen))
            FindSpeaking()?.Nod();
    }

    /// <summary>Only while the player is led: hints and the farewell ask for nothing.</summary>
    private TutorialPopupView? FindSpeaking() => Array.Find([ModalPopupPanel, PopupPanel], static view => view.Popup?.Moment != null);
}

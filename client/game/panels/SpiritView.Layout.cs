using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The panel as a whole and as a strip with the most important numbers, and its sheets.
public partial class SpiritView
{
    // Set by the builder.
    public Button? RestoreRevealedCardsButton, FocusToggleButton;

    /// <summary>Points to where a click on the button leads: to the large panel, or back.</summary>
    public Node? FocusToggleSign;
    public Vector3 FocusButtonRotation, UnfocusButtonRotation;
    public Node[] HideWhenMinimized = [], ShowWhenMinimized = [];

    /// <summary>Lit while the large panel below belongs to this strip.</summary>
    public Node? FocusedLight;
    public Vector2 NormalSizeDelta, MinimizedSizeDelta;

    /// <summary>What the spirit is asked, while its panel has no room to show it: a light, and words below the title.</summary>
    public Node? QuestionLight;
    public Label? QuestionLabel;

    private const float TitleRise = 8;

    private bool _isMinimized;
    private Tween? _resizing;
    private string? _question;
    private Vector2? _titlePlace;

    /// <summary>The panel that needs the same room for its sheets.</summary>
    public SpiritView? SisterView { get; private set; }

    /// <summary>A sheet slides, a number counts, or the panel changes its size.</summary>
    public bool IsMoving => Sheets is { IsMoving: true } || _resizing is { IsDone: false } || _energyAnimationQueue.Count > 0 || _energyCount is { IsDone: false };

    /// <summary>Only a strip is left of the panel, since another spirit has the large one.</summary>
    public bool IsFolded => _isMinimized;

    /// <summary>A strip with the most important numbers.</summary>
    public void SetMinimized(bool minimized, bool focused, bool animated)
    {
        float duration = animated ? GameConstants.SpiritFocusDuration : 0;
        _isMinimized = minimized;
        ShowQuestion(_question);
        ToggleVisibility(HideWhenMinimized, !minimized, duration / 2);
        ToggleVisibility(ShowWhenMinimized, minimized, duration / 2);
        FocusedLight?.SetActive(minimized && focused);
        _resizing?.Stop();
        var size = minimized ? MinimizedSizeDelta : NormalSizeDelta;

        ClipToPanel(duration > 0);

        if (duration > 0)
            _resizing = Rect!.SizeTo(size, duration).Then(() => ClipToPanel(false));
        else
            Rect!.SizeDelta = size;

        TurnFocusSign(focused ? UnfocusButtonRotation : FocusButtonRotation, duration);
    }

    /// <summary>Both sheets give way.</summary>
    public void MinimizePanels(bool animated)
    {
        if (GrowthPanel is { Node.IsActive: true })
            GrowthPanel.Minimize(animated);

        if (PresencePanel is { Node.IsActive: true })
            PresencePanel.Minimize(animated);
    }

    /// <summary>For the linked panel. Presence that has to be placed stays in reach.</summary>
    public void GiveWay(bool animated)
    {
        if (PresencePanel is not { IsShowing: true, IsAsking: true })
            MinimizePanels(animated);
    }

    /// <summary>One of its cards has to be chosen. A sheet that lies over them comes back when it is asked again.</summary>
    public void UncoverCards()
    {
        if (Sheets is { AtRest: null })
            MinimizePanels(animated: true);
    }

    public void AllowSubpanelAnimation(bool animate)
    {
        GrowthPanel?.AnimateShowHide = animate;
        PresencePanel?.AnimateShowHide = animate;
    }

    public void ShowPresenceTrack(bool show) => PresencePanel?.Show(show);

    /// <summary>Both ways.</summary>
    public void SetSisterView(SpiritView sisterView)
    {
        (SisterView, sisterView.SisterView) = (sisterView, this);

        foreach (var view in new[] { this, sisterView })
        {
            view.GrowthPanel?.SisterSpiritView = view.SisterView;
            view.PresencePanel?.SisterSpiritView = view.SisterView;
        }
    }

    public PresenceView? FindPresenceView(PresenceController presence) => PresencePanel?.FindPresenceView(presence);

    /// <param name="question">None while nothing is asked.</param>
    public void ShowQuestion(string? question)
    {
        _question = question;

        if (QuestionLabel == null || TitleLabel == null)
            return;

        bool isShown = _isMinimized && question != null;
        var title = TitleLabel.Node.Rect!;
        _titlePlace ??= title.AnchoredPosition;
        title.AnchoredPosition = _titlePlace.Value + new Vector2(0, isShown ? TitleRise : 0);
        QuestionLabel.Text = isShown ? question! : "";
        QuestionLight?.Get<HighlightGraphic>()!.SetHighlighted(isShown);
    }

    /// <summary>What still fades the other way turns around.</summary>
    private static void ToggleVisibility(Node[] parts, bool show, float duration)
    {
        foreach (var part in parts)
        {
            var group = part.Get<CanvasGroup>();

            if (group == null || duration <= 0)
            {
                if (group != null)
                {
                    Tweens.Kill(group);
                    (group.Alpha, group.BlocksPointer) = (1, true);
                }

                part.SetActive(show);
                continue;
            }

            if (group.BlocksPointer == show && part.IsActive == show)
                continue;

            Tweens.Kill(group);
            group.Alpha = part.IsActive ? group.Alpha : 0;
            group.BlocksPointer = show;
            part.SetActive(true);
            group.FadeTo(show ? 1 : 0, duration).Then(() => part.SetActive(show));
        }
    }

    /// <summary>While it folds or unfolds: its cards would lie beside it. At rest, what is lifted may stand over its edge.</summary>
    private void ClipToPanel(bool clips)
    {
        if (clips || Node.Get<Mask>() != null)
            (Node.Get<Mask>() ?? Node.Add<Mask>()).Enabled = clips;
    }

    private void TurnFocusSign(Vector3 rotation, float duration)
    {
        if (FocusToggleSign == null)
            return;

        Tweens.Kill(FocusToggleSign);

        if (duration > 0)
            FocusToggleSign.TurnToEuler(rotation, duration);
        else
            FocusToggleSign.LocalEuler = rotation;
    }
}

using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A sheet that slides out of the panel of a spirit while something is decided on it.</summary>
public class SpiritSubPanel : BaseView
{
    // Set by the builder.
    public Label? SpiritNameLabel;

    /// <summary>The sheet's tab. A sheet without one is always there.</summary>
    public Button? RestoreButton;

    /// <summary>From the place where it is shown to the place where it is hidden.</summary>
    public Vector2 OffscreenPositionOffset;

    /// <summary>Those that share its place.</summary>
    public SpiritSheets? Sheets;

    private Vector2? _home;
    private Tween? _slide;

    /// <summary>Another sheet has taken its place, and it is still seen.</summary>
    private Tween? _passing;
    private Action? _completionHandler;

    /// <summary>The panel that needs the same room.</summary>
    public SpiritView? SisterSpiritView { get; set; }

    /// <summary>Off while prompts change over to another panel.</summary>
    public bool AnimateShowHide { get; set; } = true;

    public SpiritController? SpiritController { get; private set; }

    /// <summary>It is there, or on its way.</summary>
    public bool IsShowing { get; private set; } = true;

    public bool IsSliding => _slide != null;

    /// <summary>The player can answer something on it now.</summary>
    public virtual bool IsAsking => false;

    /// <summary>Played when it goes by itself.</summary>
    protected virtual string? ExitSound => GameConstants.EffectSpiritSubPanelExit;

    public virtual void Configure(SpiritController spirit)
    {
        SpiritController = spirit;
        SpiritNameLabel?.Text = spirit.Title ?? "";
    }

    private bool TakesRoom => Node.IsActive && _passing == null;

    public bool CanShow() => SisterSpiritView is not { GrowthPanel.TakesRoom: true } and not { PresencePanel.TakesRoom: true };

    /// <summary>A spirit that has begun to grow keeps its turn between two steps of its growth.</summary>
    internal virtual bool HasTurn => CanShow() && !(SisterSpiritView?.GrowthPanel is { IsGrowing: true } && Sheets?.Sheets[0] is not GrowthPanel { IsGrowing: true });

    /// <summary>The handler runs once, whatever comes in between.</summary>
    public void Show(bool show, Action? completionHandler = null, bool animated = true)
    {
        Log.Debug($"SpiritSubPanel.Show: {Node.Name} = {show} animated:{animated}");
        bool slides = animated && AnimateShowHide;

        if (slides && IsShowing == show)
        {
            completionHandler?.Invoke();
            return;
        }

        // Whatever was under way ends here, and its caller hears of it.
        _slide?.Stop();
        Finish();
        IsShowing = show;
        _completionHandler = completionHandler;
        float seen = _passing == null ? 0 : Node.Get<CanvasGroup>()!.Alpha;
        StopPassing();

        // Sheets that lie in the same place change like pages.
        if (show && Sheets?.CloseOthers(this, seen) == true || !slides)
            Settle();
        else
            Slide();
    }

    /// <summary>Like pages: while the one fades, the other comes. One that was just going comes back from where it is.</summary>
    internal void MakeWayFor(SpiritSubPanel next, float seen)
    {
        float seconds = next.AnimateShowHide && Node.IsActiveInScene ? GameConstants.FadeDuration / 2 : 0;

        if (seconds <= 0)
        {
            Show(false, animated: false);
            return;
        }

        _slide?.Stop();
        IsShowing = false;
        Rect!.AnchoredPosition = FindHome();
        Finish();
        Fade(0, seconds);
        Node.Get<CanvasGroup>()!.BlocksPointer = false;
        next.Fade(seen, 0);
        next.Fade(1, seconds);
        _passing = this.Value(0, 1, seconds, static _ => { }).Then(() =>
        {
            StopPassing();
            Settle();
        });
    }

    /// <summary>Only its tab stays.</summary>
    public void Minimize(bool animated = true) => Show(false, animated: animated);

    public void Restore(bool animated = true)
    {
        Log.Debug("Restore: " + Node.Name);

        if (this is GrowthPanel)
            EffectsHelper.PlayEffect(GameConstants.EffectGrowthPanelEnter);

        Show(true, animated: animated);
        SisterSpiritView?.GiveWay(animated);
    }

    /// <summary>Something is asked: the sheet comes, or its tab calls for it.</summary>
    protected void ShowForDecision()
    {
        Sheets?.ForgetChoice();

        if (HasTurn)
            Show(true);
        else
            Minimize(animated: false);
    }

    /// <summary>Nothing is asked here any longer.</summary>
    protected void HideAfterDecision()
    {
        if (RestoreButton != null && IsShowing && Sheets?.ShowNext(this) != true)
            Show(false);
    }

    /// <summary>Where it is shown; before it first moves it stands there.</summary>
    private Vector2 FindHome() => _home ??= Rect!.AnchoredPosition;

    private void StopPassing()
    {
        if (_passing == null)
            return;

        _passing.Stop();
        _passing = null;
        Fade(1, 0);
        Node.Get<CanvasGroup>()!.BlocksPointer = true;
    }

    private void Slide()
    {
        if (IsShowing && !Node.IsActive)
            Rect!.AnchoredPosition = FindHome() + OffscreenPositionOffset;
        else if (!IsShowing && ExitSound is { } sound)
            EffectsHelper.PlayEffect(sound);

        Node.SetActive(true);
        var target = IsShowing ? FindHome() : FindHome() + OffscreenPositionOffset;
        _slide = Rect!.AnchorTo(target, GameConstants.PanelMoveDuration).With(IsShowing ? Ease.CubicOut : Ease.CubicIn);
        _slide.Then(Settle);
    }

    private void Settle()
    {
        Rect!.AnchoredPosition = FindHome();
        Node.SetActive(IsShowing);
        Finish();
    }

    private void Finish()
    {
        _slide = null;
        var handler = _completionHandler;
        _completionHandler = null;
        handler?.Invoke();
    }
}

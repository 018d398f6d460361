using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A right click on the view beside it opens what it shows at full size.</summary>
public abstract class ShowFull<TThing, TView> : Component, IPointerClick
    where TThing : class
    where TView : BaseView
{
    public TView? MainView;
    public FullCardPanel? FullCardPanel;

    /// <summary>Forces the side that is shown first.</summary>
    public bool? OverrideShowFrontSide;

    /// <summary>Except while a left click on the same view answers a question.</summary>
    public bool AllowLeftClick;
    public bool AllowDoubleClickOnMobile = true;

    private float? _lastClickTime;

    /// <summary>Shown instead of what the main view shows.</summary>
    public TThing? Thing { get; set; }

    /// <summary>The things among which the player leafs.</summary>
    public Func<TThing, IReadOnlyList<TThing>>? Context { get; set; }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (e.Button == 1 || e.Button == 0 && AllowLeftClick && Node.Get<Button>() is not { CanBeUsed: true })
        {
            Show();
            return;
        }

        if (!Platform.IsMobilePlatform || !AllowDoubleClickOnMobile)
            return;

        bool isSecond = Clock.Now - _lastClickTime < GameConstants.MobileDoubleTapDelay;
        _lastClickTime = isSecond ? null : Clock.Now;

        if (isSecond)
            Show();
    }

    public void Show()
    {
        if (FullCardPanel == null || (Thing ?? (MainView == null ? null : GetThingToShow())) is not { } thing)
            return;

        FullCardPanel.Node.SetActive(true);
        ShowThing(thing);
    }

    public void Configure(ShowFull<TThing, TView>? other)
    {
        if (other != null)
        {
            Thing = other.Thing;
            MainView = other.MainView;
            FullCardPanel = other.FullCardPanel;
        }
    }

    protected abstract TThing? GetThingToShow();

    protected abstract void ShowThing(TThing thing);
}

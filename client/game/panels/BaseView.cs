using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The base of nearly everything that shows a part of the game: highlights, fading, drawing above the neighbours, and the one drag at a time.</summary>
public partial class BaseView : Component, IStep
{
    /// <summary>Order in which a card is drawn that is dragged or flipped.</summary>
    public const int FrontSorting = 1;

    /// <summary>Set by the builder; the place in the list is the index of <see cref="SetHighlighted"/>.</summary>
    public HighlightGraphic?[] HighlightGraphics = [];

    /// <summary>Black, over the whole view: flips darken the face that turns away.</summary>
    public Image? DimmerImage;

    /// <summary>Hidden while the view is turned over.</summary>
    public Node[] HideBeforeFlipping = [];

    /// <summary>Lights by which the tutorial points at the view.</summary>
    public Glow?[] TutorialEffects = [];

    private Vector3 _dragOffset;
    private List<Tween> _worldFades = [];

    /// <summary>The one view that the player drags. Whoever begins a drag puts itself here and takes itself away at the end.</summary>
    public static BaseView? DraggingView
    {
        get => Dragged.View as BaseView;
        set => Dragged.View = value;
    }

    /// <summary>Lifts the view above its neighbours; only there while it is in front.</summary>
    public Canvas? OverrideCanvas => Node.Get<Canvas>() is { OverridesOrder: true } canvas ? canvas : null;

    /// <summary>None for views of the world.</summary>
    public Rect? Rect => Node.Rect;

    /// <summary>Of the screen, for views of the interface: there is more room below.</summary>
    protected bool IsInUpperHalf => Camera.Interface.ToScreen(Node.Position).Y > (int)Screen.Size.Y / 2;

    /// <summary>From the panel of a spirit at the lower edge: the spirit's numbers and elements stay in sight.</summary>
    protected void LiftOverPanel(Node tooltip)
    {
        const float gap = 14;

        if (!IsInUpperHalf && Node.GetInParents<SpiritView>() != null)
            tooltip.Position = tooltip.Position with { Y = SpiritPanelTemplate.BandHeight + gap - Stage.Stage.Current.CanvasSize.Y / 2 };
    }

    /// <summary>Every frame while the view is live.</summary>
    public virtual void Step()
    {
    }

    /// <summary>
    /// Without an index all highlights are switched. With one, only that one, and switching it on puts the others out if 'exclusive'.
    /// </summary>
    public virtual void SetHighlighted(bool highlighted, int? index = null, bool exclusive = true)
    {
        for (int i = 0; i < HighlightGraphics.Length; i++)
        {
            if (index == null || i == index)
                HighlightGraphics[i]?.SetHighlighted(highlighted);
            else if (highlighted && exclusive)
                HighlightGraphics[i]?.SetHighlighted(false);
        }
    }

    public virtual bool IsBeingDragged() => DraggingView is { } view && view.Node == Node;

    /// <summary>For views of the interface. Without a hit-tester of its own the pointer passes through the view in front.</summary>
    public void SetInFront(bool inFront, int sorting = FrontSorting, bool useGraphicRaycaster = false, string? sortingLayerName = null)
    {
        if (inFront && !Node.IsActiveInScene)
            Log.Warning("SetInFront(true) will not work on an inactive game object!");

        if (Rect == null)
            return;

        if (!inFront)
        {
            LeaveFront();
            return;
        }

        var canvas = Node.Get<Canvas>() ?? Node.Add<Canvas>();
        canvas.OverridesOrder = true;
        canvas.Order = sorting + FindWindowOrder(Node.Parent);
        canvas.Layer = sortingLayerName == null ? Layer.Default : Enum.Parse<Layer>(sortingLayerName);

        if (useGraphicRaycaster && Node.Get<HitTester>() == null)
            Node.Add<HitTester>();
    }

    /// <summary>Takes the view out of the automatic layout around it, or back in.</summary>
    public void IgnoreLayout(bool ignore)
    {
        if (Rect == null)
            return;

        var item = Node.Get<LayoutItem>();

        if (ignore)
            item ??= Node.Add<LayoutItem>();

        if (item != null)
            item.Ignore = ignore;
    }

    /// <summary>At once without a duration; the delay counts only with one.</summary>
    public void Fade(float alpha, float duration, float delay = 0)
    {
        if (Rect == null)
        {
            FadeWorld(alpha, duration, delay);
            return;
        }

        var group = Node.Get<CanvasGroup>() ?? Node.Add<CanvasGroup>();

        // What was begun earlier must not go on after the newest wish. A delayed fade may follow one that runs.
        if (delay <= 0 || duration <= 0)
            Tweens.Kill(group);

        if (duration > 0)
            group.FadeTo(alpha, duration).After(delay);
        else
            group.Alpha = alpha;
    }

    public void BeforeFlip() => ShowFlippingParts(false);
    public void AfterFlip() => ShowFlippingParts(true);

    public void ShowTutorialEffects(bool show)
    {
        foreach (var effect in TutorialEffects)
            if (effect != null)
                effect.Enabled = show;
    }

    /// <summary>Remembers where the rectangle was taken hold of.</summary>
    public void RecordDragOffset(PointerEvent e, Node rect)
    {
        var camera = e.PressCamera;
        var place = rect.Position;
        float depth = Vector3.Dot(place - camera.Node.Position, -camera.Node.Forward);
        _dragOffset = camera.ToWorld(e.PressPosition, depth) - place;
    }

    /// <summary>Puts the rectangle under the pointer, as it was taken hold of. The new place in the world; zero if the pointer misses its plane.</summary>
    public Vector3 SetDraggedPosition(PointerEvent? e, Node? rect)
    {
        if (e == null || rect == null || !e.PressCamera.TryHitPlane(e.Position, rect, out var hit))
            return Vector3.Zero;

        return rect.Position = hit - _dragOffset with { Z = 0 };
    }

    /// <summary>What is lifted in a window stays with it, above whatever is lifted behind it.</summary>
    private static int FindWindowOrder(Node? node)
    {
        for (; node != null; node = node.Parent)
            if (node.Get<Canvas>() is { OverridesOrder: true, Order: >= GameConstants.WindowDepth and < GameConstants.TooltipDepth and var order })
                return order - order % GameConstants.WindowDepth;

        return 0;
    }

    private void LeaveFront()
    {
        if (OverrideCanvas is not { } canvas)
            return;

        Node.Remove(canvas);

        if (Node.Get<HitTester>() is { } hitTester)
            Node.Remove(hitTester);
    }

    private void ShowFlippingParts(bool show)
    {
        foreach (var part in HideBeforeFlipping)
            part.SetActive(show);
    }

    private void FadeWorld(float alpha, float duration, float delay)
    {
        if (delay <= 0 || duration <= 0)
            _worldFades.ForEach(fade => fade.Stop());

        _worldFades = [.. _worldFades.Where(fade => !fade.IsDone)];
        var renderers = new List<Component>();
        Node.GetInChildren(renderers);

        foreach (var renderer in renderers)
        {
            if (renderer is MeshRenderer mesh)
                foreach (var material in mesh.OwnMaterials)
                    _worldFades.Add(FadeTo(alpha, duration, delay, () => material.Color.A, a => material.Color = material.Color.WithAlpha(a)));

            if (renderer is SpriteRenderer sprite)
                _worldFades.Add(FadeTo(alpha, duration, delay, () => sprite.Color.A, a => sprite.Color = sprite.Color.WithAlpha(a)));
        }

        // Numbers and markers go with their piece, also those that are shown only later.
        var canvases = new List<WorldCanvas>();
        Node.GetInChildren(canvases, inactive: true);

        foreach (var canvas in canvases)
        {
            var group = canvas.Node.Get<CanvasGroup>() ?? canvas.Node.Add<CanvasGroup>();
            _worldFades.Add(FadeTo(alpha, duration, delay, () => group.Alpha, a => group.Alpha = a));
        }
    }

    /// <summary>Only the opacity: highlights may change the rest of the colour at the same time.</summary>
    private Tween FadeTo(float alpha, float duration, float delay, Func<float> get, Action<float> set)
    {
        float? from = null;
        return this.Value(0, 1, duration, share =>
        {
            from ??= get();
            set(from.Value + (alpha - from.Value) * share);
        }).After(duration > 0 ? delay : 0);
    }
}

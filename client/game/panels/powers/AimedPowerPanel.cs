using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The power that is being aimed, large enough to read. Its thresholds can be left out here.</summary>
public partial class AimedPowerPanel : BaseView, IPointerEnter, IPointerExit
{
    private const float Rim = 28, CardScale = 0.88f, Frame = 16;

    public CanvasGroup Group = null!;

    private readonly MapRoom _room = MapRoom.OnGameScreen;
    private bool _isPointerOver;
    private bool _isForSpirits;

    /// <summary>Otherwise the player drags the power, and the pointer always goes through.</summary>
    private bool _canLeaveOut;

    /// <summary>The pointer is on the panel itself, or on other panels that are no target: there an arrow would hide what is read.</summary>
    public bool IsPointerReading => (_isPointerOver && !_isAside) || (Node.IsActive && IsPointerOnPanels);

    private bool IsPointerOnPanels
    {
        get
        {
            var screen = Node.Parent!.Rect!;
            float height = screen.FromScreen(Pointer.Position).Y - screen.Local.Y;
            bool isAbove = height > screen.Size.Y - _room.Above, isBelow = height < _room.Below;
            var (isOnSpirits, isOnStrip) = _room.HasSpiritsBelow ? (isBelow, isAbove) : (isAbove, isBelow);
            return isOnStrip || (isOnSpirits && !_isForSpirits);
        }
    }

    public static AimedPowerPanel Create(Node parent)
    {
        var root = Node.Ui("Aimed Power", parent);
        var panel = root.Add<AimedPowerPanel>();
        panel.Group = root.Add<CanvasGroup>(group => group.GivesWay = panel.GivesWay);
        root.SetActive(false);
        return panel;
    }

    /// <param name="activation">Asks for a target of the power.</param>
    /// <param name="activationView">Knows which thresholds are left out.</param>
    /// <param name="targets">The panel hides as few of them as possible.</param>
    /// <param name="canLeaveOut">Otherwise the pointer goes through: the player is dragging the power.</param>
    public void Show(UsePowerActivation activation, UsePowerActivationView activationView, IEnumerable<LocationController> targets, bool canLeaveOut)
    {
        Hide();
        Node.SetActive(true);
        Tweens.Kill(Group);
        (_canLeaveOut, _isAside, Group.BlocksPointer, Group.Alpha) = (canLeaveOut, false, canLeaveOut, 1);
        var (view, size) = activation.PowerCardWithPower is { } card ? CreateCard(card) : CreateInnatePower(activation.PowerToUse);
        view?.UpdateOptionViews(activation, activationView);
        Rect!.SizeDelta = size;
        _options.Clear();
        Node.GetInChildren(_options);
        (_view, _targets) = (activationView, targets.OfType<PowerTargetController>().ToHashSet());
        _isForSpirits = activation.PowerTargetChoices.Any(static target => target is SpiritController);
        Place();

        if (Node.Children[^1].Get<CardView>() is { } shown)
            Start(shown.Emerge(CardScale));
    }

    public void Hide()
    {
        _isPointerOver = false;

        if (Node.IsActiveInScene && !GameConstants.UseInstantAnimations)
            foreach (var shown in Node.Children.ToList())
                FadeAway(shown);

        Node.DestroyAllChildren();
        Node.SetActive(false);
    }

    public void OnPointerEnter(PointerEvent e) => _isPointerOver = true;

    public void OnPointerExit(PointerEvent e) => _isPointerOver = false;

    /// <summary>An innate power to be read over whatever lies behind.</summary>
    internal static PowerView CreateFramed(Node parent)
    {
        var view = InnatePowerTemplates.Single.Create(parent);
        view.HighlightGraphics = [];
        view.Node.Get<ColumnLayout>()!.Padding = new(Frame, Frame, Frame, Frame);
        var ground = view.Node.Cover("Ground");
        ground.ToFirst();
        ground.Add<LayoutItem>(item => item.Ignore = true);
        ground.Show(Assets.Sprite("frames/panel-ink")).CatchesPointer = true;
        return view;
    }

    private void FadeAway(Node shown)
    {
        shown.SetParent(Node.Parent);
        var group = shown.Get<CanvasGroup>() ?? shown.Add<CanvasGroup>();
        group.BlocksPointer = false;
        Tweens.Kill(group);
        group.FadeTo(0, GameConstants.FadeDuration / 2).Then(shown.Destroy);
    }

    private (PowerView? View, Vector2 Size) CreateCard(PowerCardController card)
    {
        var view = CardViewFactory.CreateCardView(card, CardViewFactory.CardViewType.FullCardFront, Node) as PowerCardView;
        view?.Node.LocalScale = new(CardScale);
        return (view?.PowerView, new Vector2(CardParts.Full.Width, CardParts.Full.Height) * CardScale);
    }

    private (PowerView View, Vector2 Size) CreateInnatePower(PowerController power)
    {
        var view = CreateFramed(Node);
        view.Configure(power);
        view.Node.LocalScale = new(CardScale);
        view.Node.Get<LayoutGroup>()!.ArrangeNow();
        return (view, view.Rect!.Size * CardScale);
    }
}

using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Shows one card, spirit panel or board at full size while the game waits. Cards can be played and powers used from it.</summary>
public partial class FullCardPanel : BlockingPanel
{
    private const float ThematicBoardScale = 0.8f, UprightBoardScale = 0.76f;

    /// <summary>None on screens without a running game.</summary>
    public GameViewController? GameViewController;

    // Set by the builder. Without a place of its own, the panel itself holds what it shows.
    public Node? CardParent;
    public string FullBoardViewPrefix = "";

    /// <summary>How much larger cards and boards stand here than they are built, and how much the panels of spirits.</summary>
    public float CardZoom = 1, SpiritZoom = 1;

    private Func<CardController, IReadOnlyList<CardController>>? _contextCards;
    private Func<SpiritController, IReadOnlyList<SpiritController>>? _contextSpirits;

    /// <summary>After each card that is shown.</summary>
    public event Action? OnCardShown;

    // At most one of them is shown.
    public CardView? FullCardView { get; private set; }
    public SpiritView? FullSpiritView { get; private set; }
    public IslandBoardView? FullIslandBoardView { get; private set; }

    /// <summary>Lies over the enlarged panel of a spirit, for one of its cards.</summary>
    public bool IsSubPanel { get; private set; }

    private Node Place => CardParent ?? Node;

    public virtual void ShowCard(CardController card, bool showFront, Func<CardController, IReadOnlyList<CardController>>? contextCards)
    {
        if (FullSpiritView != null)
        {
            var panel = FullCardTemplate.Create(Node, GameViewController);
            panel.IsSubPanel = true;
            panel.Node.SetActive(true);
            panel.ShowCard(card, showFront, contextCards);
            return;
        }

        Clear();
        Zoom(CardZoom);
        FullCardView = CreateCardView(card, showFront);
        (_showingFront, _contextCards) = (showFront, contextCards);
        UpdateButtons();
        ConnectActivations();
        OnCardShown?.Invoke();
    }

    public virtual void ShowSpirit(SpiritController spirit, bool showFront, Func<SpiritController, IReadOnlyList<SpiritController>>? contextSpirits)
    {
        Log.Debug("ShowSpirit: " + spirit.Identifier);
        Clear();
        Zoom(SpiritZoom);
        FullSpiritView = CreateSpiritView(spirit, showFront);
        (_showingFront, _contextSpirits) = (showFront, contextSpirits);
        UpdateButtons();
        ConnectActivations();
    }

    /// <summary>A board has one side only, and nothing to leaf through.</summary>
    public virtual void ShowIslandBoard(
        IslandBoardController board, bool showFront, Quaternion rotation, Func<IslandBoardController, IReadOnlyList<IslandBoardController>>? contextBoards)
    {
        Clear();
        Zoom(CardZoom);
        string address = FullBoardViewPrefix + "/" + board.Identifier;
        Log.Debug($"<color=green>Loading board view from {address}</color>");

        if (Assets.Template<IslandBoardView>(address)?.Create(Place) is not { } view)
            return;

        FullIslandBoardView = view;
        view.Node.Name = board.Identifier!;
        view.Node.Rotation = rotation;
        view.Node.LocalScale *= (board.IsThematic ? ThematicBoardScale : 1) * (IsUpright(rotation) ? UprightBoardScale : 1);
        view.Fade(0, 0);
        view.Configure(board);
        view.NameScenarioLands();
        view.Node.LetPointerPass();
        UpdateButtons();

        // Closed or replaced meanwhile, it is gone.
        view.Start(view.SetFlatMaterial(flat: true, board.IsThematic, isAlternate: false, static loaded => loaded.Fade(1, 0)));
    }

    /// <summary>Bound to the ground around the card. The game goes on.</summary>
    public void Close() => Node.SetActive(false);

    protected override void OnDisabled()
    {
        Clear();

        if (IsSubPanel)
            Node.Destroy();
    }

    private CardView? CreateCardView(CardController card, bool showFront)
    {
        var type = showFront ? CardViewFactory.CardViewType.FullCardFront : CardViewFactory.CardViewType.FullCardBack;

        // The words are there at once, the picture as soon as it is painted.
        var view = CardViewFactory.CreateCardView(card, type, Place);

        if (view == null)
            return null;

        view.FitTexts(CardZoom);

        foreach (var graphic in view.GetGraphicsToDisableForFullView())
            graphic.CatchesPointer = false;

        return view;
    }

    private SpiritView? CreateSpiritView(SpiritController spirit, bool showFront)
    {
        var type = showFront ? CardViewFactory.CardViewType.FullCardFront : CardViewFactory.CardViewType.FullCardBack;
        var view = CardViewFactory.CreateSpiritView(spirit, type, Place, this);

        if (view == null)
            return null;

        // It is at full size already.
        view.ShowFullSpirit?.Enabled = false;
        view.Node.LocalPosition = new(SpiritViewOffset, 0);

        // A click between the cards closes the panel.
        view.HandView?.LocationButton?.Clicked += Close;

        if (view.HandView is { } hand)
        {
            ShowFullCard.AllowLeftClicks(hand.Node);
            hand.Fade(0, 0);
            LetPointerThrough(hand, passes: true);
        }

        return view;
    }

    private void Zoom(float scale) => CardParent?.LocalScale = new(scale);

    private void Clear()
    {
        StopRoutines();
        FullCardView?.Node.Destroy();
        FullSpiritView?.Node.Destroy();
        FullIslandBoardView?.Node.Destroy();
        FullCardView = null;
        FullSpiritView = null;
        FullIslandBoardView = null;
        _contextCards = null;
        _contextSpirits = null;
        _showingHand = false;

        // A card that was just turning leaves its other side behind.
        _turning?.Node.Destroy();
        _turning = null;
    }

    /// <summary>On its side a board needs more height than the screen has.</summary>
    private static bool IsUpright(Quaternion rotation)
    {
        var right = Vector3.Transform(Vector3.UnitX, rotation);
        float degrees = (MathF.Atan2(right.Y, right.X) * 180 / MathF.PI + 360) % 360;
        return degrees is > 21 and < 98 or > 201 and < 285;
    }
}

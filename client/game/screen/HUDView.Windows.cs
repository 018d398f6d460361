using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// What opens from the strip, and what stands beside it.
public partial class HUDView
{
    /// <summary>Between the invader cards: with a fourth place they move together.</summary>
    private const float WideSpacing = 42, NarrowSpacing = 34;

    /// <summary>Three slots keep away from the name of the step.</summary>
    private static readonly Vector4 WidePadding = new(24, 0, 0, 0);

    /// <summary>The height of all plates, and the width of one with nothing but a sign.</summary>
    internal const float SmallPlate = 70;

    /// <summary>What a plate without room for it leaves out.</summary>
    internal const string PlateTexts = "Texts";

    // Set by the builder.
    public Image? Ground;
    public RowLayout? InvaderSlots;
    public ShowFullCard? ShowFullTerrorLevelCard, ShowFullBlightCard;
    public CardView? ScenarioPanel, AdversaryPanel;
    public Label? ScenarioLabel, AdversaryLabel;

    /// <summary>For an island that isn't the usual one.</summary>
    public Node? MapPanel;

    /// <summary>For rules that make the game easier. They have no card.</summary>
    public Node? EasierPanel;
    public Label? EasierLabel;
    public Node? SmallBlightCardParent;

    /// <summary>Lies over the strip and holds the inspectors, so that they open from its edge.</summary>
    public Node? InspectorParent;
    public GameViewController? GameViewController;

    private CardView? _smallBlightCardView;
    private bool _isInverted;

    /// <summary>Beside the strip, from the edges on, and where they stand without gaps.</summary>
    private List<Rect>? _plates;
    private List<Vector2>? _platePlaces;

    /// <summary>None without the adversary's rule that adds it.</summary>
    public static LocationController? FindHighImmigrationSlot(GameController gc)
    {
        const int place = 3;
        return gc.InvaderCardSlots.Count > place && gc.InvaderCardSlots[place] is { Identifier: "HighImmigrationSlot" } slot ? slot : null;
    }

    internal bool IsInspectorOpen => FearInspectorPanel is { Node.IsActive: true } || InvaderInspectorPanel is { Node.IsActive: true };

    /// <summary>An open inspector or the buttons of a power deck lie over the part, or cut it.</summary>
    internal bool IsBelowWindow(Node part) =>
        IsBelow(FearInspectorPanel?.Node, part) || IsBelow(InvaderInspectorPanel?.Node, part) || IsBelow(MinorPowerDeckView?.ButtonPanel, part) || IsBelow(MajorPowerDeckView?.ButtonPanel, part);

    /// <summary>All of them stand beside the strip, so only the width counts.</summary>
    internal static bool IsOver(Node upper, Node lower)
    {
        var (above, below) = (upper.Rect!.Local, lower.Rect!.Local);
        float distance = lower.Position.X - upper.Position.X;
        return distance + below.X < above.Right && distance + below.Right > above.X;
    }

    /// <summary>Once the screen has all its panels.</summary>
    internal void Connect(GameViewController screen)
    {
        GameViewController = screen;

        foreach (var opener in new[] { ShowFullTerrorLevelCard, ShowFullBlightCard, ScenarioPanel?.ShowFullCard, AdversaryPanel?.ShowFullCard })
            opener?.FullCardPanel = screen.FullCardPanel;

        foreach (var view in new[] { ExploreSlotView, BuildSlotView, RavageSlotView, HighImmigrationSlotView, EarnedFearView })
            view?.FullCardPanel = screen.FullCardPanel;

        FearInspectorPanel?.Connect(screen);
        InvaderInspectorPanel?.Connect(screen);
    }

    /// <summary>Beyond the edge of the strip that points to the island.</summary>
    internal static void PlaceBeside(Node? node, bool inverted)
    {
        const float gap = 10;

        if (node?.Rect is not { } rect)
            return;

        int edge = inverted ? 0 : 1;
        rect.Pivot = rect.Pivot with { Y = 1 - edge };
        (rect.AnchorMin, rect.AnchorMax) = (rect.AnchorMin with { Y = edge }, rect.AnchorMax with { Y = edge });
        rect.AnchoredPosition = rect.AnchoredPosition with { Y = inverted ? -2 * gap : gap };
    }

    /// <summary>The part of the screen that stands for the owner of a rule.</summary>
    internal Node? FindPlate(BaseController owner) => owner switch
    {
        AdversaryController => AdversaryPanel?.Node,
        ScenarioController => ScenarioPanel?.Node,
        BlightCardController => BlightSign,
        SpiritController spirit => GameViewController?.FindSpiritView(spirit).Node,
        _ => null,
    };

    internal (string Title, string Text) DescribeUndo() => ("Undo", this switch
    {
        { UndoButton.Interactable: true } => "Takes back your last step.",
        { GameViewController: { IsShowingEvent: true } or { IsChangingFocus: true } } => "Wait until everything has been shown.",
        _ => "There is nothing to take back. Steps that revealed hidden cards can't be undone.",
    });

    private static bool IsBelow(Node? window, Node part) => window is { IsActive: true } && IsOver(window, part);

    private static void PutOnEdge(Rect rect, bool inverted)
    {
        int edge = inverted ? 1 : 0;
        rect.Pivot = new(0.5f, edge);
        rect.AnchorMin = new(0, edge);
        rect.AnchorMax = new(1, edge);
    }

    private static void ShowModifier(CardController? card, CardView? panel, Label? label)
    {
        panel?.Node.SetActive(card != null);
        label?.Node.SetActive(card != null);

        if (card != null)
            panel?.Configure(card, frontSide: true, loadImage: true);
    }

    private void ConfigureWindows(GameController gc)
    {
        HideSmallBlightCard();
        UpdateFearCardInspector(gc);
        UpdateInvaderCardInspector(gc);
    }

    /// <summary>The plates, and the place of an adversary.</summary>
    internal void ConfigureModifiers(GameController gc)
    {
        var slot = FindHighImmigrationSlot(gc);
        HighImmigrationSlotView?.Node.SetActive(slot != null);
        HighImmigrationLabel?.Node.SetActive(slot != null);
        InvaderSlots?.Spacing = slot == null ? WideSpacing : NarrowSpacing;
        InvaderSlots?.Padding = slot == null ? WidePadding : default;

        if (slot != null)
            ConfigureLocation(slot, HighImmigrationSlotView);

        ShowModifier(gc.ScenarioController, ScenarioPanel, ScenarioLabel);
        ShowModifier(gc.AdversaryController, AdversaryPanel, AdversaryLabel);
        UpdateLosses();
        MapPanel?.SetActive(gc.IslandController.IsThematic);
        ShowEasierRules([.. gc.PracticeModeTypes]);
        PlacePlates();
    }

    /// <summary>Who is led through a first game has heard enough.</summary>
    private void ShowEasierRules(IReadOnlyList<PracticeModeType> modes)
    {
        EasierPanel?.SetActive(modes.Count > 0 && GameViewController is not { IsTutorialEnabled: true });
        EasierLabel?.Text = modes.Count == 1 ? EasierRules.Find(modes).First().Title : $"{modes.Count} Rules";
    }

    /// <summary>Without gaps. From the third one on they have room only for their signs.</summary>
    private void PlacePlates()
    {
        const int wide = 2;
        _plates ??= [.. new[] { AdversaryPanel?.Rect, ScenarioPanel?.Rect, MapPanel?.Rect, EasierPanel?.Rect }.OfType<Rect>()];
        _platePlaces ??= _plates.ConvertAll(static plate => plate.AnchoredPosition);
        int place = 0;

        foreach (var plate in _plates.Where(static plate => plate.Node.IsActive))
        {
            plate.Node.Find(PlateTexts)?.SetActive(place < wide);
            plate.SizeDelta = plate.SizeDelta with { X = place < wide ? AdversaryPanel!.Rect!.SizeDelta.X : SmallPlate };
            plate.AnchoredPosition = _platePlaces[place++];
        }
    }

    /// <summary>A window hides the plates that it would cut. Of those below a notice only the light would be seen.</summary>
    private void UncoverPlates()
    {
        for (int i = 0; i < _plates?.Count; i++)
        {
            var plate = _plates[i].Node;
            bool isSeen = !IsBelowWindow(plate);
            var group = plate.Get<CanvasGroup>()!;
            (group.Alpha, group.BlocksPointer) = (isSeen ? 1 : 0, isSeen);
            bool isBelowNotice = RuleNotices is { } notices && (notices.PlateSide.Covers(plate) || notices.FarSide.Covers(plate));

            for (int j = 0; j < plate.Children.Count; j++)
                plate.Children[j].Get<Glow>()?.Enabled = !isBelowNotice;
        }
    }

    /// <summary>One inspector at a time.</summary>
    private void ShowOnly(MultiInspectorPanel? panel)
    {
        if (GameController is { } rules)
            panel?.WriteTexts(rules);

        foreach (var inspector in new MultiInspectorPanel?[] { FearInspectorPanel, InvaderInspectorPanel })
            inspector?.Node.SetActive(inspector == panel);
    }

    /// <summary>The side that counts now.</summary>
    private CardView? CreateSmallBlightCard(CardController card)
    {
        var type = card.IsFlipped ? CardViewFactory.CardViewType.SmallCardBack : CardViewFactory.CardViewType.SmallCardFront;
        var view = SmallBlightCardParent == null ? null : CardViewFactory.CreateCardView(card, type, SmallBlightCardParent);

        // It asks something, and behind that the screen is dark.
        view?.SetInFront(true, useGraphicRaycaster: true);
        return view;
    }
}

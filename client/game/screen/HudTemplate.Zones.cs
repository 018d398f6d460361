/*
 * Lays the sensitive areas over the display strip and builds the plates that stand above it.
 * AddZones gives the places their tooltips and, where a click leads somewhere, a light and a
 * handler. It relies on the piles, decks and undo button that Create has already stored in the
 * HUDView. AddModifiers makes plates that start inactive and leaves their panels and labels in the
 * same view, which fills them later. The describing lambdas fetch view.GameController when they
 * are called, not when they are made, so the strip can be built without a game, but a controller
 * must be set before a text is asked for.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Each part of the strip explains itself when the pointer rests on it, and shows more by a click.
public static partial class HudTemplate
{
    private static void AddZones(Node root, HUDView view)
    {
        AddZone(root, "Phase", 20, 306, () => StripTexts.DescribeTurn(view.GameController!));
        // This zone toggles a panel instead of opening a card, so it takes its Clicker and its
        // light one by one, where the terror level gets both from AddOpener. From 774 to 1028 it
        // spans the sign at 778 and the bar that ends at 1024.
        var fear = AddZone(root, "Fear Zone", 774, 254, () => StripTexts.DescribeFear(view.GameController!));
        fear.Add<Clicker>().LeftClick += view.ToggleFearInspector;
        LightUnderPointer(fear);
        view.ShowFullTerrorLevelCard = AddOpener(AddZone(root, "Terror Level Zone", 1034, 92, () => StripTexts.DescribeTerrorLevel(view.GameController!)));
        AddBlightZone(root, view);

        // AddFear has made this pile. It calls the same toggle as the fear zone, so a click on
        // either one closes what the other has opened.
        var pile = view.EarnedFearView!;
        pile.Node.Add<Clicker>().LeftClick += view.ToggleFearInspector;
        pile.TutorialEffects = [pile.Node.TutorialLight(UiPictures.SmallCardHighlight)];
        TextTooltip.Add(pile.Node, () => StripTexts.DescribeEarnedFear(view.GameController!));
        // Deck and discard are looked up anew at each call, so the text follows the game even if
        // the controller replaces its piles.
        TextTooltip.Add(view.MinorPowerDeckView!.Node, () => StripTexts.DescribeDeck(view.GameController!.MinorPowerDeck, view.GameController.MinorPowerDiscard, "Minor Powers"));
        TextTooltip.Add(view.MajorPowerDeckView!.Node, () => StripTexts.DescribeDeck(view.GameController!.MajorPowerDeck, view.GameController.MajorPowerDiscard, "Major Powers"));
        TextTooltip.Add(view.UndoButton!.Node, view.DescribeUndo);
    }

    private static void AddBlightZone(Node root, HUDView view)
    {
        var zone = AddZone(root, "Blight Zone", 1250, 184, () => StripTexts.DescribeBlight(view.GameController!.BlightCardController!));
        view.ShowFullBlightCard = AddOpener(zone);

        // The sign stands for the card.
        var card = zone.Box("Card", 6, 16, 62, 62);
        view.BlightCardButton = card.Add<BlightCardView>();
        // The button is switched off because the small card is only a sign: clicks are the
        // business of the opener on the whole zone.
        view.BlightCardButton.CardButton = card.Add<Button>(button => button.Enabled = false);
        view.BlightCardButton.TutorialEffects = [card.TutorialLight(UiPictures.CellHighlight)];

        view.SmallBlightCardParent = root.Box("Open Blight Card", 1400, 0, 100, 100);
        view.SmallBlightCardParent.Add<RowLayout>(layout => layout.ChildAlignment = new(0.5f, 0.5f));
        HUDView.PlaceBeside(view.SmallBlightCardParent, inverted: false);
    }

    /// <summary>Kingdom and scenario stand side by side between the hints and the edge: the island ends above them. Further plates have the other corner.</summary>
    private static void AddModifiers(Node root, HUDView view)
    {
        // Tops are counted downwards from the upper edge of the strip, so a negative one lies
        // above it, here with 16 to spare. The adversary ends at 1664 + 240 = 1904, 16 before the
        // edge of the 1920 wide parts, and the scenario runs from 1412 to 1652.
        const float left = 1664, width = 240, height = HUDView.SmallPlate, gap = 12, top = -height - 16;
        view.AdversaryPanel = AddModifier<AdversaryCardView>(root, left, top, width, height, "Adversary", out view.AdversaryLabel);
        view.ScenarioPanel = AddModifier<ScenarioCardView>(root, left - width - gap, top, width, height, "Scenario", out view.ScenarioLabel);

        // On the corner of the picture: the longest name needs all the room beside it.
        var adversary = (AdversaryCardView)view.AdversaryPanel;
        // The picture ends at 64 and the words begin at 74: from 42 to 70 the badge covers the
        // picture's corner without touching the words.
        adversary.LevelBadge = adversary.Node.Image("Level", UiPictures.Dot, 42, 40, 28, 28).Node;
        adversary.ActiveLevelLabel = adversary.LevelBadge.Line("", 0, 0, 28, 28, 18, Weight.Bold, Palette.Bone);
        adversary.BaseLevelBadge = adversary.Node.Box("Base Level", 15, 45, 46, 22);
        adversary.BaseLevelBadge.Show(Assets.Sprite(UiPictures.ChipForm)).Color = Palette.Ink;
        adversary.BaseLevelBadge.Line("Base", 0, 0, 46, 22, Palette.Caption, Weight.Bold, Palette.Bone);
        adversary.UseShortTitle = true;
        view.ScenarioPanel.ShowFullCard!.OverrideShowFrontSide = false;

        view.MapPanel = AddPlate(root, 16, top, width, height, "Map");
        view.MapPanel.Image("Sign", "icons/Coastal", 12, 12, 46, 46);
        AddTexts(view.MapPanel, "Map", width).Text = ModifierTexts.MapTitle;
        TextTooltip.Add(view.MapPanel, () => (ModifierTexts.MapTitle, ModifierTexts.DescribeMap(view.GameController!)), width: 440);

        // The left edge counts the map plate as wide as it is high, which is its size when only
        // the sign is left, not as its full 240.
        view.EasierPanel = AddPlate(root, 16 + height + gap, top, width, height, "Easier Game");
        view.EasierPanel.Line("*", 6, 16, 58, 58, 52, Weight.Light, Palette.Gold);
        view.EasierLabel = AddTexts(view.EasierPanel, "Easier game", width);
        TextTooltip.Add(view.EasierPanel, () => ModifierTexts.DescribeEasierRules(view.GameController!), width: 440);
    }

    /// <summary>Where there is room for the sign only, they go.</summary>
    private static Label AddTexts(Node plate, string caption, float width)
    {
        // Both texts hang on one node with a name that HUDView knows, so they can be hidden
        // together. They start at 74 and leave 240 - 84 = 156 for the line, the same column as the
        // words in AddModifier. Only the line is returned, because the caption stays as it is.
        var texts = plate.Cover(HUDView.PlateTexts);
        texts.Caption(caption, 74, 9, 160);
        return texts.Line("", 74, 28, width - 84, 38, Palette.SmallestRules, Weight.SemiBold, Palette.Bone, align: 0);
    }

    /// <summary>
    /// A plate is inactive until something switches it on. It catches the pointer, so that a click
    /// on it doesn't reach what lies behind.
    /// </summary>
    private static Node AddPlate(Node root, float left, float top, float width, float height, string name)
    {
        var node = root.Image(name, "frames/panel-ink", left, top, width, height).Node;
        node.Get<Image>()!.CatchesPointer = true;
        node.Add<CanvasGroup>();
        node.SetActive(false);
        return node;
    }

    /// <summary>
    /// Adversary and scenario differ only in T, place and caption. The result is typed as T, but
    /// the HUDView keeps it as a more general panel, hence the cast in AddModifiers.
    /// </summary>
    private static T AddModifier<T>(Node root, float left, float top, float width, float height, string caption, out Label? label)
        where T : CardView, new()
    {
        const float art = 58;
        var node = AddPlate(root, left, top, width, height, caption);
        var view = node.Add<T>();
        view.CardImageAtlasPath = UiPictures.SmallArt;
        view.CardImage = node.Image("Art", (Sprite?)null, 6, 6, art, art);
        label = node.Caption(caption, art + 16, 9, 140);
        view.TitleLabel = AddWords(Palette.Bone);
        // AddWords runs a second time here, so the count lies exactly where the title is, and the
        // two must not be shown together. Show comes after the lambda because the plate, light and
        // label have to be set by then.
        node.Add<LossPlate>(loss => (loss.Plate, loss.Light, loss.CountLabel) = (view, node.Light(UiPictures.PanelHighlight, Palette.Threat, "Loss Light").Node, AddWords(Palette.Threat))).Show(null);
        // The button itself takes no click. ShowFullCard, added next, handles the left one.
        view.CardButton = node.Add<Button>(button => button.Interactable = false);
        view.ShowFullCard = node.Add<ShowFullCard>(show => (show.MainView, show.AllowLeftClick) = (view, true));
        TextTooltip.Add(node, () => ModifierTexts.Describe(view.Card), width: 520).Node.Add<LandsAhead>(lands => lands.Rule = view);
        return view;

        // One line or two: in a small window letters can't shrink.
        Label AddWords(Color color)
        {
            // The width is 240 - 58 - 26 = 156: the words start 16 after the picture and end 10
            // before the edge of the plate.
            var label = node.Label("Words", art + 16, 26, width - art - 26, 40, size: 17, Weight.SemiBold, color);
            (label.Alignment, label.Leading, label.MinimumSize) = (new(0, 0.5f), 1.15f, Palette.Caption - 1);
            return label;
        }
    }

    private static Node AddZone(Node root, string name, float left, float width, Func<(string Title, string Text)> describe)
    {
        // Each zone has the same height, from 20 to 114 of the strip's 122. The clear image gives
        // it an area without drawing anything over the parts beneath.
        var zone = root.Box(name, left, 20, width, 94);
        zone.Add<Image>(image => image.Color = Color.Clear);
        TextTooltip.Add(zone, describe);
        return zone;
    }

    /// <summary>
    /// The opener is returned because its card isn't known yet: the HUDView keeps it and can set
    /// the card later.
    /// </summary>
    private static ShowFullCard AddOpener(Node zone)
    {
        LightUnderPointer(zone);
        return zone.Add<ShowFullCard>(show => show.AllowLeftClick = true);
    }

    /// <summary>A click leads somewhere.</summary>
    private static void LightUnderPointer(Node zone)
    {
        var light = zone.Cover("Light");
        light.Show(Assets.Sprite(UiPictures.CellForm)).Color = Palette.Veil.WithAlpha(0.1f);
        zone.Add<HoverHint>(hint => hint.Hint = light);
    }
}

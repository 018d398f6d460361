using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>What the templates of all cards have in common.</summary>
internal static class CardParts
{
    /// <summary>Below, the name of the small card stays free.</summary>
    private const float GapAbove = 14, GapBelow = 40;
    private const float TooltipScale = 0.88f;

    public static readonly (float Width, float Height) Full = (500, 700), Wide = (900, 600), Small = (100, 100);

    /// <summary>The parts below the face: size, fading as one picture, shadow.</summary>
    public static T Begin<T>(Node root, (float Width, float Height) size)
        where T : CardView, new()
    {
        root.Rect!.SizeDelta = new(size.Width, size.Height);
        root.Add<CanvasGroup>(g => g.Flatten = true);
        bool isSmall = size == Small;
        float room = isSmall ? UiPictures.SmallShadowRoom : UiPictures.FullShadowRoom;
        root.Cover("Shadow", -room).Show(Assets.Sprite(isSmall ? UiPictures.SmallCardShadow : UiPictures.FullCardShadow));
        var view = root.Add<T>();
        view.SupportAtlas = Assets.Atlas("Support");
        return view;
    }

    /// <summary>The first time, the picture is painted while the card can be seen already. Until then a dark ground stands in its place, and not what lies behind the card.</summary>
    public static void AddArt(Node root, CardView view, float left, float top, float width, float height)
    {
        view.ArtGround = root.Image("Art Ground", (Sprite?)null, left, top, width, height);
        view.ArtGround.Color = Palette.Lagoon;
        view.CardImage = root.Image("Art", (Sprite?)null, left, top, width, height);
        view.CardImage.Cover = true;
    }

    /// <summary>The card's ground lies over the art, which shows through its window.</summary>
    public static Image Frame(Node root, string? address = null)
    {
        var frame = root.Cover("Frame").Show(address == null ? null : Assets.Sprite(address));
        frame.CatchesPointer = true;
        return frame;
    }

    /// <summary>The parts above the face: dimmer, highlights and the click.</summary>
    public static T End<T>(Node root, T view, string form, string highlight)
        where T : CardView
    {
        view.DimmerImage = root.Cover("Dimmer").Show(Assets.Sprite(form));
        view.DimmerImage.Color = Color.Black.WithAlpha(0);
        view.HighlightGraphics = [.. new[] { Palette.Veil, Palette.Danger, Palette.Fear, Palette.Gold, Palette.Mist }.Select(color => root.Highlight(highlight, color))];
        view.TutorialEffects = [root.TutorialLight(highlight)];
        view.CardButton = root.Add<Button>(b =>
        {
            b.Interactable = false;
            b.Bindings.Add((view, view.Clicked));
        });
        return view;
    }

    private const float NameTop = 103, NameLine = 17, NameSize = 13.5f;

    /// <summary>Two lines below the card. Small cards are shown a little larger than they are made, and the name with them.</summary>
    public static Label AddName(Node root)
    {
        var label = root.Label("Name", -6, NameTop, 112, 2 * NameLine, NameSize, Weight.Medium);
        (label.Alignment, label.Leading) = (new(0.5f, 1), 1.2f);
        AddWholeName(root, label);
        return label;
    }

    /// <param name="name">In the middle below its card.</param>
    /// <param name="width">What its neighbours leave.</param>
    /// <param name="bottom">From the upper end of the card.</param>
    public static void PlaceName(Label name, float width, float bottom) => name.Node.Rect!.Place((Small.Width - width) / 2, NameTop, width, bottom - NameTop);

    private static void AddWholeName(Node root, Label cut)
    {
        const float width = 164, height = 42;
        var plate = root.Box("Whole Name", 50 - width / 2, 101, width, height);
        PinchableScrollRect.SetPivot(plate, new(0.5f, 1));
        plate.Show(Assets.Sprite(UiPictures.ChipForm)).Color = Palette.Ink;
        var text = LiftedHint.AddWords(plate, LiftedHint.TextSize);
        plate.Add<LiftedHint>(hint => (hint.Words, hint.ReadableOn) = (text, root));
        plate.SetActive(false);
        root.Add<WholeName>(name => (name.Plate, name.Text, name.Name) = (plate, text, cut));
    }

    /// <summary>The card at reading size above or below a small one. Cards in the panel of a spirit choose by the room there is.</summary>
    public static void AddTooltip(Node root, CardView view, bool isAbove)
    {
        var tooltip = Place("Tooltip", !isAbove);
        root.AddTooltip(tooltip).OnShow += view.UpdateToolTipLocation;
        view.Tooltip = tooltip.Add<CardViewTooltip>(t => t.FullCardScaleFactor = TooltipScale);
        view.BottomTooltipLocation = Place("Tooltip Below", below: true);
        view.TopTooltipLocation = Place("Tooltip Above", below: false);

        Node Place(string name, bool below)
        {
            var node = Node.Ui(name, root);
            node.Rect!.SizeDelta = new(Full.Width * TooltipScale, Full.Height * TooltipScale);
            node.HangOn(below, below ? GapBelow : GapAbove);
            return node;
        }
    }
}

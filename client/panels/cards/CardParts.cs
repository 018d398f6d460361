using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>What the templates of all cards have in common.</summary>
internal static class CardParts
{
    /// <summary>Above everything but messages, wherever the card lies.</summary>
    private const int TooltipSorting = 100;
    private const float TooltipGap = 14;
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
        view.CardButton = root.Add<Button>(b =>
        {
            b.Interactable = false;
            b.Bindings.Add((view, view.Clicked));
        });
        return view;
    }

    /// <summary>The answer that a click would give, over the whole face; its words appear under the pointer.</summary>
    public static void AddActivationButton(Node root, CardView view)
    {
        var node = root.Cover("Activation Button");
        node.Add<Image>(i => i.Color = Color.Clear);
        var chip = node.Box("Words", -18, 70, 136, 30);
        chip.Show(Assets.Sprite("frames/button-normal")).HangsOut = true;
        var label = chip.Line("", 4, 0, 128, 30, Palette.Caption, Weight.SemiBold, Palette.Bone);
        var button = node.Add<ActivationButton>();
        button.Label = label;
        button.Button = node.Add<Button>(b => b.Bindings.Add((button, button.Clicked)));
        node.Add<HoverHint>(h => h.Hint = chip);
        node.SetActive(false);
        view.ActivationButton = button;
    }

    /// <summary>Small cards are shown a little larger than they are made, and the name with them.</summary>
    public static Label AddName(Node root) => root.Line("", -6, 104, 112, 20, 13.5f, Weight.Medium, Palette.Bone);

    /// <summary>The card at reading size above or below a small one. Cards in the panel of a spirit choose by the room there is.</summary>
    public static void AddTooltip(Node root, CardView view, bool isAbove)
    {
        float width = Full.Width * TooltipScale, height = Full.Height * TooltipScale;
        var tooltip = Place("Tooltip", isAbove ? 1 : 0);
        tooltip.Add<Canvas>(c => (c.OverridesOrder, c.Order) = (true, TooltipSorting));
        tooltip.Add<CanvasGroup>(g => g.BlocksPointer = false);
        tooltip.SetActive(false);
        view.Tooltip = tooltip.Add<CardViewTooltip>(t => t.FullCardScaleFactor = TooltipScale);
        view.BottomTooltipLocation = Place("Tooltip Below", 0);
        view.TopTooltipLocation = Place("Tooltip Above", 1);
        root.Add<TooltipHelper>(h => h.Tooltip = tooltip).OnShow += view.UpdateToolTipLocation;

        // Side 0 hangs below the card, side 1 stands on it.
        Node Place(string name, int side)
        {
            var node = Node.Ui(name, root);
            var rect = node.Rect!;
            rect.SizeDelta = new(width, height);
            (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new(0.5f, side), new(0.5f, side), new(0.5f, 1 - side));
            rect.AnchoredPosition = new(0, side == 0 ? -TooltipGap : TooltipGap);
            return node;
        }
    }
}

using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Short forms for those who build templates. Places are measured from the upper left corner of the parent.</summary>
public static class Ui
{
    public static Node Box(this Node parent, string name, float left, float top, float width, float height)
    {
        var node = Node.Ui(name, parent);
        node.Rect!.Place(left, top, width, height);
        return node;
    }

    /// <summary>Covers the parent.</summary>
    public static Node Cover(this Node parent, string name, float inset = 0)
    {
        var node = Node.Ui(name, parent);
        node.Rect!.Fill(inset);
        return node;
    }

    public static Image Image(this Node parent, string name, Sprite? sprite, float left, float top, float width, float height) =>
        parent.Box(name, left, top, width, height).Show(sprite);

    public static Image Image(this Node parent, string name, string address, float left, float top, float width, float height) =>
        parent.Image(name, Assets.Sprite(address), left, top, width, height);

    /// <summary>An image on the node itself. It lets the pointer through.</summary>
    public static Image Show(this Node node, Sprite? sprite) => node.Add<Image>(i => (i.Sprite, i.CatchesPointer) = (sprite, false));

    public static Label Label(
        this Node parent, string name, float left, float top, float width, float height, float size, Weight weight = Weight.Regular, Color? color = null)
    {
        var node = parent.Box(name, left, top, width, height);
        return node.Add<Label>(l =>
        {
            l.Size = size;
            l.Weight = weight;
            l.Color = color ?? Palette.Bone;
            l.CatchesPointer = false;
        });
    }

    /// <summary>One line, in the middle of its rectangle unless told otherwise.</summary>
    public static Label Line(
        this Node parent, string text, float left, float top, float width, float height, float size, Weight weight, Color color, float align = 0.5f)
    {
        var label = parent.Label(text, left, top, width, height, size, weight, color);
        label.Text = text;
        label.Wraps = false;
        label.Alignment = new(align, 0.5f);
        return label;
    }

    /// <summary>Nothing on the node and below it catches the pointer any longer.</summary>
    public static void LetPointerPass(this Node node)
    {
        var graphics = new List<Graphic>();
        node.GetInChildren(graphics, inactive: true);
        graphics.ForEach(static graphic => graphic.CatchesPointer = false);
    }

    /// <summary>The tooltip opens while the pointer rests on its owner: above everything but messages, and the pointer goes through it.</summary>
    public static TooltipHelper AddTooltip(this Node owner, Node tooltip)
    {
        tooltip.SetActive(false);
        tooltip.Add<Canvas>(canvas => (canvas.OverridesOrder, canvas.Order) = (true, GameConstants.TooltipDepth));
        tooltip.Add<CanvasGroup>(group => group.BlocksPointer = false);
        return owner.Add<TooltipHelper>(helper => helper.Tooltip = tooltip);
    }

    /// <summary>The node is a window: it lies above all cards, buttons and elements that a question has brought to the front. Windows in it lie above it.</summary>
    public static void LiftWindow(this Node node)
    {
        int behind = node.Parent?.GetInParents<Canvas>() is { OverridesOrder: true, Order: < GameConstants.TooltipDepth } canvas ? canvas.Order : 0;
        node.Add<Canvas>(window => (window.OverridesOrder, window.Order) = (true, behind + GameConstants.WindowDepth));
        node.Add<HitTester>();
    }

    /// <summary>The ground of what opens over other texts: nothing may shine through. It catches the pointer.</summary>
    public static void DenseGround(this Node parent, string address)
    {
        // Panels are a little translucent; two of them aren't.
        for (int i = 0; i < 2; i++)
        {
            var layer = parent.Cover("Ground");
            layer.Add<LayoutItem>(item => item.Ignore = true);
            layer.Show(Assets.Sprite(address)).CatchesPointer = true;
        }
    }

    /// <summary>A small heading in capitals.</summary>
    public static Label Caption(this Node parent, string text, float left, float top, float width, Color? color = null, float align = 0)
    {
        var label = parent.Line(text.ToUpperInvariant(), left, top, width, Palette.Caption * 1.4f, Palette.Caption, Weight.SemiBold, color ?? Palette.Mist, align);
        label.Tracking = Palette.CaptionTracking;
        return label;
    }

    /// <summary>A light around the parent that pulses while it is switched on. It lies right above the shadow, below everything else.</summary>
    /// <param name="parent">The view to light up.</param>
    /// <param name="picture">One of <see cref="UiPictures"/>.</param>
    /// <param name="color">Tells why.</param>
    public static HighlightGraphic Highlight(this Node parent, string picture, Color color)
    {
        var node = parent.Cover("Highlight", -UiPictures.HighlightRoom);
        node.SiblingIndex = 1;
        node.SetActive(false);
        node.Show(Assets.Sprite(picture));
        return node.Add<HighlightGraphic>(h => (h.HighlightStartColor, h.HighlightEndColor) = (color, color.WithAlpha(Palette.PulseLow)));
    }

    /// <summary>The light by which the tutorial points at the parent; off at first. It takes the same pictures as highlights.</summary>
    public static Glow TutorialLight(this Node parent, string picture)
    {
        var light = parent.Light(picture, Palette.Ember, "Tutorial Light");
        light.Enabled = false;
        return light;
    }

    /// <summary>A steady light around the parent, in its form and below everything else.</summary>
    public static Glow Light(this Node parent, string picture, Color color, string name = "Light")
    {
        var node = parent.Cover(name, -UiPictures.HighlightRoom);
        node.ToFirst();
        node.Add<LayoutItem>(i => i.Ignore = true);
        return node.Add<Glow>(g => (g.Sprite, g.Color) = (Assets.Sprite(picture), color));
    }

    /// <summary>A button of the usual look.</summary>
    public static Button Button(this Node parent, string text, float left, float top, float width, float height, bool isMain = false, float size = Palette.ButtonText)
    {
        var node = parent.Box(text, left, top, width, height);
        var label = node.Line(text, 8, 0, width - 16, height, size, Weight.SemiBold, isMain ? Palette.OnEmber : Palette.Bone);
        var button = node.MakeButton(isMain);
        label.Node.Add<ButtonLetters>(letters => letters.Button = button);
        return button;
    }

    /// <summary>Gives the node itself the look and the work of a button.</summary>
    public static Button MakeButton(this Node node, bool isMain = false)
    {
        var face = node.Show(null);
        (face.CatchesPointer, face.HangsOut) = (true, true);
        return node.Add<Button>(b =>
        {
            UseLook(b, isMain);
            face.Sprite = b.Normal;
            b.Off = Assets.Sprite("frames/button-disabled");
        });
    }

    /// <summary>A button that stands there already becomes the one that the player probably wants, or one of the others again.</summary>
    public static void MakeMain(this Button button, bool isMain = true)
    {
        UseLook(button, isMain);

        // A grey one shows it as soon as it can be used.
        if (button.Interactable)
            button.Node.Get<Image>()!.Sprite = button.Normal;

        button.GetLabel().Color = isMain ? Palette.OnEmber : Palette.Bone;
    }

    /// <summary>The words on a button of the usual look.</summary>
    public static Label GetLabel(this Button button) => button.Node.Children[0].Get<Label>()!;

    /// <summary>A switch for yes or no. It is silent by itself.</summary>
    public static Toggle Switch(this Node parent, float left, float top)
    {
        var face = parent.Image("Switch", "frames/toggle-off", left, top, 72, 40);
        face.CatchesPointer = true;
        return face.Node.Add<Toggle>(t => (t.Normal, t.Active) = (face.Sprite, Assets.Sprite("frames/toggle-on")));
    }

    /// <summary>One of several options; a click opens the list.</summary>
    public static DropDown Choice(this Node parent, float left, float top, float width)
    {
        const float height = 52;
        var face = parent.Image("Choice", "frames/dropdown-normal", left, top, width, height);
        face.CatchesPointer = true;
        var caption = face.Node.Line("", 20, 0, width - 80, height, 20, Weight.SemiBold, Palette.Bone, align: 0);
        face.Node.Add<PointerSFX>();
        return face.Node.Add<DropDown>(d =>
        {
            d.Normal = face.Sprite;
            d.Over = Assets.Sprite("frames/dropdown-hover");
            d.Active = Assets.Sprite("frames/dropdown-open");
            d.Caption = caption;
            d.ChosenColor = Palette.Gold;
            d.ListPicture = Assets.Sprite("frames/dropdown-list");
            d.RowPicture = Assets.Sprite("frames/dropdown-row");
            d.TrackPicture = Assets.Sprite("frames/scroll-track");
            d.KnobPicture = Assets.Sprite("frames/scroll-thumb");
            d.KnobOver = Assets.Sprite("frames/scroll-thumb-hover");
        });
    }

    /// <summary>An upright scroll bar. The knob belongs to a <see cref="ScrollView"/>; without anything to scroll both vanish.</summary>
    public static Rect ScrollBar(this Node parent, float left, float top, float height)
    {
        var track = parent.Image("Scroll Bar", "frames/scroll-track", left, top, 14, height);
        track.CatchesPointer = true;
        var knob = track.Node.Image("Knob", "frames/scroll-thumb", 2.5f, 0, 9, 60);
        knob.CatchesPointer = true;
        return knob.Node.Rect!;
    }

    /// <summary>For a text that the player writes.</summary>
    public static TextField Field(this Node parent, float left, float top, float width, float height)
    {
        var ground = parent.Image("Input", "frames/field-normal", left, top, width, height);
        ground.CatchesPointer = true;
        return ground.Node.Add<TextField>(field =>
        {
            (field.Normal, field.Over) = (Assets.Sprite("frames/field-normal"), Assets.Sprite("frames/field-hover"));
            (field.Active, field.Off) = (Assets.Sprite("frames/field-focus"), Assets.Sprite("frames/field-disabled"));
        });
    }

    /// <summary>Shows as much of the text as has room.</summary>
    public static void Shorten(this Label label, string text)
    {
        label.Text = text;

        for (int length = text.Length - 1; length > 0 && label.IsTooLong(); length--)
            label.Text = text[..length].TrimEnd() + "…";
    }

    private static void UseLook(Button button, bool isMain)
    {
        string start = isMain ? "frames/button-primary-" : "frames/button-";
        button.Normal = Assets.Sprite(isMain ? "frames/button-primary" : "frames/button-normal");
        button.Over = Assets.Sprite(start + "hover");
        button.Pressed = Assets.Sprite(start + "pressed");
    }

    private static bool IsTooLong(this Label label)
    {
        var (needed, room) = (label.PreferredSize, label.Node.Rect!.Size);
        return label.Wraps ? needed.Y > room.Y : needed.X > room.X;
    }

    /// <summary>Takes over anchors, pivot, place and size.</summary>
    public static void Copy(this Rect rect, Rect other)
    {
        rect.AnchorMin = other.AnchorMin;
        rect.AnchorMax = other.AnchorMax;
        rect.Pivot = other.Pivot;
        rect.AnchoredPosition = other.AnchoredPosition;
        rect.SizeDelta = other.SizeDelta;
    }

    /// <summary>As far from the lower edge of its parent as it was from the upper one. It grows away from that edge as before.</summary>
    public static void Mirror(this Rect rect)
    {
        (rect.AnchorMin, rect.AnchorMax) = (rect.AnchorMin with { Y = 1 - rect.AnchorMax.Y }, rect.AnchorMax with { Y = 1 - rect.AnchorMin.Y });
        rect.Pivot = rect.Pivot with { Y = 1 - rect.Pivot.Y };
        rect.AnchoredPosition = rect.AnchoredPosition with { Y = -rect.AnchoredPosition.Y };
    }

    /// <summary>Hangs the node below its parent, or puts it on top of it.</summary>
    public static void HangOn(this Node node, bool below, float gap)
    {
        var rect = node.Rect!;
        int side = below ? 0 : 1;
        rect.Pin(new(0.5f, side), new(0.5f, 1 - side));
        rect.AnchoredPosition = new(0, below ? -gap : gap);
    }

    /// <summary>Puts the node to the left or right of its parent, at the same height.</summary>
    public static void HangBeside(this Node node, bool left, float gap)
    {
        var rect = node.Rect!;
        int side = left ? 0 : 1;
        rect.Pin(new(side, 0.5f), new(1 - side, 0.5f));
        rect.AnchoredPosition = new(left ? -gap : gap, 0);
    }

    /// <summary>Centred on a point of the parent, whatever its size.</summary>
    public static Node Centered(this Node node, Vector2 anchor, Vector2 offset = default)
    {
        node.Rect!.Pin(anchor, new(0.5f)).AnchoredPosition = offset;
        return node;
    }
}

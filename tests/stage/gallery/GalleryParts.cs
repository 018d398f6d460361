using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Short forms for what every gallery scene needs. Places are measured from the upper left corner of the parent.</summary>
internal static class GalleryParts
{
    public static readonly Color Bone = Color.Hex("F6EFDC");
    public static readonly Color Mist = Color.Hex("9FBAB7");

    public static Image Image(this Node parent, Sprite? sprite, float left, float top, float width, float height)
    {
        var node = Node.Ui(sprite?.Name ?? "Plain", parent);
        node.Rect!.Place(left, top, width, height);
        return node.Add<Image>(i => i.Sprite = sprite);
    }

    public static Label Label(this Node parent, string text, float left, float top, float width, float height, float size, Weight weight = Weight.Regular, Color? color = null)
    {
        var node = Node.Ui("Label", parent);
        node.Rect!.Place(left, top, width, height);
        return node.Add<Label>(l => (l.Text, l.Size, l.Weight, l.Color) = (text, size, weight, color ?? Bone));
    }

    public static void Caption(this Node parent, string text, float left, float top, float width = 400) =>
        parent.Label(text, left, top, width, 22, 15, Weight.SemiBold, Mist).Wraps = false;
}

/*
 * Extends nodes with methods that create a child, place it and add its component. Image and Label
 * return the component, so that callers can set more on it or reach the child through its Node.
 * Caption is built on Label, Grid hands each cell to the caller's method to fill, and Badge puts a
 * small canvas into the world.
 */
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
        // Without a sprite the node is called Plain, and callers give the image a colour to get a
        // flat area.
        var node = Node.Ui(sprite?.Name ?? "Plain", parent);
        node.Rect!.Place(left, top, width, height);
        return node.Add<Image>(i => i.Sprite = sprite);
    }

    public static Label Label(this Node parent, string text, float left, float top, float width, float height, float size, Weight weight = Weight.Regular, Color? color = null)
    {
        var node = Node.Ui("Label", parent);
        node.Rect!.Place(left, top, width, height);
        return node.Add<Label>(l =>
        {
            l.Text = text;
            l.Size = size;
            l.Weight = weight;
            // The default stands here because a parameter's default must be a constant, which Bone
            // is not.
            l.Color = color ?? Bone;
        });
    }

    public static void Caption(this Node parent, string text, float left, float top, float width = 400) =>
        parent.Label(text, left, top, width, 22, 15, Weight.SemiBold, Mist).Wraps = false;

    /// <summary>All pictures of a folder, in rows from the upper left.</summary>
    public static void Grid(this Node canvas, string folder, int columns, float width, float height, Action<Node, Sprite> show)
    {
        string[] files = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "assets", folder), "*.svg");
        // The file system promises no order, and sorting by ordinal keeps each picture in the same
        // cell under any culture.
        Array.Sort(files, StringComparer.Ordinal);

        for (int i = 0; i < files.Length; i++)
        {
            var cell = Node.Ui(Path.GetFileNameWithoutExtension(files[i]), canvas);
            // With 12 columns of 159 by 122, file 13 goes to column 1 of row 1, at 169 and 130.
            cell.Rect!.Place(10 + i % columns * width, 8 + i / columns * height, width, height);
            // The cell's name doubles as the name of the picture, so it must stay the bare file
            // name.
            show(cell, Assets.Sprite(folder + "/" + cell.Name)!);
        }
    }

    /// <summary>A number that stands above a node of the world.</summary>
    public static void Badge(this Node node, string text)
    {
        var stand = new Node("Badge", node) { LocalPosition = new(0, 0.2f, 1.05f) };
        stand.Add<WorldCanvas>();
        var disc = Node.Ui("Disc", stand);
        disc.Rect!.SizeDelta = new(38, 30);
        disc.Add<Image>(i => i.Color = Color.Hex("08161C"));
        var number = Node.Ui("Number", disc);
        number.Rect!.Fill();
        number.Add<Label>(l =>
        {
            l.Text = text;
            l.Size = 22;
            l.Weight = Weight.Bold;
            l.Alignment = new(0.5f, 0.5f);
            l.Color = Bone;
        });
    }
}

/*
 * Fills a page with samples of text from the tables above Build. The styles run down the left and
 * the tags down the right, each column keeping its own running top. Below them the same rules text
 * stands in boxes of three widths, and Shrinking sets it into three boxes of fixed size.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>All styles of the interface, every tag, and a rules text in three widths on dark and on paper.</summary>
public sealed class TextScene : GalleryScene
{
    private const string Rules =
        "Push up to <b>3</b> <sprite name=\"Explorer\"> or <sprite name=\"Town\">. If you have <b>2</b><sprite name=\"Sun\"> <b>3</b><sprite name=\"Water\">, " +
        "<b>2</b> <sprite name=\"Fear\"> and <b>1</b> damage to each <sprite name=\"City\">, then move on.";

    private static readonly (string Name, string Text, float Size, Weight Weight, float Tracking)[] Styles =
    [
        ("Banner word", "RAVAGE", 70, Weight.Light, 22),
        ("Banner heading", "THE INVADERS BUILD", 44, Weight.Light, 12),
        ("Screen title", "Choose your spirits", 44, Weight.Light, 0.2f),
        ("Phase label", "Fast powers", 36, Weight.Light, 0.2f),
        ("Panel title", "River Surges in Sunlight", 32, Weight.SemiBold, -0.5f),
        ("Panel title, in game", "River Surges in Sunlight", 23, Weight.SemiBold, -0.5f),
        ("Card title", "Flash Floods", 31, Weight.SemiBold, -0.4f),
        ("Big number", "0123456789", 40, Weight.Bold, 0),
        ("Button", "Begin the Game", 22, Weight.SemiBold, 0.3f),
        ("Small button", "Undo", 17, Weight.SemiBold, 0.3f),
        ("Rules text", "Each spirit gains 1 energy.", 20, Weight.Regular, 0),
        ("Label", "CARDS IN HAND", 15, Weight.SemiBold, 1.5f)
    ];

    /// <summary>
    /// The last entry holds a tag and an icon that don't exist, to show what becomes of them.
    /// </summary>
    private static readonly string[] Tags =
    [
        "<b>bold</b>, <i>slanted</i>, <b><i>both</i></b>, low<sub>er</sub> and <smallcaps>Small Capitals</smallcaps>",
        "<size=75%>smaller</size> and <size=125%>larger</size>, <color=#FF9A4A>ember</color>, <color=#7FE8D480>half</color> a veil",
        "a wide<space=1.5em>gap, up<voffset=0.3em>wards</voffset>, <style=\"S1\">Heading</style>",
        "<sprite name=\"RangeArrow\" color=#FFFFFF><space=-0.85em><voffset=0>2</voffset> over an icon; <sprite name=\"Wild\" color=#FFFFFF60> pale",
        "•<indent=15>A point whose second line begins where its first one does, however long it becomes.</indent>",
        "<size=125%><sprite name=\"SquiggleLeft\"> <color=#9B7451><b><i>or</i></b></color>  <sprite name=\"SquiggleRight\"></size>",
        "An <unknown> tag stays, an unknown icon is <sprite name=\"Nobody\">.<br>A new line."
    ];

    public override string Name => "text";

    protected override void Build(Node canvas)
    {
        float top = 24;

        foreach (var (name, text, size, weight, tracking) in Styles)
        {
            // Half of the label's height is 0.71 of its size and half of the caption's is 11, so
            // their middles meet. For size 70 at 24 the caption goes to 24 + 49.7 - 11 = 62.7.
            canvas.Caption(name, 32, top + size * 0.71f - 11, 200);
            var label = canvas.Label(text, 230, top, 900, size * 1.42f, size, weight);
            (label.Tracking, label.Wraps) = (tracking, false);
            top += size * 1.42f + 6;
        }

        top = 24;

        foreach (string tags in Tags)
        {
            var label = canvas.Label(tags, 1200, top, 690, 30, 20);
            // The 30 above is only a first height. Texts may wrap, so the next one starts below
            // the height this one really needs.
            top += label.PreferredSize.Y + 8;
        }

        float left = 32;

        foreach (float width in (float[])[220, 380, 640])
        {
            // The boxes start at 32, 292 and 712, so only the widest lies beyond 500 and gets the
            // light paper with dark text.
            canvas.Image(null, left, 700, width + 24, 340).Color = left > 500 ? Color.Hex("F3EAD3") : Color.Hex("16333C");
            canvas.Label(Rules, left + 12, 712, width, 316, 20, color: left > 500 ? Color.Hex("14272E") : GalleryParts.Bone);
            // The box is 24 wider than its text, which leaves 16 of the 40 as a gap.
            left += width + 40;
        }

        Shrinking(canvas);
    }

    private static void Shrinking(Node canvas)
    {
        float top = 712;

        // Two opposite corners and the middle, to show where the text settles in its box.
        foreach (Vector2 alignment in (Vector2[])[new(0, 1), new(0.5f, 0.5f), new(1, 0)])
        {
            canvas.Image(null, 1500, top, 380, 96).Color = Color.Hex("16333C");
            var label = canvas.Label(Rules, 1500, top, 380, 96, 24);
            (label.MinimumSize, label.Alignment) = (12, alignment);
            top += 108;
        }
    }
}

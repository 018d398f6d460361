/*
 * Lays out a sheet of controls, one method for each kind, with a caption above each group. Button,
 * Field and List build a single control: a picture as its face, then the component that swaps the
 * frames for its states. States that belong to a running scene, the open list and the scrolled
 * page, are handed to a Starter instead of being set during Build.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>All controls in the look of the game, in the states that a resting mouse can't show.</summary>
public sealed class ControlsScene : GalleryScene
{
    private static readonly Color Chosen = Color.Hex("FFD27A");

    public override string Name => "controls";

    /// <summary>The list opens a frame after the start, and its texts come to rest in the next.</summary>
    public override float Seconds => 0.1f;

    protected override void Build(Node canvas)
    {
        Buttons(canvas);
        Switches(canvas);
        Sliders(canvas);
        Fields(canvas);
        Lists(canvas);
        Scrolling(canvas);
    }

    /// <summary>
    /// The exclamation mark only quiets the compiler; a name without a picture isn't noticed here.
    /// </summary>
    private static Sprite Frame(string name) => Assets.Sprite("frames/" + name)!;

    private static void Buttons(Node canvas)
    {
        canvas.Caption("Buttons: normal, off, and switched off by their group", 60, 40);
        Button(canvas, "Stay", 60, 80, usable: true);
        Button(canvas, "Locked", 260, 80, usable: false);
        var group = Node.Ui("Group", canvas);
        // The group covers the whole canvas, so places inside it are the same as places on the
        // canvas.
        group.Rect!.Fill();
        group.Add<CanvasGroup>(g => g.Interactable = false);
        // Usable by itself, so that only the group can be what switches it off.
        Button(group, "Leave", 460, 80, usable: true);
    }

    private static void Button(Node parent, string text, float left, float top, bool usable)
    {
        var face = parent.Image(Frame("button-normal"), left, top, 170, 54);
        face.Node.Add<Button>(b =>
        {
            b.Normal = Frame("button-normal");
            b.Over = Frame("button-hover");
            b.Pressed = Frame("button-pressed");
            b.Off = Frame("button-disabled");
            b.Interactable = usable;
        });
        // The label is as large as the face and centred in it, and as its child it moves with it.
        face.Node.Label(text, 0, 0, 170, 54, 20, Weight.SemiBold).Alignment = new(0.5f);
    }

    private static void Switches(Node canvas)
    {
        canvas.Caption("Toggles, one of a group", 700, 40);
        var group = canvas.Add<ToggleGroup>();

        for (int i = 0; i < 3; i++)
        {
            // Only the middle one of the three starts switched on.
            bool isOn = i == 1;
            canvas.Image(Frame("toggle-off"), 700 + i * 90, 87, 72, 40).Node.Add<Toggle>(t =>
            {
                t.Normal = Frame("toggle-off");
                t.Active = Frame("toggle-on");
                t.Group = group;
                t.SetSilently(isOn);
            });
        }
    }

    private static void Sliders(Node canvas)
    {
        canvas.Caption("Sliders at 0, 0.35 and 1", 1040, 40);

        for (int i = 0; i < 3; i++)
        {
            var track = canvas.Image(Frame("slider-track"), 1040, 80 + i * 34, 320, 10).Node;
            var fill = track.Image(Frame("slider-fill"), 0, 0, 1, 10).Node.Rect!;
            // These four lines replace the place given above: anchors in opposite corners and no
            // extra size make the fill as large as the track.
            fill.AnchorMin = Vector2.Zero;
            fill.AnchorMax = Vector2.One;
            fill.SizeDelta = Vector2.Zero;
            fill.AnchoredPosition = Vector2.Zero;
            var knob = track.Image(Frame("slider-knob"), 0, 0, 64, 64);
            // Both anchors meet in the middle of the track, so the knob isn't stretched along with
            // it.
            knob.Node.Rect!.AnchorMin = new(0.5f);
            knob.Node.Rect.AnchorMax = new(0.5f);
            knob.Node.Rect.AnchoredPosition = Vector2.Zero;
            track.Add<Slider>(s =>
            {
                s.Fill = fill;
                s.Knob = knob.Node.Rect;
                s.Face = knob;
                s.Value = i * i * 0.325f + (i == 1 ? 0.025f : 0);
            });
        }
    }

    private static void Fields(Node canvas)
    {
        canvas.Caption("Text fields: at rest, with a hint, off, with several lines", 60, 200);
        Field(canvas, "Stormwatch", 60, 240, 300, 52);
        var empty = Field(canvas, "", 380, 240, 300, 52);
        // The hint is a child of the field, so the field has to exist first. Its 16 on the left
        // and width of 260 keep it inside the 300 of the field.
        empty.Hint = empty.Node.Label("Name of the island", 16, 0, 260, 52, 20, Weight.Regular, GalleryParts.Mist);
        ((Label)empty.Hint).Alignment = new(0, 0.5f);
        Field(canvas, "Locked", 60, 320, 300, 52).Interactable = false;
        // The text has a break of its own and a second line too long for the width, so it shows
        // both kinds of line ends.
        Field(canvas, "The river rises at night.\nIt takes back what was built on its banks, and by morning only reeds remember.", 380, 320, 300, 160).MultiLine = true;
    }

    /// <summary>
    /// Makes a field in its plain state and returns it, so that the caller adds what is special: a
    /// hint, being off, or several lines.
    /// </summary>
    internal static TextField Field(Node canvas, string text, float left, float top, float width, float height) =>
        canvas.Image(Frame("field-normal"), left, top, width, height).Node.Add<TextField>(f =>
        {
            f.Normal = Frame("field-normal");
            f.Over = Frame("field-hover");
            f.Active = Frame("field-focus");
            f.Off = Frame("field-disabled");
            f.Text = text;
        });

    private static void Lists(Node canvas)
    {
        canvas.Caption("Drop-downs: closed, open with more options than the screen holds", 760, 200);
        List(canvas, 760, 240, 4);
        var open = List(canvas, 1080, 240, 20);
        // Passed on as a method and not called here, because the scene is still being built.
        open.Node.Add<Starter>(s => s.Begin = open.Open);
    }

    private static DropDown List(Node canvas, float left, float top, int options)
    {
        var face = canvas.Image(Frame("dropdown-normal"), left, top, 300, 52);
        // Left empty here and handed to the drop-down as its caption.
        var caption = face.Node.Label("", 20, 0, 220, 52, 20, Weight.SemiBold);
        caption.Alignment = new(0, 0.5f);
        return face.Node.Add<DropDown>(d =>
        {
            d.Normal = Frame("dropdown-normal");
            d.Over = Frame("dropdown-hover");
            d.Active = Frame("dropdown-open");
            d.Caption = caption;
            d.ChosenColor = Chosen;
            d.ListPicture = Frame("dropdown-list");
            d.RowPicture = Frame("dropdown-row");
            d.ChosenPicture = Assets.Sprite("icons/Sun");
            d.TrackPicture = Frame("scroll-track");
            d.KnobPicture = Frame("scroll-thumb");
            d.KnobOver = Frame("scroll-thumb-hover");

            for (int i = 0; i < options; i++)
                d.Options.Add(("Level " + i, null));

            // Has to come after the options, and needs more than two of them; the callers ask for
            // 4 and 20.
            d.SetSilently(2);
        });
    }

    private static void Scrolling(Node canvas)
    {
        canvas.Caption("A scrolled page with its bar", 60, 520);
        var window = canvas.Image(Frame("panel-deep"), 60, 560, 580, 300).Node;
        // The text is 900 high and the window 300, so what hangs out must be cut off.
        window.Add<Mask>();
        var text = window.Label(string.Concat(Enumerable.Repeat("The first fires burn on the beach. Nobody has seen who lit them.\n", 20)), 24, 0, 500, 900, 20);
        // A child of the canvas and not of the window, so the bar is neither masked nor scrolled.
        // Its right edge at 632 leaves 8 to the edge of the window.
        var track = canvas.Image(Frame("scroll-track"), 618, 570, 14, 280).Node;
        var knob = track.Image(Frame("scroll-thumb"), 0, 0, 9, 100).Node;
        // A margin of 2.5 on both sides leaves 9 of the track's width of 14.
        knob.Rect!.Fill(2.5f);
        var view = window.Add<ScrollView>(s => (s.Content, s.VerticalKnob) = (text.Node.Rect!, knob.Rect));
        // Scrolled at the start for the same reason as the open list: content and knob are only
        // just being put together here.
        window.Add<Starter>(s => s.Begin = () => view.Normalized = new(0, 0.4f));
    }
}

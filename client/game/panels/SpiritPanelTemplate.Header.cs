/*
 * Builds the top line of a spirit panel: emblem, title, question, numbers, elements and the light
 * of the strip. FillSingle, FillWide and FillNarrow call AddHeader with the root, not the body,
 * because the body is hidden when the panel is minimized. The large panel among several has no
 * header and takes only AddElements from here. AddGround must have run first, since AddStripLight
 * extends the list of coloured graphics that AddGround starts.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The first line: who the spirit is, what it has, and what it is asked.
public static partial class SpiritPanelTemplate
{
    /// <summary>
    /// Signs are 36 wide, which leaves 8 between them. For FillNarrow this is an upper limit: with
    /// four spirits a panel is 465.5 wide and the step falls to about 35.9.
    /// </summary>
    private const float ElementStep = 44;

    /// <param name="root">Of the panel: the header stays when the rest is hidden.</param>
    /// <param name="view">Gets the labels.</param>
    /// <param name="title">Width of the title.</param>
    /// <param name="numbers">Where they begin.</param>
    private static void AddHeader(Node root, SpiritView view, float title, float numbers)
    {
        // The distance from the start of the numbers to the focus sign, past the 170 that
        // AddNumbers fills. AddFocusButton subtracts the same 186 to find the numbers again, so
        // change both together.
        const float titleLeft = 60, sign = 186;
        // Light and click area come first, so that emblem, labels and numbers are drawn over them.
        AddStripLight(root, view);
        AddFocusButton(root, view, numbers + sign);
        // Lies behind the emblem and shares its centre, give or take half a unit.
        var halo = root.Image("Call", UiPictures.Halo, -4, -14, 74, 74);
        view.QuestionLight = halo.Node;
        halo.Node.Add<HighlightGraphic>(h => (h.HighlightStartColor, h.HighlightEndColor) = (Palette.Veil, Palette.Veil.WithAlpha(0.25f)));
        halo.Node.SetActive(false);
        view.EmblemImage = root.Image("Emblem", (Sprite?)null, 14, 4, 37, 37);
        view.TitleLabel = root.Line("", titleLeft, 4, title, 36, Palette.PanelTitleInGame, Weight.SemiBold, Palette.Bone, align: 0);
        view.TitleLabel.MinimumSize = Palette.SmallestRules;
        view.QuestionLabel = root.Line("", titleLeft, 24, title, 19, Palette.Caption, Weight.SemiBold, Palette.Veil, align: 0);
        AddNumbers(root, view, numbers);
    }

    /// <summary>
    /// Energy, energy per turn and card plays get a view of their own, so a tutorial can light them
    /// one at a time. Their offsets 0, 76 and 110 are matched by the areas in AddNumberTooltips.
    /// </summary>
    private static void AddNumbers(Node root, SpiritView view, float left)
    {
        var energy = root.Box("Energy", left, 4, 70, 36);
        energy.Image("Sign", "icons/Energy", 0, 0, 36, 36);
        view.EnergyLabel = energy.Line("", 38, 0, 31, 36, 29, Weight.Bold, Palette.Gold, align: 0);
        view.EnergyLabel.MinimumSize = 20;
        view.EnergyView = energy.Add<BaseView>();
        var perTurn = root.Box("Energy per Turn", left + 76, 8, 32, 32);
        view.EnergyPerTurnLabel = perTurn.Line("", 0, 0, 32, 32, 18, Weight.Medium, Palette.Mist, align: 0);
        view.EnergyPerTurnView = perTurn.Add<BaseView>();
        var plays = root.Box("Card Plays", left + 110, 4, 60, 36);
        plays.Image("Sign", "icons/CardPlayThisTurn", 0, 2, 32, 32);
        view.CardPlaysPerTurnLabel = plays.Line("", 36, 0, 26, 36, 24, Weight.SemiBold, Palette.Bone, align: 0);
        view.CardPlaysPerTurnView = plays.Add<BaseView>();

        foreach (var part in new[] { view.EnergyView, view.EnergyPerTurnView, view.CardPlaysPerTurnView })
            part.TutorialEffects = [part.Node.TutorialLight(UiPictures.CellHighlight)];
    }

    /// <param name="parent">Gets the clicks: what lies over the numbers only names them.</param>
    /// <param name="left">Where the numbers begin.</param>
    private static void AddNumberTooltips(Node parent, float left)
    {
        // Areas are a little wider than the numbers they explain: card plays fill 60 from left +
        // 110, their area 64. Move them along with AddNumbers.
        Add(left, 72, "Energy", "Pays for the power cards you play. You keep what you don't spend.");
        Add(left + 74, 34, "Energy per Turn", "You gain this much each turn, after growth. Presence that leaves the upper track raises it.");
        Add(left + 110, 64, "Card Plays", "How many power cards you can still play this turn. Presence that leaves the lower track raises it.");

        void Add(float place, float width, string title, string text)
        {
            var area = parent.Box(title, place, 2, width, 38);
            // Invisible, but it gives the pointer something to hit.
            area.Add<Image>(static image => image.Color = Color.Clear);
            TextTooltip.Add(area, () => (title, text));
        }
    }

    /// <summary>As a strip the panel shows its spirit's colour, and more of it while the large panel belongs to it.</summary>
    private static void AddStripLight(Node root, SpiritView view)
    {
        // FitFrameBelow finds this node by its name under the root and moves it into the flipped
        // frame, so keep both name and parent.
        var strip = root.Cover("Strip");
        var tint = strip.Cover("Tint", 2).Show(Assets.Sprite(UiPictures.CellForm));
        tint.Color = Color.White.WithAlpha(0.14f);
        var focused = strip.Cover("Focused", 2).Show(Assets.Sprite(UiPictures.CellForm));
        focused.Color = Color.White.WithAlpha(0.2f);
        // Switched apart from the strip: the stronger light is seen only while both nodes are
        // active.
        focused.Node.SetActive(false);
        strip.SetActive(false);
        // Appends, so that the rim from AddGround keeps getting the spirit's colour.
        view.SpiritColorGraphics = [.. view.SpiritColorGraphics, tint, focused];
        (view.ShowWhenMinimized, view.FocusedLight) = ([strip], focused.Node);
    }

    /// <summary>The whole line can be clicked; a small sign tells where that leads.</summary>
    private static void AddFocusButton(Node root, SpiritView view, float sign)
    {
        var area = root.Box("Focus", 8, 2, sign + 14, 40);
        area.Add<Image>(image => image.Color = Color.Clear);
        view.FocusToggleButton = area.Add<Button>();
        // Here left counts from the area, which begins at 8: with numbers at 368, sign is 554 and
        // this gives 360. The areas vanish with the button, so FillSingle, which hides it, adds
        // its own.
        AddNumberTooltips(area, sign - 186 - 8);
        var picture = area.Image("Sign", UiPictures.Pointer, sign - 12, 12, 11, 17);
        picture.Color = Palette.Veil.WithAlpha(0.8f);
        view.FocusToggleSign = picture.Node;
        (view.FocusButtonRotation, view.UnfocusButtonRotation) = (new(0, 0, -90), new(0, 0, 90));
        picture.Node.LocalEuler = view.FocusButtonRotation;
    }

    /// <summary>Pointing at them tells their names, and what the innate powers make of them.</summary>
    private static ElementIndicator[] AddElements(Node root, SpiritView view, float left, float top, float step, int columns)
    {
        const float side = 36, line = 50;
        // Whole lines only, so the number of elements should be a multiple of columns. Eight
        // elements in four columns with step 52 make two lines and an area of 192 by 86.
        int lines = Constants.AllElementTypes.Count / columns;
        var area = root.Box("Elements", left, top, (columns - 1) * step + side, (lines - 1) * line + side);
        area.Add<Image>(static image => image.Color = Color.Clear);
        // Clicks between the signs go to the panel's view; a sign has a button of its own.
        area.Add<Button>(button => button.Bindings.Add((view, view.Clicked)));
        InnatePowersTooltip.Add(area, view);
        // The indicators keep the order of AllElementTypes. In four columns with step 52, index 5
        // lands at 52, 50.
        return [.. Constants.AllElementTypes.Select((element, i) => AddElement(area, element, i % columns * step, i / columns * line))];
    }

    private static ElementIndicator AddElement(Node root, ElementType element, float left, float top)
    {
        var node = root.Box(element.ToString(), left, top, 36, 36);
        node.Add<Image>(static image => image.Color = Color.Clear);
        var view = node.Add<ElementIndicator>();
        view.ElementType = element;
        TextTooltip.Add(node, view.Describe, width: 240);
        view.HighlightGraphics = [node.Highlight(UiPictures.SmallCardHighlight, Palette.Veil)];
        view.ElementImage = node.Image("Sign", (Sprite?)null, 0, 0, 33, 33);
        (view.FullSprite, view.EmptySprite) = (Assets.Sprite("icons/" + element), Assets.Sprite($"icons/{element}Empty"));
        view.AmountContainer = node.Image("Amount", UiPictures.Dot, 20, 19, 21, 21).Node;
        view.AmountLabel = view.AmountContainer.Line("", 0, 0, 21, 21, Palette.Caption, Weight.Bold, Color.White);
        view.ElementButton = view.ElementImage.Node.Add<Button>(b => b.Bindings.Add((view, view.Clicked)));
        return view;
    }
}

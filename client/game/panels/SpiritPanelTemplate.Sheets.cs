/*
 * Builds the sheets for growth, presence and special rules and the tabs that open them. A single
 * spirit gets them through AddOpenSheets, with tabs above; other panels use AddSlidingSheets, and
 * their Fill method adds the tabs beside or above the cards afterwards. In both cases the sheets
 * are created first, then Join ties them into one group, and each tab is linked to its sheet.
 * Sheet grounds add their rims to the coloured graphics, so AddGround must have run before.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Growth, presence and special rules, and the tabs that open them.
public static partial class SpiritPanelTemplate
{
    /// <summary>One of them is always open, below its tab.</summary>
    private static void AddOpenSheets(Node body, SpiritView view, float left, float width)
    {
        const float top = 54;
        // What is left of the whole panel: 1904 - 984 - 12 = 908 for a single spirit.
        float room = width - left - 12;
        body.Image("Line", (Sprite?)null, left, 45.5f, width - left - 16, 1.5f).Color = Palette.Veil.WithAlpha(0.5f);
        view.GrowthPanel = GrowthTemplates.Create(body, left, top + 4, room);
        view.PresencePanel = PresenceTemplates.Create(body, left, top, room, BandHeight - top - 9);
        var rules = AddRules(body, view, left, top, room, BandHeight - top - 9);
        // Presence is the sheet the group returns to, which keeps one open.
        Join(body, view, view.GrowthPanel, view.PresencePanel, rules).AtRest = view.PresencePanel;
        AddTopTab(body, view.GrowthPanel, "Growth", left, 150);
        AddTopTab(body, view.PresencePanel, "Presence", left + 154, 150);
        AddTopTab(body, rules, "Special Rules", left + 308, 170);
        // A child of the growth sheet, so it disappears with it, though it stands in the row of
        // tabs: 48 above the sheet's top at 58 is 10. Heading and choice both end 4 before the
        // right edge; the longer one starts at 574, past the last tab's end at 478.
        view.GrowthPanel.HeadingLabel = view.GrowthPanel.Node.Line("", room - 234, -48, 230, 30, Palette.Caption, Weight.SemiBold, Palette.Mist, align: 1);
        view.GrowthPanel.HeadingLabel.Tracking = Palette.CaptionTracking;
        view.GrowthPanel.ChoiceLabel = view.GrowthPanel.Node.Line("", room - 334, -48, 330, 30, Palette.Caption, Weight.SemiBold, Palette.Mist, align: 1);
    }

    /// <summary>They come down over the cards, and are seen only within their place.</summary>
    private static void AddSlidingSheets(Node body, SpiritView view, Vector2 place, Vector2 size, bool hasRules)
    {
        const float inset = 10;
        // Four larger on each side than the sheets, which start at 4, 4 within it and so land
        // exactly on place. The mask cuts off what leaves this box.
        var room = body.Box("Sheets", place.X - 4, place.Y - 4, size.X + 8, size.Y + 8);
        room.Add<Mask>();
        // Two spirits leave 783 for a sheet and the large panel 886, so their groups stand side by
        // side; three leave about 609 and get lines.
        var growth = view.GrowthPanel = size.X < 700
            ? GrowthTemplates.CreateLines(room, 4, 4, size.X, size.Y)
            : GrowthTemplates.Create(room, 4, 4, size.X, size.Y, inset);
        AddSheetGround(growth.Node, view);
        // Must come before AddHeading, which takes its room from the rectangle set here.
        growth.Groups.Node.Rect!.Fill(inset);

        if (growth.Groups is not ColumnLayout)
            AddHeading(growth, inset);

        view.PresencePanel = PresenceTemplates.Create(room, 4, 4, size.X, size.Y);
        // The rules stay last: FillFocused takes the final sheet of the group for their tab.
        SpiritSubPanel[] sheets = hasRules ? [growth, view.PresencePanel, AddRules(room, view, 4, 4, size.X, size.Y)] : [growth, view.PresencePanel];
        // With rules the panel is the large one, where the band narrows the cards beside an open
        // sheet instead of being covered.
        Join(room, view, sheets).LieOverCards = !hasRules;

        foreach (var sheet in sheets)
            sheet.OffscreenPositionOffset = new(0, size.Y + 12);
    }

    /// <summary>Above groups that stand side by side. Lines need all the room.</summary>
    private static void AddHeading(GrowthPanel growth, float inset)
    {
        const float height = 20, width = 300, top = 4;
        float edge = inset + 6;
        // Uses the size the sheet has now, so it must be placed already. Heading and choice share
        // one place at the right; the optional AlwaysHeading goes to the left end.
        growth.HeadingLabel = growth.Node.Caption("Growth", growth.Rect!.Size.X - edge - width, top, width, align: 1);
        growth.ChoiceLabel = growth.Node.Line("", growth.Rect!.Size.X - edge - width, top, width, height, Palette.Caption, Weight.SemiBold, Palette.Mist, align: 1);
        growth.AlwaysHeading?.Rect!.Place(edge, top, width, height);
        var groups = growth.Groups.Node.Rect!;
        // Shrinking by 20 takes 10 from both ends, and moving down by 10 puts the lower edge back,
        // so only the top gives way.
        groups.SizeDelta -= new Vector2(0, height);
        groups.AnchoredPosition -= new Vector2(0, height / 2);
    }

    /// <summary>
    /// Links both ways, group to sheets and sheet to group. The group is returned so that the
    /// caller can set how it behaves.
    /// </summary>
    private static SpiritSheets Join(Node node, SpiritView view, params SpiritSubPanel[] sheets)
    {
        view.Sheets = node.Add<SpiritSheets>(group => group.Sheets = sheets);

        foreach (var sheet in sheets)
            sheet.Sheets = view.Sheets;

        return view.Sheets;
    }

    private static SpiritSubPanel AddRules(Node parent, SpiritView view, float left, float top, float width, float height)
    {
        var root = parent.Box("Special Rules", left, top, width, height);
        AddSheetGround(root, view);
        view.SpecialRulesLabel = root.Label("Text", 24, 12, width - 48, height - 24, Palette.Rules);
        // Long rules may shrink to this size to fit the sheet.
        view.SpecialRulesLabel.MinimumSize = Palette.Caption;
        view.SpecialRulesLabel.Alignment = new(0, 0.5f);
        view.SpecialRulesLabel.Leading = 1.3f;
        view.NamesSignsInRules = true;
        return view.RulesPanel = root.Add<SpiritSubPanel>();
    }

    private static void AddSheetGround(Node sheet, SpiritView view)
    {
        // Catches the pointer, so a click on an open sheet doesn't reach the cards below it.
        var ground = sheet.Cover("Sheet").Show(Assets.Sprite(UiPictures.CellForm));
        (ground.Color, ground.CatchesPointer) = (PresenceTemplates.SheetGround, true);
        var rim = ground.Node.Cover("Rim").Show(Assets.Sprite(UiPictures.CellRim));
        rim.Color = Color.White.WithAlpha(0.7f);
        view.SpiritColorGraphics = [.. view.SpiritColorGraphics, rim];
        // The growth sheet already has its content when this is called; without this step the
        // ground would cover it.
        ground.Node.ToFirst();
    }

    private static void AddTopTab(Node root, SpiritSubPanel sheet, string text, float left, float width)
    {
        var tab = AddTab(root, sheet, text, new(left, 4), new(width, 42), "frames/tab", Palette.SmallestRules);
        (tab.ClosedSprite, tab.OpenSprite) = (Assets.Sprite("frames/tab"), Assets.Sprite("frames/tab-active"));
    }

    /// <summary>A small leaf beside the sheet.</summary>
    private static void AddTab(Node root, SpiritSubPanel sheet, string text, float left, float top, float width, float height)
    {
        // The narrow panels' tabs, 68 and 80 wide, take the small text; those of 112 and 134 take
        // 17.
        var tab = AddTab(root, sheet, text, new(left, top), new(width, height), UiPictures.CellForm, width < 100 ? Palette.Caption : 17);
        tab.Node.Cover("Rim").Show(Assets.Sprite(UiPictures.CellRim)).Color = Palette.Veil.WithAlpha(0.6f);
    }

    private static SheetTab AddTab(Node root, SpiritSubPanel sheet, string text, Vector2 place, Vector2 size, string picture, float textSize)
    {
        var ground = root.Image(text, picture, place.X, place.Y, size.X, size.Y);
        ground.CatchesPointer = true;
        var view = ground.Node.Add<SheetTab>();
        (view.Sheet, view.Ground) = (sheet, ground);
        view.Title = ground.Node.Line(text, 0, 0, size.X, size.Y, textSize, Weight.SemiBold, Color.White);
        view.HighlightGraphics = [ground.Node.Highlight(UiPictures.CellHighlight, Palette.Veil)];
        view.TutorialEffects = [ground.Node.TutorialLight(UiPictures.CellHighlight)];
        // A sheet holds one such button, so a second tab for the same sheet would replace the
        // first here.
        sheet.RestoreButton = ground.Node.Add<Button>(b => b.Bindings.Add((view, view.Clicked)));
        return view;
    }
}

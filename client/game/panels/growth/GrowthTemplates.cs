/*
 * Builds the growth sheet in code and divides its room. The three public factories choose a layout
 * and a group template and hand both to the private Create, which wires an empty GrowthPanel.
 * Groups appear only when GrowthPanel.Configure makes them from that template, and it then calls
 * ShareRoom. ShareRoom works from the outside in: it sizes the groups, then the options in each,
 * then the sign, words and divider in each option. It has to come after the views are configured,
 * because long texts are measured there and can change the equal shares.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The sheet on which a spirit's growth is chosen: groups side by side, below one another in narrow panels, or as signs alone.</summary>
internal static class GrowthTemplates
{
    public const float GroupHeight = 172;

    /// <summary>
    /// Between groups. ShareRoom halves it to 6 on sheets narrower than 400.
    /// </summary>
    private const float Gap = 12;
    /// <summary>
    /// Upper limits only: ArrangeOption also keeps a sign 6 below the height of its option, so the
    /// full 52 needs an option at least 58 high, and 28 in a line needs 34.
    /// </summary>
    private const float WidestSign = 52, WidestSignInLine = 28;
    private const float UsedSide = 20;
    /// <summary>
    /// CreateOption gives the node this name and ArrangeOption finds it again by the name alone, so
    /// both must use this constant.
    /// </summary>
    private const string Divider = "Divider";
    /// <summary>
    /// Static fields are set in the order of the text, so these colours stand before the templates
    /// whose builders read them.
    /// </summary>
    private static readonly Color Ground = Color.Hex("173A44"), AlwaysGround = Color.Hex("2A4A35");

    private static readonly Template<GrowthGroupView> Tile = CreateGroup<ColumnLayout>(CreateOption(root => AddWords(root, Palette.SmallestRules)));
    private static readonly Template<GrowthGroupView> Line = CreateGroup<RowLayout>(CreateOption(AddLine), isThin: true, isShort: true);
    private static readonly Template<GrowthGroupView> Signs = CreateGroup<ColumnLayout>(CreateOption(AddNumber), isShort: true);

    /// <param name="inset">From the edge of the sheet to its groups.</param>
    public static GrowthPanel Create(Node parent, float left, float top, float width, float height = GroupHeight, float inset = 0) =>
        Create<RowLayout>(parent, new(left, top), new(width, height), Tile, always: new(14 + inset, 8 + inset));

    /// <summary>Each group is a line of its own. In short ones the words need all the room, and the colour alone tells the group that is always taken.</summary>
    public static GrowthPanel CreateLines(Node parent, float left, float top, float width, float height)
    {
        // Below this width no place is passed on, AlwaysHeading stays null and Configure skips it.
        // From there on the heading stands left of the used sign: on a sheet 600 wide it starts at
        // 600 - 100 - 20 = 480.
        const float shortest = 500;
        return Create<ColumnLayout>(parent, new(left, top), new(width, height), Line, always: width < shortest ? null : new(width - 100 - UsedSide, 12));
    }

    /// <summary>Without words.</summary>
    public static GrowthPanel CreateSigns(Node parent, float left, float top, float width, float height) =>
        Create<RowLayout>(parent, new(left, top), new(width, height), Signs);

    /// <summary>All groups get the same, and so do the options of a group, unless long texts need more. Lines stand between these.</summary>
    public static void ShareRoom(LayoutGroup groups)
    {
        // The spacing must be set before Share, which subtracts it from the room.
        groups.Spacing = groups.Node.Rect!.Size.X < 400 ? Gap / 2 : Gap;
        Share(groups, groups.Node.Rect.Size);

        // This needs the sizes that Share has just given to the groups, as each group divides its
        // own.
        foreach (var group in groups.Node.Children)
            ShareGroup(group);

        // Groups of one line each: long ones take some height from the others.
        if (groups is ColumnLayout && GrowWithTexts(groups, static group => group.Get<GrowthGroupView>()!.OptionParent.Node.Children.Max(FindHeight)))
            foreach (var group in groups.Node.Children)
                ShareGroup(group);
    }

    /// <summary>
    /// Starts again from equal shares each time, so it can be repeated when the height of the group
    /// has changed.
    /// </summary>
    private static void ShareGroup(Node group)
    {
        var options = group.Get<GrowthGroupView>()!.OptionParent;
        bool isRow = options is not ColumnLayout;
        // Options below one another leave 12 of the height free, so a group 172 high shares out
        // 160. Options in a row use the full height.
        Share(options, group.Rect!.Size - new Vector2(0, isRow ? 0 : 12));
        ArrangeOptions(options, isRow);

        // The first arrangement shows the titles and gives the words their width, and only then
        // are their heights measured. If the shares change, signs, words and dividers have to be
        // placed anew.
        if (!isRow && GrowWithTexts(options, FindHeight))
            ArrangeOptions(options, isRow);
    }

    /// <summary>
    /// The first option gets no divider, as there is nothing before it to be parted from.
    /// </summary>
    private static void ArrangeOptions(LayoutGroup options, bool isRow)
    {
        for (int i = 0; i < options.Node.Children.Count; i++)
            ArrangeOption(options.Node.Children[i], isRow, isFirst: i == 0);
    }

    /// <summary>That an option needs for its words, with some air; the signs fit into anything.</summary>
    private static float FindHeight(Node option)
    {
        const float air = 9;
        // Options made by AddNumber have no title label and ask for nothing.
        return option.Get<GrowthOptionView>()!.TitleLabel is { } words ? words.PreferredSize.Y + air : 0;
    }

    /// <summary>Whether equal shares were too small for one of them.</summary>
    private static bool GrowWithTexts(LayoutGroup column, Func<Node, float> findHeight)
    {
        // Redistributes the present total, so the column keeps its height. With a total of 160,
        // needs of 100 and 40 exceed the equal share of 80: the 20 left over are split, giving 110
        // and 50. Needs of 150 and 50 are more than there is and shrink in proportion to 120 and
        // 40.
        var parts = column.Node.Children;
        float[] needed = [.. parts.Select(findHeight)];
        float total = parts.Sum(static part => part.Rect!.Size.Y), sum = needed.Sum();

        // The count is checked first, because Max fails on an empty list. A single part has nobody
        // to take room from.
        if (parts.Count < 2 || needed.Max() <= total / parts.Count)
            return false;

        // Only the heights change. Both formulas add up to the total again.
        for (int i = 0; i < parts.Count; i++)
            parts[i].Rect!.SetSize(parts[i].Rect!.Size.X, sum > total ? needed[i] * total / sum : needed[i] + (total - sum) / parts.Count);

        return true;
    }

    /// <summary>
    /// Divides the room along the direction of the layout, while the other side stays whole. In a
    /// row 600 wide with a spacing of 12, three children get (600 - 24) / 3 = 192 each.
    /// </summary>
    private static void Share(LayoutGroup group, Vector2 room)
    {
        int axis = group is ColumnLayout ? 1 : 0, count = group.Node.Children.Count;
        // At least 1, so that a layout without children doesn't divide by zero.
        room[axis] = (room[axis] - group.Spacing * (count - 1)) / Math.Max(1, count);

        foreach (var child in group.Node.Children)
            child.Rect!.SetSize(room.X, room.Y);
    }

    /// <summary>
    /// Places everything by the present size of the option, so it has to run again after each
    /// change of size.
    /// </summary>
    private static void ArrangeOption(Node option, bool isRow, bool isFirst)
    {
        var view = option.Get<GrowthOptionView>()!;
        var size = option.Rect!.Size;
        // An option 40 high in a column gets a sign of 34, not 52.
        float sign = Math.Min(isRow ? WidestSignInLine : WidestSign, size.Y - 6), left = isRow ? 8 : 14;
        var line = option.Find(Divider)!;
        line.SetActive(!isFirst);
        // In a row it is an upright line at the left edge, with 6 free above and below. In a
        // column it lies along the top, with 14 free on either side.
        line.Rect!.Place(isRow ? 0 : 14, isRow ? 6 : 0, isRow ? 1.5f : size.X - 28, isRow ? size.Y - 12 : 1.5f);

        // The missing title label marks an option of signs alone. Its sign must also fit into half
        // the width, so that a number has room beside it. An option of 60 by 50 gets a sign of 28:
        // with a number it stands at 2 and the number starts at 32, without one it is centred at
        // 16.
        if (view.TitleLabel is not { } words)
        {
            bool hasNumber = view.MainIconLabel!.Text.Length > 0;
            sign = Math.Min(sign, Math.Min(38, size.X / 2 - 2));
            view.MainIcon.Node.Rect!.Place(hasNumber ? size.X / 2 - sign : (size.X - sign) / 2, (size.Y - sign) / 2, sign, sign);
            view.MainIconLabel.Node.Rect!.Place(size.X / 2 + 2, 0, size.X / 2 - 4, size.Y);
            return;
        }

        view.ShowTitle();
        view.MainIcon.Node.Rect!.Place(left, (size.Y - sign) / 2, sign, sign);
        // Starts 8 to the right of the sign and ends 6 before the right edge of the option.
        words.Node.Rect!.Place(left + sign + 8, 2, size.X - left - sign - 14, size.Y - 4);
    }

    /// <summary>
    /// Only sets up the panel: it has no groups until Configure is called. Without a place for the
    /// heading, AlwaysHeading stays null, which the panel allows for.
    /// </summary>
    private static GrowthPanel Create<TLayout>(Node parent, Vector2 place, Vector2 size, Template<GrowthGroupView> group, Vector2? always = null)
        where TLayout : LayoutGroup, new()
    {
        var root = parent.Box("Growth", place.X, place.Y, size.X, size.Y);
        var view = root.Add<GrowthPanel>();
        view.Groups = root.Cover("Groups").Add<TLayout>(layout => layout.ChildAlignment = new(0, 1));
        view.GrowthGroupViewPrefab = group;

        if (always != null)
            view.AlwaysHeading = root.Caption("Always", always.Value.X, always.Value.Y, 90).Node;

        return view;
    }

    /// <param name="option">Makes what stands in it.</param>
    /// <param name="isThin">It lies close to the next one.</param>
    /// <param name="isShort">Signs stand for words, and a tooltip explains them.</param>
    private static Template<GrowthGroupView> CreateGroup<TLayout>(Template<GrowthOptionView> option, bool isThin = false, bool isShort = false)
        where TLayout : LayoutGroup, new() => new("Growth Group", root =>
    {
        var ground = root.Cover("Ground").Show(Assets.Sprite(UiPictures.CellForm));
        (ground.Color, ground.CatchesPointer) = (Ground, true);
        root.Cover("Rim").Show(Assets.Sprite(UiPictures.CellRim)).Color = Palette.Veil.WithAlpha(isThin ? 0.35f : 0.8f);
        var view = root.Add<GrowthGroupView>();
        view.BackgroundImage = ground;
        view.SingleOptionColor = AlwaysGround;
        view.GrowthOptionViewPrefab = option;
        view.OptionParent = root.Cover("Options").Add<TLayout>(layout => layout.ChildAlignment = new(0, 0.5f));
        view.OptionParent.Node.Add<CanvasGroup>();
        view.UsedSign = AddUsedSign(root, isThin);
        view.GroupButton = root.Add<Button>(b => b.Bindings.Add((view, view.Clicked)));
        // Both styles list two lights in the same order, the one for a group that isn't under the
        // pointer first.
        view.HighlightGraphics = isThin
            ? [AddThinHighlight(root, Palette.Veil, Palette.PulseLow), AddThinHighlight(root, Palette.Bone, 1)]
            : [AddQuietHighlight(root), root.Highlight(UiPictures.CellHighlight, Palette.Veil)];
        view.TutorialEffects = [root.TutorialLight(UiPictures.CellHighlight)];

        // Lines and signs get a tooltip; the tiles have room for their words.
        if (isShort)
            AddExplanation(root, view);

        return view;
    });

    /// <summary>At the upper right, or in the middle of a line.</summary>
    private static Node AddUsedSign(Node root, bool isThin)
    {
        const float edge = 8;
        var sign = root.Image("Used", "frames/checkbox-on", 0, 0, UsedSide, UsedSide).Node;
        sign.Rect!.Pin(new(1, isThin ? 0.5f : 1), new(1, isThin ? 0.5f : 1));
        sign.Rect.AnchoredPosition = new(-edge, isThin ? 0 : -edge);
        // Hidden from the start, as a new group hasn't been used.
        sign.SetActive(false);
        return sign;
    }

    /// <summary>All groups are compared: it opens beyond them.</summary>
    private static void AddExplanation(Node root, GrowthGroupView view)
    {
        // The texts are fetched by a function, not now: the group is only known once the view is
        // configured, and the panel can only be found when the root stands in it.
        var tooltip = TextTooltip.Add(root, () => (root.GetInParents<GrowthPanel>()!.DescribeChoice(view.GrowthGroup!), view.DescribeOptions())).Node.Rect!;
        root.Get<TooltipHelper>()!.OnShow += () =>
        {
            // Moves the tooltip from the edge of its group to the edge of the node around all
            // groups. If a group reaches 30 above its origin, lies at 40 and the surrounding node
            // reaches 80, the tooltip rises by 80 - 30 - 40 = 10. A pivot at the bottom means that
            // it opens upwards; otherwise the lower edges are compared.
            var (own, all, height) = (root.Rect!.Local, root.Parent!.Rect!.Local, root.LocalPosition.Y);
            bool isAbove = tooltip.Pivot.Y == 0;
            tooltip.AnchoredPosition += new Vector2(0, isAbove ? all.Top - own.Top - height : all.Y - own.Y - height);
        };
    }

    private static Template<GrowthOptionView> CreateOption(Action<Node> addText) => new("Growth Option", root =>
    {
        var view = root.Add<GrowthOptionView>();
        var light = root.Cover("Still To Do", 3).Show(Assets.Sprite(UiPictures.ChipForm));
        light.Color = Palette.Gold.WithAlpha(0.22f);
        light.Node.Cover("Rim").Show(Assets.Sprite(UiPictures.ChipRim)).Color = Palette.Gold;
        view.WillBeUsedIndicator = light.Node;
        root.Cover(Divider).Show(null).Color = Palette.Veil.WithAlpha(0.25f);
        // This size is provisional, since ArrangeOption places the sign by the room there is.
        view.MainIcon = root.Image("Sign", (Sprite?)null, 0, 0, WidestSign, WidestSign);
        // Anchored to fractions of the sign, at its lower right and slightly beyond it, so it
        // shrinks along with the sign.
        view.ElementIcon = view.MainIcon.Node.Cover("Element").Show(null);
        (view.ElementIcon.Node.Rect!.AnchorMin, view.ElementIcon.Node.Rect.AnchorMax) = (new(0.45f, -0.05f), new(1.05f, 0.55f));
        // Comes last, because the functions passed in look up the view on this root and fill its
        // labels.
        addText(root);
        return view;
    });

    /// <summary>
    /// Setting TitleLabel is what makes ArrangeOption and FindHeight reckon with words. The label
    /// lets the pointer through to the group behind it.
    /// </summary>
    private static void AddWords(Node root, float size) =>
        root.Get<GrowthOptionView>()!.TitleLabel = root.Cover("Words").Add<Label>(label =>
        {
            label.Size = size;
            label.MinimumSize = Palette.Caption;
            label.Weight = Weight.SemiBold;
            label.Leading = 1.2f;
            (label.CatchesPointer, label.Alignment) = (false, new(0, 0.5f));
        });

    private static void AddLine(Node root)
    {
        AddWords(root, 16);
        root.Get<GrowthOptionView>()!.IsInOneLine = true;
    }

    /// <summary>All groups have it until one is under the pointer.</summary>
    private static HighlightGraphic AddQuietHighlight(Node root)
    {
        // The light runs between these two strengths, starting at the higher one.
        const float low = 0.4f, high = 0.7f;
        var highlight = root.Highlight(UiPictures.QuietCellHighlight, Palette.Veil);
        (highlight.HighlightStartColor, highlight.HighlightEndColor) = (Palette.Veil.WithAlpha(high), Palette.Veil.WithAlpha(low));
        return highlight;
    }

    /// <summary>Lights around lines that lie close together would flow into one another.</summary>
    private static HighlightGraphic AddThinHighlight(Node root, Color color, float low)
    {
        var node = root.Cover("Highlight", -1);
        node.SetActive(false);
        node.Show(Assets.Sprite(UiPictures.CellRim));
        // With a low of 1 an opaque colour has the same start and end, so the light stays steady.
        return node.Add<HighlightGraphic>(h => (h.HighlightStartColor, h.HighlightEndColor) = (color, color.WithAlpha(low)));
    }

    /// <summary>
    /// Leaves TitleLabel unset, by which ArrangeOption recognises this kind. The text is empty at
    /// first, and while it stays so the sign is centred.
    /// </summary>
    private static void AddNumber(Node root) =>
        root.Get<GrowthOptionView>()!.MainIconLabel = root.Line("", 0, 0, 40, 40, 20, Weight.Bold, Color.White, align: 0);
}

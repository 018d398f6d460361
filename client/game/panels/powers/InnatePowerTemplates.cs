/*
 * Builds the nodes of a large innate power: a header with art, title, speed, range and target, the
 * rules below it, and a column for the thresholds. Create makes one template for each width and
 * gives it a matching row template from CreateThreshold. The builders only lay out nodes and fill
 * the fields of the views, whose Configure later brings in the power itself. For two powers,
 * FindOneOfTwo adds up the characters of all their texts: up to 300 take the width 650, up to 400
 * take 735, and more take 780.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>An innate power with all its thresholds, for the panel of its spirit at full size.</summary>
internal static class InnatePowerTemplates
{
    private const float HeaderHeight = 46;
    private const float RowRim = 1.5f;
    /// <summary>
    /// Stands above the templates whose builders read it, since static fields are set from top to
    /// bottom.
    /// </summary>
    private static readonly Color RowGround = Color.Hex("16333C"), MetGround = Color.Hex("4A3A30");

    public static readonly Template<PowerView> Single = Create(534, rowPadding: 7);

    /// <summary>For two powers, by what they have to say. The panel shows them smaller: as wide and as high as it has room.</summary>
    private static readonly Template<PowerView> Short = Create(650, rowPadding: 4), Long = Create(735, rowPadding: 4), Longest = Create(780, rowPadding: 4);

    /// <summary>Its rows hold more words.</summary>
    public static Template<PowerView> FindOneOfTwo(IEnumerable<PowerController> powers) =>
        powers.Sum(static power => power.Body.Concat(power.PowerElementOptions.Select(static option => option.Body ?? "")).Sum(static text => text.Length)) switch
        {
            > 400 => Longest,
            > 300 => Long,
            _ => Short,
        };

    private static Template<PowerView> Create(float width, float rowPadding) => new("InnatePower", root =>
    {
        // The height is only a start: the column fits the root to its header, text and rows.
        root.Rect!.SetSize(width, HeaderHeight);
        root.Add<ColumnLayout>(column => (column.Spacing, column.FitsChildren) = (4, true));
        var view = root.Add<ListedPowerView>();
        var header = root.Box("Header", 0, 0, width, HeaderHeight);
        view.MainImageAtlas = Assets.Atlas(UiPictures.WideArt);
        view.MainImage = header.Cover("Art").Show(null);
        view.MainImage.Cover = true;
        header.Cover("Shade").Show(null).Color = Palette.Ink.WithAlpha(0.5f);
        // The left edge 14 and the width 290 must match TitleLeft and TitleWidth in
        // ListedPowerView, which places the title again: with the library mark shown it starts at
        // 50 and is 254 wide.
        view.TitleLabel = header.Line("", 14, 0, 290, HeaderHeight, 22, Weight.SemiBold, Color.White, align: 0);
        view.TitleLabel.MinimumSize = 16;
        view.TargetBarView = AddTarget(header, width - 534);
        (view.AchievementIndicator, view.AchievementSpriteAtlas) = (AchievementMark.Add(header, new(0, 0.5f), new(27, 0), 30), AchievementMark.Pictures);
        // The place in the list counts: PowerView finds this one by CanUseHighlightIndex, which is
        // 0.
        view.HighlightGraphics = [header.Highlight(UiPictures.CellHighlight, Palette.Veil)];
        view.BodyLabel = root.Label("Body", 0, 0, width, 0, Palette.SmallestRules, Weight.Regular, Palette.Bone);
        view.BodyLabel.Leading = 1.25f;
        view.ElementOptionContainer = root.Box("Thresholds", 0, 0, width, 0);
        view.ElementOptionLayoutGroup = view.ElementOptionContainer.Add<ColumnLayout>(c => (c.Spacing, c.FitsChildren) = (4, true));
        (view.ElementOptionTemplate, view.ShowElementOptions) = (CreateThreshold(width, rowPadding), true);
        return view;
    });

    private static Template<ElementOptionView> CreateThreshold(float width, float padding) => new("Threshold", root =>
    {
        const float gap = 10, rim = 14;
        root.Rect!.Place(0, 0, width, 40);
        root.Add<LayoutItem>(i => i.Preferred = new(width, 0));
        root.Add<RowLayout>(r =>
        {
            r.FitsChildren = true;
            r.Padding = new(rim, padding, rim, padding);
            r.ChildAlignment = new(0, 0.5f);
            r.Spacing = gap;
        });
        var view = root.Add<ElementOptionView>();
        AddGround(root.Cover("Ground"), RowGround);
        view.CanUseIndicator = AddGround(root.Cover("Can Use"), Palette.Gold);
        // A child of the gold ground, so both come and go together; the rim leaves a thin gold
        // edge around it.
        view.CanUseIndicator.Node.Cover("Warm", RowRim).Show(Assets.Sprite(UiPictures.RowForm)).Color = MetGround;
        // Sits on the node that ElementOptionView switches off while the threshold isn't met, so
        // only a met one can be clicked.
        view.IgnoreToggle = view.CanUseIndicator.Node.Add<Toggle>();
        view.ElementsLabel = root.Label("Cost", 0, 0, 60, 26, Palette.Rules, Weight.Bold, Color.White);
        // ElementOptionView writes the width of the cost here, and what is left of TextWidth to
        // the item of the body.
        view.ElementsLayoutElement = view.ElementsLabel.Node.Add<LayoutItem>();
        view.BodyLabel = root.Label("Effect", 0, 0, 200, 26, Palette.SmallestRules, Weight.Medium, Palette.Bone);
        view.BodyLabel.Leading = 1.25f;
        view.BodyLayoutElement = view.BodyLabel.Node.Add<LayoutItem>();
        // What both labels share between the rims, without the gap: a width of 534 gives 534 - 28
        // - 10 = 496. A cost of three elements takes 3 * 45 = 135 of it and leaves 361 for the
        // effect, less the mark if one is shown.
        view.TextWidth = width - 2 * rim - gap;
        // Caps the cost at 4 * 45 = 180, so five elements get no more width than four.
        view.MostElementsInLine = 4;
        view.ElementsWidthFactor = 45;
        (view.AchievementIndicator, view.AchievementSpriteAtlas) = (AchievementMark.Add(root, new(1, 0.5f), new(-19, 0), 26), AchievementMark.Pictures);
        return view;
    });

    /// <summary>
    /// The places are measured for a header 534 wide, and left is what a wider one has beyond that.
    /// At 735 it is 201: the speed moves from 306 to 507, and the target still ends 6 before the
    /// right edge.
    /// </summary>
    private static TargetBarView AddTarget(Node header, float left)
    {
        var view = header.Add<TargetBarView>();
        view.SpeedAtlas = Assets.Atlas("Support");
        view.SpeedImage = header.Image("Speed", (Sprite?)null, left + 306, 9, 28, 28);
        view.RangeLabel = header.Line("", left + 342, 0, 84, HeaderHeight, 19, Weight.SemiBold, Color.White, align: 0);
        view.TargetLabel = header.Line("", left + 428, 0, 100, HeaderHeight, 19, Weight.SemiBold, Color.White, align: 0);
        view.TargetLabel.MinimumSize = 13;
        return view;
    }

    private static Image AddGround(Node node, Color color)
    {
        // The ground covers the whole row; without this the row layout would give it a place
        // beside the labels.
        node.Add<LayoutItem>(i => i.Ignore = true);
        var image = node.Show(Assets.Sprite(UiPictures.RowForm));
        image.Color = color;
        return image;
    }
}

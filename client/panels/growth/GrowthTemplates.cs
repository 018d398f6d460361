/*
 * Builds the growth sheet from code: Create makes the panel and gives it the group template, which
 * in turn gives each group view the option template. Titles, icons and final sizes come later,
 * when panel and groups are configured. Gap serves both the row's spacing here and the panel's sum
 * for the column width, so the two stay in step.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The sheet on which a spirit's growth is chosen.</summary>
internal static class GrowthTemplates
{
    public const float Gap = 12;

    private const float GroupHeight = 172;
    private const float OptionHeight = 80;
    private const float SignSide = 52;
    private const string Divider = "Divider";
    private static readonly Color Ground = Color.Hex("173A44");

    private static readonly Template<GrowthOptionView> Option = new("Growth Option", root =>
    {
        Stretch(root, OptionHeight);
        var line = root.Cover(Divider);
        (line.Rect!.AnchorMin, line.Rect.SizeDelta) = (new(0, 1), new(-28, 1.5f));
        line.Show(null).Color = Palette.Veil.WithAlpha(0.25f);
        var view = root.Add<GrowthOptionView>();
        view.MainIcon = root.Image("Sign", (Sprite?)null, 0, 0, SignSide, SignSide);
        view.MainIcon.Node.Centered(new(0, 0.5f), new(14 + SignSide / 2, 0));
        // The sign is centred at 14 + 26 = 40 and so ends at 66. The words are 88 narrower than
        // the option and moved right by 34, so they start at 78 and end 10 before the right edge.
        var words = root.Cover("Words");
        (words.Rect!.SizeDelta, words.Rect.AnchoredPosition) = (new(-SignSide - 36, 0), new(SignSide / 2 + 8, 0));
        view.TitleLabel = words.Add<Label>(l => (l.Size, l.Weight, l.Leading, l.CatchesPointer) = (Palette.SmallestRules, Weight.SemiBold, 1.25f, false));
        view.TitleLabel.Alignment = new(0, 0.5f);
        return view;
    });

    private static readonly Template<GrowthGroupView> Group = new("Growth Group", root =>
    {
        // Only the height lasts: the panel replaces the width once it knows how many groups share
        // the row.
        root.Rect!.SizeDelta = new(290, GroupHeight);
        var ground = root.Cover("Ground").Show(Assets.Sprite(UiPictures.CellForm));
        (ground.Color, ground.CatchesPointer) = (Ground, true);
        root.Cover("Rim").Show(Assets.Sprite(UiPictures.CellRim)).Color = Palette.Veil.WithAlpha(0.8f);
        var view = root.Add<GrowthGroupView>();
        view.OptionParent = root.Cover("Options");
        view.OptionParent.Add<ColumnLayout>(c => (c.ChildAlignment, c.Padding) = (new(0, 0.5f), new(0, 4, 0, 4)));
        view.GrowthOptionViewPrefab = Option;
        view.GroupButton = root.Add<Button>(b => b.Bindings.Add((view, view.Clicked)));
        view.HighlightGraphics = [root.Highlight(UiPictures.CellHighlight, Palette.Veil)];
        view.TutorialEffects = [root.TutorialLight(UiPictures.CellHighlight)];
        return view;
    });

    public static GrowthPanel Create(Node parent, float left, float top, float width)
    {
        var root = parent.Box("Growth", left, top, width, GroupHeight);
        var view = root.Add<GrowthPanel>();
        view.GroupParent = root.Cover("Groups");
        view.GroupParent.Add<RowLayout>(r => (r.Spacing, r.ChildAlignment) = (Gap, new(0, 0.5f)));
        view.GrowthGroupViewPrefab = Group;
        return view;
    }

    /// <summary>Two options usually; more make room for one another. Lines stand between them.</summary>
    public static void ShareHeight(Node options)
    {
        // One or two options keep the full 80, three get about 53 and four get 40, so together
        // they never exceed 160 of the group's 172. The lower bound of 1 avoids dividing by zero
        // in an empty group.
        float height = Math.Min(OptionHeight, 2 * OptionHeight / Math.Max(1, options.Children.Count));

        for (int i = 0; i < options.Children.Count; i++)
        {
            var option = options.Children[i];
            option.Rect!.SizeDelta = option.Rect.SizeDelta with { Y = height };
            // The divider lies on an option's top edge, so the first one hides it.
            option.Find(Divider)!.SetActive(i > 0);
        }
    }

    /// <summary>As wide as the parent.</summary>
    private static void Stretch(Node node, float height)
    {
        // Both anchors lie on the parent's top edge, so the second number of SizeDelta is the
        // height itself and ShareHeight can change it without touching the width.
        var rect = node.Rect!;
        (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta) = (new(0, 1), new(1, 1), new(0, height));
    }
}

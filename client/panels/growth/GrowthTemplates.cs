using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The sheet on which a spirit's growth is chosen.</summary>
internal static class GrowthTemplates
{
    public const float Gap = 12;

    private const float GroupHeight = 172;
    private const float OptionHeight = 80;
    private static readonly Color Ground = Color.Hex("173A44");

    private static readonly Template<GrowthOptionView> Option = new("Growth Option", root =>
    {
        Stretch(root, OptionHeight);
        var view = root.Add<GrowthOptionView>();
        view.MainIcon = root.Image("Sign", (Sprite?)null, 14, 14, 52, 52);
        var words = root.Cover("Words");
        (words.Rect!.SizeDelta, words.Rect.AnchoredPosition) = (new(-88, 0), new(34, 0));
        words.Add<ColumnLayout>(c => c.ChildAlignment = new(0, 0.5f));
        view.TitleLabel = AddLine(words, Weight.SemiBold, Color.White);
        view.RangeLabel = AddLine(words, Weight.Regular, Palette.Mist);
        return view;
    });

    private static readonly Template<GrowthGroupView> Group = new("Growth Group", root =>
    {
        root.Rect!.SizeDelta = new(290, GroupHeight);
        var ground = root.Cover("Ground").Show(Assets.Sprite(UiPictures.CellForm));
        (ground.Color, ground.CatchesPointer) = (Ground, true);
        root.Cover("Rim").Show(Assets.Sprite(UiPictures.CellRim)).Color = Palette.Veil.WithAlpha(0.8f);
        var view = root.Add<GrowthGroupView>();
        view.OptionParent = root.Cover("Options");
        view.OptionParent.Add<ColumnLayout>(c => (c.ChildAlignment, c.Padding) = (new(0, 0.5f), new(0, 4, 0, 4)));
        view.GrowthOptionViewPrefab = Option;
        view.HighlightGraphics = [root.Highlight(UiPictures.CellHighlight, Palette.Veil)];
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

    private static Label AddLine(Node words, Weight weight, Color color)
    {
        var label = words.Label("Line", 0, 0, 100, 26, 18, weight, color);
        Stretch(label.Node, 26);
        label.Leading = 1.25f;
        return label;
    }

    /// <summary>As wide as the parent.</summary>
    private static void Stretch(Node node, float height)
    {
        var rect = node.Rect!;
        (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta) = (new(0, 1), new(1, 1), new(0, height));
    }
}

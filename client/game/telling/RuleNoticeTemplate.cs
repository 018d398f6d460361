using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the two places beside the hints where rules are named.</summary>
internal static class RuleNoticeTemplate
{
    private const float Edge = 16, Gap = 14, HintHandle = 30, Height = 70, PlateWidth = 240, PlateGap = 12, Art = 58, Rim = 6, TitleHeight = 22, TextSize = 18, Step = 12;

    public static RuleNotices Create(Node parts, HUDView strip)
    {
        var root = parts.Cover("Rule Notices");
        return root.Add<RuleNotices>(notices =>
            (notices.HUDView, notices.PlateSide, notices.FarSide) = (strip, AddPlace(root, isRight: true), AddPlace(root, isRight: false)));
    }

    /// <summary>As wide as its text, and at most as the hints allow. Two lines are no higher than a plate; more make it grow away from the strip.</summary>
    public static void Fit(RuleNotice notice, float hints)
    {
        const float screen = 1920, left = Rim + Art + 12;
        float most = (screen - hints) / 2 - Edge - Gap - (notice.Node.Rect!.Pivot.X == 0 ? HintHandle : 0) - left - Edge;
        float width = Math.Clamp(MathF.Ceiling(Math.Max(notice.TitleLabel.PreferredSize.X, notice.TextLabel.PreferredSize.X)), PlateWidth - left - Edge, most);
        float text = FindTextHeight(notice, width);

        // Lines of one length: the last one holds no single word.
        while (width - Step > Math.Max(notice.TitleLabel.PreferredSize.X, PlateWidth - left - Edge) && FindTextHeight(notice, width - Step) == text)
            width -= Step;

        // It covers the plates of kingdom and scenario as a whole, or not at all.
        if (notice.Node.Rect!.Pivot.X == 1 && left + width + Edge > PlateWidth + Rim)
            text = FindTextHeight(notice, width = Math.Max(width, 2 * PlateWidth + PlateGap - left - Edge));

        float height = Math.Max(Height, TitleHeight + text + Rim), top = (height - TitleHeight - text) / 2;
        notice.TitleLabel.Node.Rect!.Place(left, top, width, TitleHeight);
        notice.TextLabel.Node.Rect!.Place(left, top + TitleHeight, width, text);
        notice.Node.Rect.SetSize(left + width + Edge, height);
    }

    private static float FindTextHeight(RuleNotice notice, float width)
    {
        notice.TextLabel.Node.Rect!.SetSize(width, 0);
        return notice.TextLabel.PreferredSize.Y;
    }

    private static RuleNotice AddPlace(Node root, bool isRight)
    {
        int side = isRight ? 1 : 0;
        var node = Node.Ui("Rule Notice", root);
        node.Rect!.Pin(new(side, 1), new(side, 0)).AnchoredPosition = new(isRight ? -Edge : Edge, Edge);
        node.SetActive(false);
        var view = node.Add<RuleNotice>();
        view.Group = node.Add<CanvasGroup>(static group => (group.BlocksPointer, group.Flatten) = (false, true));
        node.DenseGround("frames/panel-ink");
        node.Light(UiPictures.PanelHighlight, Palette.Gold);
        view.Picture = node.Image("Art", (Sprite?)null, Rim, Rim, Art, Art);
        view.TitleLabel = node.Line("", 0, 0, 0, TitleHeight, TextSize, Weight.Bold, Palette.Gold, align: 0);
        (view.TitleLabel.Leading, view.TitleLabel.MinimumSize) = (1.1f, Palette.Caption);
        view.TextLabel = node.Label("Text", 0, 0, 0, 0, TextSize, Weight.Medium);
        view.TextLabel.Leading = 1.15f;
        node.LetPointerPass();
        return view;
    }
}

/*
 * Builds the node trees for both sides of adversary and scenario cards, and for rule sheets. Each
 * template calls Begin or BeginBack first, which creates the view with its picture, frame and
 * title, then adds its own parts and hands the root to End. Begin sets a small picture at the left
 * and leaves the right to rows or text, while BeginBack lets the picture cover the side. The
 * labels for a card's own words start out empty, and the view's fields are the handles by which
 * they are filled later.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Both sides of the cards of kingdoms and scenarios.</summary>
internal static class ModifierCardTemplates
{
    /// <summary>
    /// Rows are laid out 86 apart, so this height leaves a gap of 6 between them.
    /// </summary>
    private const float LevelHeight = 80;
    private const float SmallestTitle = 26;

    /// <summary>Can still be read where the manual shows the card smaller.</summary>
    private const float SmallText = 17.2f;
    private static readonly Color Well = Color.Hex("2A1D22"), LevelGround = Color.Hex("14303A"), ActiveGround = Color.Hex("57302E");
    private static readonly Color Easier = Color.Hex("6FD08A"), Harder = Color.Hex("FF8A6B"), Flavor = Color.Hex("E8D9B8");

    public static readonly Template<CardView> AdversaryFront = new("AdversaryCardFront", root =>
    {
        // The picture ends at 72 + 200 = 272. The wells follow from 284 to 450 and from 458 to
        // 584, so a change of height in one has to be carried on to those below.
        var view = Begin<AdversaryCardView>(root, "frames/adversary-card", 16, 72, 300, 200);

        // Right above the numbers, below the name.
        view.TitleLabel!.Size = 30;
        // Begin puts the title box at 16 to 64, which reaches into the line at 48. A positive y
        // moves it up, to 6 to 54.
        view.TitleLabel.Node.Rect!.AnchoredPosition += new Vector2(0, 10);
        root.Line("Level (difficulty), fear cards (I/II/III)", 340, 48, 534, 25, SmallText, Weight.Medium, Palette.Mist, align: 0);
        view.StageIIEscalationLabel = AddWell(root, 284, 166, "frames/escalation");
        view.AdditionalLossConditionLabel = AddWell(root, 458, 126, "frames/loss");
        // The label's parent is the well itself, so this one node holds the ground, the sign and
        // the text.
        view.LossContainer = view.AdditionalLossConditionLabel.Node.Parent;
        // The rows start at 72, 158 and so on to 502, and the last ends at 582. The array keeps
        // this order, top row first.
        view.LevelViews = [.. Enumerable.Range(0, 6).Select(i => AddLevel(root.Box("Level", 330, 72 + i * 86, 554, LevelHeight)))];
        return End(root, view);
    });

    public static readonly Template<CardView> AdversaryBack = new("AdversaryCardBack", root =>
    {
        var view = BeginBack<AdversaryCardView>(root, "frames/adversary-back");
        // This box and that of the level both end at 856 and are aligned right, so the two numbers
        // share an edge.
        view.BaseDifficultyLabel = root.Line("", 560, 546, 296, 26, Palette.Caption, Weight.SemiBold, Palette.Bone, align: 1);
        view.ActiveLevelLabel = root.Line("", 700, 480, 156, 66, 56, Weight.Light, Palette.Gold, align: 1);
        view.ActiveLevelLabel.Node.Caption("Level", 0, -15, 156, Palette.Bone, align: 1);
        return End(root, view);
    });

    public static readonly Template<CardView> ScenarioFront = new("ScenarioCardFront", root =>
    {
        // The front of a scenario is the side with the large picture, hence BeginBack. Its rules
        // are on the back, which BuildRules makes with Begin.
        var view = BeginBack<ScenarioCardView>(root, "frames/scenario-back");
        var veil = root.Box("Story", 24, 24, 852, 108);
        veil.Show(Assets.Sprite(UiPictures.WideCardForm)).Color = Palette.Ink.WithAlpha(0.72f);
        view.FlavorLabel = Text(veil, 28, 8, 796, 92, 22, Flavor);
        view.FlavorLabel.Alignment = new(0, 0.5f);
        (view.EasierContainer, view.EasierLabel) = AddNotes(root, 44, "Easier", Easier);
        (view.HarderContainer, view.HarderLabel) = AddNotes(root, 456, "Harder", Harder);
        view.GuardTheIslesHeartOverlay = root.Image("Sign", "icons/GuardTheIslesHeart", 788, 470, 76, 76).Node;
        return End(root, view);
    });

    public static readonly Template<CardView> ScenarioBack = new("ScenarioCardBack", static root => BuildRules(root, "frames/scenario-card"));

    /// <summary>For what has no card of its own. It can be lower, and nothing lies over its picture.</summary>
    public static readonly Template<CardView> RuleSheet = new("RuleSheet", static root => BuildRules(root, "frames/rules-card"));

    /// <summary>
    /// RuleSheets casts the result to ScenarioCardView and shortens it by the smaller unused height
    /// of the two texts: with 186 free in the body and 90 in the story, 90 are cut. Both boxes
    /// therefore have to end close to the foot, now at 572 and 578.
    /// </summary>
    private static CardView BuildRules(Node root, string frame)
    {
        var view = Begin<ScenarioCardView>(root, frame, 16, 72, 300, 200);
        view.DifficultyLabel = root.Line("", 640, 24, 228, 32, 21, Weight.SemiBold, Palette.Gold, align: 1);
        view.FlavorLabel = Text(root, 24, 288, 284, 290, Palette.Rules, Flavor);
        var paper = root.Box("Paper", 330, 72, 554, 512);
        paper.Show(Assets.Sprite(UiPictures.PaperForm));
        // The text must stay a direct child of the paper, because RuleSheets takes the label's
        // parent for the paper when it cuts the sheet.
        view.BodyLabel = Text(paper, 24, 14, 508, 486, Palette.Rules, Palette.PaperInk);
        view.BodyLabel.Leading = 1.3f;
        return End(root, view);
    }

    private static T Begin<T>(Node root, string frame, float left, float top, float width, float height)
        where T : CardView, new()
    {
        var view = CardParts.Begin<T>(root, CardParts.Wide);
        view.CardImageAtlasPath = "scenes";
        CardParts.AddArt(root, view, left, top, width, height);
        CardParts.Frame(root, frame);
        view.TitleLabel = root.Line("", 36, 16, 610, 48, Palette.PanelTitle, Weight.SemiBold, Palette.Bone, align: 0);
        view.TitleLabel.MinimumSize = SmallestTitle;
        return view;
    }

    /// <summary>The picture covers the whole side, the name stands at its foot.</summary>
    private static T BeginBack<T>(Node root, string frame)
        where T : CardView, new()
    {
        var view = CardParts.Begin<T>(root, CardParts.Wide);
        view.CardImageAtlasPath = UiPictures.WideArt;
        // There is no sprite yet. The node is assigned here directly, as this side doesn't use
        // AddArt.
        view.CardImage = root.Cover("Art").Show(null);
        CardParts.Frame(root, frame);
        view.TitleLabel = root.Line("", 44, 500, 640, 64, Palette.ScreenTitle, Weight.Light, Color.White, align: 0);
        view.TitleLabel.MinimumSize = SmallestTitle;
        return view;
    }

    /// <summary>
    /// Comes last in each template, once the parts are in place, and returns the base type that
    /// Template&lt;CardView&gt; asks for.
    /// </summary>
    private static CardView End(Node root, CardView view) => CardParts.End(root, view, UiPictures.WideCardForm, UiPictures.FullCardHighlight);

    private static Label Text(Node parent, float left, float top, float width, float height, float size, Color color)
    {
        var label = parent.Label("Text", left, top, width, height, size, Weight.Regular, color);
        // The given size is where the text starts and this is its lower bound. Wells and level
        // rows already start at SmallestRules, so their text has no room to shrink.
        label.MinimumSize = Palette.SmallestRules;
        return label;
    }

    private static Label AddWell(Node root, float top, float height, string sign)
    {
        var well = root.Box("Well", 16, top, 300, height);
        well.Show(Assets.Sprite(UiPictures.CellForm)).Color = Well;
        well.Image("Sign", sign, 12, 10, 32, 32);
        // The text starts at 12 and is 20 lower than the well, which leaves 8 at the foot.
        var label = Text(well, 54, 12, 236, height - 20, Palette.SmallestRules, Palette.Bone);
        label.Leading = 1.3f;
        return label;
    }

    private static AdversaryLevelView AddLevel(Node row)
    {
        row.Show(Assets.Sprite(UiPictures.CellForm)).Color = LevelGround;
        // The ground of the active level and its golden edge hang on one node, so ActiveIndicator
        // stands for both.
        var active = row.Cover("Active");
        active.Show(Assets.Sprite(UiPictures.CellForm)).Color = ActiveGround;
        // 20 above and 20 below: the edge is 40 high and centred in the row.
        active.Image("Edge", (Sprite?)null, 6, 20, 4, LevelHeight - 40).Color = Palette.Gold;
        var view = row.Add<AdversaryLevelView>();
        view.ActiveIndicator = active;
        view.ActiveNumberColor = Palette.Gold;
        view.NumberColor = Palette.Mist;
        view.LevelLabel = row.Line("", 14, 4, 86, 44, 27, Weight.Regular, Palette.Mist);
        view.FearLabel = row.Line("", 8, 48, 98, 24, SmallText, Weight.Medium, Palette.Mist);
        view.EffectsLabel = Text(row, 108, 4, 430, LevelHeight - 8, Palette.SmallestRules, Palette.Bone);
        (view.EffectsLabel.Leading, view.EffectsLabel.Alignment) = (1.25f, new(0, 0.5f));
        // The row can't be clicked until Interactable is set.
        view.LevelButton = row.Add<Button>(b => b.Interactable = false);
        return view;
    }

    /// <summary>
    /// Returns the box along with its label, so that the view can address the heading and the
    /// ground together with the text. At 44 and 456 the two boxes leave 12 between them.
    /// </summary>
    private static (Node Container, Label Label) AddNotes(Node root, float left, string caption, Color color)
    {
        var box = root.Box(caption, left, 388, 400, 96);
        box.Show(Assets.Sprite(UiPictures.CellForm)).Color = LevelGround.WithAlpha(0.92f);
        box.Caption(caption, 20, 10, 300, color).Size = SmallText;
        return (box, Text(box, 20, 32, 360, 58, Palette.Rules, Palette.Bone));
    }
}

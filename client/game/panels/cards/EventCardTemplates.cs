/*
 * Builds the node trees for the full and small faces of four kinds of card. Each template begins a
 * view with CardParts.Begin, adds picture, frame and labels, hands the changing ones to the view's
 * fields, and closes with CardParts.End, for small faces by way of EndSmall. What depends on the
 * card stays empty here and is filled later by the view's Configure. Arrays handed over must match
 * in length and order, for the views walk through them with one index.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The faces of fear, invader, blight and terror-level cards.</summary>
internal static class EventCardTemplates
{
    /// <summary>Can still be read where the card library shows four cards side by side.</summary>
    private const float SmallText = 16.5f;

    /// <summary>The text of terror levels has words at a quarter of its size, and they must be read, too.</summary>
    private const float SmallestWords = Palette.Caption, ShareOfSmallestWords = 0.25f;
    /// <summary>
    /// The first two colour the title line of a blight card by its state; the last is for the
    /// heading on its paper.
    /// </summary>
    private static readonly Color Healthy = Color.Hex("9BE39A"), Blighted = Color.Hex("E6A0C4"), Warning = Color.Hex("7A5C2E");
    private static readonly Color StageText = Color.Hex("F0C6A8");

    /// <summary>
    /// Row i belongs to terror level i + 1, and FearCardView marks the row of the current level by
    /// that index.
    /// </summary>
    public static readonly Template<CardView> FearFull = new("FearCardFront", root =>
    {
        var view = CardParts.Begin<FearCardView>(root, CardParts.Full);
        AddArt(root, view, 16, 104, 468, 180);
        CardParts.Frame(root, "frames/fear-card");
        AddTitle(root, view);
        view.TerrorLevelActiveImages = new Image[3];
        view.TerrorLevelLights = new Glow[3];
        view.TerrorLevelLabels = new Label[3];

        for (int i = 0; i < 3; i++)
        {
            // The rows stand 128 apart but are 152 high, so each overlaps the one before by 24:
            // the tops are 280, 408 and 536.
            var row = root.Box("Level " + (i + 1), 0, 280 + i * 128, 500, 152);
            row.Cover("Passive").Show(Assets.Sprite("frames/fear-row-passive"));
            view.TerrorLevelActiveImages[i] = row.Cover("Active").Show(Assets.Sprite("frames/fear-row-active"));
            // At the middle of the numeral below: 16 + 67 / 2 is 49.5, and 46 + 60 / 2 is 76.
            view.TerrorLevelLights[i] = row.Box("Light", 49, 76, 1, 1).Add<Glow>(static glow => (glow.Color, glow.Radius) = (Palette.Fear, 34));
            row.Line(GameConstants.TerrorLevelNames[i], 16, 46, 67, 60, 23, Weight.Bold, Color.White);
            view.TerrorLevelLabels[i] = Paragraph(row, 98, 20, 370, 112, Palette.Rules);
            // FearCardView dims the lines that don't count through this group, and skips a label
            // that has none.
            view.TerrorLevelLabels[i].Node.Add<CanvasGroup>();
        }

        return CardParts.End(root, view, UiPictures.FullCardForm, UiPictures.FullCardHighlight);
    });

    /// <summary>
    /// Has no rows, so the view's arrays stay empty and its loops do nothing; only the current
    /// level is written.
    /// </summary>
    public static readonly Template<CardView> FearSmall = new("FearSmallCardFront", root =>
    {
        var view = CardParts.Begin<FearCardView>(root, CardParts.Small);
        AddSmallFace(root, view, "frames/small-fear");
        root.Image("Sign", "icons/Fear", 25, 12, 50, 50);
        view.TerrorLevelLabel = AddSmallWord(root);
        return EndSmall(root, view);
    });

    public static readonly Template<CardView> InvaderFull = new("InvaderCardFront", root =>
    {
        var view = CardParts.Begin<InvaderCardView>(root, CardParts.Full);
        AddArt(root, view, 18, 18, 464, 500, UiPictures.TallArt);
        view.FrameImage = CardParts.Frame(root);
        // The order is that of the stages: InvaderCardView takes the sprite at Stage - 1, so stage
        // 2 gets the second.
        view.StageFrames = [.. GameConstants.TerrorLevelNames.Take(3).Select(name => Assets.Sprite("frames/invader-card-" + name))];
        var medals = root.Box("Lands", 18, 430, 464, 152);
        medals.Add<RowLayout>(r => (r.Spacing, r.ChildAlignment) = (16, new(0.5f, 0.5f)));
        view.LandImages = [AddMedal(medals), AddMedal(medals)];
        // Taken once both medals are in. The slot is the medal itself, so hiding it for a card
        // with one land takes the sign along.
        view.LandSlots = [.. medals.Children];
        view.LandsLabel = root.Line("", 30, 592, 440, 44, 33, Weight.SemiBold, Palette.Bone);
        // Two lands are joined by " or " in this one line, which may shrink from 33 to 24 to hold
        // them.
        view.LandsLabel.MinimumSize = 24;
        AddStage(root, view, 638);
        view.EscalationImage = root.Image("Escalation", "frames/escalation", 400, 30, 76, 76);
        return CardParts.End(root, view, UiPictures.FullCardForm, UiPictures.FullCardHighlight);
    });

    public static readonly Template<CardView> InvaderSmall = new("InvaderSmallCardFront", root =>
    {
        var view = CardParts.Begin<InvaderCardView>(root, CardParts.Small);
        view.CardImageAtlasPath = UiPictures.SmallArt;
        view.CardImage = root.Cover("Art").Show(null);
        view.FrameImage = CardParts.Frame(root);
        view.StageFrames = [.. GameConstants.TerrorLevelNames.Take(3).Select(name => Assets.Sprite("frames/small-invader-" + name))];
        var lands = root.Box("Lands", 4, 12, 92, 54);
        // Two signs of 46 drawn together by 2 take 90 of the 92.
        lands.Add<RowLayout>(r => (r.Spacing, r.ChildAlignment) = (-2, new(0.5f, 0.5f)));
        view.LandImages = [lands.Image("Land", (Sprite?)null, 0, 0, 46, 46), lands.Image("Land", (Sprite?)null, 0, 0, 46, 46)];
        // Here the slot is the sign's own node, as there is no medal around it.
        view.LandSlots = [.. lands.Children];
        view.StageLabel = AddStageNumber(root);
        view.EscalationImage = root.Image("Escalation", "frames/escalation", 70, -6, 34, 34);
        return EndSmall(root, view);
    });

    /// <summary>
    /// Holds both frames and both title colours, so that one view can show either state of the
    /// card.
    /// </summary>
    public static readonly Template<CardView> BlightFull = new("BlightCard", root =>
    {
        var view = CardParts.Begin<BlightCardView>(root, CardParts.Full);
        AddArt(root, view, 16, 104, 468, 236);
        view.FrameImage = CardParts.Frame(root);
        (view.HealthyFrame, view.BlightedFrame) = (Assets.Sprite("frames/blight-card-healthy"), Assets.Sprite("frames/blight-card-blighted"));
        // With null, AddTitle leaves the view's TitleLabel alone; that field is set to the line
        // below instead.
        view.CardTitleLabel = AddTitle(root, null);
        view.TitleLabel = root.Line("", 40, 362, 240, 26, 19, Weight.SemiBold, Color.White, align: 0);
        (view.HealthyTitleColor, view.BlightedTitleColor) = (Healthy, Blighted);
        root.Line("per Spirit", 40, 388, 240, 26, 18, Weight.Regular, Palette.Bone, align: 0);
        view.NumberLabel = root.Line("", 280, 362, 120, 54, 46, Weight.Bold, Color.White, align: 1);
        root.Image("Blight", "icons/Blight", 414, 362, 54, 54);

        var paper = root.Box("Paper", 36, 454, 428, 212);
        // Places the paragraphs under each other from the upper left, which is why they are all
        // made at 0, 0.
        paper.Add<ColumnLayout>(c => c.ChildAlignment = new(0, 1));
        view.RulesLabel = Paragraph(paper, 0, 0, 428, 40, 21, fits: true);
        view.BlightedTitleLabel = Paragraph(paper, 0, 0, 428, 30, SmallText, fits: true);
        view.BlightedTitleLabel.Leading = 2.4f;
        view.BlightedTitleLabel.Weight = Weight.SemiBold;
        view.BlightedTitleLabel.Color = Warning;
        view.BlightedTitleLabel.Tracking = Palette.CaptionTracking;
        view.BlightedEffectLabel = Paragraph(paper, 0, 0, 428, 40, 21, fits: true);
        return CardParts.End(root, view, UiPictures.FullCardForm, UiPictures.FullCardHighlight);
    });

    public static readonly Template<CardView> BlightSmall = new("BlightSmallCard", root =>
    {
        var view = CardParts.Begin<BlightCardView>(root, CardParts.Small);
        view.CardImageAtlasPath = UiPictures.SmallArt;
        view.CardImage = root.Cover("Art").Show(null);
        view.FrameImage = CardParts.Frame(root);
        (view.HealthyFrame, view.BlightedFrame) = (Assets.Sprite("frames/small-blight-healthy"), Assets.Sprite("frames/small-blight-blighted"));
        root.Image("Sign", "icons/Blight", 25, 14, 50, 50);
        view.TitleLabel = AddSmallWord(root);
        view.UseShortTitle = true;
        view.HealthyTitleColor = Healthy;
        view.BlightedTitleColor = Blighted;
        return EndSmall(root, view);
    });

    public static readonly Template<CardView> TerrorFull = new("TerrorLevelCard", root =>
    {
        var view = CardParts.Begin<TerrorLevelCardView>(root, CardParts.Full);
        AddArt(root, view, 18, 18, 464, 420, UiPictures.TallArt);
        CardParts.Frame(root, "frames/terror-card");
        root.Image("Hexagon", UiPictures.Hexagon, 170, 316, 160, 160);
        // Centred on the hexagon like the numeral: 208 + 84 / 2 and 170 + 160 / 2 are both 250.
        view.VictorySign = root.Image("Victory", "icons/Sun", 208, 354, 84, 84).Node;
        view.TerrorLevelLabel = root.Line("", 170, 316, 162, 160, 62, Weight.Bold, Color.White);
        view.TitleLabel = root.Line("", 30, 478, 440, 36, 22, Weight.SemiBold, Palette.Bone);
        view.TitleLabel.Tracking = 3;
        // Four times the caption size, so words set at a quarter come out as large as a caption.
        view.BodyLabel = Paragraph(root, 30, 527, 440, 138, SmallestWords / ShareOfSmallestWords);
        view.BodyLabel.Alignment = new(0.5f, 0.5f);
        view.BodyLabel.Leading = 1.36f;
        view.BodyLabel.Weight = Weight.SemiBold;
        return CardParts.End(root, view, UiPictures.FullCardForm, UiPictures.FullCardHighlight);
    });

    /// <summary>
    /// Has neither title nor body, so only the numeral and the victory sign are handed to the view.
    /// </summary>
    public static readonly Template<CardView> TerrorSmall = new("TerrorLevelSmallCard", root =>
    {
        var view = CardParts.Begin<TerrorLevelCardView>(root, CardParts.Small);
        AddSmallFace(root, view, "frames/small-terror");
        root.Image("Hexagon", UiPictures.Hexagon, 18, 16, 64, 64);
        view.VictorySign = root.Image("Victory", "icons/Sun", 32, 30, 36, 36).Node;
        view.TerrorLevelLabel = root.Line("", 18, 16, 65, 64, 26, Weight.Bold, Color.White);
        return EndSmall(root, view);
    });

    private static void AddArt(Node root, CardView view, float left, float top, float width, float height, string atlas = "scenes")
    {
        view.CardImageAtlasPath = atlas;
        CardParts.AddArt(root, view, left, top, width, height);
    }

    private static Label AddTitle(Node root, CardView? view)
    {
        var label = root.Label("Title", 112, 14, 372, 80, Palette.CardTitle, Weight.SemiBold);
        label.Alignment = new(0, 0.5f);
        label.Leading = 1.14f;
        label.MinimumSize = Palette.CardTitleOfTwoLines;

        if (view != null)
            view.TitleLabel = label;

        return label;
    }

    /// <summary>Dark text on paper, set smaller only if it must be.</summary>
    private static Label Paragraph(Node parent, float left, float top, float width, float height, float size, bool fits = false)
    {
        var label = parent.Label("Text", left, top, width, height, size, Weight.Regular, Palette.PaperInk);
        label.Leading = 1.36f;

        // Text in a fixed box stands in the middle of its height and may shrink to SmallestRules.
        // Paragraphs that fit keep the label's defaults, as a column places them.
        if (!fits)
            (label.Alignment, label.MinimumSize) = (new(0, 0.5f), Palette.SmallestRules);

        return label;
    }

    private static Image AddMedal(Node parent)
    {
        var medal = parent.Box("Medal", 0, 0, 152, 152);
        medal.Show(Assets.Sprite(UiPictures.Medal));
        // Centred across, 24 + 104 + 24 being 152, and 2 above the middle in height, with 22 over
        // it and 26 under it.
        return medal.Image("Land", (Sprite?)null, 24, 22, 104, 104);
    }

    /// <summary>
    /// Word and number are separate labels, so that the view changes only the number; the row keeps
    /// the pair centred.
    /// </summary>
    private static void AddStage(Node root, InvaderCardView view, float top)
    {
        var row = root.Box("Stage", 30, top, 440, 24);
        row.Add<RowLayout>(r => (r.Spacing, r.ChildAlignment) = (8, new(0.5f, 0.5f)));
        row.Line("STAGE", 0, 0, 66, 22, SmallText, Weight.SemiBold, StageText).Tracking = 2;
        view.StageLabel = row.Line("", 0, 0, 28, 22, SmallText, Weight.SemiBold, StageText, align: 0);
    }

    /// <summary>
    /// For small faces whose frame stays the same. Invader and blight cards build theirs by hand,
    /// since they must keep the frame image for the view.
    /// </summary>
    private static void AddSmallFace(Node root, CardView view, string frame)
    {
        view.CardImageAtlasPath = UiPictures.SmallArt;
        view.CardImage = root.Cover("Art").Show(null);
        CardParts.Frame(root, frame);
    }

    /// <summary>On a small card. It is read even in the row of discarded ones.</summary>
    public static Label AddStageNumber(Node root) => root.Line("", 0, 74, 100, 22, Palette.Rules, Weight.Bold, Color.White);

    private static Label AddSmallWord(Node root) => root.Line("", 0, 74, 100, 22, Palette.SmallestRules, Weight.Bold, Color.White);

    /// <summary>
    /// Closes the four small faces. Button, tooltip and effects are added after CardParts.End,
    /// whose result isn't needed because the view itself is returned.
    /// </summary>
    private static CardView EndSmall(Node root, CardView view)
    {
        CardParts.End(root, view, UiPictures.SmallCardForm, UiPictures.SmallCardHighlight);
        CardChoices.AddButton(root, view);
        CardParts.AddTooltip(root, view, isAbove: true);
        CardChoices.AddEffects(root, view, showSpirit: true);
        return view;
    }
}

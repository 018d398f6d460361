using System.Numerics;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// Builds each page of the manual from its text: the heading in the first line, then perhaps what is shown beside it,
/// as in "[card FlashFloods]", and below an empty line what the page says.
/// </summary>
public static class HelpPages
{
    /// <summary>Of the templates.</summary>
    public const string Folder = "Help/";

    /// <summary>Of the texts and the table of contents, among the assets.</summary>
    public const string Texts = "texts/help/", Contents = Texts + "contents";

    public const float Width = 1400, HeadingTop = 36, BodyTop = 112, PictureTop = 44;
    private const float TextSize = 25, Gap = 56;

    /// <summary>The letters are larger than on cards, and so is the room before them.</summary>
    private const string Bullet = "•<indent=28>";

    /// <summary>Paper over the corners of a picture, which may be made of several.</summary>
    private const string Corners = "help/corners";
    private const float CornerRadius = 16;
    private static readonly SKColor PaperBehindPictures = SKColor.Parse("F4EBD6");

    private static readonly Vector2 CardSize = new(500, 700), WideCardSize = new(900, 600);

    public static void Register()
    {
        Assets.AddPicture(Corners, new(3 * CornerRadius), PaintCorners, border: CornerRadius + 2);

        foreach (var page in new HelpDataModel(Assets.Text(Contents) ?? "").Sections.SelectMany(static section => section.Pages))
            if (Assets.Text(Texts + page.Name) is { } text)
                Assets.AddTemplate(Folder + page.Name, new Template<HelpPageView>(page.Name, root => Build(root, text)));
    }

    private static void PaintCorners(SKCanvas canvas)
    {
        using var picture = new SKRoundRect(SKRect.Create(3 * CornerRadius, 3 * CornerRadius), CornerRadius);
        canvas.ClipRoundRect(picture, SKClipOperation.Difference, antialias: true);
        canvas.DrawColor(PaperBehindPictures);
    }

    private static HelpPageView Build(Node root, string text)
    {
        string[] parts = text.ReplaceLineEndings("\n").Split("\n\n", 2);
        string[] head = parts[0].Split('\n');
        root.Rect!.Pin(new(0, 1));
        root.Rect.SizeDelta = new(Width, 0);
        var view = root.Add<HelpPageView>();
        view.Picture = head.Length > 1 ? AddPicture(root, head[1].Trim('[', ']').Split(' ')) : null;
        view.Board = view.Picture?.Get<BoardLookPreview>();
        float width = view.Picture == null ? Width : Width - view.Picture.Rect!.SizeDelta.X - Gap;
        view.Heading = root.Line(head[0], 0, HeadingTop, width, 56, Palette.ScreenTitle - 6, Weight.SemiBold, Palette.PaperInk, align: 0);
        view.Body = root.Label("Body", 0, BodyTop, width, 100, TextSize, Weight.Regular, Palette.PaperInk);
        (view.Body.Text, view.Body.Leading) = (parts[^1].TrimEnd().Replace("{bullet}", Bullet, StringComparison.Ordinal), 1.4f);
        return view;
    }

    /// <summary>In the upper right corner. Spirits and kingdoms have more to read than cards.</summary>
    private static Node AddPicture(Node root, string[] words)
    {
        bool isWide = words[0] is "spirit" or "adversary" or "scenario";
        var size = isWide ? WideCardSize : words[0] is "board" or "picture" ? new(600) : CardSize;
        float width = isWide ? 740 : words[0] is "board" ? 600 : 500, scale = width / size.X;
        var frame = root.Box("Picture", Width - width, PictureTop, width, size.Y * scale);

        if (words[0] == "picture")
        {
            frame.Add<Mask>();

            // One lies over the other.
            foreach (string picture in words[1..])
                frame.Cover(picture).Show(Assets.Sprite(picture)).Cover = true;

            frame.Cover(Corners).Show(Assets.Sprite(Corners));
            return frame;
        }

        if (words[0] == "board")
        {
            var picture = frame.Cover("Board").Show(null);
            frame.Add<BoardLookPreview>(board => (board.Board, board.Picture) = (words[1], picture));
            return frame;
        }

        // Cards hang on their middle.
        var place = Node.Ui("Place", frame);
        place.Rect!.SizeDelta = default;
        place.Add<AddCardViewHere>(card =>
        {
            (card.CardIdentifier, card.Scale) = (words[1], scale);
            (card.IsSpirit, card.IsFearCard, card.IsInvaderCard) = (words[0] == "spirit", words[0] == "fear", words[0] == "invader");
            (card.IsBlightCard, card.IsAdversary, card.IsScenario) = (words[0] == "blight", words[0] == "adversary", words[0] == "scenario");
        });
        return frame;
    }
}

/*
 * Registers the pictures of the new-game screen with Assets: backgrounds, tiles, medals, banners,
 * signs and the shapes that mark the place of a board. Register is the entry; it hands over an
 * address, a size and a callback, and the painting methods do their work when that callback runs.
 * Code that shows a picture asks for the same address, through a constant or a Get method. What
 * depends on the kind of board is derived from one outline, GetCorners, so that the sizes given to
 * the layout and the painted shapes agree.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.View.CardArt;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View;

/// <summary>Pictures that only the new-game screen needs. They are painted when they are first shown.</summary>
internal static class NewGamePictures
{
    public const string BalancedBackground = "newgame/balanced", ThematicBackground = "newgame/thematic";

    /// <summary>Spirits as tiles; an atlas.</summary>
    public const string Tiles = "newgame-tiles";
    public const string TileRim = "newgame/tile-rim", TileShade = "newgame/tile-shade";

    /// <summary>Behind a picture: until it is painted, nothing shines through its tile.</summary>
    public const string TileGround = "newgame/tile-ground";

    /// <summary>White, to be tinted: the line around a round picture, the light along a side, and the place of a board.</summary>
    public const string MedalRim = "newgame/medal-rim", SideLight = "newgame/side";
    public const string TurnSign = "newgame/turn", WhiteDot = "newgame/dot", DifficultyMark = "newgame/mark";
    public const string IslandHalo = "newgame/island-halo";
    public const string BalancedSign = "newgame/sign-balanced", ThematicSign = "newgame/sign-thematic";

    /// <summary>
    /// Tile, ground and shade share this size and the same corners, so they can lie on each other
    /// without an offset.
    /// </summary>
    public static readonly Vector2 TileSize = new(174, 154);

    /// <summary>
    /// MedalSide is the diameter of the round picture; the rim is painted on a picture 10 larger,
    /// so a change here moves both.
    /// </summary>
    private const float MedalSide = 114, TileCorner = 20;
    private static readonly Vector2 ScreenSize = new(1920, 1080);

    /// <summary>An outline as large as a single board on the island.</summary>
    private const float EmptyUnits = NewGameTemplates.UnitsPerLength * NewGameIslandView.LargestZoom;

    /// <summary>Around the outline of a board, in units of its shape.</summary>
    private const float PlaceRoom = 0.6f;

    /// <summary>Kingdoms and scenarios as wide pictures, an atlas; the white line around them, to be tinted, and what is seen before they are painted.</summary>
    public const string Banners = "newgame-banners";
    public const string BannerRim = "newgame/banner-rim", BannerGround = "newgame/banner-ground";

    /// <summary>White, to be tinted: on the button of the chosen level.</summary>
    public const string LevelLight = "newgame/level";

    /// <summary>
    /// Shared by the rim, the ground and the clipping of the banners; with different corners the
    /// picture would show outside its line.
    /// </summary>
    private static readonly Leaf BannerLeaf = new(40, 14);

    /// <summary>
    /// The name has to be the identifier of the spirit: Register takes it from CardPictures, and
    /// NewGameSpiritItemView asks by Spirit.Identifier.
    /// </summary>
    public static string GetMedal(string spirit) => "newgame-medals/" + spirit;
    public static string GetHalo(bool isThematic) => isThematic ? "newgame/halo-thematic" : "newgame/halo-balanced";
    public static string GetPlace(bool isThematic) => isThematic ? "newgame/place-thematic" : "newgame/place-balanced";

    /// <summary>A dashed outline that asks for a board.</summary>
    public static string GetEmptyPlace(bool isThematic) => isThematic ? "newgame/empty-thematic" : "newgame/empty-balanced";

    /// <summary>
    /// In units of the board shape, not in pixels; it comes from the same painter that Register
    /// uses, so it covers the glow around the board, too.
    /// </summary>
    public static Vector2 GetHaloSize(bool isThematic) => CreateHalo(isThematic).Area.Size;
    /// <summary>
    /// The bounding box of the outline plus 0.6 units on each of the four sides, which leaves room
    /// for the blurred line. A shape of 10 by 8 gives 11.2 by 9.2.
    /// </summary>
    public static Vector2 GetPlaceSize(bool isThematic) => GetSize(isThematic) + new Vector2(2 * PlaceRoom);

    public static void Register()
    {
        // The fourth number of the veil is its opacity: 158 of 255 covers about 62 percent of the
        // scene, 150 about 59 percent.
        AddBackground(BalancedBackground, "night ocean - veil 110 4 motes", new(0x06, 0x15, 0x1D, 158));
        AddBackground(ThematicBackground, "gold ocean - ember 50 6 motes", new(0x1C, 0x14, 0x10, 150));
        // The border of 24 holds the rounded corner of 20 and the line, and leaves 16 of the 64
        // units in the middle to be stretched.
        Assets.AddPicture(TileRim, new(64), canvas => Stroke(canvas, new(TileCorner, TileCorner), 64, 3), border: TileCorner + 4);
        Assets.AddPicture(TileShade, TileSize, PaintShade);
        Assets.AddPicture(TileGround, TileSize, PaintGround);
        Assets.AddPicture(MedalRim, new(MedalSide + 10), PaintMedalRim);
        Assets.AddPicture(SideLight, new(220, 40), PaintSideLight, PictureKind.Soft);
        Assets.AddPicture(TurnSign, new(32), PaintTurnSign);
        Assets.AddPicture(WhiteDot, new(8), static canvas => new GroundBrush(canvas).Oval(new(4), new(4), Color.White));
        Assets.AddPicture(DifficultyMark, new(20), PaintDifficultyMark, border: 8);
        AddSign(BalancedSign, isThematic: false);
        AddSign(ThematicSign, isThematic: true);

        AddBanners();

        // A spirit gets its two pictures if CardPictures has a scene under its name and Palette
        // knows it; one that is missing from either list is skipped here.
        foreach (var (name, scene) in CardPictures.All.Where(picture => Palette.Spirits.ContainsKey(picture.Name)))
        {
            Assets.AddPicture($"{Tiles}/{name}", TileSize, canvas => PaintTile(canvas, scene), PictureKind.Picture);
            Assets.AddPicture(GetMedal(name), new(MedalSide), canvas => PaintMedal(canvas, scene), PictureKind.Picture);
        }

        foreach (bool isThematic in new[] { false, true })
        {
            CreateHalo(isThematic).AddPicture(GetHalo(isThematic), pixelsPerUnit: 1);
            // The size given here has to be the one that PaintPlace works out for itself, since
            // the callback gets just a canvas. The same holds for PaintEmptyPlace with EmptyUnits.
            Assets.AddPicture(GetPlace(isThematic), GetPlaceSize(isThematic) * NewGameTemplates.UnitsPerLength, canvas => PaintPlace(canvas, isThematic));
            Assets.AddPicture(GetEmptyPlace(isThematic), GetPlaceSize(isThematic) * EmptyUnits, canvas => PaintEmptyPlace(canvas, isThematic));
        }
    }

    /// <summary>
    /// The first board of a kind stands for its whole kind, so the list in GameConstants must not
    /// be empty and its boards are taken to have the same outline.
    /// </summary>
    private static IReadOnlyList<Vector2> GetCorners(bool isThematic) => BoardShapes.Get(isThematic ? GameConstants.AvailableThematicBoards[0] : GameConstants.AvailableBalancedBoards[0]).Corners;

    /// <summary>
    /// Max and Min work on X and Y separately, which gives the bounding box: the corners (-1, -2),
    /// (3, 0) and (0, 2) give 4 by 4.
    /// </summary>
    private static Vector2 GetSize(bool isThematic) => GetCorners(isThematic).Aggregate(Vector2.Max) - GetCorners(isThematic).Aggregate(Vector2.Min);

    private static HaloPainter CreateHalo(bool isThematic) => new([GetCorners(isThematic)], BoardPalette.Get(isThematic));

    private static void AddBackground(string address, string scene, SKColor veil) =>
        Assets.AddPicture(address, ScreenSize, canvas =>
        {
            CardPictures.Paint(canvas, scene, ScreenSize);
            // After the scene, because SrcOver mixes the veil into what is already on the canvas;
            // before it, the scene would cover the veil.
            canvas.DrawColor(veil, SKBlendMode.SrcOver);
        }, PictureKind.Backdrop);

    private static void AddBanners()
    {
        var size = ModifierBannerTemplates.Size;
        var leaf = BannerLeaf;
        Assets.AddPicture(BannerRim, new(100), canvas => Stroke(canvas, leaf, 100, 5), border: leaf.Widest + 4);
        Assets.AddPicture(BannerGround, size, canvas => Fill(canvas, leaf, size, inset: 2, Palette.Deep));
        Assets.AddPicture(LevelLight, new(46, 44), static canvas => Fill(canvas, new(22, 5), new(46, 44), inset: 0, Color.White));
        // CardPictures holds more than banners, so its names are matched with the adversaries and
        // scenarios of the full content, not with what one player has.
        var shown = NewGameContent.All;

        foreach (var (name, scene) in CardPictures.All.Where(picture => shown.Adversaries.Contains(picture.Name) || shown.Scenarios.Contains(picture.Name)))
            Assets.AddPicture($"{Banners}/{name}", size, canvas =>
            {
                // The clip has to be set before the scene is painted, as it affects just what is
                // drawn afterwards.
                using var path = leaf.ToPath(SKRect.Create(size.X, size.Y));
                canvas.ClipPath(path, antialias: true);
                CardPictures.Paint(canvas, scene, size);
            }, PictureKind.Picture);
    }

    private static void AddSign(string address, bool isThematic) =>
        Assets.AddPicture(address, new(34, 22), canvas =>
        {
            // The scale is in pixels per unit of the shape. At 2.2, a corner at (1, 2) lands at
            // (17 + 2.2, 11 - 4.4) = (19.2, 6.6) on the picture of 34 by 22.
            using var outline = GroundBrush.PathOf(PlaceCorners(isThematic, new(34, 22), isThematic ? 2.3f : 2.2f));
            new GroundBrush(canvas).Line(outline, 2.4f, Palette.Bone);
        });

    private static void PaintTile(SKCanvas canvas, string scene)
    {
        using var path = new Leaf(TileCorner, TileCorner).ToPath(SKRect.Create(TileSize.X, TileSize.Y));
        canvas.ClipPath(path, antialias: true);
        CardPictures.Paint(canvas, scene, TileSize);
    }

    /// <summary>A little smaller than the picture, so that no dark line shows around it.</summary>
    private static void PaintGround(SKCanvas canvas) => Fill(canvas, new(TileCorner, TileCorner), TileSize, inset: 1, Palette.Deep);

    /// <summary>
    /// The inset is taken off on both sides: a tile of 174 by 154 with inset 1 is filled from 1 to
    /// 173 and from 1 to 153. The corners of the leaf stay as they are.
    /// </summary>
    private static void Fill(SKCanvas canvas, Leaf leaf, Vector2 size, float inset, Color color)
    {
        using var path = leaf.ToPath(SKRect.Create(inset, inset, size.X - 2 * inset, size.Y - 2 * inset));
        new GroundBrush(canvas).Fill(path, color);
    }

    /// <summary>Dark at the foot, where the name stands.</summary>
    private static void PaintShade(SKCanvas canvas)
    {
        SKColor ink = new(0x08, 0x16, 0x1C);
        using var path = new Leaf(TileCorner, TileCorner).ToPath(SKRect.Create(TileSize.X, TileSize.Y));
        // Clear at the top, hardly visible at 45 percent of the height (about 69 of 154), then
        // quickly up to 245 of 255 at the foot, so that most of the picture stays bright.
        using var shader = SKShader.CreateLinearGradient(
            new(0, 0), new(0, TileSize.Y), [ink.WithAlpha(0), ink.WithAlpha(40), ink.WithAlpha(245)], [0, 0.45f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        canvas.DrawPath(path, paint);
    }

    private static void PaintMedal(SKCanvas canvas, string scene)
    {
        using var builder = new SKPathBuilder();
        // The radius of 57 makes the circle touch all four edges of the picture of 114.
        builder.AddCircle(MedalSide / 2, MedalSide / 2, MedalSide / 2);
        using var path = builder.Detach();
        canvas.ClipPath(path, antialias: true);
        CardPictures.Paint(canvas, scene, new(MedalSide));
    }

    private static void PaintMedalRim(SKCanvas canvas)
    {
        // The picture is 124 wide, 5 more than the medal on each side, so the middle is at 62 and
        // a ring on the edge of the medal has room outside it.
        float middle = MedalSide / 2 + 5;
        new GroundBrush(canvas).Ring(new(middle), MedalSide / 2, 5, Color.White, 1);
    }

    private static void PaintSideLight(SKCanvas canvas)
    {
        // Ends 14 before either edge, so that the wide, blurred line below isn't cut off.
        using var line = GroundBrush.PathOf([new(14, 20), new(206, 20)]);
        var brush = new GroundBrush(canvas);
        // The glow comes first and the narrow, opaque line on top of it; the other way round the
        // core would be veiled.
        brush.Line(line, 16, Color.White, 0.8f, blur: 5);
        brush.Line(line, 7, Color.White);
    }

    private static void PaintDifficultyMark(SKCanvas canvas)
    {
        using var path = new Leaf(6, 2).ToPath(SKRect.Create(20, 20));
        new GroundBrush(canvas).Fill(path, Color.White);
    }

    /// <summary>An arrow that runs around.</summary>
    private static void PaintTurnSign(SKCanvas canvas)
    {
        using var builder = new SKPathBuilder();
        // Angles run clockwise from the right, so the arc starts at the upper right and stops at
        // 230 degrees, at the upper left. The gap of 80 degrees lies at the top.
        builder.AddArc(SKRect.Create(5, 5, 22, 22), -50, 280);
        using var arc = builder.Detach();
        var brush = new GroundBrush(canvas);
        brush.Line(arc, 4, Color.White);
        // The triangle covers the start of the arc, near (23, 7.6), and points into the gap.
        using var head = GroundBrush.PathOf([new(16, 1), new(25, 9), new(14, 13)]);
        brush.Fill(head, Color.White);
    }

    /// <summary>Where a board would lie.</summary>
    private static void PaintPlace(SKCanvas canvas, bool isThematic)
    {
        var size = GetPlaceSize(isThematic) * NewGameTemplates.UnitsPerLength;
        using var outline = GroundBrush.PathOf(PlaceCorners(isThematic, size, NewGameTemplates.UnitsPerLength));
        var brush = new GroundBrush(canvas);
        // From the faint area to the soft glow to the sharp line, each on top of the one before.
        // All is white, since the colour comes from tinting.
        brush.Fill(outline, Color.White, 0.22f);
        brush.Line(outline, 10, Color.White, 0.6f, blur: 4);
        brush.Line(outline, 4, Color.White);
    }

    private static void PaintEmptyPlace(SKCanvas canvas, bool isThematic)
    {
        // Painted at the largest zoom, so that the dashes needn't be enlarged beyond their own
        // size when a single board fills the island.
        using var outline = GroundBrush.PathOf(PlaceCorners(isThematic, GetPlaceSize(isThematic) * EmptyUnits, EmptyUnits));
        new GroundBrush(canvas).Fill(outline, Color.White, 0.07f);
        // Dashes of 22 and gaps of 16; the phase of 11 starts the outline in the middle of a dash.
        // The round caps add 1.5 at each end, so a gap looks 13 long.
        using var dashes = SKPathEffect.CreateDash([22, 16], 11);
        using var paint = new SKPaint { Color = SKColors.White, Style = SKPaintStyle.Stroke, StrokeWidth = 3, StrokeCap = SKStrokeCap.Round, PathEffect = dashes, IsAntialias = true };
        canvas.DrawPath(outline, paint);
    }

    /// <summary>In the middle of a picture, y downwards.</summary>
    private static IEnumerable<Vector2> PlaceCorners(bool isThematic, Vector2 size, float scale) =>
        GetCorners(isThematic).Select(corner => size / 2 + new Vector2(corner.X, -corner.Y) * scale);

    private static void Stroke(SKCanvas canvas, Leaf leaf, float side, float width)
    {
        // A stroke lies half on either side of its path. With side 64 and width 3 the path runs
        // from 1.5 to 62.5, so the line reaches the edge of the picture without being cut.
        using var path = leaf.Grow(-width / 2).ToPath(SKRect.Create(width / 2, width / 2, side - width, side - width));
        using var paint = new SKPaint { Color = SKColors.White, Style = SKPaintStyle.Stroke, StrokeWidth = width, IsAntialias = true };
        canvas.DrawPath(path, paint);
    }
}

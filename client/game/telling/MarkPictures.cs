/*
 * Paints ring, disc, spirit homes and land shapes in code. Register hands the painters to Assets
 * under fixed addresses, and the same PaintRing and PaintDisc also fill the textures of SolidRing
 * and SolidDisc when the static fields are initialised. GetOutline instead builds meshes on demand
 * and keeps them in Outlines, so callers asking for the same land share one pair. Ring, disc and
 * land shapes are white and get their form from alpha alone, which leaves the color to a tint;
 * homes carry their own colors.
 */
using System.Collections.Concurrent;
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View;

/// <summary>The marks that lie on the ground, for the solid island and for the flat one: white forms to be tinted, and the homes of the spirits.</summary>
internal static class MarkPictures
{
    public const string Ring = "marks/ring", Disc = "marks/disc";

    /// <summary>An atlas with a picture for each spirit.</summary>
    public const string Homes = "homes";

    private const int Size = 128, HomeSize = 64;

    private static readonly ConcurrentDictionary<(string Board, int Land), (Mesh Light, Mesh Edge)> Outlines = [];

    public static readonly Material SolidRing = CreateLook(PaintRing), SolidDisc = CreateLook(PaintDisc);

    public static void Register()
    {
        Assets.AddPicture(Ring, new(Size), PaintRing, PictureKind.Soft);
        Assets.AddPicture(Disc, new(Size), PaintDisc, PictureKind.Soft);

        foreach (string spirit in Palette.Spirits.Keys)
            Assets.AddPicture($"{Homes}/{spirit}", new(HomeSize), canvas => PaintHome(canvas, spirit), PictureKind.Soft);

        // Numbers run from 0 to one below the count in BoardShapes, while AddGround takes the
        // shape from LandOutlines, so both must number the lands of a board alike.
        foreach (string board in BoardShapes.BoardIdentifiers)
            for (int number = 0; number < BoardShapes.Get(board).Outlines.Count; number++)
                AddGround(board, number);
    }

    /// <summary>The whole ground of a land on the flat map.</summary>
    public static string GetGroundAddress(string board, int number) => $"marks/ground{board}{number}";

    /// <summary>In the board's own frame: a soft light along the border with a touch of it over the ground, and a crisp line.</summary>
    public static (Mesh Light, Mesh Edge) GetOutline(string board, int number, float height) => Outlines.GetOrAdd((board, number), land =>
    {
        const float inset = 0.05f;
        var outline = LandOutlines.Get(land.Board)[land.Land];
        var light = Mesh.Build(b =>
        {
            b.Polygon(outline, height + 0.01f, Color.White.WithAlpha(0.1f));
            b.Ribbon(outline, height + 0.02f, inset, 0.16f, Color.White.WithAlpha(0.75f));
        });
        return (light, Mesh.Build(b => b.Ribbon(outline, height + 0.03f, inset, 0.045f, Color.White)));
    });

    private static void AddGround(string board, int number)
    {
        const float pixelsPerUnit = 60;
        var area = LandLights.GetArea(board, number);
        Assets.AddPicture(GetGroundAddress(board, number), area.Size * pixelsPerUnit, canvas =>
        {
            // The canvas counts y downwards and the land upwards, hence the negative scale. The
            // corner (area.X, area.Top) falls on pixel (0, 0), a point one unit below it on (0,
            // 60).
            canvas.Scale(pixelsPerUnit, -pixelsPerUnit);
            canvas.Translate(-area.X, -area.Top);
            using var path = GroundBrush.PathOf(LandOutlines.Get(board)[number]);
            new GroundBrush(canvas).Fill(path, Color.White);
        }, PictureKind.Soft);
    }

    private static Material CreateLook(Action<SKCanvas> paint)
    {
        var surface = new Surface(Size, Size, hasMipmaps: true);
        surface.Paint(paint);
        return new() { Texture = surface, Lit = false, Blend = Blend.Alpha };
    }

    private static void PaintRing(SKCanvas canvas)
    {
        const float middle = Size / 2f, radius = middle * 0.86f;
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke };

        // From wide and faint to narrow and opaque, so the line ends up on top of its glow. The
        // widest stroke reaches 55 + 7 = 62 pixels from the middle and stays within the 64 there
        // are.
        foreach (var (width, alpha) in new[] { (14f, 50), (9f, 90), (5f, 255) })
        {
            (paint.StrokeWidth, paint.Color) = (width, SKColors.White.WithAlpha((byte)alpha));
            canvas.DrawCircle(middle, middle, radius, paint);
        }
    }

    /// <summary>A circle of stones, and in it the sign of the spirit, drawn on the ground with chalk. On water, Ocean's sign would look like one more presence.</summary>
    private static void PaintHome(SKCanvas canvas, string spirit)
    {
        const int stones = 11;
        const float middle = HomeSize / 2f, radius = middle * 0.8f, width = 5.2f, height = 3.6f, rim = 1.2f;
        using var rims = new SKPaint { IsAntialias = true, Color = new(0, 0, 0, 120) };
        using var faces = new SKPaint { IsAntialias = true, Color = GroundBrush.Ink(Color.Mix(Palette.OfSpirit(spirit), Color.White, 0.35f)) };
        canvas.Translate(middle, middle);

        if (spirit != "OceansHungryGrasp")
            PaintChalk(canvas, Emblem.Read(spirit));

        // Each stone is drawn at the top and the canvas then turned by 360 / 11, about 32.7
        // degrees, so its long side follows the circle. The largest reaches 25.6 + 3.6 × 1.15 +
        // 1.2 = 30.9 of 32 pixels.
        for (int i = 0; i < stones; i++)
        {
            float size = i % 3 == 0 ? 1.15f : i % 3 == 1 ? 0.85f : 1;
            canvas.DrawOval(0, -radius, width * size + rim, height * size + rim, rims);
            canvas.DrawOval(0, -radius, width * size, height * size, faces);
            canvas.RotateDegrees(360f / stones);
        }
    }

    private static void PaintChalk(SKCanvas canvas, Emblem emblem)
    {
        const float scale = 0.58f;
        const byte strength = 215;
        using var chalk = new SKPaint { IsAntialias = true, Color = SKColors.White };
        using var cut = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.DstOut };
        using var layer = new SKPaint { Color = SKColors.White.WithAlpha(strength) };
        // In a layer of its own, DstOut erases only chalk and not what is already on the canvas.
        // The strength is applied once to the finished sign, when Restore lays it down.
        canvas.SaveLayer(layer);
        canvas.Scale(scale, -scale);
        canvas.Translate(-Emblem.Size / 2, -Emblem.Size / 2);
        Fill(emblem.Light, chalk);
        Fill(emblem.Cuts, cut);
        canvas.Restore();

        void Fill(IEnumerable<Vector2[]> outlines, SKPaint paint)
        {
            foreach (var outline in outlines)
            {
                using var path = GroundBrush.PathOf(outline);
                canvas.DrawPath(path, paint);
            }
        }
    }

    private static void PaintDisc(SKCanvas canvas)
    {
        const float middle = Size / 2f;
        // Full white up to 0.72 × 64 = 46 pixels, then fading to nothing at 64; Clamp keeps the
        // corners beyond that circle clear.
        using var shader = SKShader.CreateRadialGradient(
            new(middle, middle), middle, [SKColors.White, SKColors.White, SKColors.White.WithAlpha(0)], [0, 0.72f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(0, 0, Size, Size, paint);
    }
}

using System.Numerics;
using Quillmarsh.Emberveil.View.CardArt;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View;

/// <summary>Pictures of the interface that are painted instead of read: highlights, chips, and the art of small cards.</summary>
public static partial class UiPictures
{
    public const string SmallCardHighlight = "ui/highlight-small";
    public const string InnateHighlight = "ui/highlight-innate";
    public const string FullCardHighlight = "ui/highlight-full";
    public const string PanelHighlight = "ui/highlight-panel";
    public const string CellHighlight = "ui/highlight-cell";

    /// <summary>For cells side by side that can all be chosen, until the pointer comes to one of them.</summary>
    public const string QuietCellHighlight = "ui/highlight-cell-quiet";

    /// <summary>White forms of cards, to be tinted: for dimming.</summary>
    public const string SmallCardForm = "ui/form-small", FullCardForm = "ui/form-full", WideCardForm = "ui/form-wide";

    /// <summary>Rims in white, to be tinted.</summary>
    public const string CellRim = "ui/rim-cell", PanelRim = "ui/rim-panel", ChipRim = "ui/rim-chip";

    /// <summary>The art of spirits as the ground of their panels: it fades out to the right.</summary>
    public const string BandArt = "band";

    /// <summary>The same for panels that stand free, cut to their form.</summary>
    public const string PanelArt = "panel-band";
    public static readonly Vector2 PanelArtSize = new(330, 176);

    public const string RowForm = "ui/form-row", CellForm = "ui/form-cell", ChipForm = "ui/form-chip", PaperForm = "ui/paper";

    /// <summary>The rim of innate powers, in ink and white: tinted by the spirit.</summary>
    public const string InnateEdge = "ui/innate-edge";

    /// <summary>The sign of the terror level, the ground of terrains on invader cards, the mark of a threshold.</summary>
    public const string Hexagon = "ui/hexagon", Medal = "ui/medal", Diamond = "ui/diamond";

    /// <summary>An empty place on the thread of elements.</summary>
    public const string Bead = "ui/bead";

    /// <summary>The dark ground of a small number.</summary>
    public const string Dot = "ui/dot";

    /// <summary>White, to be tinted: a space of a presence track and its rim.</summary>
    public const string Disc = "ui/disc", Ring = "ui/ring";

    /// <summary>A small triangle to the right, white; the ground of the strip at the lower edge.</summary>
    public const string Pointer = "ui/pointer", StripGround = "ui/strip";

    /// <summary>Soft white light; a ring of light around a piece of the flat map.</summary>
    public const string Halo = "ui/halo", PieceRing = "ui/ring-piece";

    /// <summary>Shadows, larger than the card by their room on all sides.</summary>
    public const string SmallCardShadow = "ui/shadow-small", FullCardShadow = "ui/shadow-full";
    public const float SmallShadowRoom = 16, FullShadowRoom = 64;

    /// <summary>The art of cards in the form of small cards, of innate powers, of whole cards that lie, and for windows that stand.</summary>
    public const string SmallArt = "small", InnateArt = "innate", WideArt = "wide", TallArt = "tall";

    /// <summary>A highlight reaches so far beyond what it surrounds.</summary>
    public const float HighlightRoom = 16;

    private const float SmallArtSide = 220;

    public static void Register()
    {
        AddHighlight(SmallCardHighlight, Leaf.SmallCard);
        AddHighlight(InnateHighlight, Leaf.Innate);
        AddHighlight(FullCardHighlight, Leaf.FullCard);
        AddHighlight(PanelHighlight, Leaf.Panel);
        AddHighlight(CellHighlight, Leaf.Cell);
        AddHighlight(QuietCellHighlight, Leaf.Cell, line: 2, softLine: 5);
        AddForm(SmallCardForm, Leaf.SmallCard);
        AddForm(FullCardForm, Leaf.FullCard);
        AddForm(WideCardForm, Leaf.WideCard);
        AddForm(RowForm, Leaf.Row);
        AddForm(CellForm, Leaf.Cell);
        AddForm(ChipForm, Leaf.Chip);
        AddRim(ChipRim, Leaf.Chip);
        AddRim(CellRim, Leaf.Cell);
        AddRim(PanelRim, Leaf.Panel);
        AddShadow(SmallCardShadow, Leaf.SmallCard, new(100), SmallShadowRoom, down: 4, blur: 5, 0.6f);
        AddShadow(FullCardShadow, Leaf.FullCard, new(500, 700), FullShadowRoom, down: 18, blur: 22, 0.7f);
        AddArt(SmallArt, Leaf.SmallCard, new(SmallArtSide), SmallArtSide / 100);
        AddArt(InnateArt, Leaf.Innate, new(SmallArtSide), SmallArtSide / 100);
        AddArt(WideArt, Leaf.WideCard, new(900, 600), 1);
        AddArt(TallArt, new(0, 0), new(510, 550), 1);
        AddBandArt(BandArt, new(480, 241), static _ => { });
        AddBandArt(PanelArt, PanelArtSize, static canvas =>
        {
            // It fades out before the panel's right edge.
            using var path = Leaf.Panel.ToPath(SKRect.Create(2 * PanelArtSize.X, PanelArtSize.Y));
            canvas.ClipPath(path, antialias: true);
        });
        AddSigns();
    }

    private static void AddForm(string address, Leaf leaf)
    {
        float side = 2 * leaf.Widest + 8;
        Assets.AddPicture(address, new(side), canvas =>
        {
            using var path = leaf.ToPath(SKRect.Create(side, side));
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
            canvas.DrawPath(path, paint);
        }, border: leaf.Widest + 2);
    }

    private static void AddShadow(string address, Leaf leaf, Vector2 size, float room, float down, float blur, float opacity) =>
        Assets.AddPicture(address, size + new Vector2(2 * room), canvas =>
        {
            using var path = leaf.ToPath(SKRect.Create(room, room + down, size.X, size.Y));
            using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
            using var paint = new SKPaint { Color = new SKColor(0x02, 0x09, 0x0C, (byte)(opacity * 255)), MaskFilter = filter, IsAntialias = true };
            canvas.DrawPath(path, paint);
        }, PictureKind.Soft);

    /// <summary>The pictures of all cards once more, cut to another form. They are painted when they are needed.</summary>
    private static void AddArt(string folder, Leaf leaf, Vector2 size, float unit)
    {
        foreach (var (name, scene) in CardPictures.All)
        {
            Assets.AddPicture($"{folder}/{name}", size, canvas =>
            {
                using var path = leaf.Scale(unit).ToPath(SKRect.Create(size.X, size.Y));
                canvas.ClipPath(path, antialias: true);
                CardPictures.Paint(canvas, scene, size);
            }, PictureKind.Picture);
        }
    }

    private static void AddBandArt(string folder, Vector2 size, Action<SKCanvas> clip)
    {
        foreach (var (name, scene) in CardPictures.All.Where(picture => Palette.Spirits.ContainsKey(picture.Name)))
            Assets.AddPicture($"{folder}/{name}", size, canvas =>
            {
                clip(canvas);
                PaintBand(canvas, scene, size);
            }, PictureKind.Picture);
    }

    private static void PaintBand(SKCanvas canvas, string scene, Vector2 size)
    {
        canvas.SaveLayer();
        CardPictures.Paint(canvas, scene, size);
        canvas.DrawColor(Ink.WithAlpha(96), SKBlendMode.SrcOver);
        using var fade = new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(new(0, 0), new(size.X, 0), [SKColors.White.WithAlpha(185), SKColors.Transparent], SKShaderTileMode.Clamp),
            BlendMode = SKBlendMode.DstIn,
        };
        canvas.DrawRect(SKRect.Create(size.X, size.Y), fade);
        canvas.Restore();
    }

    private static void AddRim(string address, Leaf leaf)
    {
        float side = 2 * leaf.Widest + 8;
        Assets.AddPicture(address, new(side), canvas =>
        {
            using var path = leaf.Grow(-1).ToPath(SKRect.Create(1, 1, side - 2, side - 2));
            using var paint = Stroke(SKColors.White, 1.7f);
            canvas.DrawPath(path, paint);
        }, border: leaf.Widest + 2);
    }

    private static void AddHighlight(string address, Leaf leaf, float line = 3.5f, float softLine = 9)
    {
        float border = leaf.Widest + HighlightRoom + 2;
        float side = 2 * border + 8;
        Assets.AddPicture(address, new(side), canvas => PaintHighlight(canvas, leaf, side, line, softLine), border: border);
    }

    /// <summary>A clear line with soft light on both sides; white, to be tinted.</summary>
    private static void PaintHighlight(SKCanvas canvas, Leaf leaf, float side, float line, float softLine)
    {
        using var path = leaf.Grow(2).ToPath(SKRect.Create(HighlightRoom - 2, HighlightRoom - 2, side - 2 * HighlightRoom + 4, side - 2 * HighlightRoom + 4));
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha(190), Style = SKPaintStyle.Stroke, StrokeWidth = softLine, IsAntialias = true };
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 4);
        paint.MaskFilter = blur;
        canvas.DrawPath(path, paint);
        paint.MaskFilter = null;
        paint.Color = SKColors.White;
        paint.StrokeWidth = line;
        canvas.DrawPath(path, paint);
    }
}

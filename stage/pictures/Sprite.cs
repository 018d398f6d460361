using System.Numerics;
using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>A picture by name. It keeps how it is painted, and makes rasters of the sizes at which it is needed.</summary>
public sealed class Sprite
{
    /// <summary>Up to this many pixels a raster is drawn at once, onto a shared page; larger ones are left to a worker.</summary>
    private const int LargeRaster = 30_000;
    private const int LongestSide = 4096;
    private const float SoftSide = 160;

    /// <summary>On screens finer than the canvas by this factor, pictures are painted in double size.</summary>
    private const float FineScreen = 1.25f;

    private const float MostStretched = 0.15f;

    private readonly AssetStore _store;
    private readonly string _address;
    private readonly PictureKind _kind;
    private readonly Action<SKCanvas> _paint;
    private readonly Dictionary<(int Width, int Height), Patch> _rasters = [];
    private readonly HashSet<(int Width, int Height)> _pending = [];
    private readonly List<SpriteLoad> _loads = [];
    private Sprite? _white, _soft;

    internal Sprite(AssetStore store, string address, Vector2 size, Action<SKCanvas> paint, PictureKind kind = PictureKind.Exact, Vector4 cuts = default, float room = 0)
    {
        _store = store;
        _address = address;
        Name = AssetStore.NameOf(address);
        Size = size;
        _paint = paint;
        _kind = kind;
        Cuts = cuts;
        Room = room;
    }

    public string Name { get; }

    /// <summary>Canvas units.</summary>
    public Vector2 Size { get; }

    /// <summary>Nine-patch: width of the rim that is not stretched.</summary>
    public float Border => Cuts.X;

    /// <summary>The rim at the left, top, right and bottom, where the sides differ.</summary>
    public Vector4 Cuts { get; }

    /// <summary>Empty border for glow and shadow: the picture hangs out of its rectangle by this width.</summary>
    public float Room { get; }

    /// <summary>Its large rasters stay in memory for as long as the stage runs: for the screen to which all ways lead back. Before the first is made.</summary>
    public bool IsKept { get; set; }

    /// <summary>The same outline in plain white, for bands of light that run over a picture.</summary>
    public Sprite White => _white ??= new(_store, _address, Size, PaintWhite, _kind, Cuts, Room);

    /// <summary>The same picture, fading out at its left and right end: for what slides over other things.</summary>
    public Sprite WithSoftEnds => _soft ??= new(_store, _address, Size, PaintSoftEnds, _kind, Cuts, Room);

    /// <summary>Grows when a worker has finished a raster: it may suit its place better than the one shown.</summary>
    internal int Version { get; private set; }

    internal bool HasBorder => Cuts != default;

    /// <summary>
    /// The raster for a size in pixels. While its element changes its scale, a few fixed sizes serve; a large raster comes from a worker, and the nearest one stands in for it.
    /// </summary>
    internal Patch At(float width, float height, bool atRest, float canvasScale) => At(width, height, atRest, canvasScale, isSeen: true);

    private Patch At(float width, float height, bool atRest, float canvasScale, bool isSeen)
    {
        var size = _kind switch
        {
            PictureKind.Picture => Whole(Size * (canvasScale > FineScreen ? 2 : 1)),
            PictureKind.Backdrop => Whole(Size * canvasScale),
            PictureKind.Photograph => Whole(Size),
            PictureKind.Soft => Whole(Size * Math.Min(1, SoftSide / Math.Max(Size.X, Size.Y))),
            _ => Whole(new(width, height))
        };

        if (Find(size, out var patch))
            return patch;

        // While a window is being resized, the raster is stretched a little.
        if (_kind == PictureKind.Backdrop && Nearest(size) is { } near && Math.Abs(near.Width - size.Item1) < size.Item1 * MostStretched)
            return Seen(near);

        if (_kind is PictureKind.Picture or PictureKind.Photograph or PictureKind.Backdrop)
            return Master(size);

        if (!atRest && _kind == PictureKind.Exact)
        {
            size = Stepped(width, canvasScale);

            if (Find(size, out patch))
                return patch;
        }

        return Make(size, isSeen);
    }

    /// <summary>Done when the picture can be seen. Until then its place would be empty, or show it roughly.</summary>
    public Handle Load() => Load(1);

    /// <summary>The same for a picture that will be shown larger by this factor.</summary>
    public Handle Load(float factor) => Load(factor, Stage.Current.Scale, static _ => { });

    /// <summary>Makes the raster for the natural size times the factor, so that its first use doesn't fall into an animation. 'then' runs when it is there, maybe at once.</summary>
    internal Handle Load(float factor, float canvasScale, Action<Sprite?> then)
    {
        At(Size.X * factor * canvasScale, Size.Y * factor * canvasScale, true, canvasScale, isSeen: false);
        var load = new SpriteLoad(this, then);

        if (_pending.Count == 0)
            load.End();
        else
            _loads.Add(load);

        return load;
    }

    /// <summary>In the middle of a clear square, for use outside the stage.</summary>
    internal SKBitmap Paint(int side)
    {
        using var whole = new SKBitmap(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Premul));
        var size = Size * (side / Math.Max(Size.X, Size.Y));

        using (var canvas = new SKCanvas(whole))
        {
            canvas.Clear();
            canvas.Translate((side - size.X) / 2, (side - size.Y) / 2);
            PaintAt(canvas, (int)size.X, (int)size.Y);
        }

        var picture = new SKBitmap(whole.Info.WithAlphaType(SKAlphaType.Unpremul));
        whole.PeekPixels().ReadPixels(picture.PeekPixels());
        return picture;
    }

    private bool Find((int, int) size, out Patch patch)
    {
        if (!_rasters.TryGetValue(size, out patch) || patch.Surface is not { IsDropped: false })
            return false;

        Seen(patch);
        return true;
    }

    private Patch Seen(in Patch patch)
    {
        patch.Surface!.LastUsed = _store.Pages.Now;
        return patch;
    }

    /// <summary>One of the sizes natural × 2ⁿ, at least nearly as large as needed.</summary>
    private (int, int) Stepped(float width, float canvasScale)
    {
        float natural = Math.Max(Size.X * canvasScale, 8);

        while (natural < width * 0.8f)
            natural *= 2;
        while (natural * 0.5f >= width * 0.8f && natural > 8)
            natural *= 0.5f;

        return Whole(new(natural, natural * Size.Y / Size.X));
    }

    private static (int, int) Whole(Vector2 size)
    {
        float longest = Math.Max(size.X, size.Y);

        if (longest > LongestSide)
            size *= LongestSide / longest;

        return (Math.Max(1, (int)MathF.Round(size.X)), Math.Max(1, (int)MathF.Round(size.Y)));
    }

    /// <param name="isSeen">Something has to be shown at once.</param>
    private Patch Make((int Width, int Height) size, bool isSeen)
    {
        if (size.Width * size.Height <= LargeRaster && size.Width <= AtlasPages.MostWidth && size.Height <= AtlasPages.MostHeight)
            return _rasters[size] = _store.Pages.Draw(size.Width, size.Height, canvas => PaintAt(canvas, size.Width, size.Height));

        if (_store.Synchronous)
            return _rasters[size] = Take(Own(size.Width, size.Height));

        if (_pending.Add(size))
            _store.Work(() => Own(size.Width, size.Height), surface => Arrive(size, Take(surface)));

        return Nearest(size) ?? (isSeen ? StandIn(size) : default);
    }

    /// <summary>Small enough to be drawn at once.</summary>
    private Patch StandIn((int Width, int Height) size)
    {
        float factor = Math.Min(
            MathF.Sqrt(LargeRaster / 4f / ((float)size.Width * size.Height)),
            Math.Min((float)AtlasPages.MostWidth / size.Width, (float)AtlasPages.MostHeight / size.Height));
        return Make(Whole(new Vector2(size.Width, size.Height) * factor), isSeen: true);
    }

    private Patch? Nearest((int Width, int Height) size)
    {
        Patch? best = null;

        foreach (var patch in _rasters.Values)
        {
            if (patch.Surface is { IsDropped: false } && (best == null || Math.Abs(patch.Width - size.Width) < Math.Abs(best.Value.Width - size.Width)))
                best = patch;
        }

        return best;
    }

    private Patch Take(Surface surface)
    {
        _store.Pages.Keep(surface);
        var place = new TexturePlace(1f / surface.Width, 1f / surface.Height, 1 - 1f / surface.Width, 1 - 1f / surface.Height);
        return new(surface, place, surface.Width - 2, surface.Height - 2, Padded: true);
    }

    /// <summary>Comes from a worker.</summary>
    private void Arrive((int, int) size, Patch patch)
    {
        // The window has another size now.
        if (_kind == PictureKind.Backdrop)
            foreach (var old in _rasters.Values)
                old.Surface!.IsKept = false;

        _rasters[size] = patch;
        _pending.Remove(size);
        Version++;

        if (_pending.Count > 0)
            return;

        var loads = _loads.ToArray();
        _loads.Clear();

        foreach (var load in loads)
            load.End();
    }

    /// <summary>With an empty pixel around it.</summary>
    private Surface Own(int width, int height) => new(width + 2, height + 2, canvas =>
    {
        canvas.ClipRect(new(1, 1, width + 1, height + 1));
        canvas.Translate(1, 1);
        PaintAt(canvas, width, height);
    })
    { IsKept = IsKept };

    private Patch Master((int Width, int Height) size)
    {
        if (_store.Synchronous)
            return _rasters[size] = TakeMaster(NewMaster(size));

        if (_pending.Add(size))
            _store.Work(() => NewMaster(size), surface => Arrive(size, TakeMaster(surface)));

        return Nearest(size) ?? default;
    }

    private Surface NewMaster((int Width, int Height) size) =>
        new(size.Width, size.Height, canvas => PaintAt(canvas, size.Width, size.Height), hasMipmaps: _kind != PictureKind.Backdrop) { IsKept = IsKept };

    private Patch TakeMaster(Surface surface)
    {
        _store.Pages.Keep(surface);
        return new(surface, new(0, 0, 1, 1), surface.Width, surface.Height);
    }

    private void PaintAt(SKCanvas canvas, int width, int height)
    {
        canvas.Scale(width / Size.X, height / Size.Y);
        _store.Paint(canvas, _address, Size, _paint);
    }

    private void PaintSoftEnds(SKCanvas canvas)
    {
        const float end = 0.12f;
        using var fade = new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(
                default, new(Size.X, 0), [SKColors.Transparent, SKColors.White, SKColors.White, SKColors.Transparent], [0, end, 1 - end, 1], SKShaderTileMode.Clamp),
            BlendMode = SKBlendMode.DstIn,
        };
        canvas.SaveLayer();
        _paint(canvas);
        canvas.DrawRect(SKRect.Create(Size.X, Size.Y), fade);
        canvas.Restore();
    }

    private void PaintWhite(SKCanvas canvas)
    {
        using var filter = SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn);
        using var paint = new SKPaint { ColorFilter = filter };
        canvas.SaveLayer(paint);
        _paint(canvas);
        canvas.Restore();
    }
}

using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>Large shared surfaces for small rasters, so that a whole screen needs few changes of texture; also keeps count of the memory of all rasters.</summary>
internal sealed class AtlasPages : IDisposable
{
    /// <summary>Wide enough for lines across the screen. Each new page is as much memory as it is high, however little is on it.</summary>
    private const int Width = 2048, Height = 1024;

    private const long Budget = 64L << 20;

    /// <summary>About half a screen. Few things need so much, and seldom two at once.</summary>
    private const long LargeBytes = 4L << 20;
    private const double SecondsGone = 4;
    private const double SecondsUnused = 30;

    /// <summary>So many are enough for most screens. More are full of what others have shown.</summary>
    private const int FewPages = 1;

    /// <summary>For a screen that needs more.</summary>
    private const double SecondsBetweenRenewals = 120;
    private const int WhiteSize = 4;

    /// <summary>Of a raster: a larger one fits on no page.</summary>
    public const int MostWidth = Width - 2, MostHeight = Height - WhiteSize - 3;

    /// <summary>The middle of the white spot that each page has in its corner.</summary>
    public static readonly TexturePlace White = new(1.5f / Width, 1.5f / Height, 2.5f / Width, 2.5f / Height);

    private readonly List<Page> _pages = [];
    private readonly List<Surface> _own = [];
    private Task<Surface>? _spare;
    private double _nextCheck;
    private double _lastPicture;
    private double _lastRenewal = double.MinValue;

    /// <summary>Seconds; set once a frame.</summary>
    public double Now { get; private set; }

    /// <summary>For one picture of the screen: it may be another one in the next.</summary>
    public Surface First => CurrentPages[0].Surface;

    private List<Page> CurrentPages
    {
        get
        {
            if (_pages.Count == 0)
                _pages.Add(new(NewSurface()));

            return _pages;
        }
    }

    /// <summary>Paints a raster with an empty pixel around it onto a page.</summary>
    public Patch Draw(int width, int height, Action<SKCanvas> paint)
    {
        var (surface, part) = Take(width, height);
        surface.Paint(part, paint);
        surface.LastUsed = Now;
        return new(surface, new((float)part.Left / Width, (float)part.Top / Height, (float)part.Right / Width, (float)part.Bottom / Height), width, height, Padded: true);
    }

    /// <summary>A picture of the screen begins. While the screen stands still there is none, and what it shows doesn't count as unused.</summary>
    public void BeginPicture() => _lastPicture = Now;

    /// <summary>Takes over a surface that holds one raster alone.</summary>
    public void Keep(Surface surface)
    {
        surface.LastUsed = Now;
        _own.Add(surface);
    }

    /// <summary>Another screen has come, maybe for hours: what was painted for the one before goes, as far as it is large.</summary>
    public void DropGone()
    {
        DropLarge(SecondsGone);

        if (_pages.Count <= FewPages || Now < _lastRenewal + SecondsBetweenRenewals)
            return;

        DropPages();
    }

    /// <summary>Hardly anything is seen at this moment: all goes that the last picture doesn't need.</summary>
    public void DropUnseen()
    {
        Drop(_own.FindAll(surface => !surface.IsKept && surface.LastUsed < _lastPicture));
        DropPages();
    }

    /// <summary>Once a frame; drops what has not been drawn for long when much is held.</summary>
    public void Advance(double now)
    {
        Now = now;

        if (now < _nextCheck)
            return;

        _nextCheck = now + 1;
        long held = _pages.Count * 4L * Width * Height;

        bool hasLargeUnused = false;

        foreach (var surface in _own)
        {
            held += surface.Bytes;
            hasLargeUnused |= surface.Bytes >= LargeBytes && IsUnused(surface);
        }

        // The backgrounds of the menu need as much as all that a game shows.
        if (hasLargeUnused)
            DropLarge(SecondsUnused);

        // On a crowded screen all of it may be in use, second after second.
        if (held > Budget && HasUnused())
            DropUnused(held - Budget);
    }

    public void Dispose()
    {
        foreach (var page in _pages)
            page.Surface.Dispose();

        foreach (var surface in _own)
            surface.Dispose();

        _pages.Clear();
        _own.Clear();
    }

    /// <summary>Small pictures of all screens lie side by side. Those of this one are painted again with the next picture.</summary>
    private void DropPages()
    {
        _lastRenewal = Now;
        Drop([.. _pages.Select(static page => page.Surface)]);
    }

    private void DropLarge(double seconds) =>
        Drop(_own.FindAll(surface => surface is { Bytes: >= LargeBytes, IsKept: false } && surface.LastUsed < _lastPicture - seconds));

    private bool IsUnused(Surface surface) => !surface.IsKept && surface.LastUsed < _lastPicture - SecondsUnused;

    private bool HasUnused()
    {
        for (int i = 1; i < _pages.Count; i++)
            if (IsUnused(_pages[i].Surface))
                return true;

        foreach (var surface in _own)
            if (IsUnused(surface))
                return true;

        return false;
    }

    /// <summary>The oldest first, and no more than necessary: what has gone would come late.</summary>
    private void DropUnused(long tooMuch)
    {
        var unused = _pages.Skip(1).Select(static page => page.Surface).Concat(_own)
            .Where(IsUnused)
            .OrderBy(static surface => surface.LastUsed).ToList();
        int count = 0;

        for (; count < unused.Count && tooMuch > 0; count++)
            tooMuch -= unused[count].Bytes;

        Drop(unused.GetRange(0, count));
    }

    private void Drop(List<Surface> surfaces)
    {
        foreach (var surface in surfaces)
            surface.Dispose();

        _pages.RemoveAll(static page => page.Surface.IsDropped);
        _own.RemoveAll(static surface => surface.IsDropped);
    }

    private (Surface Surface, SKRectI Part) Take(int width, int height)
    {
        var pages = CurrentPages;

        for (int i = pages.Count - 1; i >= 0; i--)
        {
            if (pages[i].TryTake(width, height, out var part))
            {
                if (i == pages.Count - 1 && pages[i].IsNearlyFull)
                    _spare ??= Task.Run(NewSurface);

                return (pages[i].Surface, part);
            }
        }

        // Made ahead by a worker: a new page in the middle of an animation would be felt.
        pages.Add(new(_spare?.GetAwaiter().GetResult() ?? NewSurface()));
        _spare = null;
        return Take(width, height);
    }

    private static Surface NewSurface()
    {
        var surface = new Surface(Width, Height) { IsPage = true };
        surface.Pixels.Erase(SKColors.White, new SKRectI(0, 0, WhiteSize, WhiteSize));
        return surface;
    }

    /// <summary>One surface, filled in shelves of similar height.</summary>
    private sealed class Page(Surface surface)
    {
        private readonly List<(int Top, int Height, int Used)> _shelves = [(0, WhiteSize + 1, WhiteSize + 1)];
        private int _bottom = WhiteSize + 1;

        public Surface Surface => surface;
        public bool IsNearlyFull => _bottom > Height * 3 / 4;

        public bool TryTake(int width, int height, out SKRectI part)
        {
            var (w, h) = (width + 2, height + 2);
            int best = -1;

            for (int i = 0; i < _shelves.Count; i++)
            {
                var shelf = _shelves[i];

                if (shelf.Height >= h && shelf.Height <= h + 4 + h / 4 && shelf.Used + w <= Width && (best < 0 || shelf.Height < _shelves[best].Height))
                    best = i;
            }

            if (best < 0)
            {
                if (_bottom + h > Height || w > Width)
                {
                    part = default;
                    return false;
                }

                best = _shelves.Count;
                _shelves.Add((_bottom, h, 0));
                _bottom += h;
            }

            var (top, shelfHeight, used) = _shelves[best];
            _shelves[best] = (top, shelfHeight, used + w);
            part = new(used + 1, top + 1, used + 1 + width, top + 1 + height);
            return true;
        }
    }
}

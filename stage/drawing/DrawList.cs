using System.Numerics;
using System.Runtime.InteropServices;

namespace Quillmarsh.Stage;

/// <summary>
/// The picture of one frame as a list of quads: graphics write into it, a painter puts it on the screen.
/// All places are screen pixels with y up; only painters turn them over.
/// </summary>
public sealed class DrawList
{
    private const float Tolerance = 1e-4f;
    /// A raster is drawn pixel by pixel if it misses the wanted size by less.
    private const float SameSize = 0.75f;

    private readonly AtlasPages _pages;
    private readonly List<DrawCommand> _commands = [];
    private Vertex[] _vertices = new Vertex[1 << 14];
    private int _count;

    internal DrawList(AtlasPages pages, UiRenderer? renderer = null)
    {
        _pages = pages;
        Renderer = renderer;
    }

    public int Width { get; private set; }
    public int Height { get; private set; }

    /// Screen pixels per canvas unit.
    public float Scale { get; private set; } = 1;

    /// Cuts everything that is added from now on.
    public PixelBox Clip { get; set; }

    /// Whether the element that draws now kept its scale since the last frame. Only then are its pictures made at their exact size.
    public bool AtRest { get; internal set; } = true;

    public ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, _count);
    public ReadOnlySpan<DrawCommand> Commands => CollectionsMarshal.AsSpan(_commands);

    /// The array behind <see cref="Vertices"/>, longer than the list, for painters that hand it over without a copy.
    public Vertex[] VertexArray => _vertices;

    /// Walks the nodes below a point of the world. None when a list is filled by hand.
    internal UiRenderer? Renderer { get; }

    public void Clear(int width, int height, float scale = 1)
    {
        (Width, Height, Scale) = (width, height, scale);
        Clip = new(0, 0, width, height);
        AtRest = true;
        _count = 0;
        _commands.Clear();
    }

    /// <summary>A plain rectangle; upright ones stand on whole pixels.</summary>
    public void Rectangle(in Matrix3x2 toScreen, in Box box, Color color, float alpha)
    {
        uint packed = Pack(color, alpha, false);
        if (packed == 0 || box.Width <= 0 || box.Height <= 0)
            return;
        var page = PageForPlain();
        if (!IsUpright(toScreen))
        {
            Quad(page, toScreen, box, AtlasPages.White, packed);
            return;
        }

        var (left, bottom, right, top) = OnPixels(toScreen, box);
        // A thin line never vanishes between two pixels.
        Quad(page, left, bottom, Math.Max(right, left + 1), Math.Max(top, bottom + 1), AtlasPages.White, packed);
    }

    /// <summary>
    /// A picture that fills the box; one with a border keeps its rim. With 'cover' it keeps its proportions and is cut instead of stretched,
    /// with 'added' its light is added to what lies below.
    /// </summary>
    public void Picture(Sprite sprite, in Matrix3x2 toScreen, in Box box, Color color, float alpha, bool cover = false, bool added = false)
    {
        uint packed = Pack(color, alpha, added);
        if (packed == 0 || box.Width <= 0 || box.Height <= 0)
            return;
        if (sprite.HasBorder)
            NinePatch(sprite, toScreen, box, packed);
        else if (cover)
            Covering(sprite, toScreen, box, packed);
        else
            Whole(sprite, toScreen, box, packed);
    }

    /// <summary>
    /// The upright strip from 'from' to 'to' (shares of the width) of a picture that would fill the box. Its alpha runs from the first to the second value:
    /// two strips side by side make a soft band.
    /// </summary>
    public void Strip(Sprite sprite, in Matrix3x2 toScreen, in Box box, float from, float to, Color color, float alphaFrom, float alphaTo, bool added = false)
    {
        (uint first, uint second) = (Pack(color, alphaFrom, added), Pack(color, alphaTo, added));
        if ((first | second) == 0 || to <= from || box.Width <= 0 || box.Height <= 0)
            return;
        var patch = Raster(sprite, toScreen, box.Width, box.Height);
        if (patch.Surface == null)
            return;
        var (a, b) = (box.X + box.Width * from, box.X + box.Width * to);
        int at = _count;
        if (Quad(patch.Surface, toScreen, new(a, box.Y, b - a, box.Height), patch.Part(from, 0, to, 1), first))
            _vertices[at + 1].Color = _vertices[at + 2].Color = second;
    }

    /// <summary>A picture between any four corners (lower left, lower right, upper right, upper left), for lines and bands. Without a picture it is plain.</summary>
    public void Corners(Sprite? sprite, in Matrix3x2 toScreen, Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color color, float alpha, bool added = false)
    {
        uint packed = Pack(color, alpha, added);
        if (packed == 0)
            return;
        var patch = sprite == null ? new Patch(PageForPlain(), AtlasPages.White, 1, 1) : Raster(sprite, toScreen, Vector2.Distance(a, b), Vector2.Distance(a, d));
        if (patch.Surface == null)
            return;
        Add(patch.Surface, Vector2.Transform(a, toScreen), Vector2.Transform(b, toScreen), Vector2.Transform(c, toScreen), Vector2.Transform(d, toScreen), patch.Place, packed);
    }

    /// <summary>What follows is painted as one picture, until <see cref="EndLayer"/>.</summary>
    public void BeginLayer(float alpha) => Step(DrawKind.BeginLayer, alpha);

    public void EndLayer() => Step(DrawKind.EndLayer, 1);

    /// <summary>Softens everything painted so far, inside the clip.</summary>
    public void Blur(float alpha) => Step(DrawKind.Blur, alpha);

    /// <summary>The place where a painter puts what the camera of a view sees.</summary>
    public void World(object view, in Matrix3x2 toScreen, in Box box, float alpha)
    {
        var (left, bottom, right, top) = OnPixels(toScreen, box);
        int first = _count;
        Append(new(left, bottom), new(right, bottom), new(right, top), new(left, top), new(0, 0, 1, 1), Pack(Color.White, alpha, false));
        _commands.Add(new() { Kind = DrawKind.World, First = first, Count = 4, Clip = Clip, Alpha = alpha, Source = view });
    }

    internal static uint Pack(Color color, float alpha, bool added)
    {
        float a = Math.Clamp(color.A * alpha, 0, 1);
        uint packed = Byte(color.R, a) | Byte(color.G, a) << 8 | Byte(color.B, a) << 16;
        return added ? packed : packed | Byte(1, a) << 24;
    }

    private static uint Byte(float value, float alpha) => (uint)(Math.Clamp(value, 0, 1) * alpha * 255 + 0.5f);

    internal static bool IsUpright(in Matrix3x2 m) => MathF.Abs(m.M12) < Tolerance && MathF.Abs(m.M21) < Tolerance && m.M11 > 0 && m.M22 > 0;

    /// <summary>A raster at whole pixels, one pixel of it for one of the screen.</summary>
    internal void Exact(in Patch patch, float left, float bottom, uint packed) =>
        Quad(patch.Surface!, left, bottom, left + patch.Width, bottom + patch.Height, patch.Place, packed);

    /// <summary>A stretched or turned raster. The empty pixel around it is drawn, too: it smooths the edges.</summary>
    internal void Stretched(in Patch patch, in Matrix3x2 toScreen, in Box box, uint packed)
    {
        var (surface, place) = (patch.Surface!, patch.Place);
        if (!patch.Padded)
        {
            Quad(surface, toScreen, box, place, packed);
            return;
        }

        var (x, y) = (box.Width / patch.Width, box.Height / patch.Height);
        var (u, v) = (1f / surface.Width, 1f / surface.Height);
        Quad(surface, toScreen, new(box.X - x, box.Y - y, box.Width + 2 * x, box.Height + 2 * y),
            new(place.Left - u, place.Top - v, place.Right + u, place.Bottom + v), packed);
    }

    private void Whole(Sprite sprite, in Matrix3x2 toScreen, in Box box, uint packed)
    {
        var patch = Raster(sprite, toScreen, box.Width, box.Height);
        if (patch.Surface == null)
            return;
        if (FitsPixels(patch, toScreen, box.Width, box.Height))
            Exact(patch, Pixel(X(toScreen, box.X)), Pixel(Y(toScreen, box.Y)), packed);
        else
            Stretched(patch, toScreen, box, packed);
    }

    private void Covering(Sprite sprite, in Matrix3x2 toScreen, in Box box, uint packed)
    {
        float factor = Math.Max(box.Width / sprite.Size.X, box.Height / sprite.Size.Y);
        var full = sprite.Size * factor;
        var patch = Raster(sprite, toScreen, full.X, full.Y);
        if (patch.Surface == null)
            return;
        var (x, y) = ((1 - box.Width / full.X) / 2, (1 - box.Height / full.Y) / 2);
        if (!IsUpright(toScreen))
        {
            Quad(patch.Surface, toScreen, box, patch.Part(x, y, 1 - x, 1 - y), packed);
            return;
        }

        var (left, bottom, right, top) = OnPixels(toScreen, box);
        if (FitsPixels(patch, toScreen, full.X, full.Y))
        {
            // The cut lies between two pixels of the raster, too.
            (x, y) = (Pixel(x * patch.Width) / patch.Width, Pixel(y * patch.Height) / patch.Height);
            Quad(patch.Surface, left, bottom, right, top, patch.Part(x, y, x + (right - left) / patch.Width, y + (top - bottom) / patch.Height), packed);
            return;
        }

        Quad(patch.Surface, left, bottom, right, top, patch.Part(x, y, 1 - x, 1 - y), packed);
    }

    /// The corners stand pixel by pixel, sides and middle are stretched.
    private void NinePatch(Sprite sprite, in Matrix3x2 toScreen, in Box box, uint packed)
    {
        var patch = Raster(sprite, toScreen, sprite.Size.X, sprite.Size.Y);
        if (patch.Surface == null)
            return;
        bool upright = IsUpright(toScreen);
        var (scaleX, scaleY) = (patch.Width / sprite.Size.X, patch.Height / sprite.Size.Y);
        var place = upright ? toScreen : Matrix3x2.Identity;
        var cuts = sprite.Cuts;

        // Upright: in screen pixels. Turned: in canvas units, and the corners are transformed.
        var (left, bottom, right, top) = upright ? OnPixels(place, box) : (box.X, box.Y, box.X + box.Width, box.Y + box.Height);
        Span<float> x = stackalloc float[4], y = stackalloc float[4], u = stackalloc float[4], v = stackalloc float[4];
        Slices(x, u, left, right, cuts.X, cuts.Z, scaleX, upright ? Length(toScreen.M11, toScreen.M12) : 1, patch.Width, upright);
        Slices(y, v, bottom, top, cuts.W, cuts.Y, scaleY, upright ? Length(toScreen.M21, toScreen.M22) : 1, patch.Height, upright);
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                var piece = new Box(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]);
                if (piece.Width <= 0 || piece.Height <= 0)
                    continue;
                var part = patch.Part(u[column], v[row], u[column + 1], v[row + 1]);
                if (upright)
                    Quad(patch.Surface, piece.X, piece.Y, piece.X + piece.Width, piece.Y + piece.Height, part, packed);
                else
                    Quad(patch.Surface, toScreen, piece, part, packed);
            }
        }
    }

    /// Places of the four cuts along one side, and the same in shares of the raster.
    private static void Slices(Span<float> places, Span<float> shares, float start, float end, float near, float far, float rasterScale, float scale, int raster, bool whole)
    {
        var (a, b) = (near * scale, far * scale);
        if (whole)
            (a, b) = (Pixel(a), Pixel(b));
        // Too small for both rims: they meet and lose their inner parts.
        if (a + b > end - start)
        {
            a = whole ? Pixel((end - start) * a / (a + b)) : (end - start) * a / (a + b);
            b = end - start - a;
        }

        places[0] = start;
        places[1] = start + a;
        places[2] = end - b;
        places[3] = end;
        shares[0] = 0;
        shares[1] = a / scale * rasterScale / raster;
        shares[2] = 1 - b / scale * rasterScale / raster;
        shares[3] = 1;
    }

    private Patch Raster(Sprite sprite, in Matrix3x2 toScreen, float width, float height) =>
        sprite.At(width * Length(toScreen.M11, toScreen.M12), height * Length(toScreen.M21, toScreen.M22), AtRest, Scale);

    /// The nearest whole pixel; halves always go the same way, so that equal distances stay equal.
    internal static float Pixel(float place) => MathF.Floor(place + 0.5f);

    private static float Length(float x, float y) => MathF.Sqrt(x * x + y * y);

    private static bool FitsPixels(in Patch patch, in Matrix3x2 m, float width, float height) =>
        patch.Padded && IsUpright(m) && MathF.Abs(width * m.M11 - patch.Width) < SameSize && MathF.Abs(height * m.M22 - patch.Height) < SameSize;

    private static float X(in Matrix3x2 m, float x) => m.M11 * x + m.M31;
    private static float Y(in Matrix3x2 m, float y) => m.M22 * y + m.M32;

    private static (float Left, float Bottom, float Right, float Top) OnPixels(in Matrix3x2 m, in Box box) => (
        Pixel(X(m, box.X)), Pixel(Y(m, box.Y)), Pixel(X(m, box.X + box.Width)), Pixel(Y(m, box.Y + box.Height)));

    /// Each page has the same white spot, so that plain rectangles between pictures don't break a run.
    private Surface PageForPlain() =>
        _commands.Count > 0 && _commands[^1] is { Kind: DrawKind.Quads, Surface: { IsPage: true } last } ? last : _pages.First;

    private bool Quad(Surface surface, in Matrix3x2 m, in Box box, in TexturePlace place, uint packed)
    {
        var origin = new Vector2(m.M11 * box.X + m.M21 * box.Y + m.M31, m.M12 * box.X + m.M22 * box.Y + m.M32);
        var along = new Vector2(m.M11, m.M12) * box.Width;
        var up = new Vector2(m.M21, m.M22) * box.Height;
        return Add(surface, origin, origin + along, origin + along + up, origin + up, place, packed);
    }

    private bool Quad(Surface surface, float left, float bottom, float right, float top, in TexturePlace place, uint packed) =>
        Add(surface, new(left, bottom), new(right, bottom), new(right, top), new(left, top), place, packed);

    private bool Add(Surface surface, Vector2 a, Vector2 b, Vector2 c, Vector2 d, in TexturePlace place, uint packed)
    {
        var (low, high) = (Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
        if (high.X <= Clip.Left || low.X >= Clip.Right || high.Y <= Clip.Bottom || low.Y >= Clip.Top)
            return false;

        int first = _count;
        Append(a, b, c, d, place, packed);
        if (_commands.Count > 0)
        {
            ref var last = ref CollectionsMarshal.AsSpan(_commands)[^1];
            if (last.Kind == DrawKind.Quads && last.Surface == surface && last.Clip == Clip)
            {
                last.Count += 4;
                return true;
            }
        }

        _commands.Add(new() { Kind = DrawKind.Quads, Surface = surface, First = first, Count = 4, Clip = Clip, Alpha = 1 });
        return true;
    }

    private void Append(Vector2 a, Vector2 b, Vector2 c, Vector2 d, in TexturePlace place, uint packed)
    {
        if (_count + 4 > _vertices.Length)
            Array.Resize(ref _vertices, _vertices.Length * 2);
        var quad = _vertices.AsSpan(_count, 4);
        quad[0] = new() { X = a.X, Y = a.Y, Color = packed, U = place.Left, V = place.Bottom };
        quad[1] = new() { X = b.X, Y = b.Y, Color = packed, U = place.Right, V = place.Bottom };
        quad[2] = new() { X = c.X, Y = c.Y, Color = packed, U = place.Right, V = place.Top };
        quad[3] = new() { X = d.X, Y = d.Y, Color = packed, U = place.Left, V = place.Top };
        _count += 4;
    }

    private void Step(DrawKind kind, float alpha) => _commands.Add(new() { Kind = kind, Clip = Clip, Alpha = alpha });
}

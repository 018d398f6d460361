using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Plain rectangles and whole pictures.</summary>
public sealed partial class DrawList
{
    /// <summary>A raster is drawn pixel by pixel if it misses the wanted size by less.</summary>
    private const float SameSize = 0.75f;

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

        // Lies exactly on the whole picture, which stands on whole pixels.
        bool isExact = FitsPixels(patch, toScreen, box.Width, box.Height);
        var place = isExact ? new Box(Pixel(X(toScreen, box.X)), Pixel(Y(toScreen, box.Y)), patch.Width, patch.Height) : box;
        var strip = place with { X = place.X + place.Width * from, Width = place.Width * (to - from) };
        int at = _count;

        if (Quad(patch.Surface, isExact ? Matrix3x2.Identity : toScreen, strip, patch.Part(from, 0, to, 1), first))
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

    private static bool FitsPixels(in Patch patch, in Matrix3x2 m, float width, float height) =>
        patch.Padded && IsUpright(m) && MathF.Abs(width * m.M11 - patch.Width) < SameSize && MathF.Abs(height * m.M22 - patch.Height) < SameSize;

    private Patch Raster(Sprite sprite, in Matrix3x2 toScreen, float width, float height) =>
        sprite.At(width * Length(toScreen.M11, toScreen.M12), height * Length(toScreen.M21, toScreen.M22), AtRest, Scale);

    /// <summary>Each page has the same white spot, so that plain rectangles between pictures don't break a run.</summary>
    private Surface PageForPlain() =>
        _commands.Count > 0 && _commands[^1] is { Kind: DrawKind.Quads, Surface: { IsPage: true } last } ? last : _pages.First;
}

using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Frames whose rims keep their width.</summary>
public sealed partial class DrawList
{
    /// <summary>Pixels over which two halves run into each other.</summary>
    private const int SeamFade = 8;

    /// <summary>The corners stand pixel by pixel, sides and middle are stretched.</summary>
    private void NinePatch(Sprite sprite, in Matrix3x2 toScreen, in Box box, uint packed)
    {
        var patch = Raster(sprite, toScreen, sprite.Size.X, sprite.Size.Y);

        if (patch.Surface == null)
            return;

        // Upright: cut in screen pixels. Turned: in canvas units, and the corners are transformed.
        bool isUpright = IsUpright(toScreen);
        var (left, bottom, right, top) = isUpright ? OnPixels(toScreen, box) : (box.X, box.Y, box.Right, box.Top);
        var scale = isUpright ? new Vector2(toScreen.M11, toScreen.M22) : Vector2.One;
        var cuts = sprite.Cuts;
        Span<float> x = stackalloc float[4], y = stackalloc float[4], u = stackalloc float[4], v = stackalloc float[4];
        Slice(x, u, left, right, cuts.X * scale.X, cuts.Z * scale.X, sprite.Size.X * scale.X, isUpright);
        Slice(y, v, bottom, top, cuts.W * scale.Y, cuts.Y * scale.Y, sprite.Size.Y * scale.Y, isUpright);

        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                var piece = new Box(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]);

                if (piece.Width <= 0 || piece.Height <= 0)
                    continue;

                // A stretched part must not take in the colours of its neighbours.
                var (insetX, insetY) = (column == 1 ? 0.5f / patch.Width : 0, row == 1 ? 0.5f / patch.Height : 0);
                var part = patch.Part(u[column] + insetX, v[row] + insetY, u[column + 1] - insetX, v[row + 1] - insetY);
                Quad(patch.Surface, isUpright ? Matrix3x2.Identity : toScreen, piece, part, packed);
            }
        }

        // Two layers of a translucent colour would be seen as a line.
        bool isOpaque = packed >> 24 == byte.MaxValue;

        if (!isOpaque || !isUpright || y[1] < y[2] || v[1] >= v[2])
            return;

        // Without the room for glow and shadow: two layers of it would be seen.
        float room = Pixel(sprite.Room * scale.X);
        x[0] += room;
        x[3] -= room;
        u[0] += room / patch.Width;
        u[3] -= room / patch.Width;
        HideSeam(patch, x, u, y[2], v[2], packed);
    }

    /// <summary>Where upper and lower rim meet, a gradient would jump: the upper one fades out over the lower.</summary>
    private void HideSeam(in Patch patch, ReadOnlySpan<float> x, ReadOnlySpan<float> u, float seam, float share, uint packed)
    {
        float shareBelow = share - (float)SeamFade / patch.Height;

        for (int column = 0; column < 3; column++)
        {
            int first = _count;

            if (x[column + 1] > x[column] && Quad(patch.Surface!, x[column], seam - SeamFade, x[column + 1], seam, patch.Part(u[column], shareBelow, u[column + 1], share), packed))
                _vertices[first].Color = _vertices[first + 1].Color = 0;
        }
    }

    /// <summary>Places of the cuts between start and end, and the same in shares of the picture, whose length is given in the same units.</summary>
    private static void Slice(Span<float> places, Span<float> shares, float start, float end, float near, float far, float picture, bool onPixels)
    {
        if (onPixels)
        {
            near = Pixel(near);
            far = Pixel(far);
            picture = Math.Max(1, Pixel(picture));
        }

        // Too small for both rims: they meet and lose their inner parts.
        if (near + far > end - start)
        {
            near = (end - start) * near / (near + far);
            near = onPixels ? Pixel(near) : near;
            far = end - start - near;
        }

        places[0] = start;
        places[1] = start + near;
        places[2] = end - far;
        places[3] = end;
        shares[0] = 0;
        shares[1] = near / picture;
        shares[2] = 1 - far / picture;
        shares[3] = 1;
    }
}

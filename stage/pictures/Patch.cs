namespace Quillmarsh.Stage;

/// <summary>Where a finished raster lies: its surface, the place on it and its size in pixels. Without a surface there is nothing to draw yet.</summary>
public readonly record struct Patch(Surface? Surface, TexturePlace Place, int Width, int Height, bool Padded = false)
{
    /// <summary>A part of it, in shares of the raster, (0, 0) = lower left.</summary>
    public TexturePlace Part(float left, float bottom, float right, float top) => new(
        Place.Left + Place.Width * left, Place.Bottom - Place.Height * top, Place.Left + Place.Width * right, Place.Bottom - Place.Height * bottom);
}

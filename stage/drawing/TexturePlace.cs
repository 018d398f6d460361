namespace Quillmarsh.Stage;

/// <summary>A part of a texture in shares of its size, (0, 0) = upper left.</summary>
public readonly record struct TexturePlace(float Left, float Top, float Right, float Bottom)
{
    public float Width => Right - Left;
    public float Height => Bottom - Top;
}

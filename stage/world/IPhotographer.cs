using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>Makes pictures of the world for use as sprites.</summary>
internal interface IPhotographer
{
    SKBitmap Take(Camera camera, Node root, int width, int height);
}

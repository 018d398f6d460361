using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>Makes pictures of the world for use as sprites.</summary>
internal interface IPhotographer
{
    /// <returns>Develops the picture; a worker may do that.</returns>
    Func<SKBitmap> Take(Camera camera, Node root, int width, int height);
}

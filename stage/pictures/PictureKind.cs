namespace Quillmarsh.Stage;

/// <summary>How the rasters of a picture are made.</summary>
public enum PictureKind
{
    /// Icons, frames, buttons, badges: drawn at exactly the pixels needed.
    Exact,
    /// Card art, scenes, boards: one raster with mipmaps for all sizes, drawn by a worker.
    Picture,
    /// Shadows and glows: one small raster, stretched.
    Soft
}

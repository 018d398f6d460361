namespace Quillmarsh.Stage;

/// <summary>How the rasters of a picture are made.</summary>
public enum PictureKind
{
    /// <summary>Icons, frames, buttons, badges: drawn at exactly the pixels needed.</summary>
    Exact,

    /// <summary>Card art, scenes, boards: one raster with mipmaps for all sizes, drawn by a worker.</summary>
    Picture,

    /// <summary>What fills the screen behind everything else: one raster in the pixels of the screen, without the smaller levels that nobody sees.</summary>
    Backdrop,

    /// <summary>Like a picture, but its pixels are given: finer screens get no larger raster.</summary>
    Photograph,

    /// <summary>Shadows and glows: one small raster, stretched.</summary>
    Soft
}

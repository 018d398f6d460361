namespace Quillmarsh.Stage;

/// <summary>The raster of a glyph and its lower left corner relative to the pen on the baseline, in pixels of the raster.</summary>
internal readonly record struct Glyph(Patch Patch, int Left, int Bottom);

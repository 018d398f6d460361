namespace Quillmarsh.Stage;

/// <summary>What a painter does for one entry of the draw list.</summary>
public enum DrawKind
{
    /// Quads of one texture. A colour with alpha 0 adds its light to what lies below: premultiplied blending does this by itself.
    Quads,
    /// What follows goes into a target of its own …
    BeginLayer,
    /// … which is drawn back as one picture, with the alpha of its beginning.
    EndLayer,
    /// Softens everything painted so far, inside the clip.
    Blur,
    /// What the camera of a view sees: <see cref="DrawCommand.Source"/> is the view, its four vertices the place on the screen.
    World
}

namespace Quillmarsh.Stage;

/// <summary>What a painter does for one entry of the draw list.</summary>
public enum DrawKind
{
    /// <summary>Quads of one texture. A colour with alpha 0 adds its light to what lies below: premultiplied blending does this by itself.</summary>
    Quads,

    /// <summary>What follows goes into a target of its own …</summary>
    BeginLayer,

    /// <summary>… which is drawn back as one picture, with the alpha of its beginning.</summary>
    EndLayer,

    /// <summary>Softens everything painted so far, inside the clip.</summary>
    Blur,

    /// <summary>What the camera of a view sees: <see cref="DrawCommand.Source"/> is the view, its four vertices the place on the screen.</summary>
    World
}

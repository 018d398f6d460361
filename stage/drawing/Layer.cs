namespace Quillmarsh.Stage;

/// <summary>The coarse order of canvases; inside a layer their order number counts.</summary>
public enum Layer
{
    Back = -1,
    Default = 0,
    Front = 1
}

namespace Quillmarsh.Stage;

/// <summary>The live things of one stage's world that others look for.</summary>
internal sealed class WorldParts
{
    public static WorldParts Current => Stage.Current.Part<WorldParts>();

    public List<Camera> Cameras { get; } = [];
    public List<Collider> Colliders { get; } = [];
    public List<WorldCanvas> Canvases { get; } = [];

    /// <summary>Live sprite renderers. Their pictures may come later, from workers.</summary>
    public int Sprites { get; set; }

    /// <summary>Takes pictures of the world; the window puts the GPU in its place.</summary>
    public IPhotographer Photographer { get; set; } = new FlatPhotographer();
}

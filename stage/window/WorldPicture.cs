using Microsoft.Xna.Framework.Graphics;

namespace Quillmarsh.Stage;

/// <summary>The kept picture of what a view shows, and the state of the world that it shows.</summary>
internal sealed class WorldPicture(RenderTarget2D target, int samples) : IDisposable
{
    public RenderTarget2D Target => target;

    /// <summary>As asked for; the GPU may have given fewer.</summary>
    public int Samples => samples;

    public WorldMemory Memory { get; } = new();
    public Camera? Camera { get; set; }
    public int Version { get; set; }

    public void Dispose() => target.Dispose();
}

using Microsoft.Xna.Framework.Graphics;

namespace Quillmarsh.Stage;

/// <summary>Targets of the size of the screen, used again and again; a new size makes new ones.</summary>
internal sealed class TargetPool(GraphicsDevice device) : IDisposable
{
    private readonly Stack<RenderTarget2D> _free = new();

    /// <summary>Its content is undefined.</summary>
    public RenderTarget2D Take(int width, int height)
    {
        while (_free.TryPop(out var target))
        {
            if (target.Width == width && target.Height == height)
                return target;

            target.Dispose();
        }

        return new(device, width, height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);
    }

    public void Return(RenderTarget2D target) => _free.Push(target);

    public void Dispose()
    {
        while (_free.TryPop(out var target))
            target.Dispose();
    }
}

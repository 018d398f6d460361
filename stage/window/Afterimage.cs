using Microsoft.Xna.Framework.Graphics;

namespace Quillmarsh.Stage;

/// <summary>
/// What the player has just seen fades over what has taken its place. Before that it waits for the pictures of the new, so that nobody sees a screen by halves.
/// </summary>
internal sealed class Afterimage(GraphicsDevice device, GlPainter painter) : IDisposable
{
    private const float LongestWait = 0.25f;

    /// <summary>To build a screen takes long; that must not swallow the whole fade.</summary>
    private const float LongestStep = 0.05f;

    private RenderTarget2D? _picture;
    private float _seconds, _waited, _faded;

    public bool IsSeen => _picture != null;

    private float Alpha => _seconds > 0 ? 1 - _faded / _seconds : 1;

    /// <summary>Of the last picture, with what is left of the one before.</summary>
    public void Take(DrawList list, Color background, float seconds)
    {
        var picture = new RenderTarget2D(device, list.Width, list.Height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);
        painter.Paint(list, background, picture);

        if (_picture != null)
            painter.Lay(_picture, Alpha);

        device.SetRenderTarget(null);
        Dispose();
        (_picture, _seconds, _waited, _faded) = (picture, seconds, 0, 0);
    }

    /// <summary>Over the finished picture of the window.</summary>
    /// <param name="seconds">Since the last one.</param>
    /// <param name="isWaiting">Some pictures are still being painted.</param>
    public void Lay(float seconds, bool isWaiting)
    {
        if (_picture == null)
            return;

        if (!isWaiting || _waited > LongestWait || _faded > 0)
            _faded += Math.Min(seconds, LongestStep);

        _waited += seconds;

        // The window may rest from here on: the last picture is one without it.
        if (_faded > 0 && _faded >= _seconds)
            Dispose();
        else
            painter.Lay(_picture, Alpha);
    }

    public void Dispose()
    {
        _picture?.Dispose();
        _picture = null;
    }
}

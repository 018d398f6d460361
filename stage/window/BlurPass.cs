using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Quillmarsh.Stage;

/// <summary>Softens a finished picture without a shader: down to half the size several times, and back up with shifted copies.</summary>
internal sealed class BlurPass(GraphicsDevice device, SpriteBatch sprites) : IDisposable
{
    private static readonly (int X, int Y)[] Shifts = [(0, 0), (-1, -1), (1, -1), (-1, 1), (1, 1)];

    private readonly List<RenderTarget2D> _halves = [];

    /// <summary>The softened picture in half the size. Changes the render target.</summary>
    public Texture2D Soften(Texture2D picture)
    {
        Fit(picture.Width, picture.Height);

        for (int i = 0; i < _halves.Count; i++)
        {
            Begin(_halves[i], BlendState.Opaque);
            Draw(i == 0 ? picture : _halves[i - 1], 0, 0, 1);
            sprites.End();
        }

        for (int i = _halves.Count - 2; i >= 0; i--)
        {
            Begin(_halves[i], BlendState.AlphaBlend);

            // Each copy covers just enough for all to count the same in the end. The first leaves no gap at the rims.
            for (int copy = 0; copy < Shifts.Length; copy++)
                Draw(_halves[i + 1], Shifts[copy].X, Shifts[copy].Y, 1f / (copy + 1));

            sprites.End();
        }

        return _halves[0];
    }

    public void Dispose()
    {
        foreach (var half in _halves)
            half.Dispose();

        _halves.Clear();
    }

    private void Fit(int width, int height)
    {
        if (_halves.Count > 0 && _halves[0].Width == Half(width) && _halves[0].Height == Half(height))
            return;

        Dispose();

        for (int i = StepsFor(width, height); i > 0; i--)
        {
            (width, height) = (Half(width), Half(height));
            _halves.Add(new(device, width, height, false, SurfaceFormat.Color, DepthFormat.None));
        }
    }

    /// <summary>An eighth on a usual screen; on a larger one more, so that it looks as soft.</summary>
    private static int StepsFor(int width, int height) =>
        Math.Clamp(3 + (int)MathF.Round(MathF.Log2(Math.Min(width / 1920f, height / 1080f))), 1, 6);

    private static int Half(int size) => Math.Max(1, size / 2);

    private void Begin(RenderTarget2D target, BlendState blend)
    {
        device.SetRenderTarget(target);
        sprites.Begin(blendState: blend, samplerState: SamplerState.LinearClamp);
    }

    private void Draw(Texture2D picture, int x, int y, float share)
    {
        var area = device.Viewport.Bounds;
        area.Offset(x, y);
        sprites.Draw(picture, area, Xna.Color.White * share);
    }
}

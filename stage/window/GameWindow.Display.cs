using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;

namespace Quillmarsh.Stage;

// What the game asks of its window through Screen.
public sealed partial class GameWindow : IDisplay
{
    private const int Samples = 4;

    private readonly Queue<Action<SKBitmap>> _captures = new();
    private readonly MemoryKeeper _memory = new();
    private Gpu? _gpu;

    IReadOnlyList<Vector2> IDisplay.Sizes =>
        [.. GraphicsAdapter.DefaultAdapter.SupportedDisplayModes.Select(mode => new Vector2(mode.Width, mode.Height)).Where(size => size.X > 0).Distinct().OrderBy(size => size.X).ThenBy(size => size.Y)];

    bool IDisplay.IsFullScreen => _wanted?.IsFullScreen ?? _graphics.IsFullScreen;

    string IDisplay.ClipboardText { get => Sdl.ClipboardText; set => Sdl.ClipboardText = value; }

    Gpu? IDisplay.Gpu => _gpu ??= Gpu.Read();

    string IDisplay.Quality
    {
        get => _world.Samples > 0 ? Screen.HighQuality : Screen.LowQuality;
        set
        {
            _world.Samples = value == Screen.LowQuality ? 0 : Samples;
            ChooseTextures();
            _stage?.MarkChanged(inWorld: true);
        }
    }

    void IDisplay.SetSize(int width, int height, bool fullScreen)
    {
        if (fullScreen == _graphics.IsFullScreen)
            _wanted = (width, height, fullScreen);
        else
            SwitchFullScreen();
    }

    void IDisplay.Capture(Action<SKBitmap> then) => _captures.Enqueue(then);

    void IDisplay.Dissolve(float seconds)
    {
        if (_lastList == null || !_curtain.IsOpen || _dissolvedFrame == _stage!.Frame || _stage.ScreenSize != new Vector2(_lastList.Width, _lastList.Height))
            return;

        _dissolvedFrame = _stage.Frame;
        _afterimage.Take(_lastList, _settings.Background, seconds);
    }

    void IDisplay.OpenLink(string address)
    {
        if (!Sdl.OpenLink(address))
            Log.Warning($"{address} can't be opened: {Sdl.LastError}");
    }

    void IDisplay.TidyUp() => _memory.TidyUp();

    void IDisplay.MovePointer(Vector2 screen)
    {
        var place = new Vector2(screen.X, _stage!.ScreenSize.Y - screen.Y) * new Vector2(Window.ClientBounds.Width, Window.ClientBounds.Height) / _stage.ScreenSize;
        Sdl.MovePointer(Window.Handle, (int)place.X, (int)place.Y);
    }

    void IDisplay.PressPointer(bool isDown) => Sdl.PressPointer(isDown);

    void IDisplay.Quit() => Exit();

    private void ChooseTextures() => _world.HasFineTextures = _world.Samples > 0 && !((IDisplay)this).Gpu!.IsSoftware;

    private void Capture(DrawList list)
    {
        using var target = new RenderTarget2D(GraphicsDevice, list.Width, list.Height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);
        _painter.Paint(list, _settings.Background, target);
        _painter.Copy(target, null);
        using var picture = GlPixels.Read(target, SKAlphaType.Opaque);

        for (int left = _captures.Count; left > 0; left--)
            _captures.Dequeue()(picture);
    }
}

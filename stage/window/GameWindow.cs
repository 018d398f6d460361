using System.Diagnostics;
using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;
using Xna = Microsoft.Xna.Framework;

namespace Quillmarsh.Stage;

/// <summary>The program's window: it drives the stage, paints it when something has changed, and sleeps otherwise.</summary>
public sealed class GameWindow : Xna.Game, IDisplay
{
    /// <summary>Exit codes of <see cref="Run(WindowSettings, Action)"/>.</summary>
    public const int Ended = 0, NoGraphics = 3;

    private const int Samples = 4;

    /// <summary>After a longer pause, what the player does begins at its end.</summary>
    private const double LongPause = 0.025;
    private const double Moment = 0.001;

    private readonly WindowSettings _settings;
    private readonly Action _start;
    private readonly Xna.GraphicsDeviceManager _graphics;
    private readonly Stopwatch _clock = Stopwatch.StartNew();
    private readonly FramePacer _pacer = new();
    private readonly Queue<Action<SKBitmap>> _captures = new();
    private readonly Func<bool> _hasInput;
    private WindowInput _input = null!;
    private SoundOutput _sound = null!;
    private GlTextures _textures = null!;
    private GlPainter _painter = null!;
    private WorldPainter _world = null!;
    private GraphicsCard? _card;
    private Stage? _stage;
    private double _untilNext;
    private (int Width, int Height, bool IsFullScreen)? _wanted;

    private GameWindow(WindowSettings settings, Action start)
    {
        (_settings, _start) = (settings, start);
        _hasInput = () => _input.IsWaiting;
        _graphics = new(this)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            HardwareModeSwitch = false,
            IsFullScreen = settings.IsFullScreen,
            PreferredBackBufferWidth = settings.Width,
            PreferredBackBufferHeight = settings.Height,
            PreferredDepthStencilFormat = DepthFormat.None,
            SynchronizeWithVerticalRetrace = true
        };

        // Layers are painted elsewhere in between; what the window already shows has to stay.
        _graphics.PreparingDeviceSettings += static (_, e) =>
            e.GraphicsDeviceInformation.PresentationParameters.RenderTargetUsage = RenderTargetUsage.PreserveContents;
        IsFixedTimeStep = false;
        InactiveSleepTime = TimeSpan.Zero;
        Window.Title = settings.Title;
        Window.AllowUserResizing = true;
    }

    IReadOnlyList<Vector2> IDisplay.Sizes =>
        [.. GraphicsAdapter.DefaultAdapter.SupportedDisplayModes.Select(mode => new Vector2(mode.Width, mode.Height)).Where(size => size.X > 0).Distinct().OrderBy(size => size.X).ThenBy(size => size.Y)];

    bool IDisplay.IsFullScreen => _wanted?.IsFullScreen ?? _graphics.IsFullScreen;

    string IDisplay.ClipboardText { get => Sdl.ClipboardText; set => Sdl.ClipboardText = value; }

    GraphicsCard? IDisplay.Card => _card ??= GraphicsCard.Read();

    string IDisplay.Quality
    {
        get => _world.Samples > 0 ? Screen.HighQuality : Screen.LowQuality;
        set
        {
            _world.Samples = value == Screen.LowQuality ? 0 : Samples;
            _stage?.MarkChanged(inWorld: true);
        }
    }

    /// <summary>Opens the window, starts a stage and runs until the player leaves. 'start' fills the stage.</summary>
    /// <returns>An exit code for the program.</returns>
    public static int Run(WindowSettings settings, Action start)
    {
        bool isOpen = false;

        try
        {
            using var window = new GameWindow(settings, () =>
            {
                isOpen = true;
                start();
            });

            if (Sdl.HasNoDisplay)
                return Refuse(settings, "There is no display.");

            window.Run();
            return Ended;
        }
        catch (NoSuitableGraphicsDeviceException error) when (!isOpen)
        {
            Log.Error(error.Message);
            return Refuse(settings, "This system offers no OpenGL 3 or newer. A current driver for the graphics card usually helps.");
        }
        finally
        {
            Stage.Reset();
        }
    }

    void IDisplay.SetSize(int width, int height, bool fullScreen) => _wanted = (width, height, fullScreen);

    void IDisplay.Capture(Action<SKBitmap> then) => _captures.Enqueue(then);

    void IDisplay.OpenLink(string address)
    {
        if (!Sdl.OpenLink(address))
            Log.Warning($"{address} can't be opened: {Sdl.LastError}");
    }

    void IDisplay.Quit() => Exit();

    protected override void Initialize()
    {
        base.Initialize();
        _textures = new(GraphicsDevice);
        _painter = new(GraphicsDevice, _textures);
        _world = new(GraphicsDevice, _textures);
        _input = new();
        _pacer.RefreshRate = Sdl.RefreshRate;
        var size = GraphicsDevice.PresentationParameters;
        Attach(Stage.Start(size.BackBufferWidth, size.BackBufferHeight));
        _start();

        if (Assets.Sprite(_settings.Icon) is { } icon)
            ShowIcon(icon);
    }

    protected override void Update(Xna.GameTime gameTime)
    {
        _pacer.Wait(_clock, _untilNext, _hasInput);

        // A tool may have started another one.
        if (Stage.Current != _stage)
            Attach(Stage.Current);

        var stage = _stage!;
        ChangeSize();
        Advance(stage, _pacer.Begin(_clock.Elapsed.TotalSeconds));
        IsMouseVisible = stage.Pointer.Visible;
        _untilNext = _pacer.NextFrame(_clock.Elapsed.TotalSeconds, stage.HasChanged, stage.OnlyPulses, !IsActive);

        if (stage.HasChanged || _captures.Count > 0 || _input.TakeExposed())
            return;

        SuppressDraw();
        stage.EndFrame();
    }

    protected override void Draw(Xna.GameTime gameTime)
    {
        var stage = _stage!;
        var list = stage.Draw();
        _world.Prepare(stage, list);

        if (_captures.Count > 0)
            Capture(list);
        else
            _painter.Paint(list, _settings.Background);

        stage.EndFrame();
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing)
        {
            _sound?.Dispose();
            _input?.Dispose();
            Stage.Reset();
            _world?.Dispose();
            _painter?.Dispose();
            _textures?.Dispose();
        }

        base.Dispose(disposing);
    }

    private static int Refuse(WindowSettings settings, string reason)
    {
        string message = $"{settings.Title} can't open its window. {reason}";
        Console.Error.WriteLine(message);
        Sdl.ShowError(settings.Title, message);
        return NoGraphics;
    }

    private void ShowIcon(Sprite icon)
    {
        const int side = 128;
        using var picture = icon.Paint(side);
        Sdl.SetIcon(Window.Handle, picture.GetPixels(), side);
    }

    private void Attach(Stage stage)
    {
        _stage = stage;
        Screen.Attach(stage, this);
        stage.Part<WorldParts>().Photographer = _world;
        var mixer = stage.Part<Mixer>();

        if (_sound == null)
            _sound = new(mixer);
        else
            _sound.Source = mixer;
    }

    private void ChangeSize()
    {
        if (_wanted is { } wanted)
        {
            _wanted = null;
            _graphics.PreferredBackBufferWidth = wanted.Width;
            _graphics.PreferredBackBufferHeight = wanted.Height;
            _graphics.IsFullScreen = wanted.IsFullScreen;
            _graphics.ApplyChanges();
        }

        var picture = GraphicsDevice.PresentationParameters;
        _stage!.Resize(picture.BackBufferWidth, picture.BackBufferHeight);
    }

    private void Advance(Stage stage, double seconds)
    {
        // What the player sets off now must not begin with the pause before.
        if (seconds > LongPause && _input.IsWaiting)
        {
            stage.Step((float)(seconds - Moment));
            stage.EndFrame();
            seconds = Moment;
        }

        var window = Window.ClientBounds;
        var pixels = stage.ScreenSize / new Vector2(Math.Max(1, window.Width), Math.Max(1, window.Height));
        _input.Feed(stage, pixels, stage.ScreenSize.Y);
        stage.Step((float)seconds);
    }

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

using System.Diagnostics;
using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;
using Xna = Microsoft.Xna.Framework;

namespace Quillmarsh.Stage;

/// <summary>The program's window: it drives the stage, paints it when something has changed, and sleeps otherwise.</summary>
public sealed partial class GameWindow : Xna.Game
{
    /// <summary>Exit codes of <see cref="Run(WindowSettings, Action)"/>.</summary>
    public const int Ended = 0, NoGraphics = 3;

    private const int IconSide = 128;

    /// <summary>After a longer pause, what the player does begins at its end.</summary>
    private const double LongPause = 0.025;
    private const double Moment = 0.001;

    private readonly WindowSettings _settings;
    private readonly Action _start;
    private readonly Xna.GraphicsDeviceManager _graphics;
    private readonly Stopwatch _clock = Stopwatch.StartNew();
    private readonly FramePacer _pacer = new();
    private readonly Curtain _curtain = new();
    private readonly Func<bool> _hasInput;
    private WindowInput _input = null!;
    private SoundOutput _sound = null!;
    private GlTextures _textures = null!;
    private GlPainter _painter = null!;
    private Afterimage _afterimage = null!;
    private WorldPainter _world = null!;
    private Stage? _stage;
    private double _untilNext;
    private bool _isSeen;

    /// <summary>What the player sees; none before the first picture of a stage.</summary>
    private DrawList? _lastList;

    /// <summary>Whatever else goes in the same frame is on the picture already.</summary>
    private int _dissolvedFrame;
    private Task<SKBitmap>? _icon;
    private bool _hasIcon;

    private GameWindow(WindowSettings settings, Action start)
    {
        _settings = settings;
        _start = start;
        _hasInput = () => _input.IsWaiting;
        _graphics = new(this)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            HardwareModeSwitch = false,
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

    /// <summary>Opens the window, starts a stage and runs until the player leaves. 'start' fills the stage.</summary>
    /// <returns>An exit code for the program.</returns>
    public static int Run(WindowSettings settings, Action start)
    {
        bool isOpen = false;
        NativeMemory.Prepare();
        Sdl.KnowScreenScale();
        var preparation = Task.Run(PictureFile.Prepare);

        try
        {
            using var window = new GameWindow(settings, () =>
            {
                isOpen = true;
                start();
            });

            if (Sdl.HasNoDisplay)
                return Refuse(settings, "There is no display.");

            window.ChoosePlace();
            window.Run();
            preparation.GetAwaiter().GetResult();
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

    protected override void Initialize()
    {
        base.Initialize();
        TakePlace();
        _textures = new(GraphicsDevice);
        _painter = new(GraphicsDevice, _textures);
        _afterimage = new(GraphicsDevice, _painter);
        _world = new(GraphicsDevice, _textures);
        ChooseTextures();
        _input = new();
        _input.FullScreenSwitched += SwitchFullScreen;
        _pacer.RefreshRate = Sdl.RefreshRate;
        var size = GraphicsDevice.PresentationParameters;
        Attach(Stage.Start(size.BackBufferWidth, size.BackBufferHeight));
        _start();
    }

    protected override void Update(Xna.GameTime gameTime)
    {
        _pacer.Wait(_clock, _untilNext, _hasInput);

        // A tool may have started another one.
        if (Stage.Current != _stage)
            Attach(Stage.Current);

        var stage = _stage!;
        ChangeSize();
        ShowIcon();
        Advance(stage, _pacer.Begin(_clock.Elapsed.TotalSeconds, _input.IsWaiting));
        IsMouseVisible = stage.Pointer.Visible;
        _untilNext = _pacer.NextFrame(_clock.Elapsed.TotalSeconds, stage.HasChanged || _afterimage.IsSeen, stage.OnlyPulses && !_afterimage.IsSeen, !IsActive, stage.UntilNextWork);
        _memory.Step(_clock.Elapsed.TotalSeconds, _pacer.LastChange, stage.Part<AssetStore>());

        bool isFit = !stage.SceneList.HasUnstartedScene;

        if (_captures.Count > 0 || (isFit && (stage.HasChanged || !_curtain.IsOpen || _afterimage.IsSeen || _input.TakeExposed())))
            return;

        SuppressDraw();
        stage.EndFrame();
    }

    protected override void Draw(Xna.GameTime gameTime)
    {
        var stage = _stage!;

        if (!_isSeen)
        {
            // Some drivers show the first picture in the size that the window had before it opened.
            _isSeen = true;
            GraphicsDevice.Clear(Xna.Color.Black);
            stage.EndFrame();
            return;
        }

        var list = stage.Draw();
        _world.Prepare(stage, list);

        if (_captures.Count > 0)
            Capture(list);
        else
            _painter.Paint(list, _settings.Background);

        _afterimage.Lay(stage.RealDelta, stage.Part<AssetStore>().IsWorking);

        if (!_curtain.IsOpen)
            OpenCurtain(list, stage.RealDelta);

        _lastList = list;
        stage.EndFrame();
    }

    protected override void EndDraw()
    {
        base.EndDraw();
        LoadIcon();
    }

    protected override void OnExiting(object sender, Xna.ExitingEventArgs args)
    {
        RememberPlace();
        base.OnExiting(sender, args);
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing)
        {
            _sound?.Dispose();
            _input?.Dispose();
            Stage.Reset();
            _world?.Dispose();
            _afterimage?.Dispose();
            _painter?.Dispose();
            _textures?.Dispose();
        }

        base.Dispose(disposing);
    }

    private static int Refuse(WindowSettings settings, string reason)
    {
        string message = $"{settings.Title} can't open its window. {reason}";
        Console.Error.WriteLine(message);
        Sdl.ShowMessage(settings.Title, message, isError: true);
        return NoGraphics;
    }

    /// <summary>After the first picture: the player waits for that one.</summary>
    private void LoadIcon()
    {
        if (_icon == null && Assets.Sprite(_settings.Icon) is { } icon)
            _icon = Task.Run(() => icon.Paint(IconSide));
    }

    private void ShowIcon()
    {
        if (_hasIcon || _icon is not { IsCompleted: true })
            return;

        _hasIcon = true;
        using var picture = _icon.GetAwaiter().GetResult();
        Sdl.SetIcon(Window.Handle, picture.GetPixels(), IconSide);
    }

    private void OpenCurtain(DrawList list, float seconds)
    {
        _curtain.Advance(list, seconds);

        if (!_curtain.IsOpen)
            _painter.Cover(_settings.Background, _curtain.Alpha);
    }

    private void Attach(Stage stage)
    {
        _stage = stage;
        _lastList = null;
        Screen.Attach(stage, this);
        stage.Part<WorldParts>().Photographer = _world;
        var mixer = stage.Part<Mixer>();

        if (_sound == null)
            _sound = new(mixer);
        else
            _sound.Source = mixer;
    }

    private void Advance(Stage stage, double seconds)
    {
        float rest = (float)_untilNext;

        // What the player sets off now must not begin with the pause before.
        if (seconds > LongPause && _input.IsWaiting)
        {
            stage.Step((float)(seconds - Moment), rest);
            stage.EndFrame();
            seconds = Moment;
        }

        var window = Window.ClientBounds;
        var pixels = stage.ScreenSize / new Vector2(Math.Max(1, window.Width), Math.Max(1, window.Height));
        _input.Feed(stage, pixels, stage.ScreenSize.Y);
        stage.Step((float)seconds, rest);
    }
}

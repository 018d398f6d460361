using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;
using Xna = Microsoft.Xna.Framework;

namespace Quillmarsh.Stage;

/// <summary>Paints stages with OpenGL into pictures, without a visible window and without a display: for galleries and tests.</summary>
public sealed class OffscreenPainter : IDisposable
{
    private readonly Host _host;
    private readonly GlTextures _textures;
    private readonly GlPainter _painter;
    private readonly WorldPainter _world;

    /// <summary>Asking for one pixel waits for the whole picture.</summary>
    private readonly RenderTarget2D _corner;
    private readonly Xna.Color[] _pixel = new Xna.Color[1];
    private RenderTarget2D? _target;
    private FilmedDisplay? _film;

    /// <exception cref="PlatformNotSupportedException">There is no OpenGL.</exception>
    public OffscreenPainter()
    {
        if (OperatingSystem.IsLinux())
            Sdl.DrawOffscreen();

        try
        {
            _host = new();
            _host.RunOneFrame();
        }
        catch (Exception error) when (error is NoSuitableGraphicsDeviceException or DllNotFoundException)
        {
            throw new PlatformNotSupportedException("This system offers no OpenGL 3 or newer.", error);
        }

        _textures = new(_host.GraphicsDevice);
        _painter = new(_host.GraphicsDevice, _textures);
        _world = new(_host.GraphicsDevice, _textures);
        _corner = new(_host.GraphicsDevice, 1, 1);
    }

    /// <summary>As the window draws where there is no GPU; pictures to look at have fine textures.</summary>
    public bool HasFineTextures { get => _world.HasFineTextures; set => _world.HasFineTextures = value; }

    /// <summary>The stage takes its photographs of the world here, too. Before its scenes are built.</summary>
    public void Serve(Stage stage) => stage.Part<WorldParts>().Photographer = _world;

    /// <summary>From now on each picture shows what a player sees, also how one screen fades over the next.</summary>
    public void Film(Stage stage) => Screen.Attach(stage, _film = new(this, stage));

    /// <summary>The present state, in the size of the stage.</summary>
    public SKBitmap Paint(Stage stage, Color background)
    {
        Draw(stage, background);
        return GlPixels.Read(_target!, SKAlphaType.Opaque);
    }

    /// <summary>Only draws, and waits until that is done: for measuring.</summary>
    public void Draw(Stage stage, Color background)
    {
        var list = stage.Draw();
        _world.Prepare(stage, list);

        if (_target == null || _target.Width != list.Width || _target.Height != list.Height)
        {
            _target?.Dispose();
            _target = new(_host.GraphicsDevice, list.Width, list.Height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);
        }

        _painter.Paint(list, background, _target);
        _film?.Add(stage, list);
        _painter.Copy(_target, _corner);
        _host.GraphicsDevice.SetRenderTarget(null);
        _corner.GetData(_pixel);
    }

    /// <summary>How often the world was really drawn.</summary>
    public int WorldPictures => _world.Pictures;

    /// <summary>Figures of the last picture.</summary>
    public string Describe() => $"{_painter.Calls} calls for the interface, {_world.Calls} calls and {_world.Triangles} triangles for the world";

    public void Dispose()
    {
        _corner.Dispose();
        _film?.Dispose();
        _target?.Dispose();
        _world.Dispose();
        _painter.Dispose();
        _textures.Dispose();
        _host.Dispose();
    }

    /// <summary>Remembers the last picture, as the window does.</summary>
    private sealed class FilmedDisplay(OffscreenPainter painter, Stage stage) : NoDisplay, IDisposable
    {
        private readonly Afterimage _afterimage = new(painter._host.GraphicsDevice, painter._painter);
        private DrawList? _last;
        private double _time;
        private int _frame;

        public override void Dissolve(float seconds)
        {
            if (_last == null || _frame == stage.Frame)
                return;

            _frame = stage.Frame;
            _afterimage.Take(_last, Color.Black, seconds);
        }

        public void Add(Stage shown, DrawList list)
        {
            if (shown != stage)
                return;

            _afterimage.Lay((float)(stage.Now - _time), stage.Part<AssetStore>().IsWorking);
            (_last, _time) = (list, stage.Now);
        }

        public void Dispose() => _afterimage.Dispose();
    }

    /// <summary>A device needs a game around it.</summary>
    private sealed class Host : Xna.Game
    {
        // The device manager registers itself.
        public Host() => _ = new Xna.GraphicsDeviceManager(this) { GraphicsProfile = GraphicsProfile.HiDef, PreferredBackBufferWidth = 64, PreferredBackBufferHeight = 64 };
    }
}

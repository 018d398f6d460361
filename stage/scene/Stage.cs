using System.Numerics;
using System.Runtime.ExceptionServices;

namespace Quillmarsh.Stage;

/// <summary>Everything that runs in one program: scenes, time, pointer, pictures. <see cref="Advance"/> is its only clock.</summary>
public sealed partial class Stage
{
    /// <summary>The interface is built for this size; a canvas is never smaller.</summary>
    private static readonly Vector2 Reference = new(1920, 1080);

    private static Stage? _current;

    private readonly Dictionary<Type, object> _parts = [];
    private readonly List<Node> _roots = [];

    private Stage(int width, int height)
    {
        ScreenSize = new(width, height);
        Pointer = new(this);
        Keyboard = new(this);
        SceneList = new(this);
        Tweens = new(this);
        Routines.Failed += ReportFromRoutine;
    }

    /// <summary>Ends the one before. The window does this, tests do it themselves.</summary>
    public static Stage Start(int width, int height)
    {
        Reset();
        return _current = new(width, height);
    }

    /// <summary>Ends the running stage with everything on it.</summary>
    public static void Reset()
    {
        _current?.End();
        _current = null;
    }

    /// <summary>None before the first start: for things that exist without a stage.</summary>
    internal static Stage? Running => _current;

    public static Stage Current =>
        _current ?? throw new InvalidOperationException("No stage is running. Stage.Start comes first.");

    /// <summary>An error that no caller and no waiting routine took over. Without a listener it ends the frame and reaches the caller of <see cref="Advance"/>.</summary>
    public event Action<Exception>? Failed;

    /// <summary>Something visible changed since the last <see cref="Draw"/>.</summary>
    public bool HasChanged { get; private set; } = true;

    public Runner Routines { get; } = new();

    /// <summary>Pixels.</summary>
    public Vector2 ScreenSize { get; private set; }

    /// <summary>Screen pixels per canvas unit.</summary>
    public float Scale => Math.Min(ScreenSize.X / Reference.X, ScreenSize.Y / Reference.Y);

    /// <summary>Of screen canvases; larger than the reference on one side only.</summary>
    public Vector2 CanvasSize => ScreenSize / Scale;

    /// <summary>Counts changes of world nodes and of what they show: the world's picture is kept while it stays the same.</summary>
    internal int WorldVersion { get; private set; }

    /// <summary>While something changes that goes on for ever by itself.</summary>
    internal bool IsPulsing { get; set; }

    /// <summary>Nothing but such pulses changed the picture since the last <see cref="Draw"/>: half the frames will do.</summary>
    internal bool OnlyPulses { get; private set; }

    internal PointerRouter Pointer { get; }
    internal Keyboard Keyboard { get; }
    internal TweenList Tweens { get; }
    internal SceneList SceneList { get; }

    /// <summary>Roots that belong to no scene.</summary>
    internal List<Node> Kept { get; } = [];

    /// <summary>Destroyed nodes, until the end of the frame.</summary>
    internal List<Node> Doomed { get; } = [];

    /// <summary>Scenes in the order in which they were loaded, kept roots above them. Valid until asked again.</summary>
    internal List<Node> Roots
    {
        get
        {
            _roots.Clear();

            foreach (var scene in SceneList.Loaded)
                _roots.AddRange(scene.RootList);

            _roots.AddRange(Kept);
            return _roots;
        }
    }

    public void Resize(int width, int height)
    {
        // A minimised window reports a size of nothing.
        if (width <= 0 || height <= 0 || ScreenSize == new Vector2(width, height))
            return;

        ScreenSize = new(width, height);

        foreach (var root in Roots)
            FitToScreen(root);

        MarkChanged(inWorld: true);
    }

    /// <summary>The one instance of a service that belongs to this stage; it ends with it.</summary>
    internal T Part<T>()
        where T : class, new()
    {
        if (FindPart<T>() is { } part)
            return part;

        var made = new T();
        _parts[typeof(T)] = made;
        return made;
    }

    internal T? FindPart<T>()
        where T : class => _parts.TryGetValue(typeof(T), out object? part) ? (T)part : null;

    internal void MarkChanged(bool inWorld = false)
    {
        HasChanged = true;
        _isArranged = false;
        OnlyPulses &= IsPulsing;

        if (inWorld)
            WorldVersion++;
    }

    /// <summary>Screen canvases always have the size of the screen.</summary>
    internal void FitToScreen(Node root)
    {
        if (root.Rect is { } rect && root.Get<Canvas>() != null)
            rect.SizeDelta = CanvasSize;
    }

    /// <summary>Canvas units, origin in the middle of the screen.</summary>
    internal Vector2 ToCanvas(Vector2 screen) => (screen - ScreenSize / 2) / Scale;

    internal Vector2 ToScreen(Vector2 canvas) => canvas * Scale + ScreenSize / 2;

    /// <summary>Calls what isn't the stage's own: an error in it reaches the listener and keeps nobody else from his turn. False if there was one.</summary>
    internal bool Try<T>(T target, Action<T> call)
    {
        try
        {
            call(target);
            return true;
        }
        catch (Exception error) when (Failed != null)
        {
            // Without a listener it flies on untouched.
            Failed(error);
            return false;
        }
    }

    private void ReportFromRoutine(Exception error)
    {
        if (Failed == null)
            ExceptionDispatchInfo.Throw(error);

        Failed(error);
    }

    private void End()
    {
        SceneList.UnloadAll();

        while (Kept.Count > 0)
            Kept[^1].Destroy();

        BuryDoomed();

        foreach (object part in _parts.Values)
            (part as IDisposable)?.Dispose();
    }
}

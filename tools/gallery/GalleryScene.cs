using System.Diagnostics;
using System.Numerics;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>
/// A screen that shows one part of the stage or of the game as it is meant to look. Classes with a constructor without arguments are found by themselves, and so
/// are the rows of each <see cref="ISceneTable"/>. The gallery draws them into files, the tests compare them with stored pictures.
/// </summary>
public abstract class GalleryScene
{
    private const float Frame = 1 / 60f;

    private static readonly Color Ground = Color.Hex("0E232B");

    /// <summary>Goes on with the next page.</summary>
    private Stage.Stage? _film;
    private float _time;

    public static IReadOnlyList<GalleryScene> All { get; } =
        [.. Create<GalleryScene>().Concat(Create<ISceneTable>().SelectMany(table => table.Scenes)).OrderBy(scene => scene.Name, StringComparer.Ordinal)];

    public abstract string Name { get; }

    /// <summary>Of the picture, in pixels.</summary>
    public virtual Vector2 Size => new(1920, 1080);

    /// <summary>It shows things that only the GPU can paint, such as the world.</summary>
    public virtual bool NeedsGpu => false;

    /// <summary>Shown after this time.</summary>
    public virtual float Seconds => 0;

    /// <summary>Scenes of several pages are long: they are drawn only when somebody asks for them by name.</summary>
    public virtual int Pages => 1;

    /// <summary>From 0.</summary>
    public int Page { get; set; }

    /// <summary>Each page shows the same run a moment later.</summary>
    public virtual bool IsFilm => false;

    /// <summary>Starts a stage of its own and paints the scene: on the processor, or with the GPU if one is given.</summary>
    public SKBitmap Paint(OffscreenPainter? gpu = null, Vector2? size = null)
    {
        var stage = Page > 0 ? _film : null;

        if (stage == null)
            (stage, _time) = (Start(size ?? Size, gpu), 0);

        _film = IsFilm && Page < Pages - 1 ? stage : null;

        for (; _time < Seconds; _time += Frame)
            stage.Advance(Frame);

        // What was still moving gets its exact pictures in the second drawing.
        stage.Draw();
        stage.Advance(0);
        return gpu?.Paint(stage, Ground) ?? SkiaPainter.Paint(stage.Draw(), Ground);
    }

    /// <summary>What would be hard to read on the picture: every text with letters below the given size, at 1920 × 1080.</summary>
    internal IReadOnlyList<(string Text, float Size)> FindSmallTexts(float size)
    {
        var stage = Start(new(1920, 1080), gpu: null);

        for (_time = 0; _time < Seconds; _time += Frame)
            stage.Advance(Frame);

        // Half a tenth is lost where a size is a fraction.
        return [.. new TestPlayer(stage).ReadTexts().Where(text => text.Size < size - 0.05f).Select(static text => ($"{text.Text.Text.ReplaceLineEndings(" ")}  ({text.Text.Node})", text.Size))];
    }

    /// <summary>Runs the scene up to its moment, then paints what a player sees from there on, one picture after the other.</summary>
    internal IEnumerable<SKBitmap> Film(OffscreenPainter gpu, Vector2? size, int frames)
    {
        var stage = Start(size ?? Size, gpu);

        for (_time = 0; _time < Seconds; _time += Frame)
            stage.Advance(Frame);

        stage.Draw();
        stage.Advance(0);

        // From here on pictures come late, as in the window: workers paint them in their own time.
        Assets.Synchronous = false;
        gpu.Film(stage);

        while (true)
        {
            yield return gpu.Paint(stage, Ground);

            for (int i = 0; i < frames; i++)
            {
                var begin = Stopwatch.GetTimestamp();
                stage.Advance(Frame);

                while (Stopwatch.GetElapsedTime(begin).TotalSeconds < Frame)
                    Thread.Sleep(1);
            }
        }
    }

    /// <summary>Fills a canvas that covers the screen.</summary>
    protected abstract void Build(Node canvas);

    /// <summary>Makes the pictures known that the scene shows.</summary>
    protected virtual void AddAssets() => Assets.AddFolder(Path.Combine(AppContext.BaseDirectory, "assets"));

    private static IEnumerable<T> Create<T>() => typeof(GalleryScene).Assembly.GetTypes()
        .Where(type => type.IsAssignableTo(typeof(T)) && !type.IsAbstract && type.GetConstructor([]) != null)
        .Select(type => (T)Activator.CreateInstance(type)!);

    private Stage.Stage Start(Vector2 size, OffscreenPainter? gpu)
    {
        var stage = Stage.Stage.Start((int)size.X, (int)size.Y);
        gpu?.Serve(stage);
        Assets.Synchronous = true;
        AddAssets();
        Scenes.Register(Name, scene =>
        {
            var root = scene.Add("Canvas");
            root.Add<Canvas>();
            root.Add<HitTester>();
            Build(root);
        });
        Scenes.Load(Name);
        stage.Advance(0);
        return stage;
    }
}

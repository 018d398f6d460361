using System.Numerics;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>
/// A screen that shows one part of the stage at work. Each subclass with a constructor without arguments is found by itself: the program tools/gallery draws it
/// into a file, the tests compare it with a stored picture.
/// </summary>
public abstract class GalleryScene
{
    private static readonly Color Ground = Color.Hex("0E232B");

    public abstract string Name { get; }

    /// <summary>Of the picture, in pixels.</summary>
    public virtual Vector2 Size => new(1920, 1080);

    /// <summary>Shows things that only a graphics card can paint.</summary>
    public virtual bool NeedsCard => false;

    /// <summary>Shown after so much time.</summary>
    public virtual float Seconds => 0;

    public static IReadOnlyList<GalleryScene> All { get; } =
    [
        .. typeof(GalleryScene).Assembly.GetTypes()
            .Where(t => t.IsSubclassOf(typeof(GalleryScene)) && !t.IsAbstract)
            .Select(t => (GalleryScene)Activator.CreateInstance(t)!)
            .OrderBy(s => s.Name, StringComparer.Ordinal)
    ];

    /// <summary>Fills a canvas that covers the screen.</summary>
    protected abstract void Build(Node canvas);

    /// <summary>Starts a stage of its own and paints the scene: on the processor, or with a graphics card if one is given.</summary>
    public SKBitmap Paint(OffscreenPainter? card = null)
    {
        var stage = Start(card);

        for (float time = 0; time < Seconds; time += 1 / 60f)
            stage.Advance(1 / 60f);

        // What was still moving gets its exact pictures in the second drawing.
        stage.Draw();
        stage.Advance(0);
        return card?.Paint(stage, Ground) ?? SkiaPainter.Paint(stage.Draw(), Ground);
    }

    private Stage.Stage Start(OffscreenPainter? card)
    {
        var stage = Stage.Stage.Start((int)Size.X, (int)Size.Y);
        card?.Serve(stage);
        Assets.Synchronous = true;
        Assets.AddFolder(Path.Combine(AppContext.BaseDirectory, "assets"));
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

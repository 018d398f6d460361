using System.Numerics;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>
/// A screen that shows a part of the game as the player will see it. Each subclass with a constructor without arguments is found by itself: "Emberveil gallery"
/// draws it into a file, and the tests compare it with a stored picture.
/// </summary>
public abstract class GalleryScene
{
    private const float Frame = 1 / 60f;

    public static IReadOnlyList<GalleryScene> All { get; } =
    [
        .. typeof(GalleryScene).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(GalleryScene)) && !type.IsAbstract)
            .Select(type => (GalleryScene)Activator.CreateInstance(type)!)
            .OrderBy(scene => scene.Name, StringComparer.Ordinal),
    ];

    public abstract string Name { get; }

    /// <summary>It holds a view of the world, which only a graphics card can paint.</summary>
    public virtual bool NeedsCard => false;

    /// <summary>Shown after so much time.</summary>
    public virtual float Seconds => 0;

    /// <summary>Scenes of several pages are long: they are drawn only when somebody asks for them by name.</summary>
    public virtual int Pages => 1;

    /// <summary>From 0.</summary>
    public int Page { get; set; }

    public virtual Color Ground => Palette.Deep;

    /// <summary>Starts a stage of its own and paints the scene: on the processor, or with a graphics card if one is given.</summary>
    public SKBitmap Paint(Vector2 size, OffscreenPainter? card = null)
    {
        var stage = Stage.Stage.Start((int)size.X, (int)size.Y);
        card?.Serve(stage);
        Assets.Synchronous = true;
        GameAssets.Register();
        Scenes.Register(Name, scene =>
        {
            var root = scene.Add("Canvas");
            root.Add<Canvas>();
            root.Add<HitTester>();
            Build(root);
        });
        Scenes.Load(Name);
        stage.Advance(0);

        for (float time = 0; time < Seconds; time += Frame)
            stage.Advance(Frame);

        // What was still moving gets its exact pictures in the second drawing.
        stage.Draw();
        stage.Advance(0);
        return card?.Paint(stage, Ground) ?? SkiaPainter.Paint(stage.Draw(), Ground);
    }

    /// <summary>Fills a canvas that covers the screen.</summary>
    protected abstract void Build(Node canvas);
}

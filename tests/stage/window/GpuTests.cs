using System.Numerics;
using Quillmarsh.Emberveil.Gallery;
using SkiaSharp;

namespace Quillmarsh.Stage.Tests;

/// <summary>OpenGL belongs to the thread that opened it, so each test opens its own.</summary>
public sealed class GpuTests : IDisposable
{
    private static readonly Mesh Tile = Mesh.Build(b => b.Polygon([new(-2, -2), new(2, -2), new(2, 2), new(-2, 2)], 0, Color.Hex("00C000")));
    private static readonly Mesh White = Mesh.Build(b => b.Polygon([new(-2, -2), new(2, -2), new(2, 2), new(-2, 2)], 0, Color.White));
    private static readonly Mesh Box = Mesh.Build(b => b.Block(default, new(1, 1, 1), Color.Hex("C00000")));

    public void Dispose() => Stage.Reset();

    [GpuFact]
    public void TheGpuPaintsWhatTheProcessorPaints()
    {
        using var gpu = new OffscreenPainter();

        foreach (var scene in GalleryScene.All.Where(scene => scene.Name is "controls" or "motion" or "pictures-frames" or "text"))
        {
            using var expected = scene.Paint();
            using var actual = scene.Paint(gpu);
            Assert.True(Difference(expected, actual) < 0.01, scene.Name);
        }

        FadeOverlapping();
        using var flat = SkiaPainter.Paint(Stage.Current.Draw(), Color.Black);
        using var layered = gpu.Paint(Stage.Current, Color.Black);
        Assert.Equal(0, Difference(flat, layered));
    }

    [GpuFact]
    public void TheWorldIsDrawnAgainOnlyWhenItHasChanged()
    {
        using var gpu = new OffscreenPainter();
        var stage = Stage.Start(320, 180);
        Node land = null!, plain = null!;
        Load(scene =>
        {
            var world = scene.Add("World");
            land = Show(world, Tile, WorldOrder.Ground);
            var eye = Eye(world);
            var canvas = scene.Add("Canvas");
            canvas.Add<Canvas>();
            plain = Node.Ui("View", canvas);
            plain.Rect!.Fill();
            plain.Add<WorldView>(view => view.Camera = eye);
        });

        foreach (var (pictures, change) in ((int, Action)[])[(1, () => { }), (1, () => plain.Rect!.AnchoredPosition = new(5, 0)), (2, () => land.LocalPosition = new(1, 0, 0)), (3, () => stage.Resize(400, 200)), (3, () => { })])
        {
            change();
            stage.Advance(0);
            gpu.Draw(stage, Color.Black);
            Assert.Equal(pictures, gpu.WorldPictures);
        }
    }

    /// <summary>Only the parts that have changed are drawn again. Whatever changes, nobody may see that.</summary>
    [GpuFact]
    public void APictureThatIsMendedLooksLikeANewOne()
    {
        using var gpu = new OffscreenPainter();
        var stage = Stage.Start(640, 360);
        WorldView view = null!;
        var world = new List<Node>();
        Load(scene =>
        {
            var root = scene.Add("World");
            Show(root, Tile, WorldOrder.Ground);

            // Whatever is drawn twice at a seam shows through it.
            var mist = Show(root, Mesh.Build(b => b.Turned(new(0, 0, 0.02f), [(4, 0, Color.White), (0, 0.1f, Color.White)], 30)), WorldOrder.Shadows);
            mist.Get<MeshRenderer>()!.Materials = [new() { Blend = Blend.Alpha, Tint = Color.White.WithAlpha(0.4f) }];

            for (int i = 0; i < 12; i++)
            {
                var node = Show(root, i % 3 == 2 ? White : Box, i % 3 == 2 ? WorldOrder.Lines : WorldOrder.Pieces);
                node.LocalPosition = new(i % 4 - 2, i / 4 - 1, i % 2 * 0.2f);
                node.LocalScale = new(0.6f);
                world.Add(node);
            }

            var canvas = scene.Add("Canvas");
            canvas.Add<Canvas>();
            var screen = Node.Ui("View", canvas);
            screen.Rect!.Fill();
            view = screen.Add<WorldView>(shown => shown.Camera = Eye(root));
        });
        Paint().Dispose();

        Action[] changes =
        [
            () => world[0].LocalPosition += new Vector3(0.3f, 0.1f, 0),
            () => world[1].Get<MeshRenderer>()!.OwnMaterials[0].Color = Color.Hex("4040FF"),
            () => world[2].Get<MeshRenderer>()!.OwnMaterials[0].Tint = Color.White.WithAlpha(0.4f),
            () => world[3].SetActive(false),
            () => (world[4].LocalScale, world[7].LocalPosition) = (new(1.4f), new(1, 1, 0.5f)),
            () => world[5].ToLast(),
            () => world[6].Get<MeshRenderer>()!.Mesh = White,
            () => world[8].Destroy(),
            () => world[3].SetActive(true),
            () => world[9].Get<MeshRenderer>()!.Order = WorldOrder.Shadows,
            () => view.Camera!.Node.LocalPosition += new Vector3(0.1f, 0, 0),
            () => world.ForEach(node => node.LocalPosition *= 1.1f),
        ];

        for (int i = 0; i < changes.Length; i++)
        {
            changes[i]();
            using var mended = Paint();
            view.Picture!.Dispose();
            view.Picture = null;
            using var painted = Paint();
            Assert.True(mended.GetPixelSpan().SequenceEqual(painted.GetPixelSpan()), $"Change {i}");
        }

        SKBitmap Paint()
        {
            stage.Advance(0);
            return gpu.Paint(stage, Color.Black);
        }
    }

    [GpuFact]
    public void PhotographsShowTheWorldWithAndWithoutAGpu()
    {
        using var gpu = new OffscreenPainter();

        foreach (bool hasGpu in (bool[])[false, true])
        {
            var stage = Stage.Start(320, 180);

            if (hasGpu)
                gpu.Serve(stage);

            // No scene shows this part, and what stands later in its tree belongs below.
            var world = new Node("World");
            Show(world, Box, WorldOrder.Pieces);
            Show(world, Tile, WorldOrder.Ground);
            using var picture = stage.Part<WorldParts>().Photographer.Take(Eye(world), world, 200, 100)();

            AssertColor(picture.GetPixel(100, 50), SKColors.Red);
            AssertColor(picture.GetPixel(120, 50), SKColors.Green);
            Assert.Equal(0, picture.GetPixel(5, 50).Alpha);
        }
    }

    [GpuFact]
    public void PhotographsWithOneTextureShowTheirOwnGround()
    {
        using var gpu = new OffscreenPainter();
        var stage = Stage.Start(320, 180);
        gpu.Serve(stage);
        Surface red = Plain(SKColors.Red), green = Plain(SKColors.Lime);

        foreach (var (ground, before, color) in ((Surface, Surface?, SKColor)[])[(red, null, SKColors.Red), (green, red, SKColors.Lime), (red, null, SKColors.Red)])
        {
            before?.GiveTextureTo(ground);
            var world = new Node("World");
            Show(world, White, WorldOrder.Ground).Get<MeshRenderer>()!.Materials = [new() { Texture = ground, Lit = false }];
            using var picture = stage.Part<WorldParts>().Photographer.Take(Eye(world), world, 200, 100)();
            Assert.Equal(color, picture.GetPixel(100, 50));
        }

        static Surface Plain(SKColor color)
        {
            var surface = new Surface(8, 8, hasMipmaps: true);
            surface.Paint(canvas => canvas.Clear(color));
            return surface;
        }
    }

    private static void FadeOverlapping()
    {
        Stage.Start(300, 200);
        Load(scene =>
        {
            var canvas = scene.Add("Canvas");
            canvas.Add<Canvas>();
            var outer = Plain(canvas, 0, 1200, Color.White);
            outer.Add<CanvasGroup>(group => (group.Alpha, group.Flatten) = (0.5f, true));
            var inner = Plain(outer, 300, 800, Color.Hex("4080FF"));
            inner.Add<CanvasGroup>(group => (group.Alpha, group.Flatten) = (0.5f, true));
            inner.Add<Mask>();
            Plain(inner, 200, 700, Color.Hex("FF8000"));
        });
        Stage.Current.Advance(0);
    }

    private static void Load(Action<Scene> build)
    {
        Scenes.Register("Test", build);
        Scenes.Load("Test");
        Stage.Current.Advance(0);
    }

    private static Node Plain(Node parent, float x, float size, Color color)
    {
        var node = Node.Ui("Plain", parent);
        node.Rect!.SizeDelta = new(size, size / 2);
        node.Rect.AnchoredPosition = new(x, 0);
        node.Add<Image>(image => image.Color = color);
        return node;
    }

    private static Node Show(Node world, Mesh mesh, int order)
    {
        var node = new Node("Thing", world);
        node.Add<MeshRenderer>(renderer =>
        {
            renderer.Mesh = mesh;
            renderer.Materials = [new()];
            renderer.Order = order;
        });
        return node;
    }

    /// <summary>Straight from above; the tile fills 55 of 100 rows.</summary>
    private static Camera Eye(Node world) => new Node("Camera", world) { LocalPosition = new(0, 0, 10) }.Add<Camera>();

    private static void AssertColor(SKColor actual, SKColor expected)
    {
        Assert.Equal(255, actual.Alpha);
        Assert.Equal(expected.Red > 0, actual.Red > 100);
        Assert.Equal(expected.Green > 0, actual.Green > 100);
    }

    /// <summary>Share of pixels that differ clearly.</summary>
    private static double Difference(SKBitmap a, SKBitmap b)
    {
        ReadOnlySpan<byte> left = a.GetPixelSpan(), right = b.GetPixelSpan();
        Assert.Equal(left.Length, right.Length);
        int different = 0;

        for (int i = 0; i < left.Length; i += 4)
            if (Math.Abs(left[i] - right[i]) + Math.Abs(left[i + 1] - right[i + 1]) + Math.Abs(left[i + 2] - right[i + 2]) > 24)
                different++;

        return different / (left.Length / 4.0);
    }
}

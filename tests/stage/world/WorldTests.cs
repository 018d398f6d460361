using System.Numerics;

namespace Quillmarsh.Stage.Tests;

/// <summary>Picking, cameras and badges in the world.</summary>
public class WorldTests : StageTest
{
    private static readonly Mesh Tile = Mesh.Build(b => b.Quad(new(-1, -1, 0), new(1, -1, 0), new(1, 1, 0), new(-1, 1, 0), Color.White));

    private readonly Node _world;
    private readonly Camera _camera;
    private readonly WorldView _view;

    public WorldTests()
    {
        _world = Scene.Add("World");
        _camera = new Node("Camera", _world) { LocalPosition = new(0, -6, 12), LocalEuler = new(25, 0, 0) }.Add<Camera>();
        var view = Node.Ui("View", Root);
        view.Rect!.Fill();
        _view = view.Add<WorldView>(v => v.Camera = _camera);
    }

    [Fact]
    public void TheNearestEnabledColliderIsHitWhereverItsNodeStands()
    {
        var low = Solid("Low", new(0, 0, 0));
        var high = Solid("High", new(0.5f, 0, 2));
        high.Node.LocalEuler = new(0, 0, 45);
        high.Node.LocalScale = new(2, 0.5f, 1);

        AssertHit(high, new(0.5f, 0, 2), new(0.5f, 0, 9));
        AssertHit(high, new(1.8f, 1.3f, 2), new(1.8f, 1.3f, 9));
        AssertHit(low, new(0.5f, -0.9f, 0), new(0.5f, -0.9f, 9));
        Assert.False(World.Cast(new(5, 5, 9), -Vector3.UnitZ, out _, out _));

        high.Enabled = false;
        AssertHit(low, new(0.5f, 0, 0), new(0.5f, 0, 9));
        low.Node.SetActive(false);
        Assert.False(World.Cast(new(0, 0, 9), -Vector3.UnitZ, out _, out _));
    }

    /// <summary>A narrower window shows the same width of the world, a wider one the same height.</summary>
    [Theory]
    [InlineData(1920, 1080, 0.75f, 0.75f)]
    [InlineData(1280, 960, 0.75f, 0.6875f)]
    [InlineData(3440, 1440, 0.6860465f, 0.75f)]
    public void TheCameraFitsTheWindow(int width, int height, float x, float y)
    {
        Stage.Resize(width, height);
        _camera.Node.LocalEuler = default;
        _camera.Node.LocalPosition = new(0, 0, 10);
        float half = 10 * MathF.Tan(20 * MathF.PI / 180);
        var point = new Vector3(half * 16 / 9 / 2, half / 2, 0);

        AssertNear(new Vector2(x, y), _camera.ToViewport(_camera.ToScreen(point)));
    }

    [Fact]
    public void ScreenAndWorldLeadBackToEachOther()
    {
        _view.Node.Rect!.Place(300, 100, 800, 600);
        var point = new Vector3(1.3f, 0.4f, 0.5f);
        var screen = _camera.ToScreen(point);
        var (origin, direction) = _camera.Ray(screen);

        AssertNear(point, origin + direction * Vector3.Distance(origin, point));
        AssertNear(point, _camera.ToWorld(screen, _camera.DistanceTo(point)));
        Assert.True(_camera.TryHitPlane(screen, new Node("Plane", _world) { LocalPosition = new(0, 0, 0.5f) }, out var hit));
        AssertNear(point, hit);

        // The middle of the view, not of the screen.
        AssertNear(new Vector2(700, 680), _camera.ToScreen(_camera.Node.Position - _camera.Node.Forward * 5));
        AssertNear(new Vector3(-260, 140, 0), Camera.Interface.ToWorld(new(700, 680), 1));
    }

    /// <summary>A badge stands where its point is seen, catches clicks there, and otherwise lets them through to the land.</summary>
    [Fact]
    public void ABadgeStandsOnItsPointAndCatchesThePointerThere()
    {
        var land = Solid("Land", new(1, 0, 0));
        var stand = new Node("Stand", land.Node) { LocalPosition = new(0, 0.5f, 1) };
        stand.Add<WorldCanvas>();
        var badge = Box("Badge", stand, 0, 0, 40, 40);
        Frame();

        Player.MoveTo(badge.Get<Image>()!);
        AssertNear(_camera.ToScreen(stand.Position), Pointer.Position, 1);
        Assert.True(Pointer.IsOverInterface);
        badge.Get<Image>()!.CatchesPointer = false;
        Frame();
        Assert.False(Pointer.IsOverInterface);
    }

    [Fact]
    public void OnlyChangesInTheWorldMakeItsPictureOld()
    {
        var shared = new Material();
        using var texture = new Surface(4, 4);
        var first = Look("First", shared);
        var second = Look("Second", shared);
        var label = Box("Box", Root, 0, 0);
        first.OwnMaterials[0].Color = Color.White;
        Assert.Equal(0, second.Materials[0].Color.R);

        foreach (var (isOld, change) in ((bool, Action)[])
        [
            (false, () => label.LocalPosition = new(5, 5, 0)),
            (false, () => first.Node.LocalPosition = first.Node.LocalPosition),
            (true, () => first.Node.LocalPosition = new(1, 0, 0)),
            (true, () => _camera.FieldOfView = 30),
            (true, () => shared.Tint = Color.Black),
            (false, () => shared.Tint = Color.Black),
            (true, () => shared.Texture = texture),
            (true, () => texture.Paint(canvas => canvas.Clear())),
            (true, () => first.Node.SetActive(false))
        ])
        {
            int before = Stage.WorldVersion;
            change();
            Assert.Equal(isOld, Stage.WorldVersion != before);
        }
    }

    /// <summary>A land that is gone must not keep the screen awake.</summary>
    [Fact]
    public void APulseEndsWithItsRenderer()
    {
        var land = Look("Land", new());
        var pulse = land.OwnMaterials[0].ColorTo(Color.White, 1).Forever();
        Frame();
        land.Node.Destroy();
        Frame();
        Frame();
        Assert.True(pulse.IsDone);
    }

    /// <summary>Softly and to the end: afterwards the screen is still.</summary>
    [Fact]
    public void ACameraTurnsToItsTargetAndComesToRest()
    {
        var target = new Node("Target", _world) { LocalPosition = new(3, 1, 0) };
        _camera.Node.Add<LookAt>(l => l.Target = target);
        Frame();
        Assert.True(Vector2.Distance(Screen.Size / 2, _camera.ToScreen(target.Position)) > 50);

        for (int i = 0; i < 200; i++)
            Frame();

        AssertNear(Screen.Size / 2, _camera.ToScreen(target.Position), 0.1f);
        Stage.Draw();
        Stage.Draw();
        Frame();
        Assert.False(Stage.HasChanged);
    }

    private Collider Solid(string name, Vector3 place) => new Node(name, _world) { LocalPosition = place }.Add<Collider>(c => c.Mesh = Tile);

    private MeshRenderer Look(string name, Material material) => new Node(name, _world).Add<MeshRenderer>(r => (r.Mesh, r.Materials) = (Tile, [material]));

    private static void AssertHit(Collider expected, Vector3 place, Vector3 from)
    {
        Assert.True(World.Cast(from, -Vector3.UnitZ, out var hit, out var point));
        Assert.Equal(expected.Node.Name, hit.Node.Name);
        AssertNear(place, point);
    }
}

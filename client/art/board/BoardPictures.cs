using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Pictures of boards for the flat map: photographs of the solid ones, taken from straight above.</summary>
internal static class BoardPictures
{
    /// <summary>Mountains at the rim lean beyond the board.</summary>
    public const float Room = 0.55f;

    /// <summary>So high that the sides of things aren't seen more at the rim than in the middle.</summary>
    private const float Height = 90;
    private const float PixelsPerUnit = 125;
    private const float UsualAspect = 16 / 9f;

    /// <summary>The ground in the last photograph. A map shows nothing but the pictures, so one texture serves for all boards.</summary>
    private static (Stage.Stage Stage, Surface Ground)? _last;

    /// <summary>Of the picture, in the board's own frame and in units of the world.</summary>
    public static Vector2 GetSize(string board) => BoardPainter.GetSize(board) + new Vector2(2 * Room);

    /// <summary>The same as last time, if nothing has changed since.</summary>
    public static Sprite Get(string board, int turn, BoardDress dress)
    {
        if (dress.Picture is not { } known || known.Stage != Stage.Stage.Current)
            dress.Picture = known = (Stage.Stage.Current, Take(board, turn, dress));

        return known.Sprite;
    }

    /// <summary>The first photograph takes much longer than the others. So one of bare ground is taken while the boards are still being painted.</summary>
    public static void Prepare(string board, int turn)
    {
        if (_last?.Stage == Stage.Stage.Current || Assets.Synchronous)
            return;

        var studio = new Node("Bare Ground");
        var ground = new Surface(1, 1, hasMipmaps: true);
        var tile = Mesh.Build(static b => b.Quad(new(0, 0, 0), new(1, 0, 0), new(1, 1, 0), new(0, 1, 0), Color.White));
        Add(studio, tile, new() { Texture = ground }, WorldOrder.Ground);
        Add(studio, tile, new(), WorldOrder.Scenery);
        Photograph(studio, ground, board, turn);
    }

    private static Sprite Take(string board, int turn, BoardDress dress)
    {
        // Nothing of this ever belongs to a scene.
        var studio = new Node("Picture of " + board);
        var ground = new Node("Ground", studio) { LocalEuler = new(0, 0, turn) };

        foreach (var top in BoardMeshes.Get(board).Tops)
            Add(ground, top, dress.Ground, WorldOrder.Ground);

        Add(studio, dress.Walls, new(), WorldOrder.Ground);
        Add(studio, dress.Scenery, new(), WorldOrder.Scenery);

        return Photograph(studio, dress.Ground.Texture!, board, turn);
    }

    private static Sprite Photograph(Node studio, Surface ground, string board, int turn)
    {
        _last?.Ground.GiveTextureTo(ground);
        _last = (Stage.Stage.Current, ground);

        // The picture lies on the board, so the camera turns with it: the light still comes from the left of the viewer.
        var size = GetSize(board);
        float aspect = size.X / size.Y, half = size.Y / 2 / Height / Math.Max(1, UsualAspect / aspect);
        var camera = new Node("Camera") { LocalPosition = new(0, 0, Height), LocalEuler = new(0, 0, turn) }.Add<Camera>();
        camera.FieldOfView = 2 * MathF.Atan(half) * 180 / MathF.PI;
        return camera.Photograph(studio, (int)(size.X * PixelsPerUnit), (int)(size.Y * PixelsPerUnit));
    }

    private static void Add(Node parent, Mesh mesh, Material look, int order) =>
        new Node("Part", parent).AddMesh(mesh, look, order);
}

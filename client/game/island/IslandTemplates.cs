/*
 * Registers the solid island, each of its boards and the evening light under the names by which
 * they are later found. Register is the way in; BuildSolid then puts together the nodes of an
 * island: land and sea, the camera rig and the layers of water. The island gets no boards here,
 * only the prefix of their template names and an empty node to hold them. FindNeighbours supplies
 * the offsets by which the island view later joins board to board.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View;

/// <summary>Makes the islands, their boards and their seas known by name.</summary>
public static class IslandTemplates
{
    /// <summary>Sun from the upper left, dusk at the lower right.</summary>
    public const string EveningLight = "Board3D/EveningLight";

    /// <summary>
    /// The gradient ends at this corner, so picture and light keep the same proportions when the
    /// size changes.
    /// </summary>
    private static readonly Vector2 EveningSize = new(160, 90);

    /// <summary>
    /// Used twice: in the names of the board templates and as the prefix given to the island view.
    /// Both must stay the same for a board to be found.
    /// </summary>
    private const string SolidBoards = "Board3D/View";

    /// <summary>Where the camera starts, by number of boards: never nearer, and farther if the island needs it.</summary>
    private static readonly Vector3[] CameraOffsets = [new(0, -5.6f, 12), new(0, -6.5f, 14), new(0, -7.5f, 16), new(0, -7.5f, 16)];

    /// <summary>
    /// Read, like the offsets, at the number of boards less one: three boards take entry 2. A fifth
    /// board would need a fifth entry in both arrays.
    /// </summary>
    private static readonly float[] FieldsOfView = [40, 40, 40, 40];

    /// <summary>Once for each stage.</summary>
    public static void Register()
    {
        MapTemplates.Register();
        Assets.AddTemplate("IslandView3D", new Template<IslandView>("IslandView3D", BuildSolid, ui: false));

        foreach (string board in BoardShapes.BoardIdentifiers)
            Assets.AddTemplate(SolidBoards + "/" + board, BoardTemplates.Solid(board));

        Assets.AddPicture(EveningLight, EveningSize, PaintEveningLight, PictureKind.Soft);
    }

    /// <summary>From a board to its neighbour: three even joins, three odd ones, and the thematic map.</summary>
    public static Vector2[] FindNeighbours(float unitsPerLength)
    {
        // Here half is about 0.866, half the root of three. For a side of 1, an even join such as
        // (-0.5, 0.866) is 1 long, while an odd one such as (-0.75, -0.433) is only 0.866 long.
        float side = BoardShapes.BalancedSideLength * unitsPerLength, half = MathF.Sqrt(3) / 2;
        var thematic = new Vector2(BoardShapes.ThematicWidth, BoardShapes.ThematicHeight) * unitsPerLength;
        // The order is a contract with JoinTransform, which reads an even join at the side's
        // number, an odd one at that number plus 3 and a thematic one at plus 6.
        return
        [
            new Vector2(-1, 0) * side, new Vector2(-0.5f, half) * side, new Vector2(1, 0) * side,
            new Vector2(-0.75f, -half / 2) * side, new Vector2(0, half) * side, new Vector2(0.75f, half / 2) * side,
            new(0, thematic.Y), new(thematic.X, 0), new(0, -thematic.Y),
        ];
    }

    private static IslandView BuildSolid(Node root)
    {
        var island = new Node("Island", root);
        var sea = new Node("Sea", root);
        var camera = BuildCamera(root);
        camera.Renderers = [island, sea];
        root.Add<SolidBoardOpener>();
        return root.Add<IslandView3D>(view =>
        {
            (view.BoardViewPrefix, view.IslandBoardParent) = (SolidBoards, new Node("Boards", island));
            (view.IslandCamera, view.Camera) = (camera, camera.Camera);
            view.SpiritHomeIndicatorPrefab = LandBadges.SolidHome;
            // Solid boards are laid out in the units of their own shape, hence the factor of 1.
            view.AdjacentBoardPositions = FindNeighbours(1);
            view.StartingCameraOffsets = CameraOffsets;
            // The same offsets serve both cases, so spirits below the island do not change where
            // the camera starts.
            view.StartingCameraOffsetsInverted = CameraOffsets;
            view.StartingCameraFOVs = FieldsOfView;
            view.Sea = sea;
            // The orders rise from the opaque water through glitter and rose to the halo, so that
            // the water does not cover the rest.
            view.Background = AddLayer(sea, "Water", null, Blend.Opaque, WorldOrder.Halo - 4);
            view.Glitter = AddLayer(sea, "Glitter", SeaModel.Glitter, Blend.Alpha, WorldOrder.Halo - 3);
            view.Rose = AddLayer(sea, "Rose", SeaModel.Rose, Blend.Alpha, WorldOrder.Halo - 2);
            view.Halo = AddLayer(island, "Halo", null, Blend.Alpha, WorldOrder.Halo);
        });
    }

    private static void PaintEveningLight(SKCanvas canvas)
    {
        SKColor sun = new(0xFF, 0xE2, 0xB0, 41), dusk = new(0x10, 0x26, 0x2E, 102);
        // Both middle stops lie at 0.5 and are fully clear: the sun has faded out just where the
        // dusk begins, so the change of colour is not seen.
        using var light = SKShader.CreateLinearGradient(
            new(0, 0), new(EveningSize.X, EveningSize.Y), [sun, sun.WithAlpha(0), dusk.WithAlpha(0), dusk], [0, 0.5f, 0.5f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = light };
        canvas.DrawPaint(paint);
    }

    /// <summary>The rig is moved by the player; the camera on it by the game.</summary>
    private static IslandCamera BuildCamera(Node root)
    {
        const float pitch = 25;
        var rig = new Node("Camera Rig", root);
        // The pitch is on the eye and not on the rig, so the rig itself stays level when it is
        // moved.
        var eye = new Node("Island Camera", rig) { LocalEuler = new(pitch, 0, 0) };
        var camera = eye.Add<Camera>(c => c.Background = BoardPalette.Balanced.Sea[0]);
        var indicators = new Node("Indicator Camera", rig).Add<Camera>();
        var lookAt = eye.Add<LookAt>(look => look.Enabled = false);
        return rig.Add<IslandCamera>(c =>
        {
            c.Camera = camera;
            c.IndicatorCamera = indicators;
            c.CameraLookAtTarget = lookAt;
        });
    }

    /// <summary>
    /// The mesh may be null: water and halo are made without one.
    /// </summary>
    private static MeshRenderer AddLayer(Node parent, string name, Mesh? mesh, Blend blend, int order) =>
        new Node(name, parent).AddMesh(mesh!, new Material { Lit = false, Blend = blend }, order);
}

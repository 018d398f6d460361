using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The solid island in its sea, under a camera.</summary>
public class IslandView3D : IslandView
{
    /// <summary>The water.</summary>
    public MeshRenderer? Background;

    /// <summary>Behind the water, on the old map.</summary>
    public Color ThematicSkyColor = BoardPalette.Thematic.Sea[0];

    /// <summary>Holds water, glitter and, on the old map, the rose.</summary>
    public Node Sea = null!;
    public MeshRenderer Glitter = null!;
    public MeshRenderer Rose = null!;

    /// <summary>The light of the shallows around the island.</summary>
    public MeshRenderer Halo = null!;

    /// <summary>Distance of the camera at which the sea is as large as it was built.</summary>
    private const float SeaDistance = 31;

    /// <summary>Of the rose; like its place in shares of the screen's height.</summary>
    private const float RoseSize = 0.078f;

    private Color _originalSkyColor;

    /// <summary>Shows what the camera sees, under everything else on the screen.</summary>
    private Node? _screen;
    private Image? _eveningLight;

    /// <summary>How the pieces stood on each land of the island that this one replaces.</summary>
    private Dictionary<string, PieceOrder.Seating> _oldSeatings = [];

    public override Routine ConfigureAsync(IslandController island, BoardStyle? style, bool useAlternateMaterial, IslandView? previous)
    {
        if (_screen == null)
            AddScreen();

        if (previous is IslandView3D solid)
            _oldSeatings = solid.GetSeatings();

        SetMapAnimator(IslandCamera);
        yield return Start(base.ConfigureAsync(island, style, useAlternateMaterial, previous));
    }

    public override void FinishConfiguration()
    {
        base.FinishConfiguration();

        // Rays that look for spots must only meet the board they are meant for.
        foreach (var view in Boards)
            SetSolid(view, false, isBare: true);

        foreach (var (board, view) in BoardViews)
        {
            SetSolid(view, true, isBare: true);
            view.PlacementUpdater?.RefreshPlacements();
            SetSolid(view, false, isBare: true);
            view.Configure(board);
        }

        foreach (var view in Boards)
            SetSolid(view, true, isBare: false);

        foreach (var land in Boards.SelectMany(static board => board.LandViews))
            if (_oldSeatings.TryGetValue(land.Land.Identifier!, out var old))
                land.Node.Get<PieceOrder>()?.TakeOver(old);
    }

    public override Routine UpdateBackground(bool isThematic, bool useAlternateMaterial)
    {
        if (Background == null)
            yield break;

        bool isThematicLook = GameConstants.IsThematicStyle(isThematic, useAlternateMaterial);
        var palette = BoardPalette.Get(isThematicLook);
        Camera!.Background = isThematicLook ? ThematicSkyColor : _originalSkyColor;
        Log.Debug($"<color=green>Loading background material from Board3D/Background{(isThematicLook ? "Thematic" : "Balanced")}</color>");
        Background.Mesh = SeaModel.CreateWater(palette);
        Glitter.OwnMaterials[0].Tint = palette.Foam;
        Rose.OwnMaterials[0].Tint = palette.Glow;
        Rose.Node.SetActive(isThematicLook);
        _eveningLight?.Node.SetActive(isThematicLook);
        ShowHalo(new(FindShape(), palette));
    }

    /// <summary>From the lower left corner. The far corner is the emptier one, unless the spirits lie over it.</summary>
    private Vector2 RosePlace => IslandCamera!.Room switch
    {
        { IsOnGameScreen: false } => new(0.11f, 0.84f),
        { HasSpiritsBelow: true } => new(0.133f, 0.79f),
        _ => new(0.133f, 0.21f),
    };

    /// <summary>The sea belongs to the first look at the island: its light and its rose lie where they are seen then.</summary>
    protected override void OnShown()
    {
        var camera = Camera!;
        Sea.LocalPosition = FindOnWater(new(0.5f));
        Sea.LocalScale = new(Vector3.Distance(camera.Node.Position, Sea.Position) / SeaDistance);
        var screen = Stage.Stage.Current.ScreenSize;
        var place = RosePlace * new Vector2(screen.Y / screen.X, 1);
        float height = Vector3.Distance(FindOnWater(place), FindOnWater(place + new Vector2(0, RoseSize)));
        Rose.Node.Position = FindOnWater(place) + new Vector3(0, 0, 0.01f);
        Rose.Node.LocalScale = new(height / Sea.LocalScale.X);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _originalSkyColor = Camera!.Background;
    }

    protected override void OnDestroyed() => _screen?.Destroy();

    /// <summary>For a saved game. Before the island is configured: as they stood there.</summary>
    internal string Places
    {
        get => SavedSeatings.Write(GetSeatings());
        set => _oldSeatings = SavedSeatings.Read(value);
    }

    private Dictionary<string, PieceOrder.Seating> GetSeatings() => Boards
        .SelectMany(static board => board.LandViews)
        .Where(static land => land.Node.Get<PieceOrder>() != null)
        .ToDictionary(static land => land.Land.Identifier!, static land => land.Node.Get<PieceOrder>()!.GetSeating());

    private void AddScreen()
    {
        // Wherever the template was put: what lies below an interface isn't part of the world.
        Node.SetParent(null);
        _screen = Node.Scene!.Add("Island Screen");
        _screen.Add<Canvas>(canvas => canvas.Order = ScreenOrder);
        _screen.Cover("World").Add<WorldView>(view => view.Camera = Camera);
        _eveningLight = _screen.Cover("Evening Light").Show(Assets.Sprite(IslandTemplates.EveningLight));

        // Nothing is seen before all of it is ready: another island may still be on the screen.
        IslandCamera!.Renderers.Add(_screen);
        IslandCamera.EnableRendering(false);
    }

    private void ShowHalo(HaloPainter painter)
    {
        const float pixelsPerUnit = 24, depth = SeaModel.Depth + 0.04f;
        var area = painter.Area;
        var surface = new Surface((int)(area.Width * pixelsPerUnit), (int)(area.Height * pixelsPerUnit), hasMipmaps: true);
        surface.Paint(canvas => painter.Paint(canvas, pixelsPerUnit));
        Halo.Mesh = Mesh.Build(b => b.Quad(
            new(area.X, area.Y, depth), new(area.Right, area.Y, depth), new(area.Right, area.Top, depth), new(area.X, area.Top, depth), Color.White));
        Halo.Materials = [new() { Texture = surface, Lit = false, Blend = Blend.Alpha }];
    }

    private static void SetSolid(IslandBoardView board, bool isSolid, bool isBare)
    {
        if (board.PlacementUpdater == null)
            return;

        foreach (var land in board.LandViews)
            (land as LandView3D)?.SetSolid(isSolid, isBare);
    }

    /// <summary>The point of the water that lies at a place of the screen, (0, 0) = lower left.</summary>
    private Vector3 FindOnWater(Vector2 share)
    {
        var (origin, direction) = Camera!.Ray(share * Stage.Stage.Current.ScreenSize);
        return origin + direction * ((SeaModel.Depth - origin.Z) / direction.Z);
    }
}

using System.Numerics;
using Quillmarsh.Emberveil.Engine.Model.Definitions;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the boards of an island with their lands.</summary>
internal static class BoardTemplates
{
    /// <summary>Lights of a land, by highlight index: what can be chosen is veil, what is held over it gold, the tutorial's hint ember.</summary>
    public static readonly Color[] Lights =
        [Palette.Veil, Palette.Veil, Palette.Gold, Color.Mix(Palette.Veil, Color.White, 0.6f), Palette.Gold, Palette.Ember];

    /// <summary>These answer the hand: they don't pulse, and are bright at once.</summary>
    public static readonly HashSet<int> SteadyLights = [LocationView.DragOverHighlightIndex, LocationView.ClickMouseOverHighlightIndex, LocationView.ClickMouseDownHighlightIndex];

    private static readonly Material[] EdgeLooks = [.. Lights.Select(static (_, index) => new Material { Lit = false, Blend = Blend.Alpha, Tint = GetEdgeColor(index) })];

    /// <summary>Of the crisp line around the light.</summary>
    public static Color GetEdgeColor(int index) => Color.Mix(Lights[index], Color.White, 0.75f);

    public static Template<IslandBoardView> Solid(string board) => new("Board " + board, root =>
    {
        var definition = DefinitionCache.FindDefinitionByIdentifier<IslandBoardDefinition>(board)!;
        var lands = definition.LandDefinitions.Select(land => BuildSolidLand(root, board, land.Number)).ToArray();
        var view = root.Add<IslandBoardView>(view =>
        {
            view.LandViews = lands;
            view.BackgroundRenderer = AddBody(root, "Walls", WorldOrder.Ground);
            view.SceneryRenderer = AddBody(root, "Scenery", WorldOrder.Scenery);
            view.PlacementUpdater = root.Add<PlacementUpdater>(updater => updater.IslandBoardView = view);
            (view.DefendIndicatorPrefab, view.LandNumberLabelPrefab) = (LandBadges.SolidDefence, LandBadges.SolidNumber);
        });
        root.Add<ShowFullIslandBoard>(full => full.MainView = view);
        return view;
    }, ui: false);

    private static LandView3D BuildSolidLand(Node board, string name, int number)
    {
        var meshes = BoardMeshes.Get(name);
        var node = new Node("Land " + number, board);
        node.Add<MeshRenderer>(renderer => (renderer.Mesh, renderer.Materials) = (meshes.Tops[number], [new Material()]));
        node.Add<Collider>(collider => collider.Mesh = meshes.Tops[number]);
        var lights = Lights.Select((_, index) => BuildSolidLight(node, meshes.Lights[number], meshes.Edges[number], index)).ToArray();

        // The middle of its bounds may lie outside a bent land.
        var home = new Vector3(new LandArea(LandOutlines.Get(name)[number]).FindMiddle(), 0) - meshes.Tops[number].Center with { Z = 0 };
        return node.Add<LandView3D>(view => (view.HighlightGraphics, view.SpiritHomeOffset) = (lights, home));
    }

    /// <summary>A light that lies on the ground and pulses, and over it a steady crisp line.</summary>
    private static HighlightGraphic BuildSolidLight(Node land, Mesh light, Mesh edge, int index)
    {
        var node = new Node("Light", land);
        node.SetActive(false);
        var look = new Material { Lit = false, Blend = Blend.Alpha, Tint = Color.Mix(Lights[index], Color.White, 0.25f) };
        node.AddMesh(light, look, WorldOrder.Lines);
        new Node("Edge", node).AddMesh(edge, EdgeLooks[index], WorldOrder.Outlines);

        // Of a material, the colour is added light and the opacity.
        return node.Add<HighlightGraphic>(graphic =>
            (graphic.HighlightStartColor, graphic.HighlightEndColor) = (Color.Black, Color.Black.WithAlpha(SteadyLights.Contains(index) ? 1 : Palette.PulseLow)));
    }

    private static MeshRenderer AddBody(Node board, string name, int order) =>
        new Node(name, board).Add<MeshRenderer>(renderer => (renderer.Materials, renderer.Order) = ([new Material()], order));
}

/*
 * Builds the templates from which solid pieces are made. CreatePrefabs names a builder for each
 * kind: IslandPiece for those that tilt with damage, Presence for the dish with its sign, and a
 * short one for blight. Each adds its view to the node and calls AddBody for mesh, collider,
 * shadow and light, before anything that uses the renderer or collider set there.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The templates of pieces with a body.</summary>
internal static class SolidPieces
{
    /// <summary>
    /// Goes into ZOffset, while the body is set back by the same amount within the piece.
    /// </summary>
    private const float Distance = 0.05f;
    private const float BlightDistance = 0.03f;

    /// <summary>Also from one presence of a pile to the next.</summary>
    private const float PresenceDistance = 0.13f;

    /// <summary>
    /// The extra health signs stand at 0.5 and 1.5 times this from the middle, so at 0.14 and 0.42
    /// to either side.
    /// </summary>
    private const float MarkerDistance = 0.28f;

    /// <summary>
    /// One instance is shared by bodies and signs, so a change to it would show on each that still
    /// wears it.
    /// </summary>
    private static readonly Material Look = new();

    public static PieceViewPrefabs CreatePrefabs() => new()
    {
        ExplorerPrefab = IslandPiece<ExplorerView>("Explorer", ExplorerModel.Mesh, shadow: 0.62f, tilts: [0]),
        TownPrefab = IslandPiece<TownView>("Town", TownModel.Mesh, shadow: 0.95f, tilts: [0, 24]),
        CityPrefab = IslandPiece<CityView>("City", CityModel.Mesh, shadow: 1.2f, tilts: [0, 14, 28]),
        ZezirPrefab = IslandPiece<ZezirView>("Zezir", ZezirModel.Mesh, shadow: 1.05f, tilts: [0, 24]),
        PresencePrefab = new("Presence", Presence, ui: false),
        BlightPrefab = new("Blight", static node =>
        {
            var view = node.Add<BlightView>();
            AddBody(view, BlightModel.Mesh, shadow: 0.66f, BlightDistance);
            return view;
        }, ui: false),
    };

    /// <param name="tilts">Degrees by damage taken.</param>
    private static Template<T> IslandPiece<T>(string name, Mesh mesh, float shadow, float[] tilts)
        where T : PieceView, new() => new(name, node =>
    {
        // AddBody must come first, as it sets the MeshRenderer whose node is turned here. The
        // damage positions repeat the body's own set-back for each tilt; with zero instead, the
        // body would shift by 0.05. A town has two steps: upright, then turned by -24 degrees.
        var view = node.Add<T>();
        AddBody(view, mesh, shadow, Distance);
        view.RotatingTransform = view.MeshRenderer!.Node;
        view.DamageRotations = Array.ConvertAll(tilts, static tilt => new Vector3(0, -tilt, 0));
        view.DamagePositions = Array.ConvertAll(tilts, _ => new Vector3(0, 0, -Distance));
        AddMarkers(view, mesh.Maximum);
        return view;
    }, ui: false);

    /// <summary>
    /// Without a ring, the light is 1.2 times as wide as the shadow: a town's shadow of 0.95 gives
    /// 1.14.
    /// </summary>
    private static void AddBody(PieceView view, Mesh mesh, float shadow, float distance, float? ring = null)
    {
        view.ZOffset = distance;
        var body = new Node("Body", view.Node) { LocalPosition = new(0, 0, -distance) };
        view.MeshRenderer = body.AddMesh(mesh, Look, WorldOrder.Pieces);
        // Starts disabled, so it has to be switched on before the piece can be hit.
        view.Collider = body.Add<Collider>(collider => (collider.Mesh, collider.Enabled) = (mesh, false));
        body.Add<PiecePointer>(pointer => pointer.View = view);
        // Heights of flat layers are given from the foot of the body, hence the subtracted
        // distance. Shadow, sacred site and light lie at 0.012, 0.014 and 0.016, so no two share a
        // plane.
        AddLayer(view.Node, "Shadow", SoftPictures.Shadow, new(0.07f, -0.02f, 0.012f - distance), new(shadow, shadow * 0.62f), WorldOrder.Shadows);
        view.HighlightGraphics = PieceMarkers.CreateLights(() => AddRing(view.Node, ring ?? shadow * 1.2f, distance));
    }

    /// <summary>Around the foot: a piece that only shines more brightly is not found among many.</summary>
    private static Node AddRing(Node piece, float width, float distance) =>
        AddLayer(piece, "Light", SoftPictures.Circle, new(0, 0, 0.016f - distance), new(width, width * 0.75f), WorldOrder.Shadows + 2).Node;

    /// <summary>
    /// The shared square gets its size from the scale of its node, so no mesh is made for a layer.
    /// </summary>
    private static MeshRenderer AddLayer(Node parent, string name, Material look, Vector3 place, Vector2 size, int order)
    {
        var node = new Node(name, parent) { LocalPosition = place, LocalScale = new(size, 1) };
        return node.AddMesh(SoftPictures.Square, look, order);
    }

    private static void AddMarkers(PieceView view, Vector3 top)
    {
        (view.DamageSelectionIndicatorPrefab, view.HealthLeftPrefab) = (PieceMarkers.SolidDamage, PieceMarkers.SolidHealthLeft);
        view.DamageSelectionOrigin = new(0, top.Y, top.Z);
        view.DamageSelectionOffset = new(MarkerDistance, 0, 0);

        // One or two are the rule; they stand in the middle.
        view.ExtraHealthIndicators = Array.ConvertAll([-0.5f, 0.5f, -1.5f, 1.5f], place => PieceMarkers.AddSolidHealth(view.Node, new(place * MarkerDistance, -0.3f, 0)));
    }

    private static PresenceView Presence(Node node)
    {
        var view = node.Add<PresenceView>();
        AddBody(view, DishModel.Mesh, shadow: 0.72f, PresenceDistance, ring: 1.15f);
        (view.CoveredBody, view.WholeBody) = (DishModel.Mesh, DishModel.WithSign);
        // Replaces the bare dish that AddBody gave the collider, so that the sign belongs to the
        // shape that can be hit.
        view.Collider!.Mesh = DishModel.WithSign;
        view.ColorLibrary = SpiritLooks.Colors;
        view.MainMaterialLibrary = SpiritLooks.Dishes;
        view.HighlightMaterialLibrary = SpiritLooks.BrightDishes;
        view.SymbolMaterialLibrary = SpiritLooks.Signs;
        // Hangs below the body, because SignStand reckons its foot from the parent node. It also
        // sets position and rotation in its late step, so none are given here.
        var sign = new Node("Sign", view.MeshRenderer!.Node);
        sign.Add<SignStand>(static stand => stand.Foot = new(0, -0.07f, 0.1f));
        // Has no mesh yet: PresenceView.Configure chooses it by the spirit.
        view.SwirlRenderer = sign.Add<MeshRenderer>(static renderer => (renderer.Materials, renderer.Order) = ([Look], WorldOrder.Pieces));
        view.GlowMeshRenderer = AddLayer(node, "Glow", SoftPictures.Glow, new(0, 0.12f, 0.3f - PresenceDistance), new(1.3f), WorldOrder.Shadows + 2);
        view.GlowMeshRenderer.Node.LocalEuler = new(25, 0, 0);
        view.SacredSiteRenderer = AddLayer(node, "Sacred Site", SoftPictures.Ring, new(0, 0, 0.014f - PresenceDistance), new(1, 0.74f), WorldOrder.Shadows + 1);
        (view.CountBadge, view.CountLabel) = PieceMarkers.AddSolidCount(node, new(0.13f, 0.03f, 0));
        return view;
    }
}

using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The templates of pieces on the flat map: pictures to click and to drag.</summary>
internal static class FlatPieces
{
    /// <summary>Canvas units. All pictures are square but those of presence.</summary>
    public const float Size = 60;

    private const float PresenceHeight = 75;
    private const int MostExtraHealth = 4;
    private const float MarkerDistance = 18;

    private const float LightSize = Size * 1.42f;

    public static PieceViewPrefabs CreatePrefabs() => new()
    {
        ExplorerPrefab = IslandPiece<ExplorerView>("Explorer", tilts: 1),
        TownPrefab = IslandPiece<TownView>("Town", tilts: 2),
        CityPrefab = IslandPiece<CityView>("City", tilts: 3),
        ZezirPrefab = IslandPiece<ZezirView>("Zezir", tilts: 2),
        PresencePrefab = new("Presence", Presence),
        BlightPrefab = new("Blight", static node => Build<BlightView>(node, "icons/Blight", Size)),
    };

    private static Template<T> IslandPiece<T>(string name, int tilts)
        where T : PieceView, new() => new(name, node =>
    {
        var view = Build<T>(node, "icons/" + name, Size);
        view.RotatingTransform = view.Image!.Node;
        view.DamageRotations = [.. Enumerable.Range(0, tilts).Select(static damage => new Vector3(0, 0, -16 * damage))];
        view.DamagePositions = new Vector3[tilts];
        (view.DamageSelectionIndicatorPrefab, view.HealthLeftPrefab) = (PieceMarkers.FlatDamage, PieceMarkers.FlatHealthLeft);
        view.DamageSelectionOrigin = new(0, Size / 2, 0);
        view.DamageSelectionOffset = new(MarkerDistance, 0, 0);
        view.ExtraHealthIndicators = [.. Enumerable.Range(0, MostExtraHealth).Select(i => PieceMarkers.AddFlatHealth(node, new((i - 0.5f) * MarkerDistance, -Size * 0.36f)))];
        return view;
    });

    private static PresenceView Presence(Node node)
    {
        var view = Build<PresenceView>(node, "icons/Presence", PresenceHeight);
        view.SpriteAtlas = Assets.Atlas("emblems");
        view.ColorLibrary = SpiritLooks.Colors;
        view.SacredSiteImage = AddMark(node, "icons/SacredSite", new(-Size * 0.4f, -Size * 0.42f), Size * 0.42f);
        view.DestroyedImage = AddMark(node, "icons/Without", default, Size * 0.5f);
        return view;
    }

    private static T Build<T>(Node node, string picture, float height)
        where T : PieceView, new()
    {
        node.Rect!.SetSize(Size, height);
        var view = node.Add<T>();
        view.HighlightGraphics = PieceMarkers.CreateLights(() => AddRing(node));
        view.Image = node.Cover("Picture").Show(Assets.Sprite(picture));
        view.Button = node.Add<Button>(button => button.Bindings.Add((view, view.Clicked)));
        return view;
    }

    private static Node AddRing(Node piece)
    {
        var node = Node.Ui("Light", piece);
        node.Rect!.SetSize(LightSize, LightSize);
        node.Show(Assets.Sprite(UiPictures.PieceRing));
        return node;
    }

    private static Image AddMark(Node node, string picture, Vector2 place, float size)
    {
        var mark = Node.Ui(picture, node);
        mark.Rect!.SetSize(size, size);
        mark.Rect.AnchoredPosition = place;
        mark.SetActive(false);
        return mark.Show(Assets.Sprite(picture));
    }
}

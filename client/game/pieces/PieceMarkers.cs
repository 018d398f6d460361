using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Small signs on pieces: light around those that can be chosen, damage that is being assigned, and health beyond the normal.</summary>
internal static class PieceMarkers
{
    private const float DamageSize = 34;
    private const float SolidHealthSize = 30;
    private const float FlatHealthSize = 22;

    private static readonly Color[] LightColors = [Palette.Veil, Palette.Gold, Palette.Ember, Color.Mix(Palette.Veil, Color.White, 0.6f), Palette.Gold];

    /// <summary>Stands in the world and always faces the player.</summary>
    public static readonly Template<Graphic> SolidDamage = new("Damage", static node =>
    {
        node.Add<WorldCanvas>();
        return AddPicture(node, "frames/damage-marker", DamageSize);
    }, ui: false);

    public static readonly Template<Graphic> FlatDamage = new("Damage", static node =>
    {
        node.Rect!.SetSize(DamageSize, DamageSize);
        return node.Show(Assets.Sprite("frames/damage-marker"));
    });

    /// <summary>By highlight index, each on a ring of its own. Only what waits for a click pulses.</summary>
    public static HighlightGraphic[] CreateLights(Func<Node> addRing) => [.. LightColors.Select((color, index) =>
    {
        var ring = addRing();
        ring.SetActive(false);
        var end = index == PieceView.CanClickHighlightIndex ? color.WithAlpha(Palette.PulseLow) : color;
        return ring.Add<HighlightGraphic>(light => (light.HighlightStartColor, light.HighlightEndColor) = (color, end));
    })];

    public static ExtraHealthIndicator AddSolidHealth(Node piece, Vector3 place)
    {
        var marker = new Node("Extra Health", piece) { LocalPosition = place };
        marker.Add<WorldCanvas>();
        return AddHealth(marker, SolidHealthSize);
    }

    public static ExtraHealthIndicator AddFlatHealth(Node piece, Vector2 place)
    {
        var marker = Node.Ui("Extra Health", piece);
        marker.Rect!.AnchoredPosition = place;
        return AddHealth(marker, FlatHealthSize);
    }

    private static ExtraHealthIndicator AddHealth(Node marker, float size)
    {
        AddPicture(marker, "frames/health-marker", size);
        var hurt = AddPicture(marker, "frames/health-marker-hurt", size).Node;
        hurt.SetActive(false);
        marker.SetActive(false);
        return marker.Add<ExtraHealthIndicator>(indicator => indicator.DamagedIndicator = hurt);
    }

    private static Image AddPicture(Node parent, string picture, float size)
    {
        var node = Node.Ui(picture, parent);
        node.Rect!.SetSize(size, size);
        return node.Show(Assets.Sprite(picture));
    }
}

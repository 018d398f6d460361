using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Small signs on pieces: light around those that can be chosen, damage that is being assigned, and health beyond the normal.</summary>
internal static class PieceMarkers
{
    private const float DamageSize = 34;
    private const float HealthLeftSize = 24;
    private const float SolidHealthSize = 30;
    private const float FlatHealthSize = 22;

    private static readonly Color[] LightColors = [Palette.Veil, Palette.Gold, Palette.Ember, Color.Mix(Palette.Veil, Color.White, 0.6f), Palette.Gold];

    /// <summary>Stands in the world and always faces the player.</summary>
    public static readonly Template<Graphic> SolidDamage = Solid("Damage", "frames/damage-marker", DamageSize);

    public static readonly Template<Graphic> FlatDamage = Flat("Damage", "frames/damage-marker", DamageSize);

    /// <summary>One point that a piece still bears.</summary>
    public static readonly Template<Graphic> SolidHealthLeft = Solid("Health Left", "frames/health-marker", HealthLeftSize);

    public static readonly Template<Graphic> FlatHealthLeft = Flat("Health Left", "frames/health-marker", HealthLeftSize);

    /// <summary>By highlight index, each on a ring of its own. Only what waits for a click pulses.</summary>
    public static HighlightGraphic[] CreateLights(Func<Node> addRing) => [.. LightColors.Select((color, index) =>
    {
        var ring = addRing();
        ring.SetActive(false);
        var end = index == PieceView.CanClickHighlightIndex ? color.WithAlpha(Palette.PulseLow) : color;
        return ring.Add<HighlightGraphic>(light => (light.HighlightStartColor, light.HighlightEndColor) = (color, end));
    })];

    /// <summary>As on the flat map, and from far away as large as it must be to be read: then it grows away from the piece.</summary>
    public static (Node Badge, Label Label) AddSolidCount(Node piece, Vector3 edge)
    {
        const float size = 34;
        var stand = new Node("Count", piece) { LocalPosition = edge };
        stand.Add<WorldCanvas>(canvas => stand.Add<BadgeStand>(badge => badge.Canvas = canvas));
        var disc = Node.Ui("Disc", stand);
        disc.Rect!.Pivot = new(0, 0.5f);
        disc.Rect.SetSize(size, size);
        disc.Show(Assets.Sprite("frames/land-number"));
        stand.SetActive(false);
        return (stand, AddNumber(disc, 21));
    }

    /// <summary>In the middle of a disc, however wide it gets.</summary>
    public static Label AddNumber(Node disc, float size)
    {
        var label = disc.Line("", 0, 0, 0, 0, size, Weight.Bold, Palette.Bone);
        label.Node.Rect!.Fill();
        return label;
    }

    /// <summary>Of several pieces that stand as one, and how many of them the player has chosen.</summary>
    public static void ShowCount(Label label, int count, int chosen)
    {
        const float wide = 1.7f;
        var disc = label.Node.Parent!.Rect!;
        disc.SetSize(disc.Size.Y * (chosen > 0 ? wide : 1), disc.Size.Y);
        label.Text = chosen > 0 ? $"{chosen}/{count}" : $"{count}";
        label.Color = chosen > 0 ? Palette.Gold : Palette.Bone;
    }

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

    private static Template<Graphic> Solid(string name, string picture, float size) => new(name, node =>
    {
        node.Add<WorldCanvas>();
        return AddPicture(node, picture, size);
    }, ui: false);

    private static Template<Graphic> Flat(string name, string picture, float size) => new(name, node =>
    {
        node.Rect!.SetSize(size, size);
        return node.Show(Assets.Sprite(picture));
    });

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

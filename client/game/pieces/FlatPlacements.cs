using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Gives a land of the flat map a place for each kind of piece.</summary>
public static class FlatPlacements
{
    private const int MostDamage = 3;
    private const int MostSpirits = 4;
    private const float CountSize = 26;

    /// <param name="view">Gets the six places.</param>
    /// <param name="land">Becomes the parent of the pieces.</param>
    /// <param name="middle">Of the pieces, from the middle of the parent.</param>
    /// <param name="room">What the land has to offer around that point.</param>
    public static void AddTo(LandView2D view, Node land, Vector2 middle, Vector2 room)
    {
        var pieces = Node.Ui("Pieces", land);
        pieces.Rect!.AnchoredPosition = middle;
        view.ZezirPlacement = Add(pieces, "Zezir", 1 + MostDamage);
        view.CityPlacement = Add(pieces, "Cities", 1 + MostDamage);
        view.TownPlacement = Add(pieces, "Towns", MostDamage);
        view.ExplorerPlacement = Add(pieces, "Explorers", 2);
        view.BlightPlacement = Add(pieces, "Blight", 1);
        view.PresencePlacement = Add(pieces, "Presence", MostSpirits);
        Placement[] all = [view.ZezirPlacement, view.CityPlacement, view.TownPlacement, view.ExplorerPlacement, view.BlightPlacement, view.PresencePlacement];
        pieces.Add<SlotLayout>(layout => (layout.Slots, layout.Rooms) = ([.. all.SelectMany(placement => placement.Slots)], [room]));
    }

    private static Placement Add(Node parent, string name, int slots)
    {
        var node = Node.Ui(name, parent);
        return node.Add<Placement>(placement => placement.Slots = [.. Enumerable.Range(0, slots).Select(_ => AddSlot(node))]);
    }

    private static PlacementSlot AddSlot(Node parent)
    {
        var node = Node.Ui("Slot", parent);
        node.Rect!.SetSize(FlatPieces.Size, FlatPieces.Size);
        var container = node.Cover("Pieces");
        var count = node.Box("Count", FlatPieces.Size - CountSize + 4, FlatPieces.Size - CountSize + 4, CountSize, CountSize);
        count.Show(Assets.Sprite("frames/land-number"));
        var label = PieceMarkers.AddNumber(count, 19);
        count.SetActive(false);
        return node.Add<PlacementSlot>(slot =>
        {
            slot.PieceContainer = container;
            slot.CountLabel = label;
            slot.CountBadge = count;
        });
    }
}

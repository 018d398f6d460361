using System.Numerics;

namespace Quillmarsh.Emberveil.View;

/// <summary>Tells how open a place of a land is: pieces look best where neither the border nor a tree is near.</summary>
internal sealed class LandRoom(LandArea land, IReadOnlyList<SceneryItem> scenery)
{
    /// <summary>More room is of no use.</summary>
    private const float Enough = 0.75f;

    /// <param name="place">From the middle of the board, as the viewer sees it.</param>
    public float Around(Vector2 place)
    {
        float room = Math.Min(Enough, land.DistanceToBorder(place));

        foreach (var item in scenery)
            room = Math.Min(room, Vector2.Distance(place, item.Place));

        return room;
    }
}

using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Finds the spots where pieces can stand on the lands of a solid board, by rays that fall onto it in a grid.</summary>
public class PlacementUpdater : Component
{
    /// <summary>Coordinates of one row or column differ by no more than this share of the interval.</summary>
    private const float SameLine = 0.25f;

    public IslandBoardView IslandBoardView = null!;

    /// <summary>Middle of the grid, from this node.</summary>
    public Vector3 RaycastOrigin = new(0, 0, 5);
    public float RaycastInterval = 0.3f;

    /// <summary>Half the number of columns and rows.</summary>
    public Vector3 RaycastSize = new(24, 24, 0);

    public Template<Placement> PlacementPrefab = new("Placement", static node => node.Add<Placement>(), ui: false);

    /// <summary>Only the lands of this board may be solid meanwhile.</summary>
    public void RefreshPlacements()
    {
        foreach (var land in IslandBoardView.LandViews)
            Clear(land);

        CastGrid();
        var border = new HashSet<Placement>();
        var middle = new Vector2(IslandBoardView.Node.Position.X, IslandBoardView.Node.Position.Y);
        var scenery = IslandBoardView.Plants.Select(plant => (middle + plant.Place, PieceSilhouette.Of(plant))).ToList();

        foreach (var land in IslandBoardView.LandViews)
        {
            var spots = new List<Placement>();
            land.Node.GetInChildren(spots);
            spots.RemoveAll(spot => spot.Node == land.Node);
            PutOnGround(spots);
            border.UnionWith(FindBorder(spots, bottom: true));
            border.UnionWith(FindBorder(spots, bottom: false));
            border.UnionWith(FindBorder(spots, left: true));
            border.UnionWith(FindBorder(spots, left: false));
            land.PiecePlacements.AddRange(spots.Where(spot => !border.Contains(spot)));
            KeepOrder(land, scenery);
        }

        foreach (var spot in border)
            spot.Node.Destroy();
    }

    /// <summary>The outermost spot of each column or row. Give one of the two sides.</summary>
    public HashSet<Placement> FindBorder(IEnumerable<Placement> placements, bool? bottom = null, bool? left = null)
    {
        float near = RaycastInterval * SameLine;
        bool goesAlongColumns = bottom.HasValue;
        int direction = bottom ?? left ?? true ? 1 : -1;
        var border = new HashSet<Placement>();
        var lines = new List<float>();

        foreach (var placement in placements.OrderBy(spot => direction * (goesAlongColumns ? spot.Node.Position.Y : spot.Node.Position.X)))
        {
            float line = goesAlongColumns ? placement.Node.Position.X : placement.Node.Position.Y;

            if (lines.Exists(other => MathF.Abs(other - line) < near))
                continue;

            lines.Add(line);
            border.Add(placement);
        }

        return border;
    }

    /// <summary>Lands are flat, but a ray may have met the top of a tree.</summary>
    private static void PutOnGround(List<Placement> spots)
    {
        float ground = spots.Select(static spot => spot.Node.Position.Z).DefaultIfEmpty().Min();

        foreach (var spot in spots)
            spot.Node.Position = spot.Node.Position with { Z = ground };
    }

    /// <summary>For the new spots; what was known of the old ones is forgotten.</summary>
    private void KeepOrder(LandView land, IReadOnlyList<(Vector2 Foot, Box Shape)> scenery)
    {
        if (land.Node.Get<PieceOrder>() is { } old)
            land.Node.Remove(old);

        land.Node.Add<PieceOrder>(order => (order.Land, order.Scenery) = (land, scenery));
    }

    private static void Clear(LandView land)
    {
        foreach (var placement in land.PiecePlacements)
            placement.Node.Destroy();

        land.PiecePlacements.Clear();
    }

    private void CastGrid()
    {
        var middle = RaycastOrigin + Node.Position;
        var (columns, rows) = ((int)RaycastSize.X, (int)RaycastSize.Y);

        for (int column = -columns; column < columns; column++)
        {
            for (int row = -rows; row < rows; row++)
            {
                string key = $"{column} {row}";

                if (IslandBoardView.SuppressedPlacements.Contains(key))
                    Log.Debug("Skipping placement " + key);
                else
                    Cast(middle + new Vector3(column, row, 0) * RaycastInterval, key);
            }
        }
    }

    private void Cast(Vector3 from, string key)
    {
        if (!World.Cast(from, -Vector3.UnitZ, out var hit, out var point))
            return;

        var placement = PlacementPrefab.Create(hit.Node);
        placement.Node.Position = point;
        placement.Node.Name = "Placement " + key;
    }
}

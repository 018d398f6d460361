/*
 * Logs the neighbours of each land and, on the flat map, switches a net of lines between them on
 * and off. ShowAdjacency removes the old lines, walks through the lands and has DrawLine add one
 * node for each pair. The nodes are kept in _lines so that the next call can destroy them.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Which lands lie beside each other, in the log and on the flat map.
public partial class DebugPanel
{
    private const float LineWidth = 5;

    private readonly List<Node> _lines = [];
    private bool _showingAdjacency;

    public void ShowAdjacency()
    {
        var walked = new HashSet<LandController>();
        _lines.ForEach(static line => line.Destroy());
        _lines.Clear();

        foreach (var land in GameController!.IslandController.LandControllers)
        {
            walked.Add(land);
            // The land itself and those already walked are left out, so a pair appears once: if A
            // has listed B, then B no longer lists A.
            var others = land.GetAdjacentLands(null, includeOutOfPlayLands: false).Where(other => !walked.Contains(other)).ToList();
            Log.Debug($"{land.Identifier} is next to {string.Join(", ", others.Select(static other => other.Identifier))}");

            // If one land has a flat view, the others are expected to have one, too, hence the
            // cast. Other maps get only the log.
            if (!_showingAdjacency && GameViewController.IslandView?.FindLandView(land) is LandView2D view)
                others.ForEach(other => DrawLine(view, (LandView2D)GameViewController.IslandView.FindLandView(other)!));
        }

        _showingAdjacency = !_showingAdjacency;
    }

    public static Color GetLandColor(LandController land) => land.LandType switch
    {
        LandType.Jungle => Color.Hex("00FF00"),
        LandType.Mountain => Color.Hex("808080"),
        LandType.Sands => Color.Hex("FF0000"),
        LandType.Wetland => Color.Hex("0000FF"),
        _ => Color.White,
    };

    private void DrawLine(LandView2D from, LandView2D to)
    {
        var map = GameViewController.IslandView!.IslandScrollRect!.ScrollRect.Content!.Node;
        var node = Node.Ui($"{from.Land.Identifier} - {to.Land.Identifier}", map);
        // The line is a child of the map's content, so its points must be in the map's
        // coordinates, not the world's.
        Matrix4x4.Invert(map.World, out var toMap);
        node.Add<Line>(line =>
        {
            line.Width = LineWidth;
            line.Color = Color.Mix(GetLandColor(from.Land), GetLandColor(to.Land), 0.5f);

            foreach (var end in new[] { from, to })
            {
                var place = Vector3.Transform(end.BoundingBox.Position, toMap);
                line.Points.Add(new(place.X, place.Y));
            }
        });
        _lines.Add(node);
    }
}

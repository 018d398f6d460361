using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// A board as the viewer sees it: its lands turned the way they lie on the island, around the middle of the board.
/// Everything is painted and planted in this frame, so that mountains stand upright and the light comes from the left on every board.
/// </summary>
internal sealed class BoardPlan
{
    public BoardPlan(string board, int turn)
    {
        var shape = BoardShapes.Get(board);
        (Board, Turn) = (board, turn);
        ToViewer = Matrix3x2.CreateRotation(turn * MathF.PI / 180);
        Lands = [.. LandOutlines.Get(board).Select(outline => new LandArea(outline.Select(point => Vector2.Transform(point, ToViewer))))];
        Terrains = [.. DefinitionCache.FindDefinitionByIdentifier<IslandBoardDefinition>(board)!.LandDefinitions.Select(land => land.LandType)];
        var corners = shape.Corners.Select(point => Vector2.Transform(point, ToViewer)).ToArray();
        (OceanStart, OceanEnd) = (corners[3], corners[0]);
    }

    public string Board { get; }

    /// <summary>Degrees, counter-clockwise.</summary>
    public int Turn { get; }

    /// <summary>From the board's own frame.</summary>
    public Matrix3x2 ToViewer { get; }

    /// <summary>By number, the ocean first.</summary>
    public IReadOnlyList<LandArea> Lands { get; }
    public IReadOnlyList<LandType> Terrains { get; }

    /// <summary>The straight side of the ocean.</summary>
    public Vector2 OceanStart { get; }
    public Vector2 OceanEnd { get; }

    /// <summary>Different for each board, the same on every machine.</summary>
    public Random CreateRandom(int salt) => new(Board.Aggregate(salt * 7919 + 17, (sum, letter) => sum * 31 + letter));
}

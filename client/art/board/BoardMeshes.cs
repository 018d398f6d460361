using System.Collections.Concurrent;
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model.Definitions;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The solid ground of a board in its own frame: a slab for each land, as high as its terrain. All islands share it.</summary>
internal sealed class BoardMeshes
{
    private const float OceanHeight = -0.2f;
    private const float Underside = -0.25f;

    private static readonly ConcurrentDictionary<string, BoardMeshes> Known = [];

    private BoardMeshes(string board)
    {
        var terrains = DefinitionCache.FindDefinitionByIdentifier<IslandBoardDefinition>(board)!.LandDefinitions.Select(land => land.LandType).ToArray();
        var outlines = LandOutlines.Get(board);
        var texture = BoardPainter.GetTexturePlaces(board);
        Tops = [.. outlines.Select((outline, number) => Mesh.Build(b => b.Polygon(outline, GetHeight(terrains[number]), Color.White, texture)))];
        Lights = [.. outlines.Select((outline, number) => BuildLight(outline, GetHeight(terrains[number])))];
        Edges = [.. outlines.Select((outline, number) => Mesh.Build(b => b.Ribbon(outline, GetHeight(terrains[number]) + 0.03f, 0.04f, 0.034f, Color.White)))];
    }

    /// <summary>By land number, with places in the texture of the board.</summary>
    public IReadOnlyList<Mesh> Tops { get; }

    /// <summary>A light along the border, and a thin one over all of the land.</summary>
    public IReadOnlyList<Mesh> Lights { get; }

    /// <summary>A crisp line along the border.</summary>
    public IReadOnlyList<Mesh> Edges { get; }

    public static BoardMeshes Get(string board) => Known.GetOrAdd(board, static name => new(name));

    /// <summary>Of the ground. The steps between the lands draw their borders.</summary>
    public static float GetHeight(LandType terrain) => terrain switch
    {
        LandType.Jungle => 0.2f,
        LandType.Mountain => 0.3f,
        LandType.Sands => 0.12f,
        LandType.Wetland => 0.08f,
        _ => OceanHeight,
    };

    /// <summary>Around a land, from its ground down to the sea.</summary>
    public static void BuildWalls(MeshBuilder b, IReadOnlyList<Vector2> outline, float height, Color color)
    {
        for (int i = 0; i < outline.Count; i++)
        {
            Vector2 from = outline[i], to = outline[(i + 1) % outline.Count], along = Vector2.Normalize(to - from);
            b.Quad(new(from, Underside), new(to, Underside), new(to, height), new(from, height), color, Vector3.Normalize(new(along.Y, -along.X, 0.25f)));
        }
    }

    private static Mesh BuildLight(IReadOnlyList<Vector2> outline, float height) => Mesh.Build(b =>
    {
        b.Polygon(outline, height + 0.01f, Color.White.WithAlpha(0.24f));
        b.Ribbon(outline, height + 0.02f, 0.04f, 0.16f, Color.White.WithAlpha(0.75f));
    });
}

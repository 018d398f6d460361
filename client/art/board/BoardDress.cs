using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Everything that a look gives to a board: the painted ground, the walls, and what grows on the lands. May be made by a worker.</summary>
internal sealed class BoardDress
{
    private static readonly Color Earth = Color.Hex("5A3A2A");

    public BoardDress(string board, int turn, bool isThematicLook, bool isFlat)
    {
        var plan = new BoardPlan(board, turn);
        var palette = BoardPalette.Get(isThematicLook);
        var scenery = SceneryPlan.Create(plan);
        var models = new SceneryModels(palette);
        var grown = scenery.Select((items, number) => models.Build(items, BoardMeshes.GetHeight(plan.Terrains[number]))).ToArray();
        Plants = [.. scenery.SelectMany(static items => items)];
        Scenery = Mesh.Build(b =>
        {
            foreach (var part in grown)
                b.Add(part, Matrix4x4.Identity);
        });
        Bodies = [.. grown.Select((part, number) => BuildBody(plan, number, part))];
        Walls = Mesh.Build(b =>
        {
            for (int number = 1; number < plan.Lands.Count; number++)
                BoardMeshes.BuildWalls(b, plan.Lands[number].Outline, BoardMeshes.GetHeight(plan.Terrains[number]), Color.Mix(palette.GetGround(plan.Terrains[number]), Earth, 0.45f));
        });
        Ground = new Material { Texture = new BoardPainter(plan, palette, isFlat, scenery).Paint(), ColorStrength = 0.35f };
    }

    /// <summary>One for all lands of the board: their meshes know their places in the texture.</summary>
    public Material Ground { get; }

    /// <summary>From straight above; it ends with the stage on which it was taken.</summary>
    public (Stage.Stage Stage, Sprite Sprite)? Picture { get; set; }

    /// <summary>Everything that grows and stands on the board, as the viewer sees it, around the middle of the board.</summary>
    public IReadOnlyList<SceneryItem> Plants { get; }

    // Upright for the viewer, around the middle of the board, however the board is turned.
    public Mesh Walls { get; }
    public Mesh Scenery { get; }

    /// <summary>By land number: ground, walls and scenery in the board's own frame. Whatever of it the pointer touches is this land.</summary>
    public IReadOnlyList<Mesh> Bodies { get; }

    private static Mesh BuildBody(BoardPlan plan, int number, Mesh scenery) => Mesh.Build(b =>
    {
        b.Add(BoardMeshes.Get(plan.Board).Tops[number], Matrix4x4.Identity);

        if (number > 0)
            BoardMeshes.BuildWalls(b, LandOutlines.Get(plan.Board)[number], BoardMeshes.GetHeight(plan.Terrains[number]), Color.White);

        b.Add(scenery, Matrix4x4.CreateRotationZ(-plan.Turn * MathF.PI / 180));
    });
}

/*
 * Holds the lands of one board and reads its printed facts through the linked definition instead
 * of storing them. The constructor makes the lands and links the definition; after loading,
 * Deserialize finds the definition again by identifier and SetDefinition hands each land its own
 * part.
 */
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine;

/// <summary>One board of the island with the lands printed on it.</summary>
public sealed class IslandBoard : BaseModel
{
    private readonly List<Land> _lands;

    public IslandBoard(IslandBoardDefinition definition, int boardNumber)
    {
        // The lands must exist before SetDefinition runs, because that method walks them.
        _lands = [.. definition.LandDefinitions.Select(l => new Land(this, l))];
        BoardNumber = boardNumber;
        SetDefinition(definition);
    }

    public Island? OwnerIsland { get; private set; }

    /// <summary>In the order of their numbers, from 0.</summary>
    public IReadOnlyList<Land> Lands => _lands;

    /// <summary>Its position among the boards chosen for the game, from 0.</summary>
    public int BoardNumber { get; private set; }

    public IslandBoardDefinition? BoardDefinition => BaseDefinition as IslandBoardDefinition;
    public override string? Title => BoardDefinition?.Title;
    public string? ShortTitle => BoardDefinition?.ShortTitle;
    public int? ThematicBoardOrdering => BoardDefinition?.ThematicBoardOrdering;
    /// <summary>
    /// Having an ordering number is what makes a board thematic.
    /// </summary>
    public bool IsThematic => ThematicBoardOrdering.HasValue;
    public IReadOnlyList<string>? AllowedAdjacentBoardSides => BoardDefinition?.AllowedAdjacentBoardSides;
    internal IEnumerable<SideDefinition> SideDefinitions => BoardDefinition?.SideDefinitions ?? [];

    public void SetOwnerIsland(Island island) => OwnerIsland = island;

    public Land? FindLand(int number) => _lands.Find(l => l.LandNumber == number);

    public override void SetDefinition(BaseDefinition? definition)
    {
        base.SetDefinition(definition);

        // Lands and definitions are matched by position, not by number, so both lists must keep
        // the same order; Zip stops at the end of the shorter one.
        foreach (var (land, landDefinition) in _lands.Zip(BoardDefinition?.LandDefinitions ?? []))
            land.SetDefinition(landDefinition);
    }

    protected override void Deserialize() => SetDefinition(DefinitionCache.FindDefinitionByIdentifier<IslandBoardDefinition>(Identifier));
}

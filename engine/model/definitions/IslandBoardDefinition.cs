using System.Text.Json;

namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>One board of the island with its lands and the sides on which it meets other boards.</summary>
public class IslandBoardDefinition : BaseDefinition
{
    public const string IslandBoardDefinitionFilename = "IslandBoardList";
    public const string IslandBoardDefinitionBaseObjectName = "boards";

    public IslandBoardDefinition()
    {
    }

    public IslandBoardDefinition(string identifier)
        : base(identifier)
    {
    }

    public override string? JSONFilename => IslandBoardDefinitionFilename;
    public override string? JSONBaseObjectName => IslandBoardDefinitionBaseObjectName;

    public string? Title { get; private set; }
    public string? ShortTitle { get; private set; }

    /// <summary>The board printed on the back of this one.</summary>
    public string? FlipSide { get; private set; }

    /// <summary>In the order of their numbers, the ocean first.</summary>
    public IReadOnlyList<LandDefinition> LandDefinitions { get; private set; } = [];
    public IReadOnlyList<SideDefinition>? SideDefinitions { get; private set; }

    /// <summary>The place on the thematic map; a board that has one is a thematic board.</summary>
    public int? ThematicBoardOrdering { get; private set; }

    /// <summary>The sides of other boards ("West2") that may lie against this board on the thematic map.</summary>
    public IReadOnlyList<string>? AllowedAdjacentBoardSides { get; private set; }

    public override void LoadJSON(JsonElement jsonObject)
    {
        SetIdentifier(GetString(jsonObject, "identifier"));
        Title = GetString(jsonObject, "title");
        FlipSide = GetString(jsonObject, "flipSide");
        ThematicBoardOrdering = GetInteger(jsonObject, "thematicBoardOrdering");
        ShortTitle = GetString(jsonObject, "shortTitle") ?? Title;
        LandDefinitions = RequireDefinitions<LandDefinition>(jsonObject, "lands");
        SideDefinitions = GetArrayDefinition<SideDefinition>(jsonObject, "sides");
        AllowedAdjacentBoardSides = GetArrayStr(jsonObject, "allowedAdjacentBoardSides");
    }
}

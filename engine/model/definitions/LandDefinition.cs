using System.Text.Json;

namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>One land of a board: its terrain, its neighbours on the same board and what stands in it at the start.</summary>
public class LandDefinition : BaseDefinition
{
    public LandDefinition()
    {
    }

    /// <summary>The land names its board itself; the argument belongs to the common form of creation.</summary>
#pragma warning disable IDE0060
    public LandDefinition(JsonElement jsonObject, string? boardIdentifier)
#pragma warning restore IDE0060
        : base(jsonObject, requireIdentifier: false)
    {
    }

    public override string? JSONFilename => null;
    public override string? JSONBaseObjectName => null;

    public int Number { get; private set; }
    public LandType LandType { get; private set; }
    public int InitialZezir { get; private set; }
    public int InitialExplorers { get; private set; }
    public int InitialTowns { get; private set; }
    public int InitialCities { get; private set; }
    public int InitialBlight { get; private set; }
    public int InitialBeasts { get; private set; }
    public int InitialWilds { get; private set; }
    public int InitialDiseases { get; private set; }

    /// <summary>So many of the explorers start with strife; likewise for towns and cities.</summary>
    public int InitialStrifeExplorers { get; private set; }
    public int InitialStrifeTowns { get; private set; }
    public int InitialStrifeCities { get; private set; }
    public IReadOnlyList<int> AdjacentLands { get; private set; } = [];

    /// <summary>With these boards in play the land lies in the corner where boards meet.</summary>
    public IReadOnlyList<string>? CornerLandForBoards { get; private set; }
    public string BoardIdentifier { get; private set; } = "";

    public override void LoadJSON(JsonElement jsonObject)
    {
        BoardIdentifier = RequireString(jsonObject, "boardIdentifier");
        Number = RequireInteger(jsonObject, "number");
        LandType = RequireEnum<LandType>(jsonObject, "landType");
        SetIdentifier($"{LandType}{BoardIdentifier}{Number}");
        InitialZezir = GetInteger(jsonObject, "initialZezir") ?? 0;
        InitialExplorers = GetInteger(jsonObject, "initialExplorers") ?? 0;
        InitialTowns = GetInteger(jsonObject, "initialTowns") ?? 0;
        InitialCities = GetInteger(jsonObject, "initialCities") ?? 0;
        InitialBlight = GetInteger(jsonObject, "initialBlight") ?? 0;
        InitialBeasts = GetInteger(jsonObject, "initialBeasts") ?? 0;
        InitialWilds = GetInteger(jsonObject, "initialWilds") ?? 0;
        InitialDiseases = GetInteger(jsonObject, "initialDiseases") ?? 0;
        InitialStrifeExplorers = GetInteger(jsonObject, "initialStrifeExplorers") ?? 0;
        InitialStrifeTowns = GetInteger(jsonObject, "initialStrifeTowns") ?? 0;
        InitialStrifeCities = GetInteger(jsonObject, "initialStrifeCities") ?? 0;
        AdjacentLands = RequireIntegers(jsonObject, "adjacentLands");
        CornerLandForBoards = GetArrayStr(jsonObject, "cornerLandForBoards");
    }
}

/*
 * Fills one terror level card from its JSON object. Until LoadJSON has run, the title is empty,
 * the level is 0 and there are no victory conditions, whichever constructor made the card.
 */
using System.Text.Json;

namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>A terror level and what must be gone from the island to win at it.</summary>
public class TerrorLevelCardDefinition : BaseDefinition
{
    public TerrorLevelCardDefinition()
    {
    }

    public TerrorLevelCardDefinition(string identifier)
        : base(identifier)
    {
    }

    public override string? JSONFilename => "TerrorLevelCardList";
    public override string? JSONBaseObjectName => "cards";

    public string Title { get; private set; } = "";
    public int TerrorLevel { get; private set; }
    /// <summary>
    /// Null before loading, which is not the same as an empty list of conditions.
    /// </summary>
    public IReadOnlyList<VictoryCondition>? VictoryConditions { get; private set; }

    /// <summary>
    /// Assigns value by value, so if a later read throws, the values read before it stay in place.
    /// </summary>
    public override void LoadJSON(JsonElement jsonObject)
    {
        SetIdentifier(RequireString(jsonObject, "identifier"));
        Title = RequireString(jsonObject, "title");
        TerrorLevel = RequireInteger(jsonObject, "terrorLevel");
        VictoryConditions = GetArrayEnum<VictoryCondition>(jsonObject, "victoryConditions");
    }
}

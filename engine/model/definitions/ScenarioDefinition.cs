/*
 * Adds the texts, the difficulty and the victory conditions of a scenario to the changes that
 * GameModifierDefinition holds. LoadJSON reads the scenario's own keys first and then passes the
 * same JSON object to the base method for the modifiers. Neither of the two sets the identifier,
 * so it must come from the constructor or the caller.
 */
using System.Text.Json;

namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>A scenario: what it tells, what it changes and how it is won.</summary>
public class ScenarioDefinition : GameModifierDefinition
{
    public ScenarioDefinition()
    {
    }

    /// <summary>
    /// Only the identifier is known at this point: Title is null, Difficulty is 0 and the texts are
    /// empty or null until LoadJSON runs.
    /// </summary>
    public ScenarioDefinition(string identifier)
        : base(identifier)
    {
    }

    public override string? JSONFilename => "ScenarioList";
    public override string? JSONBaseObjectName => "scenarios";

    /// <summary>None only for a scenario that no data file knows.</summary>
    public string? Title { get; private set; }
    public int Difficulty { get; private set; }
    public string FlavorText { get; private set; } = "";
    public IReadOnlyList<string>? NotablyEasierBody { get; private set; }
    public IReadOnlyList<string> NotablyHarderBody { get; private set; } = [];
    public IReadOnlyList<string>? IntroductionBody { get; private set; }
    public IReadOnlyList<string> RulesChangesBody { get; private set; } = [];
    public IReadOnlyList<string>? SetupChangesBody { get; private set; }
    public string? ScenarioUniqueActionDescription { get; private set; }

    /// <summary>The scenario keeps the terror levels itself instead of laying them into the fear deck.</summary>
    public bool UseSpecialFearHandling { get; private set; }
    public IReadOnlyList<string>? Victory { get; private set; }

    public override void LoadJSON(JsonElement jsonObject)
    {
        Title = RequireString(jsonObject, "title");
        Difficulty = RequireInteger(jsonObject, "difficulty");
        FlavorText = RequireString(jsonObject, "flavorText");
        NotablyEasierBody = GetArrayStr(jsonObject, "notablyEasierBody");
        NotablyHarderBody = RequireStrings(jsonObject, "notablyHarderBody");
        RulesChangesBody = RequireStrings(jsonObject, "rulesChangesBody");
        IntroductionBody = GetArrayStr(jsonObject, "introductionBody");
        SetupChangesBody = GetArrayStr(jsonObject, "setupChangesBody");
        ScenarioUniqueActionDescription = GetString(jsonObject, "scenarioUniqueActionDescription");
        UseSpecialFearHandling = GetBoolean(jsonObject, "useSpecialFearHandling") == true;
        Victory = GetArrayStr(jsonObject, "victory");
        // Without this call the scenario would load its texts but change nothing in the game, as
        // the modifiers would stay at their defaults. It also runs the check of the invader slot,
        // whose log message uses Identifier, so that should be set before loading starts.
        base.LoadJSON(jsonObject);
    }
}

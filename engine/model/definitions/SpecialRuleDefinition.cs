/*
 * Holds the title and text of one spirit rule and whether the player has to set it off.
 * SpiritDefinition loads a list of these through LoadJSON.
 */
using System.Text.Json;

namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>One special rule of a spirit.</summary>
public class SpecialRuleDefinition : BaseDefinition
{
    public SpecialRuleDefinition()
    {
    }

    /// <summary>
    /// Takes a single paragraph and wraps it in a list of one, the form that LoadJSON also fills.
    /// RequiresActivation stays false.
    /// </summary>
    public SpecialRuleDefinition(string identifier, string title, string body)
    {
        SetIdentifier(identifier);
        Title = title;
        Body = [body];
    }

    public override string? JSONFilename => null;
    public override string? JSONBaseObjectName => null;

    public string Title { get; private set; } = "";
    public IReadOnlyList<string> Body { get; private set; } = [];

    /// <summary>The player uses the rule through a prompt of its own.</summary>
    public bool RequiresActivation { get; private set; }

    public override void LoadJSON(JsonElement jsonObject)
    {
        SetIdentifier(RequireString(jsonObject, "identifier"));
        Title = RequireString(jsonObject, "title");
        Body = RequireStrings(jsonObject, "body");
        RequiresActivation = GetBoolean(jsonObject, "requiresActivation") == true;
    }
}

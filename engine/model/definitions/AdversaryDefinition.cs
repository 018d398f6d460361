using System.Text.Json;

namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>An adversary with its levels of difficulty.</summary>
public class AdversaryDefinition : GameModifierDefinition
{
    public AdversaryDefinition()
    {
    }

    public AdversaryDefinition(string identifier)
        : base(identifier)
    {
    }

    public override string? JSONFilename => "AdversaryList";
    public override string? JSONBaseObjectName => "adversaries";

    /// <summary>None only for an adversary that no data file knows.</summary>
    public string? Title { get; private set; }
    public string? ShortTitle { get; private set; }
    public string StageIIEscalationTitle { get; private set; } = "";
    public string StageIIEscalationBody { get; private set; } = "";

    /// <summary>The level at position 0 has the number 1, and so on.</summary>
    public IReadOnlyList<AdversaryLevelDefinition> AdversaryLevelDefinitions { get; private set; } = [];

    public override void LoadJSON(JsonElement jsonObject)
    {
        Title = RequireString(jsonObject, "title");
        ShortTitle = RequireString(jsonObject, "shortTitle");
        StageIIEscalationTitle = RequireString(jsonObject, "stageIIEscalationTitle");
        StageIIEscalationBody = RequireString(jsonObject, "stageIIEscalationBody");
        AdversaryLevelDefinitions = RequireDefinitions<AdversaryLevelDefinition>(jsonObject, "levels");
        base.LoadJSON(jsonObject);
    }
}

using System.Text.Json;

namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>An invader card: its stage and the lands in which the invaders act.</summary>
public class InvaderCardDefinition : BaseDefinition
{
    public InvaderCardDefinition()
    {
    }

    public InvaderCardDefinition(string identifier)
        : base(identifier)
    {
    }

    public override string? JSONFilename => "InvaderCardList";
    public override string? JSONBaseObjectName => "cards";

    public int Stage { get; private set; }

    /// <summary>Coastal stands for every coastal land, whatever its terrain.</summary>
    public IReadOnlyList<LandType> LandTypes { get; private set; } = [];

    /// <summary>The card sets off the adversary's escalation.</summary>
    public bool Escalation { get; private set; }
    public string Title { get; private set; } = "";

    public override void LoadJSON(JsonElement jsonObject)
    {
        Stage = RequireInteger(jsonObject, "stage");
        LandTypes = GetArrayEnum<LandType>(jsonObject, "landTypes", isOptional: false)
            ?? throw new InvalidDataException($"The invader card {Identifier} names no land types.");
        Escalation = GetBoolean(jsonObject, "escalation") == true;
        Title = GenerateTitle();
    }

    public string GenerateTitle()
    {
        string lands = string.Join("+", LandTypes.Take(2));
        return $"Stage {new string('I', Stage)} {lands}{(Escalation ? " [Escalation]" : "")}";
    }
}

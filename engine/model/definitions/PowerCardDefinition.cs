using System.Text.Json;

namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>A major, minor or unique power card. Card and power stand in one entry of the data file.</summary>
public class PowerCardDefinition : BaseDefinition
{
    public PowerCardDefinition()
    {
    }

    public PowerCardDefinition(string identifier)
        : base(identifier)
    {
    }

    public override string? JSONFilename => "PowerCardList";
    public override string? JSONBaseObjectName => "cards";

    public string Title { get; private set; } = "";
    public int EnergyCost { get; private set; }
    public IReadOnlyList<ElementType> ElementTypes { get; private set; } = [];
    public string? ArtistName { get; private set; }

    /// <summary>None only for a card that no data file knows.</summary>
    public PowerDefinition? PowerDefinition { get; private set; }

    public override void LoadJSON(JsonElement jsonObject)
    {
        SetIdentifier(RequireString(jsonObject, "identifier"));
        Expansion = GetString(jsonObject, "expansion");
        Title = RequireString(jsonObject, "title");
        EnergyCost = RequireInteger(jsonObject, "energyCost");
        ElementTypes = GetArrayEnum<ElementType>(jsonObject, "elementTypes") ?? [];
        ArtistName = GetString(jsonObject, "artistName");
        PowerDefinition = new PowerDefinition(jsonObject);
    }
}

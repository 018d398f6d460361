using System.Text.Json;

namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>One step that a spirit may take when it grows.</summary>
public class GrowthOptionDefinition : BaseDefinition
{
    public GrowthOptionDefinition()
    {
    }

    public GrowthOptionDefinition(JsonElement jsonObject)
        : base(jsonObject, requireIdentifier: false)
    {
    }

    public GrowthOptionDefinition(GrowthType growthType, int? number = null, ElementType? elementType = null)
    {
        GrowthType = growthType;
        Number = number;
        ElementType = elementType;
    }

    public override string? JSONFilename => null;
    public override string? JSONBaseObjectName => null;

    public GrowthType GrowthType { get; private set; }

    /// <summary>An amount, a range or a count, as the type uses it.</summary>
    public int? Number { get; private set; }
    public ElementType? ElementType { get; private set; }

    public override void LoadJSON(JsonElement jsonObject)
    {
        GrowthType = RequireEnum<GrowthType>(jsonObject, "growthType");
        Number = GetInteger(jsonObject, "number");
        ElementType = GetEnum<ElementType>(jsonObject, "elementType");
    }
}

/*
 * Describes a printed power: its type, speed, range, target and text, and the extra effects it
 * offers for elements. It is filled either from a JSON entry through LoadJSON or directly through
 * the long constructor. PowerCardDefinition builds one from the same JSON object that holds the
 * card, while SpiritDefinition loads its innate powers from a list. LoadJSON hands each element
 * option to LoadElementOption, which names it after this power, so the power's own identifier has
 * to be set first.
 */
using System.Text.Json;

namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>A power as it is printed: on a power card or, innate, on a spirit.</summary>
public class PowerDefinition : BaseDefinition
{
    public PowerDefinition()
    {
    }

    /// <summary>
    /// The body is empty, so reading the entry is left to the base constructor. LoadJSON here sets
    /// no identifier, which is why one is required from the base.
    /// </summary>
    public PowerDefinition(JsonElement jsonObject)
        : base(jsonObject, requireIdentifier: true)
    {
    }

    /// <summary>
    /// Sets no identifier. The sequences are copied into arrays, so later changes to the caller's
    /// collections don't reach the power; a null sequence stays null and doesn't become an empty
    /// list.
    /// </summary>
    public PowerDefinition(
        string? title,
        IEnumerable<string>? body,
        PowerType powerType,
        bool speed,
        bool rangeSacredSite,
        IEnumerable<LandType>? landTypes,
        int? rangeDistance,
        TargetType targetType,
        IEnumerable<PowerElementOptionDefinition>? elementOptions,
        int? rangeSecondary)
    {
        Title = title;
        Body = body?.ToArray();
        PowerType = powerType;
        Speed = speed;
        RangeSacredSite = rangeSacredSite;
        RangeLandTypes = landTypes?.ToArray();
        RangeDistance = rangeDistance;
        TargetType = targetType;
        PowerElementOptionDefinitions = elementOptions?.ToArray();
        RangeSecondary = rangeSecondary;
    }

    public override string? JSONFilename => null;
    public override string? JSONBaseObjectName => null;

    public string? Title { get; private set; }
    public IReadOnlyList<string>? Body { get; private set; }
    public PowerType PowerType { get; private set; }

    /// <summary>True is fast, false is slow.</summary>
    public bool Speed { get; private set; }

    /// <summary>The range is counted from sacred sites only.</summary>
    public bool RangeSacredSite { get; private set; }

    /// <summary>The range is counted from lands of these types only.</summary>
    public IReadOnlyList<LandType>? RangeLandTypes { get; private set; }

    /// <summary>None for a power that targets a spirit.</summary>
    public int? RangeDistance { get; private set; }
    public int? RangeSecondary { get; private set; }
    public TargetType TargetType { get; private set; }
    public IReadOnlyList<PowerElementOptionDefinition>? PowerElementOptionDefinitions { get; private set; }

    public override void LoadJSON(JsonElement jsonObject)
    {
        Title = GetString(jsonObject, "title");
        Body = GetArrayStr(jsonObject, "body");
        PowerType = RequireEnum<PowerType>(jsonObject, "powerType");
        Speed = RequireBoolean(jsonObject, "speed");
        RangeSacredSite = GetBoolean(jsonObject, "rangeSacredSite") == true;
        RangeLandTypes = GetArrayEnum<LandType>(jsonObject, "rangeLandTypes");
        RangeDistance = GetInteger(jsonObject, "rangeDistance");
        TargetType = RequireEnum<TargetType>(jsonObject, "targetType");
        RangeSecondary = GetInteger(jsonObject, "rangeSecondary");
        // ToArray runs the selection at once, while Identifier and the JSON are at hand. Without
        // it the options would be built anew each time the list is walked.
        PowerElementOptionDefinitions = GetArrayObj(jsonObject, "elementOptions")?.Select(LoadElementOption).ToArray();
    }

    /// <summary>
    /// The position counts from 0 and makes the identifier: a power "P" with two options gets "P0"
    /// and "P1". Reordering the options in the data therefore changes their identifiers.
    /// </summary>
    private PowerElementOptionDefinition LoadElementOption(JsonElement option, int position)
    {
        var definition = new PowerElementOptionDefinition();
        // Has to be set here, since the option's own LoadJSON reads no identifier.
        definition.SetIdentifier($"{Identifier}{position}");
        definition.LoadJSON(option);
        return definition;
    }
}

/*
 * Gathers a spirit's panel from one JSON entry: its texts and ratings, and nested definitions for
 * growth, presence track, innate powers and special rules. LoadJSON reads the plain values itself
 * and lets the nested classes read their own parts. Growth options come as groups within a list,
 * so LoadGrowthOptions and LoadGrowthGroup unpack them in two steps. Power cards aren't loaded
 * here: the spirit keeps only their identifiers.
 */
using System.Text.Json;

namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>Everything printed on a spirit's panel.</summary>
public class SpiritDefinition : BaseDefinition
{
    public SpiritDefinition()
    {
    }

    /// <summary>
    /// Until LoadJSON runs, such a spirit has no title, empty lists and one growth group to use.
    /// </summary>
    public SpiritDefinition(string identifier)
        : base(identifier)
    {
    }

    public override string? JSONFilename => "SpiritList";
    public override string? JSONBaseObjectName => "spirits";

    public string? Title { get; private set; }

    /// <summary>Stands in the identifiers of the spirit's presence, so it is part of saved games.</summary>
    public string? ShortTitle { get; private set; }
    public IReadOnlyList<string>? Backstory { get; private set; }
    public string? Setup { get; private set; }
    public IReadOnlyList<string>? PlayStyle { get; private set; }
    public Complexity Complexity { get; private set; }
    public int ComplexityValue { get; private set; }

    /// <summary>Taken in every growth phase, besides the chosen groups.</summary>
    public GrowthOptionDefinition? AlwaysGrowthOptionDefinition { get; private set; }
    /// <summary>
    /// The default of 1 stands here and again in LoadJSON, for a spirit that is never loaded and
    /// for an entry without the number. Change both together.
    /// </summary>
    public int NumberOfGrowthGroupsToUse { get; private set; } = 1;

    /// <summary>By position in the list of the always option, if any, and the groups; none when every group is free.</summary>
    public int[]? GrowthGroupCosts { get; private set; }

    /// <summary>One inner list for each growth group.</summary>
    public IReadOnlyList<IReadOnlyList<GrowthOptionDefinition>> GrowthOptionDefinitions { get; private set; } = [];
    public IReadOnlyList<PresenceTrackNodeDefinition> PresenceTrackNodeDefinitions { get; private set; } = [];
    public IReadOnlyList<PowerDefinition> InnatePowerDefinitions { get; private set; } = [];
    public IReadOnlyList<SpecialRuleDefinition> SpecialRuleDefinitions { get; private set; } = [];
    public IReadOnlyList<string> UniquePowerCardIdentifiers { get; private set; } = [];
    public IReadOnlyList<string>? PowerProgressionIdentifiers { get; private set; }
    public string? SpiritUniqueActionDescription { get; private set; }

    /// <summary>Only a spirit that has it gets a card location for its special rule.</summary>
    public string? SpecialRuleLocationTitle { get; private set; }
    public int Offense { get; private set; }
    public int Control { get; private set; }
    public int Fear { get; private set; }
    public int Defense { get; private set; }
    public int Utility { get; private set; }
    public string ArtistName { get; private set; } = "";

    public override void LoadJSON(JsonElement jsonObject)
    {
        SetIdentifier(GetString(jsonObject, "identifier"));
        Title = GetString(jsonObject, "title");
        ShortTitle = GetString(jsonObject, "shortTitle");
        Expansion = GetString(jsonObject, "expansion");
        Backstory = GetArrayStr(jsonObject, "backstory");
        Setup = GetString(jsonObject, "setup");
        PlayStyle = GetArrayStr(jsonObject, "playStyle");
        Complexity = RequireEnum<Complexity>(jsonObject, "complexity");
        AlwaysGrowthOptionDefinition = GetDefinition<GrowthOptionDefinition>(jsonObject, "alwaysGrowthOption");
        NumberOfGrowthGroupsToUse = GetInteger(jsonObject, "numberOfGrowthGroupsToUse") ?? 1;
        // The costs must line up with the growth choices. With an always option and two groups,
        // index 0 belongs to the always option and indexes 1 and 2 to the groups; without it, the
        // groups start at index 0. Adding or removing the always option therefore shifts the
        // costs.
        GrowthGroupCosts = GetArrayInt(jsonObject, "growthGroupCosts")?.ToArray();
        GrowthOptionDefinitions = LoadGrowthOptions(jsonObject);
        PresenceTrackNodeDefinitions = RequireDefinitions<PresenceTrackNodeDefinition>(jsonObject, "presenceTrackNodes");
        // Each innate power names its element options after its own identifier, so a change to
        // that identifier in the data carries over to them.
        InnatePowerDefinitions = RequireDefinitions<PowerDefinition>(jsonObject, "innatePowers");
        SpecialRuleDefinitions = RequireDefinitions<SpecialRuleDefinition>(jsonObject, "specialRules");
        UniquePowerCardIdentifiers = RequireStrings(jsonObject, "uniquePowerCardIdentifiers");
        PowerProgressionIdentifiers = GetArrayStr(jsonObject, "powerProgressionIdentifiers");
        SpiritUniqueActionDescription = GetString(jsonObject, "spiritUniqueActionDescription");
        SpecialRuleLocationTitle = GetString(jsonObject, "specialRuleLocationTitle");
        ComplexityValue = RequireInteger(jsonObject, "complexityValue");
        Offense = RequireInteger(jsonObject, "offense");
        Control = RequireInteger(jsonObject, "control");
        Fear = RequireInteger(jsonObject, "fear");
        Defense = RequireInteger(jsonObject, "defense");
        Utility = RequireInteger(jsonObject, "utility");
        ArtistName = RequireString(jsonObject, "artistName");
    }

    /// <summary>
    /// The key is asked for as not optional; should the helper still return null, the spirit gets
    /// no groups. The outer array keeps the order of the file, on which the positions in
    /// GrowthGroupCosts depend: a JSON list with groups of two and one options gives two inner
    /// arrays, of lengths 2 and 1.
    /// </summary>
    private GrowthOptionDefinition[][] LoadGrowthOptions(JsonElement jsonObject) =>
        [.. (GetArrayArray(jsonObject, "growthOptions", isOptional: false) ?? []).Select(LoadGrowthGroup)];

    /// <summary>
    /// EnumerateArray throws when the group isn't a JSON array, so even a single option has to
    /// stand in brackets. The spread builds the options at once, so none of them needs the JSON
    /// document after loading. An empty group gives an empty array and keeps its position.
    /// </summary>
    private static GrowthOptionDefinition[] LoadGrowthGroup(JsonElement group) =>
        [.. group.EnumerateArray().Select(option => new GrowthOptionDefinition(option))];
}

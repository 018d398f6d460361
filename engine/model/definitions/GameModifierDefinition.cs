/*
 * Holds the optional set-up and rule changes that concrete definitions such as ScenarioDefinition
 * share. LoadJSON copies them from one JSON entry and checks on the way that the three texts of a
 * new invader slot fit together. The class applies none of the changes; it only stores them for
 * its readers. It also sets no identifier and names no data file, so both are left to the derived
 * class or to whoever creates the object.
 */
using System.Text.Json;

namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>What an adversary, one of its levels or a scenario changes when a game is set up, and numbers of its rules.</summary>
public abstract class GameModifierDefinition : BaseDefinition
{
    protected GameModifierDefinition()
    {
    }

    protected GameModifierDefinition(string identifier)
        : base(identifier)
    {
    }

    /// <summary>
    /// Null and zero stay apart in these numbers: what GetInteger returns is stored as it is, with
    /// no fallback to 0. Code that reads them must therefore handle null as well as a number.
    /// </summary>
    public int? BlightCardBlightPerPlayerAdjustment { get; private set; }
    public int? AddTownToLandNumberOnEachBoard { get; private set; }
    public int? AddCityToLandNumberOnEachBoard { get; private set; }
    public int? AddBlightToLandNumberOnEachBoard { get; private set; }

    /// <summary>Two stages: a card of the first is moved next to the cards of the second.</summary>
    public IReadOnlyList<int>? MoveInvaderCard { get; private set; }

    /// <summary>The stage of the card that leaves the invader deck.</summary>
    public int? RemoveInvaderCard { get; private set; }
    public string? AddInvaderSlotIdentifier { get; private set; }
    public string? AddInvaderSlotTitle { get; private set; }

    /// <summary>The phase state after which the new slot and its state come.</summary>
    public string? AddInvaderSlotLeftOfPosition { get; private set; }
    public int? TownMaxHealthAdjustment { get; private set; }
    public int? CityMaxHealthAdjustment { get; private set; }
    public int? ExtraFearPerPlayer { get; private set; }
    public IReadOnlyList<int>? MoveBlightFromLandNumberToLandNumber { get; private set; }
    public int? TownDamageAdjustment { get; private set; }
    public int? CityDamageAdjustment { get; private set; }
    /// <summary>
    /// Has no third state, unlike the nullable numbers: a null from GetBoolean becomes false
    /// through the comparison with true.
    /// </summary>
    public bool RemoveAllTowns { get; private set; }
    public string? AdditionalLossCondition { get; private set; }
    public string? AdditionalLossConditionTitle { get; private set; }

    /// <summary>
    /// An override in a derived class has to call this method, as ScenarioDefinition does, or the
    /// modifiers keep their null and false defaults.
    /// </summary>
    public override void LoadJSON(JsonElement jsonObject)
    {
        BlightCardBlightPerPlayerAdjustment = GetInteger(jsonObject, "blightCardBlightPerPlayerAdjustment");
        AddTownToLandNumberOnEachBoard = GetInteger(jsonObject, "addTownToLandNumberOnEachBoard");
        AddCityToLandNumberOnEachBoard = GetInteger(jsonObject, "addCityToLandNumberOnEachBoard");
        AddBlightToLandNumberOnEachBoard = GetInteger(jsonObject, "addBlightToLandNumberOnEachBoard");
        MoveInvaderCard = GetArrayInt(jsonObject, "moveInvaderCard");
        RemoveInvaderCard = GetInteger(jsonObject, "removeInvaderCard");
        AddInvaderSlotIdentifier = GetString(jsonObject, "addInvaderSlotIdentifier");
        AddInvaderSlotTitle = GetString(jsonObject, "addInvaderSlotTitle");
        AddInvaderSlotLeftOfPosition = GetString(jsonObject, "addInvaderSlotLeftOfPosition");
        TownMaxHealthAdjustment = GetInteger(jsonObject, "townMaxHealthAdjustment");
        CityMaxHealthAdjustment = GetInteger(jsonObject, "cityMaxHealthAdjustment");
        ExtraFearPerPlayer = GetInteger(jsonObject, "extraFearPerPlayer");
        MoveBlightFromLandNumberToLandNumber = GetArrayInt(jsonObject, "moveBlightFromLandNumberToLandNumber");
        TownDamageAdjustment = GetInteger(jsonObject, "townDamageAdjustment");
        CityDamageAdjustment = GetInteger(jsonObject, "cityDamageAdjustment");
        // Must come after the three AddInvaderSlot texts are read, because the check looks at the
        // properties and not at the JSON. Called earlier on a new object, it would see three nulls
        // and report nothing.
        CheckInvaderSlot();
        RemoveAllTowns = GetBoolean(jsonObject, "removeAllTowns") == true;
        AdditionalLossCondition = GetString(jsonObject, "additionalLossCondition");
        AdditionalLossConditionTitle = GetString(jsonObject, "additionalLossConditionTitle");
    }

    /// <summary>The three texts of a new slot come together or not at all.</summary>
    private void CheckInvaderSlot()
    {
        // The arms sort out the incomplete mixes of null and non-null. An identifier alone falls
        // into the first arm, identifier and title without a position into the second, and a title
        // alone into the third. With all three texts or none of them, the last arm gives null.
        string? problem = (AddInvaderSlotIdentifier, AddInvaderSlotTitle, AddInvaderSlotLeftOfPosition) switch
        {
            (not null, null, _) => "AddInvaderSlotIdentifier and/or AddInvaderSlotLeftOfPosition but not AddInvaderSlotTitle",
            (not null, not null, null) => "AddInvaderSlotIdentifier and AddInvaderSlotTitle but not AddInvaderSlotLeftOfPosition",
            (null, not null, _) or (null, _, not null) => "AddInvaderSlotTitle and/or AddInvaderSlotLeftOfPosition but not AddInvaderSlotIdentifier",
            _ => null,
        };

        // An incomplete slot is logged and not thrown, so loading goes on and the texts that were
        // found stay set.
        if (problem != null)
            Log.Error($"AdversaryList entry {Identifier} defined {problem}.");
    }
}

/*
 * Holds the price of one extra effect of a power, as eight element counts and an energy amount,
 * along with the text of the effect. PowerDefinition creates each option while it loads, gives it
 * an identifier made of its own and the option's position, and then calls LoadJSON. That method
 * fills only the costs, the text and the flag, so an option loaded without this step gets no
 * identifier from it.
 */
using System.Text.Json;

namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>What a power does more for a spirit that has enough elements, and how many those are.</summary>
public class PowerElementOptionDefinition : BaseDefinition
{
    public PowerElementOptionDefinition()
    {
    }

    /// <summary>
    /// Nine integers stand in a row, so two swapped arguments still compile; named arguments guard
    /// against that. RequiresAnotherElementOption can't be passed and stays false, and no
    /// identifier is set.
    /// </summary>
    public PowerElementOptionDefinition(
        int costSun,
        int costMoon,
        int costFire,
        int costAir,
        int costWater,
        int costEarth,
        int costPlant,
        int costAnimal,
        int costEnergy,
        string body)
    {
        CostSun = costSun;
        CostMoon = costMoon;
        CostFire = costFire;
        CostAir = costAir;
        CostWater = costWater;
        CostEarth = costEarth;
        CostPlant = costPlant;
        CostAnimal = costAnimal;
        CostEnergy = costEnergy;
        Body = body;
    }

    public override string? JSONFilename => null;
    public override string? JSONBaseObjectName => null;

    public int CostSun { get; private set; }
    public int CostMoon { get; private set; }
    public int CostFire { get; private set; }
    public int CostAir { get; private set; }
    public int CostWater { get; private set; }
    public int CostEarth { get; private set; }
    public int CostPlant { get; private set; }
    public int CostAnimal { get; private set; }
    public int CostEnergy { get; private set; }
    public string Body { get; private set; } = "";

    /// <summary>Only adds to another option; alone it doesn't make the power worth using.</summary>
    public bool RequiresAnotherElementOption { get; private set; }

    public override void LoadJSON(JsonElement jsonObject)
    {
        // A cost that comes back as null counts as 0, so an entry needs to list only what it asks
        // for: with "costSun": 2 and no other cost, CostSun is 2 and the other eight are 0.
        CostSun = GetInteger(jsonObject, "costSun") ?? 0;
        CostMoon = GetInteger(jsonObject, "costMoon") ?? 0;
        CostFire = GetInteger(jsonObject, "costFire") ?? 0;
        CostAir = GetInteger(jsonObject, "costAir") ?? 0;
        CostWater = GetInteger(jsonObject, "costWater") ?? 0;
        CostEarth = GetInteger(jsonObject, "costEarth") ?? 0;
        CostPlant = GetInteger(jsonObject, "costPlant") ?? 0;
        CostAnimal = GetInteger(jsonObject, "costAnimal") ?? 0;
        CostEnergy = GetInteger(jsonObject, "costEnergy") ?? 0;
        Body = RequireString(jsonObject, "body");
        RequiresAnotherElementOption = GetBoolean(jsonObject, "requiresAnotherElementOption") == true;
    }
}

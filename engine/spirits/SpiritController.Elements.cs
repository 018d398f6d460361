using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// The elements that a spirit has, from its track and from everything else, and what they are enough for.
public abstract partial class SpiritController
{
    /// <summary>A new table: changing it changes nothing in the game.</summary>
    public Dictionary<ElementType, int> Elements => Spirit.Elements;
    public int TotalNumberOfElements => Elements.Values.Sum();

    /// <summary>Those that uncovered spaces of the track show. They stay from turn to turn.</summary>
    public Dictionary<ElementType, int> PresenceElements =>
        GetAllUncoveredNodesOnTracks(node => node.TrackNodeType == TrackNodeType.Element)
            .SelectMany(node => node.ElementTypes ?? [])
            .CountBy(element => element)
            .ToDictionary();

    public int TotalNumberOfPresenceElements => PresenceElements.Values.Sum();
    public int TotalNumberOfNonPresenceElements => TotalNumberOfElements - TotalNumberOfPresenceElements;

    /// <summary>An element that the given table names counts as it stands there, also with 0.</summary>
    public int GetNumberOfElements(ElementType elementType, Dictionary<ElementType, int>? elementsInUse = null) =>
        elementsInUse != null && elementsInUse.TryGetValue(elementType, out int inUse) ? inUse : GetNumberOfOwnElements(elementType);

    public bool DoesHaveEnoughElementsToUsePowerElementOption(PowerElementOption option) =>
        Constants.AllElementTypes.All(element => option.GetCost(element) <= GetNumberOfElements(element));

    /// <summary>Counts every option, also those that only add to another one.</summary>
    public bool DoesHaveEnoughElementsToUsePower(PowerController power) => power.PowerElementOptions.Any(DoesHaveEnoughElementsToUsePowerElementOption);

    public string ToElementsString() => string.Join(", ", Constants.AllElementTypes.Select(element => $"{element}: {GetNumberOfElements(element)}"));

    private int GetNumberOfOwnElements(ElementType elementType)
    {
        switch (elementType)
        {
            case ElementType.Sun: return Spirit.ElementsSun;
            case ElementType.Moon: return Spirit.ElementsMoon;
            case ElementType.Fire: return Spirit.ElementsFire;
            case ElementType.Air: return Spirit.ElementsAir;
            case ElementType.Water: return Spirit.ElementsWater;
            case ElementType.Earth: return Spirit.ElementsEarth;
            case ElementType.Plant: return Spirit.ElementsPlant;
            case ElementType.Animal: return Spirit.ElementsAnimal;
            default:
                Log.Warning("Attempted to get an Element value that doesn't exist");
                return 0;
        }
    }
}

/*
 * Turns the element costs of one threshold into a lookup by element and a readable label. Each
 * cost is read from the linked definition; GetCost maps an element to its property, CostElements
 * gathers the results once, and ToFriendlyString and Title format them.
 */
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>The elements that a spirit needs for one more effect of a power.</summary>
public class PowerElementOption(PowerElementOptionDefinition definition) : BaseModel(definition)
{
    /// <summary>
    /// Filled on the first read of CostElements and reused from then on.
    /// </summary>
    [NotSaved] private OrderedDictionary<ElementType, int>? _costElements;

    private PowerElementOptionDefinition? Definition => BaseDefinition as PowerElementOptionDefinition;

    /// <summary>
    /// Reads as 0 while no definition is linked, like the seven other element costs.
    /// </summary>
    public int CostSun => Definition?.CostSun ?? 0;
    public int CostMoon => Definition?.CostMoon ?? 0;
    public int CostFire => Definition?.CostFire ?? 0;
    public int CostAir => Definition?.CostAir ?? 0;
    public int CostWater => Definition?.CostWater ?? 0;
    public int CostEarth => Definition?.CostEarth ?? 0;
    public int CostPlant => Definition?.CostPlant ?? 0;
    public int CostAnimal => Definition?.CostAnimal ?? 0;
    public int CostEnergy => DefinitionLinks.Linked<PowerElementOptionDefinition>(this).CostEnergy;
    public string? Body => Definition?.Body;
    public bool RequiresAnotherElementOption => DefinitionLinks.Linked<PowerElementOptionDefinition>(this).RequiresAnotherElementOption;

    /// <summary>All eight elements in their order, also those that cost nothing.</summary>
    public IReadOnlyDictionary<ElementType, int> CostElements =>
        _costElements ??= new(Constants.AllElementTypes.Select(element => KeyValuePair.Create(element, GetCost(element))));

    public override string? Title => $"[{ToFriendlyString()}]: {Body}";

    /// <summary>
    /// An element without a case of its own costs 0 instead of raising an error.
    /// </summary>
    public int GetCost(ElementType elementType) => elementType switch
    {
        ElementType.Sun => CostSun,
        ElementType.Moon => CostMoon,
        ElementType.Fire => CostFire,
        ElementType.Air => CostAir,
        ElementType.Water => CostWater,
        ElementType.Earth => CostEarth,
        ElementType.Plant => CostPlant,
        ElementType.Animal => CostAnimal,
        _ => 0,
    };

    /// <summary>
    /// Drops the elements that cost nothing: costs of Sun 2, Moon 0 and Fire 1 leave the parts "Sun
    /// x 2" and "Fire x 1".
    /// </summary>
    public string ToFriendlyString() =>
        CostElements.Where(cost => cost.Value > 0).ToCommaList(selectPredicate: cost => $"{cost.Key} x {cost.Value}");
}

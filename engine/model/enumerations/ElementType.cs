namespace Quillmarsh.Emberveil.Engine;

/// <summary>The elements that cards and presence tracks give and that thresholds ask for.</summary>
public enum ElementType
{
    Sun = 0,
    Moon = 1,
    Fire = 2,
    Air = 3,
    Water = 4,
    Earth = 5,
    Plant = 6,
    Animal = 7,
}

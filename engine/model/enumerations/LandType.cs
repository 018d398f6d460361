namespace Quillmarsh.Emberveil.Engine;

/// <summary>The terrain of a land; on an invader card, Coastal stands for every land at the coast.</summary>
public enum LandType
{
    Jungle = 0,
    Mountain = 1,
    Ocean = 2,
    Sands = 3,
    Wetland = 4,
    Coastal = 5,
}

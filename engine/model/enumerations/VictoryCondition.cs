namespace Quillmarsh.Emberveil.Engine;

/// <summary>What the island must be free of to win at a terror level.</summary>
public enum VictoryCondition
{
    NoExplorers = 0,
    NoTowns = 1,
    NoCities = 2,
}

namespace Quillmarsh.Emberveil.Engine;

/// <summary>How hard a spirit is to play.</summary>
public enum Complexity
{
    Low = 0,
    Moderate = 1,
    High = 2,
}

namespace Quillmarsh.Emberveil.Engine;

/// <summary>The weight of a message to the player.</summary>
public enum MessagePriority
{
    Low = 0,
    Standard = 1,
    High = 2,
    Critical = 3,
}

namespace Quillmarsh.Emberveil.Engine;

/// <summary>Triggers run from high to low.</summary>
public enum TriggerPriority
{
    Low = 0,
    Standard = 1,
    High = 2,
}

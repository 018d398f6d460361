namespace Quillmarsh.Emberveil.Engine;

/// <summary>Whether a trigger runs before or after its action.</summary>
public enum TriggerTiming
{
    Before = 0,
    After = 1,
}

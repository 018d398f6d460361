namespace Quillmarsh.Emberveil.Engine;

/// <summary>The phases of a turn.</summary>
public enum PhaseType
{
    StartOfGame = 0,
    Spirit = 1,
    FastPower = 2,
    Invader = 3,
    SlowPower = 4,
    TimePasses = 5,
}

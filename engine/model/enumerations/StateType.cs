namespace Quillmarsh.Emberveil.Engine;

/// <summary>The states of a turn. Their numbers say nothing about the order of play.</summary>
public enum StateType
{
    PlayerSetup = 0,
    InvadersStartingAction = 1,
    Grow = 2,
    GainEnergy = 3,
    PlayPayPower = 4,
    FastPower = 5,
    BlightedIsland = 6,
    Fear = 7,
    Ravage = 8,
    Build = 9,
    Explore = 10,
    AdvanceInvaderCards = 11,
    SlowPower = 12,
    TimePasses = 13,
    HighImmigration = 14,
    SpiritPhase = 15,
}

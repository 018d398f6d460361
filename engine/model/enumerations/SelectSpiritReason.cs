namespace Quillmarsh.Emberveil.Engine;

/// <summary>Why the player is asked for a spirit. The names are part of the identities of saved prompts.</summary>
public enum SelectSpiritReason
{
    PayEnergy = 0,
    ForgetPowerOrDestroyPresence = 1,
    AddPresence = 2,
    GainPowerCard = 3,
}

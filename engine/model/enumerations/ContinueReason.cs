namespace Quillmarsh.Emberveil.Engine;

/// <summary>What the player has finished. The names are part of the identities of saved prompts.</summary>
public enum ContinueReason
{
    FinishedPhase = 0,
    FinishedMovingPieces = 1,
    FinishedUsingPowers = 2,
    FinishedPlayingPowerCards = 3,
}

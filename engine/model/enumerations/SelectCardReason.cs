namespace Quillmarsh.Emberveil.Engine;

/// <summary>Why the player is asked for a card. The names are part of the identities of saved prompts.</summary>
public enum SelectCardReason
{
    RepeatPower = 0,
    ReclaimCard = 1,
    GainPower = 2,
    ForgetPower = 3,
    FlipCard = 4,
    GiftPower = 5,
}

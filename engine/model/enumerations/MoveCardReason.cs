namespace Quillmarsh.Emberveil.Engine;

/// <summary>Why a card moves, so that the move can be shown fittingly.</summary>
public enum MoveCardReason
{
    PlayingPowerCard = 0,
    GainingPowerCard = 1,
    Debugging = 2,
    AdvancingInvaderCards = 3,
    ForgettingPowerCard = 4,
    EarningFearCard = 5,
    ReclaimingPowerCard = 6,
    SettingTerrorLevel = 7,
    AdversarySetup = 8,
    UnplayingPowerCard = 9,
}

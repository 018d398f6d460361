/*
 * Numbers the growth steps from 0 to 15. Where presence may go is part of the value itself, as in
 * AddPresenceCoastal, and not a separate setting beside it.
 */
namespace Quillmarsh.Emberveil.Engine;

/// <summary>The steps that a growth option can give.</summary>
public enum GrowthType
{
    ReclaimCards = 0,
    GainPowerCard = 1,
    AddPresence = 2,
    GainEnergy = 3,
    CardPlayThisTurn = 4,
    AddPresenceJungleWetland = 5,
    AddPresenceZezirInvaders = 6,
    AddPresenceZezir = 7,
    GatherPresenceEachOcean = 8,
    AddPresenceOcean = 9,
    PushPresenceEachOcean = 10,
    AddPresenceCoastal = 11,
    AddPresenceNoBlight = 12,
    MovePresence = 13,
    AddPresenceWildOrPresence = 14,
    AddPresenceJungleOrBeasts = 15,
}

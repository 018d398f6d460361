/*
 * Puts lands, card piles and presence track spaces into one numbering from 0 to 21. Major and
 * minor powers each have a deck and a discard of their own.
 */
namespace Quillmarsh.Emberveil.Engine;

/// <summary>The kinds of place that hold pieces or cards.</summary>
public enum LocationType
{
    PlayArea = 0,
    Deck = 1,
    Discard = 2,
    Hand = 3,
    Land = 4,
    Blight = 5,
    Explore = 6,
    Build = 7,
    Ravage = 8,
    PresenceTrackNode = 9,
    ProgressionDeck = 10,
    OutOfGame = 11,
    MajorPowerDeck = 12,
    MajorPowerDiscard = 13,
    MinorPowerDeck = 14,
    MinorPowerDiscard = 15,
    Reveal = 16,
    Scenario = 17,
    AdversaryInvaderSlot = 18,
    FearEarned = 19,
    SpecialRule = 20,
    Token = 21,
}

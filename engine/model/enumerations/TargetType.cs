namespace Quillmarsh.Emberveil.Engine;

/// <summary>What a power may be aimed at: a land that passes the named test, two lands, or a spirit.</summary>
public enum TargetType
{
    AnyLand = 0,
    Coastal = 1,
    Inland = 2,
    LandWithInvaders = 3,
    LandWithNoInvaders = 4,
    Jungle = 5,
    Mountain = 6,
    Ocean = 7,
    Sands = 8,
    Wetland = 9,
    AnySpirit = 10,
    AnotherSpirit = 11,
    LandWithZezir = 12,
    LandWithBlight = 13,
    LandWithNoBlight = 14,
    JungleWetland = 15,
    MountainJungle = 16,
    LandWithCity = 17,
    MountainWetland = 18,
    LandWithBlightAndInvaders = 19,
    You = 20,
    JungleSands = 21,
    TwoLands = 22,
    CoastalOrWetland = 23,
    SandsWetland = 24,
    LandWithBeast = 25,
    LandWithDisease = 26,
}

using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.View;

// What the game offers: identifiers of its content, and the bounds for each level of experience.
public static partial class GameConstants
{
    public const int MinAdversaryLevel = 1;
    public const int MaxAdversaryLevel = 6;

    // Content whose rules exist: what is still to come shows up by itself.
    public static readonly IReadOnlyList<string> AvailableSpirits = PlayableContent.SpiritIdentifiers;
    public static readonly IReadOnlyList<string> AvailableAdversaries = PlayableContent.AdversaryIdentifiers;
    public static readonly IReadOnlyList<string> AvailableScenarios = PlayableContent.ScenarioIdentifiers;
    public static readonly IReadOnlyList<string> AvailableMinorPowerCards = PlayableContent.MinorPowerCardIdentifiers;
    public static readonly IReadOnlyList<string> AvailableMajorPowerCards = PlayableContent.MajorPowerCardIdentifiers;

    /// <summary>Those whose new power cards may come in a fixed order.</summary>
    public static readonly IReadOnlyList<string> AvailableProgressionSpirits =
    [
        "LightningsSwiftStrike",
        "RiverSurgesInSunlight",
        "ShadowsFlickerLikeFlame",
        "VitalStrengthOfTheEarth",
    ];

    public static readonly IReadOnlyList<string> AvailableBalancedBoards = ["A", "B", "C", "D"];

    public static readonly IReadOnlyList<string> AvailableThematicBoards = ["NorthEast", "East", "West", "NorthWest"];

    // Victories with or against these count for the achievements of the core game.
    public static readonly IReadOnlyList<string> CoreGameSpiritIdentifiers =
    [
        "BringerOfDreamsAndNightmares",
        "LightningsSwiftStrike",
        "OceansHungryGrasp",
        "RiverSurgesInSunlight",
        "ShadowsFlickerLikeFlame",
        "ASpreadOfRampantGreen",
        "Thunderspeaker",
        "VitalStrengthOfTheEarth",
    ];

    public static readonly IReadOnlyList<string> CoreGameAdversaryIdentifiers = Constants.AvailableAdversaryIdentifiers;

    public static readonly IReadOnlyList<string> CoreGameScenarioIdentifiers = Constants.AvailableScenarioIdentifiers;

    // The stacked decks of the tutorial, the top card first.
    public static readonly IReadOnlyList<string> TutorialInvaderDeckOrder = ["Jungle1", "Mountain1", "Wetland1", "Mountain2", "Sands2", "Coastal2"];
    public static readonly IReadOnlyList<string> TutorialPregameInvaderDeckOrder = ["Mountain1", "Jungle1", "Wetland1", "Sands2"];
    public static readonly IReadOnlyList<string> TutorialFearDeckOrder = ["WaryOfTheInterior", "Isolation"];

    // What quick play deals, by PlayerExperienceLevel.
    public static readonly IReadOnlyList<int> MaxSpiritsByExperienceLevel = [2, 3, 4];
    public static readonly IReadOnlyList<Complexity> MaxComplexityByExperienceLevel = [Complexity.Low, Complexity.Moderate, Complexity.High];
    public static readonly IReadOnlyList<int> MinDifficultyByExperienceLevel = [0, 1, 5];
    public static readonly IReadOnlyList<int> MaxDifficultyByExperienceLevel = [0, 4, 11];
}

/*
 * Supplies the engine with rule data: compile-time constants for single values, and lists that the
 * type initializer builds once. Game's setup code reads much of it: CreateFearDeck and
 * CreateInvaderDeck take their card counts here, and GetAvailable joins a base list of power cards
 * with its Mire and Moth list. The StateAfter constants form a chain in which the value is the
 * state that follows the one in the name. The layouts speak of board sides by the numbers given at
 * BoardShape.Corners. Many strings are identifiers that other code matches by exact spelling, so a
 * changed letter breaks a lookup at run time and not the build.
 */
namespace Quillmarsh.Emberveil.Engine;

/// <summary>The fixed numbers and names of the rules: what a game may draw from, the order of a turn, how boards lie together.</summary>
public static class Constants
{
    /// <summary>
    /// Plain text that the compiler ties to no namespace: a rename there has to be repeated here by
    /// hand.
    /// </summary>
    public const string DefinitionNamespace = "Quillmarsh.Emberveil.Engine.Definitions";
    /// <summary>
    /// Without the dot, so code that joins it to a name has to put one in.
    /// </summary>
    public const string DefinitionFileExtension = "txt";
    /// <summary>
    /// Not an entry of either blight card list below, so it cannot clash with a card named there.
    /// </summary>
    public const string NoBlightCardIdentifier = "Blight";
    /// <summary>
    /// CreateFearDeck gives the deck's location this identifier and the title below; the locations
    /// made by CreateLocations and CreateInvaderSlots have theirs as literals.
    /// </summary>
    public const string FearDeckIdentifier = "FearDeck";
    public const string FearDeckTitle = "Fear Deck";
    public const string HighImmigrationIdentifier = "HighImmigration";

    // Keys of the values that rules keep on models.
    public const string PowerRepeatedKey = "PowerRepeatedKey";
    /// <summary>
    /// These strings must stay different from one another: two equal keys on the same model would
    /// stand for one value.
    /// </summary>
    public const string CardPlaysDuringLastPass = "CardPlaysDuringLastPass";
    public const string UniquePowerCardInitialOwner = "UniquePowerCardInitialOwner";
    public const string GrowStateActivationUsedKey = "GrowStateActivationUsedKey";
    public const string SwiftnessOfLightningKey = "SwiftnessOfLightningKey";
    public const string CallForthPredatorsKey = "CallForthPredatorsKey";

    public const int NumberOfCardsToRevealWhenGainingPowerCards = 4;
    /// <summary>
    /// The three stages make a deck of 3 + 4 + 5 = 12 cards. AvailableInvaderCardIdentifiers has 4,
    /// 5 and 6 names ending in 1, 2 and 3, so each count is one below what is on offer.
    /// </summary>
    public const int NumberOfStage1InvaderCards = 3;
    public const int NumberOfStage2InvaderCards = 4;
    public const int NumberOfStage3InvaderCards = 5;
    /// <summary>
    /// Multiplied by the number of spirits in CreateFearValues, before an adversary may change the
    /// result: 2 spirits start from 8.
    /// </summary>
    public const int NumberOfFearTokensPerSpirit = 4;
    /// <summary>
    /// The total for a game without an adversary level. It includes the two counts below, so 9 - 3
    /// - 3 = 3 cards are left for the top of the deck; raising one of those alone shrinks that top
    /// group.
    /// </summary>
    public const int NumberOfFearCards = 9;
    public const int NumberOfLevelIIIFearCards = 3;
    public const int NumberOfLevelIIFearCards = 3;
    public const int NumberOfPresencePerSpirit = 13;
    public const int ZezirHealth = 2;
    public const int ExplorerHealth = 1;
    public const int TownHealth = 2;
    public const int CityHealth = 3;
    public const int LandHealth = 2;
    public const int FearGeneratedFromDestroyingTowns = 1;
    public const int FearGeneratedFromDestroyingCities = 2;

    /// <summary>The lands of one board fill a block of this size in the table of neighbours.</summary>
    public const int MaxNumberOfLandsPerBoard = 16;

    public const int CurrentAchievementSupportVersion = 1;

    /// <summary>
    /// The main chain runs from here through InvadersStartingAction into a round of ten states,
    /// from SpiritPhase to TimePasses. These are constants, so an assembly compiled against them
    /// keeps the old values until it is rebuilt.
    /// </summary>
    public const StateType FirstStateOfGame = StateType.PlayerSetup;
    public const StateType StateAfterPlayerSetup = StateType.InvadersStartingAction;
    public const StateType StateAfterInvadersStartingAction = StateType.SpiritPhase;
    public const StateType StateAfterSpiritPhase = StateType.FastPower;
    /// <summary>
    /// Start of a side chain: Grow, GainEnergy, PlayPayPower. It joins the main chain at FastPower,
    /// the same state that StateAfterSpiritPhase names, so a change to one of the two exits needs a
    /// look at the other.
    /// </summary>
    public const StateType StateAfterGrow = StateType.GainEnergy;
    public const StateType StateAfterGainEnergy = StateType.PlayPayPower;
    public const StateType StateAfterPlayPayPower = StateType.FastPower;
    public const StateType StateAfterFastPower = StateType.BlightedIsland;
    public const StateType StateAfterBlightedIsland = StateType.Fear;
    public const StateType StateAfterFear = StateType.Ravage;
    public const StateType StateAfterRavage = StateType.Build;
    public const StateType StateAfterBuild = StateType.Explore;
    public const StateType StateAfterExplore = StateType.AdvanceInvaderCards;
    public const StateType StateAfterAdvanceInvaderCards = StateType.SlowPower;
    public const StateType StateAfterSlowPower = StateType.TimePasses;
    /// <summary>
    /// Closes the round: it goes back to SpiritPhase and not to FirstStateOfGame, so the setup and
    /// the invaders' starting action stay outside the loop.
    /// </summary>
    public const StateType StateAfterTimePasses = StateType.SpiritPhase;

    /// <summary>
    /// Takes in each declared member of the enum, ordered by its unsigned value and not by its
    /// place in the source; a new member shows up here without an edit.
    /// </summary>
    public static readonly IReadOnlyList<ElementType> AllElementTypes = Enum.GetValues<ElementType>();

    public static readonly IReadOnlyList<string> AvailableBlightCardIdentifiers =
    [
        "MemoryFadesToDust", "DownwardSpiral",
    ];

    public static readonly IReadOnlyList<string> AvailableMireAndMothBlightCardIdentifiers =
    [
        "APallUponTheLand", "BackAgainstTheWall", "DisintegratingEcosystem", "ErosionOfWill", "PromisingFarmlands",
        "TippingPoint",
    ];

    /// <summary>
    /// With UseSpecialFearHandling the length of this list sets the size of the fear deck: 15
    /// cards, or 28 together with the 13 of Mire and Moth. A name added here makes that deck
    /// longer, while the normal deck keeps its fixed count.
    /// </summary>
    public static readonly IReadOnlyList<string> AvailableFearCardIdentifiers =
    [
        "AvoidTheZezir", "BeliefTakesRoot", "ZezirEnheartened", "ZezirOnTheirGuard", "ZezirRaid", "EmigrationAccelerates",
        "FearOfTheUnseen", "Isolation", "OverseasTradeSeemsSafer", "Retreat", "Scapegoats", "SeekSafety", "TallTalesOfSavagery",
        "TradeSuffers", "WaryOfTheInterior",
    ];

    public static readonly IReadOnlyList<string> AvailableMireAndMothFearCardIdentifiers =
    [
        "ZezirAttack", "ZezirThreaten", "Demoralized", "DepartTheDangerousLand", "Discord", "FleeThePestilentLand",
        "PanickedByWildBeasts", "Panic", "PlanForDeparture", "Quarantine", "TooManyMonsters", "TreadCarefully", "Unrest",
    ];

    /// <summary>
    /// CreatePowerCards compares spirit identifiers with ==, so case counts as well as spelling.
    /// </summary>
    public static readonly IReadOnlyList<string> AvailableSpiritIdentifiers =
    [
        "BringerOfDreamsAndNightmares", "HeartOfTheWildfire", "LightningsSwiftStrike", "OceansHungryGrasp",
        "RiverSurgesInSunlight", "VovivarOdozivurirEveviruZodIvezoz", "ShadowsFlickerLikeFlame", "ASpreadOfRampantGreen",
        "Thunderspeaker", "VitalStrengthOfTheEarth",
    ];

    /// <summary>
    /// CreateFearDeck looks for its cards by these same four spellings, the first as the card the
    /// game starts with. It uses First, which throws when no card carries the wanted identifier.
    /// </summary>
    public static readonly IReadOnlyList<string> AvailableTerrorLevelCardIdentifiers =
    [
        "TerrorLevelI", "TerrorLevelII", "TerrorLevelIII", "TerrorVictory",
    ];

    /// <summary>
    /// The digit at the end matches the stage number, 1 to 3, that CreateInvaderDeck asks for.
    /// </summary>
    public static readonly IReadOnlyList<string> AvailableInvaderCardIdentifiers =
    [
        "Jungle1", "Mountain1", "Sands1", "Wetland1", "Jungle2", "Mountain2", "Sands2", "Wetland2", "Coastal2", "JungleSands3",
        "JungleWetland3", "MountainJungle3", "MountainWetland3", "SandsMountain3", "SandsWetland3",
    ];

    /// <summary>
    /// The default for the major deck when the caller gives no list of its own. FillPowerDeck
    /// passes on the cards of power progressions as ones to ignore, so a deck can come out smaller
    /// than this list.
    /// </summary>
    public static readonly IReadOnlyList<string> AvailableMajorPowerCardIdentifiers =
    [
        "AcceleratedRot", "BlazingRenewal", "CleansingFloods", "DissolveTheBondsOfKinship", "EntwinedPower", "IndomitableClaim",
        "InfiniteVitality", "MistsOfOblivion", "ParalyzingFright", "PillarOfLivingFlame", "PoisonedLand", "Powerstorm",
        "TalonsOfLightning", "TerrifyingNightmares", "TheJungleHungers", "TheLandThrashesInFuriousPain",
        "TheTreesAndStonesSpeakOfWar", "Tsunami", "VengeanceOfTheDead", "VigorOfTheBreakingDawn", "WindsOfRustAndAtrophy",
        "WrapInWingsOfSunlight",
    ];

    /// <summary>
    /// A major card entered here by mistake would still land in the minor deck: CheckPowerTypes
    /// only logs a warning.
    /// </summary>
    public static readonly IReadOnlyList<string> AvailableMinorPowerCardIdentifiers =
    [
        "CallOfTheZezirWays", "CallToBloodshed", "CallToIsolation", "CallToMigrate", "CallToTend", "DarkAndTangledWoods",
        "DelusionsOfDanger", "DevouringAnts", "DriftDownIntoSlumber", "Drought", "ElementalBoon", "EncompassingWard",
        "EnticingSplendor", "EntrancingApparitions", "GiftOfConstancy", "GiftOfLivingEnergy", "GiftOfPower", "GnawingRootbiters",
        "LandOfHauntsAndEmbers", "LureOfTheUnknown", "NaturesResilience", "PullBeneathTheHungryEarth", "PurifyingFlame",
        "QuickenTheEarthsStruggles", "RainOfBlood", "ReachingGrasp", "RouseTheTreesAndStones", "SapTheStrengthOfMultitudes",
        "SavageMawbeasts", "ShadowsOfTheBurningForest", "SongOfSanctity", "SteamVents", "UncannyMelting", "VeilTheNightsHunt",
        "VisionsOfFieryDoom", "VoraciousGrowth",
    ];

    /// <summary>
    /// Kept apart from the base list because GetAvailable appends it only when IsUsingMireAndMoth
    /// is set: 22 base cards and these 21 then give 43.
    /// </summary>
    public static readonly IReadOnlyList<string> AvailableMireAndMothMajorPowerCardIdentifiers =
    [
        "BloodwrackPlague", "CastDownIntoTheBrinyDeep", "DeathFallsGentlyFromOpenBlossoms", "FireAndFlood",
        "FlowLikeWaterReachLikeAir", "GrantHatredARavenousForm", "InsatiableHungerOfTheSwarm", "InstrumentsOfTheirOwnRuin",
        "ManifestIncarnation", "PentUpCalamity", "PyroclasticFlow", "SavageTransformation", "SeaMonsters",
        "SmotheringInfestation", "StranglingFirevine", "SweepIntoTheSea", "TigersHunting", "TwistedFlowersMurmurUltimatums",
        "UnlockTheGatesOfDeepestPower", "UnrelentingGrowth", "VolcanicEruption",
    ];

    /// <summary>
    /// Joined to the 36 base cards in the same way, which makes 67. A name belongs in one of the
    /// two lists only, since Concat does not remove duplicates.
    /// </summary>
    public static readonly IReadOnlyList<string> AvailableMireAndMothMinorPowerCardIdentifiers =
    [
        "AbsorbCorruption", "AnimatedWrackroot", "CallToFerocity", "CallToTrade", "ConfoundingMists", "CyclesOfTimeAndTide",
        "DisorientingLandscape", "ElusiveAmbushes", "FireInTheSky", "FleshrotFever", "GoldsAllure", "GrowthThroughSacrifice",
        "GuardianSerpents", "HereThereBeMonsters", "InfestedAquifers", "InflameTheFiresOfLife", "PactOfTheJoinedHunt",
        "PoisonedDew", "PortentsOfDisaster", "PromisesOfProtection", "ProwlingPanthers", "RazorSharpUndergrowth", "RenewingRain",
        "RitesOfTheLandsRejection", "ScourTheLand", "SkyStretchesToShore", "SpurOnWithWordsOfFire", "SwarmingWasps",
        "TormentingRotflies", "TeemingRivers", "TwilightFogBringsMadness",
    ];

    public static readonly IReadOnlyList<string> AvailableAdversaryIdentifiers =
    [
        "TheKingdomOfBrandenburgPrussia", "TheKingdomOfEngland", "TheKingdomOfSweden",
    ];

    public static readonly IReadOnlyList<string> AvailableScenarioIdentifiers =
    [
        "Blitz", "ZezirInsurrection", "GuardTheIslesHeart", "RitualsOfTerror",
    ];

    /// <summary>How boards lie together: pairs of sides that touch.</summary>
    public static readonly IReadOnlyList<IReadOnlyList<(int First, int Second)>> DefaultTwoBoardLayouts =
    [
        [(0, 0)],
        [(2, 0)],
        [(2, 2)],
        [(0, 2)],
    ];

    /// <summary>
    /// One inner list is one layout, with a pair for each of three contacts. Each pair joins a side
    /// 1 to a side 2, so side 0 stays free here; side 3, the ocean's, is in none of the layouts.
    /// </summary>
    public static readonly IReadOnlyList<IReadOnlyList<(int First, int Second)>> DefaultThreeBoardLayouts =
    [
        [(2, 1), (2, 1), (2, 1)],
        [(1, 2), (1, 2), (1, 2)],
        [(1, 2), (2, 1), (2, 1)],
        [(1, 2), (1, 2), (2, 1)],
    ];

    /// <summary>
    /// Four contacts: two join side 1 to side 1, the other two join a side 0 to a side 2. The
    /// layouts differ only in which number of those last two pairs comes first, so the order within
    /// a pair carries meaning and must not be normalised.
    /// </summary>
    public static readonly IReadOnlyList<IReadOnlyList<(int First, int Second)>> DefaultFourBoardLayouts =
    [
        [(1, 1), (1, 1), (2, 0), (2, 0)],
        [(1, 1), (1, 1), (0, 2), (0, 2)],
        [(1, 1), (1, 1), (2, 0), (0, 2)],
        [(1, 1), (1, 1), (0, 2), (2, 0)],
    ];

    /// <summary>Lands that touch across the borders of the thematic map.</summary>
    public static readonly IReadOnlyList<(string First, string Second)> ThematicMapInterBoardAdjacencies =
    [
        ("WetlandNorthWest7", "WetlandNorthEast9"),
        ("WetlandNorthWest7", "SandsNorthEast8"),
        ("WetlandNorthWest7", "MountainNorthEast7"),
        ("MountainNorthWest8", "MountainNorthEast7"),
        ("MountainNorthWest9", "MountainNorthEast7"),
        ("MountainNorthWest9", "MountainNorthEast6"),
        ("MountainNorthWest9", "WetlandEast10"),
        ("MountainNorthWest9", "MountainWest6"),
        ("MountainNorthWest9", "SandsWest4"),
        ("MountainNorthWest9", "WetlandEast10"),
        ("SandsNorthWest6", "SandsWest4"),
        ("SandsNorthWest6", "SandsWest3"),
        ("SandsNorthWest1", "OceanWest0"),
        ("SandsNorthWest1", "SandsWest3"),
        ("OceanNorthEast0", "JungleEast1"),
        ("MountainNorthEast6", "WetlandEast10"),
        ("MountainNorthEast6", "MountainEast6"),
        ("MountainNorthEast6", "MountainWest6"),
        ("MountainNorthEast7", "MountainEast6"),
        ("WetlandNorthEast4", "MountainEast6"),
        ("WetlandNorthEast4", "JungleEast1"),
        ("MountainWest6", "WetlandEast10"),
        ("WetlandWest7", "WetlandEast10"),
        ("WetlandWest7", "WetlandEast9"),
        ("JungleWest8", "WetlandEast9"),
        ("JungleWest8", "MountainEast8"),
        ("MountainWest10", "MountainEast8"),
        ("MountainWest10", "MountainEast7"),
    ];
}

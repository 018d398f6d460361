/*
 * Supplies the string keys for music and sound effects, together with fade times, a ducking volume
 * and the weights of spirit activity. There is no logic here: the class is partial and shares one
 * set of member names with the constants for texts, layout and saved games. Single values are
 * const and get compiled into whatever uses them, so another assembly sees a changed value only
 * after it is rebuilt. The lists are static readonly, created once and shared by all readers. Two
 * of them combine the stem constants, the other two join a role prefix to spirit identifiers that
 * are also keys of Palette.Spirits, so a renamed identifier has to change in both places.
 */
namespace Quillmarsh.Emberveil.View;

// Names of music and sound effects, and the times in which they fade.
public static partial class GameConstants
{
    public const string MusicCategory = "Music";
    public const string EffectsCategory = "Effects";
    /// <summary>
    /// A category apart from Effects, with a fade-out time of its own in LoopingEffectFadeOutTime.
    /// </summary>
    public const string LoopingEffectsCategory = "LoopingEffects";

    public const string MainMenuMusic = "MainMenu";
    public const string VictoryMusic = "Victory";
    public const string DefeatMusic = "Defeat";
    /// <summary>
    /// This stem and the next share their prefixes with the identifier lists below but are in
    /// neither, since those entries end in the identifier of one spirit.
    /// </summary>
    public const string MusicLeadSpirits = "Lead-Spirits";
    public const string MusicSupportSpirits = "Support-Spirits";
    public const string MusicBedInvaders = "Bed-Invaders";
    public const string MusicBedZezir = "Bed-Zezir";
    public const string MusicBedIsland = "Bed-Island";
    /// <summary>
    /// Not interchangeable with "Defeat" and "Victory" above: these are different keys.
    /// EndGameFilenamePrefix begins with the same text but belongs to saved games.
    /// </summary>
    public const string MusicEndGameDefeat = "EndGame-Defeat";
    public const string MusicEndGameVictory = "EndGame-Victory";

    /// <summary>
    /// Equal to the fade-out time, so a stem that enters while another leaves finishes together
    /// with it if both start at once.
    /// </summary>
    public const float MusicStemFadeInTime = 1;
    public const float MusicStemFadeOutTime = 1;
    public const float LoopingEffectFadeOutTime = 1;
    public const float MusicFadeOutTime = 2;
    /// <summary>
    /// A volume among times: half of full strength if full is 1.
    /// </summary>
    public const float MusicDuckVolume = 0.5f;

    // How much a deed of a spirit counts when the music chooses who leads.
    public const int SmallSpiritActivity = 1;
    /// <summary>
    /// Each weight is ten times the one before. Added up, nine small deeds give 9 and stay below a
    /// medium one, while ten draw level with it.
    /// </summary>
    public const int MediumSpiritActivity = 10;
    public const int LargeSpiritActivity = 100;

    public const int NumberOfFootstepsPerExplore = 3;

    public const string EffectBlightAdd = "Blight-Add";
    public const string EffectBoardRotate = "Board-Rotate";
    public const string EffectBuildTown = "Build-Town";
    public const string EffectBuildCity = "Build-City";
    public const string EffectCardFlip = "Card-Flip";
    public const string EffectCardDiscard = "Card-Discard";
    public const string EffectCardReveal = "Card-Reveal";
    public const string EffectClickLight = "Click-Light";
    public const string EffectClickHeavy = "Click-Heavy";
    public const string EffectClickStart = "Click-Start";
    public const string EffectChooseElement = "ChooseElement";
    public const string EffectZezirAdd = "Zezir-Add";
    public const string EffectZezirReplaceInvader = "Zezir-ReplaceInvader";
    public const string EffectDefend = "Defend";
    public const string EffectEnergyGain = "Energy-Gain";
    public const string EffectEnergyPay = "Energy-Pay";
    /// <summary>
    /// Also the beginning of the longer Explore names below, so a search by prefix would find those
    /// too.
    /// </summary>
    public const string EffectExplore = "Explore";
    public const string EffectExploreEmergeOcean = "Explore-Emerge-Ocean";
    public const string EffectExploreEmergeCity = "Explore-Emerge-City";
    /// <summary>
    /// Of the six land types in LandText, Coastal has no sound in this group. A name built from a
    /// LandType would match no constant for it.
    /// </summary>
    public const string EffectExploreJungle = "Explore-Jungle";
    public const string EffectExploreMountain = "Explore-Mountain";
    public const string EffectExploreOcean = "Explore-Ocean";
    public const string EffectExploreSands = "Explore-Sands";
    public const string EffectExploreWetland = "Explore-Wetland";
    public const string EffectFearGenerate = "Fear-Generate";
    public const string EffectFearEarnCard = "Fear-EarnCard";
    public const string EffectIslandPieceAddDamage = "IslandPiece-AddDamage";
    public const string EffectGrowthPanelEnter = "GrowthPanel-Enter";
    public const string EffectGrowthPanelExit = "GrowthPanel-Exit";
    public const string EffectIntroExplorer = "Intro-Explorer";
    public const string EffectIntroFlag = "Intro-Flag";
    public const string EffectIntroShipEnter = "Intro-ShipEnter";
    public const string EffectIntroShipsLanded = "Intro-ShipsLanded";
    public const string EffectIntroWater = "Intro-Water";
    public const string EffectIslandPieceMoveLong = "IslandPiece-Move-Long";
    public const string EffectIslandPieceMoveShort = "IslandPiece-Move-Short";
    public const string EffectIslandPieceTakeDamage = "IslandPiece-TakeDamage";
    public const string EffectIslandPieceDestroy = "IslandPiece-Destroy";
    public const string EffectLandSelect = "Land-Select";
    public const string EffectPieceBeginDrag = "Piece-BeginDrag";
    public const string EffectPieceEndDrag = "Piece-EndDrag";
    public const string EffectPieceSelect = "Piece-Select";
    public const string EffectPowerPlay = "Power-Play";
    public const string EffectPowerUseOnLandFast = "Power-UseOnLand-Fast";
    public const string EffectPowerUseOnLandSlow = "Power-UseOnLand-Slow";
    public const string EffectPowerForget = "Power-Forget";
    public const string EffectPowerReclaim = "Power-Reclaim";
    public const string EffectPowerGainMajor = "Power-Gain-Major";
    public const string EffectPowerGainMinor = "Power-Gain-Minor";
    public const string EffectPresenceDestroy = "Presence-Destroy";
    /// <summary>
    /// The value is shorter than the constant's name suggests, so look for "Spirit" when tracing
    /// the sound.
    /// </summary>
    public const string EffectSpiritSpecial = "Spirit";
    public const string EffectSpiritSubPanelExit = "SpiritSubPanel-Exit";
    public const string EffectStartOfPhaseArrive = "StartOfPhase-Arrive";
    public const string EffectTerrorLevel = "TerrorLevel";
    public const string EffectUndo = "Undo";

    public static readonly IReadOnlyList<string> MusicStemsDefault = [MusicLeadSpirits, MusicSupportSpirits, MusicBedIsland];
    /// <summary>
    /// The default stems without the lead: support and island bed only.
    /// </summary>
    public static readonly IReadOnlyList<string> MusicStemsStartOfGame = [MusicSupportSpirits, MusicBedIsland];

    /// <summary>
    /// Palette.Spirits has two more keys, SharpFangsBehindTheLeaves and KeeperOfTheForbiddenWilds,
    /// so a spirit with a colour need not have an entry here. Check for membership before relying
    /// on a name built from an identifier.
    /// </summary>
    public static readonly IReadOnlyList<string> MusicLeadIdentifiers =
    [
        "Lead-ASpreadOfRampantGreen",
        "Lead-BringerOfDreamsAndNightmares",
        "Lead-HeartOfTheWildfire",
        "Lead-LightningsSwiftStrike",
        "Lead-OceansHungryGrasp",
        "Lead-RiverSurgesInSunlight",
        "Lead-VovivarOdozivurirEveviruZodIvezoz",
        "Lead-ShadowsFlickerLikeFlame",
        "Lead-Thunderspeaker",
        "Lead-VitalStrengthOfTheEarth",
    ];

    /// <summary>
    /// The same ten spirits in the same order as the leads, so an index found in one list fits the
    /// other. Keep them aligned when adding a spirit.
    /// </summary>
    public static readonly IReadOnlyList<string> MusicSupportIdentifiers =
    [
        "Support-ASpreadOfRampantGreen",
        "Support-BringerOfDreamsAndNightmares",
        "Support-HeartOfTheWildfire",
        "Support-LightningsSwiftStrike",
        "Support-OceansHungryGrasp",
        "Support-RiverSurgesInSunlight",
        "Support-VovivarOdozivurirEveviruZodIvezoz",
        "Support-ShadowsFlickerLikeFlame",
        "Support-Thunderspeaker",
        "Support-VitalStrengthOfTheEarth",
    ];
}

/*
 * Holds the keys for achievements and counters, and builds the names that are put together from
 * parts. The other methods of the class write under these names, while HasPowerBeenUsed and
 * HasThresholdBeenReached look up the collections that CollectInGame fills. Writing and reading
 * must form a name in the same way, which is why both go through GetElementStat and NameThreshold.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View;

// Names under which everything is kept. They stand in the preferences of every player: never change one.
public sealed partial class DIZivuvaDedere
{
    public const string Achievement_FinishTutorial = "FinishTutorial";
    /// <summary>
    /// Any victory without the tutorial earns it, even at reduced difficulty.
    /// </summary>
    public const string Achievement_WinBasic = "WinBasic";
    /// <summary>
    /// Needs an adversary and a game that isn't played with the identifier for no blight card.
    /// Reduced difficulty is allowed.
    /// </summary>
    public const string Achievement_WinStandard = "WinStandard";
    public const string Achievement_DisableProgression = "DisableProgression";
    public const string Achievement_WinCoreSpirits = "WinCoreSpirits";
    public const string Achievement_WinCoreAdversaries = "WinCoreAdversaries";
    /// <summary>
    /// Takes the same adversaries as the collection before it, but only those beaten at
    /// HighestLevel.
    /// </summary>
    public const string Achievement_WinCoreAdversariesMax = "WinCoreAdversariesMax";
    public const string Achievement_WinCoreScenarios = "WinCoreScenarios";
    public const string Achievement_WinThematic = "WinThematic";
    /// <summary>
    /// Given for destroying the invaders while the terror level is still 1.
    /// </summary>
    public const string Achievement_WinTerrorI = "WinTerrorI";
    public const string Achievement_WinTerrorVictory = "WinTerrorVictory";
    public const string Achievement_WinSacrifice = "WinSacrifice";
    public const string Achievement_WinLowDifficulty = "WinLowDifficulty";
    public const string Achievement_WinMediumDifficulty = "WinMediumDifficulty";
    public const string Achievement_WinHighDifficulty = "WinHighDifficulty";
    public const string Achievement_WinSuperDifficulty = "WinSuperDifficulty";
    /// <summary>
    /// This one and the next grow during a game, so GoOnFrom can take entries back as long as the
    /// collection isn't complete.
    /// </summary>
    public const string Achievement_UseAllPowers = "UseAllPowers";
    public const string Achievement_ReachAllThresholds = "ReachAllThresholds";
    public const string Achievement_MainMenuNoText = "MainMenuNoText";

    public const string Stat_FearGenerated = "FearGenerated";
    public const string Stat_DamageTakenLand = "DamageTakenLand";
    public const string Stat_DamageTakenZezir = "DamageTakenZezir";
    public const string Stat_DamageTakenInvaders = "DamageTakenInvaders";
    public const string Stat_InvadersDestroyed = "InvadersDestroyed";
    /// <summary>
    /// Counts uses, not different powers: the same power used three times adds 3.
    /// </summary>
    public const string Stat_PowersUsed = "PowersUsed";
    public const string Stat_BlightAdded = "BlightAdded";
    public const string Stat_BlightRemoved = "BlightRemoved";
    public const string Stat_EnergyGained = "EnergyGained";
    /// <summary>
    /// Stands behind the name of an element. GetElementsFromGame recognises such counters by it and
    /// cuts it off to find the element again.
    /// </summary>
    public const string Stat_ElementGained_Suffix = "ElementGained";
    /// <summary>
    /// The identifier of a spirit, adversary or scenario follows, here and for losses. FindNext
    /// reads these counters to learn what has been played or won.
    /// </summary>
    public const string Stat_Wins_Prefix = "Wins_";
    public const string Stat_Losses_Prefix = "Losses_";

    /// <summary>Different titles of the main menu.</summary>
    public const int MainMenuButtonCount = 7;

    // After how many of what achievements collect a note is due.
    private const int PowersPerNote = 17, ThresholdsPerNote = 16, SpiritsPerNote = 2;

    /// <summary>Achievements that remember among the preferences what they have.</summary>
    public static readonly IReadOnlyList<string> Collections =
    [
        Achievement_DisableProgression,
        Achievement_ReachAllThresholds,
        Achievement_UseAllPowers,
        Achievement_WinCoreAdversaries,
        Achievement_WinCoreAdversariesMax,
        Achievement_WinCoreScenarios,
        Achievement_WinCoreSpirits,
        Achievement_MainMenuNoText,
    ];

    /// <summary>Counters and their titles. Those of the elements follow from their names.</summary>
    public static readonly IReadOnlyDictionary<string, string> StatTitles = new OrderedDictionary<string, string>
    {
        [Stat_FearGenerated] = "Fear Generated",
        [Stat_DamageTakenLand] = "Damage Taken by Lands",
        [Stat_DamageTakenZezir] = "Damage Taken by Zezir",
        [Stat_DamageTakenInvaders] = "Damage Taken by Invaders",
        [Stat_InvadersDestroyed] = "Invaders Destroyed",
        [Stat_PowersUsed] = "Powers Used",
        [Stat_BlightAdded] = "Blight Added",
        [Stat_BlightRemoved] = "Blight Removed",
        [Stat_EnergyGained] = "Energy Gained",
    };

    /// <summary>
    /// The name of the enum member becomes part of the stored key, so renaming a member would start
    /// a new counter at zero.
    /// </summary>
    public static string GetElementStat(ElementType element) => element + Stat_ElementGained_Suffix;

    /// <summary>
    /// Asks the collection of all games, not only the running one.
    /// </summary>
    public static bool HasPowerBeenUsed(PowerController power) => GetProgressHashset(Achievement_UseAllPowers).Contains(power.Identifier!);

    /// <summary>
    /// An option that isn't in the power's list has index -1, and as names are stored only from 0
    /// upwards, the answer is then false.
    /// </summary>
    public static bool HasThresholdBeenReached(PowerController power, PowerElementOption option) =>
        GetProgressHashset(Achievement_ReachAllThresholds).Contains(NameThreshold(power, power.PowerElementOptions.IndexOf(option)));

    /// <summary>
    /// The index counts from 0, so the third option of a power ends in 2. Since it is stored,
    /// reordering the options of a power would assign old entries to other thresholds.
    /// </summary>
    private static string NameThreshold(PowerController power, int? option) => $"{power.Identifier}{option}";
}

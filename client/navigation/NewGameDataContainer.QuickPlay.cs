/*
 * Draws spirits, boards, adversary and scenario for a random game and repeats the last part until
 * the difficulty lies within the wanted range. The routine draws spirits and both kinds of boards
 * once; then DrawDifficulty writes a new adversary, level and scenario into the container at each
 * attempt. UseBoards comes last, exactly once on each way out, because only then is it known which
 * kind of map is used. The caller has to run the routine to its end before the container holds
 * boards.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.View;

// Quick play: everything is drawn, until the game is as hard as it should be.
public sealed partial class NewGameDataContainer
{
    private const int MaxAttempts = 100;

    // What makes a game harder, besides the levels of adversaries and the scenarios.
    private const int ThematicMapDifficulty = 3;
    private const int BaseLevelDifficulty = 1;

    /// <summary>A map of the old style comes only into games that are allowed to be so hard.</summary>
    private const int MinDifficultyOfThematicMap = 4;

    /// <param name="players">0 or less draws the number.</param>
    /// <param name="minDifficulty">Below 0, like the maximum, for what suits the player's experience.</param>
    /// <param name="maxDifficulty">-1 for no limit.</param>
    public Routine ConfigureForQuickPlay(int players, int minDifficulty, int maxDifficulty) =>
        ConfigureForQuickPlay(players, minDifficulty, maxDifficulty, new(unchecked((int)DateTime.Now.ToFileTime())));

    /// <summary>
    /// As an iterator, it does nothing, not even Clear, until the routine is first advanced.
    /// </summary>
    internal Routine ConfigureForQuickPlay(int players, int minDifficulty, int maxDifficulty, GameRandom random)
    {
        Clear();
        var level = GameConstants.GetPlayerExperienceLevel();
        bool isBeginner = level == PlayerExperienceLevel.Beginner;
        SetPracticeMode(PracticeModeType.NoBlightCard, isBeginner);

        // Replaced only as a pair: with 2 and -1, both stay, which means at least 2 and no upper
        // limit.
        if (minDifficulty < 0 && maxDifficulty < 0)
            (minDifficulty, maxDifficulty) = (GameConstants.MinDifficultyByExperienceLevel[(int)level], GameConstants.MaxDifficultyByExperienceLevel[(int)level]);

        // Drawn even if the number of players is given, so the draws after it start from the same
        // place in the random sequence.
        int drawn = random.Next(1, GameConstants.MaxSpiritsByExperienceLevel[(int)level] + 1);
        int count = Math.Min(players > 0 ? players : drawn, GameConstants.AvailableSpirits.Count);
        Spirits.AddRange(DrawSpirits(count, GameConstants.MaxComplexityByExperienceLevel[(int)level], random));
        var balancedBoards = GameConstants.AvailableBalancedBoards.TakeRandom(count, random);
        // With four boards, this swaps the first and the last in balancedBoards itself, so the
        // layout belongs to the list as it is after the call.
        var layout = GetDefaultBoardLayout(Spirits, balancedBoards);
        var thematicBoards = GameConstants.AvailableThematicBoards.TakeRandom(count, random);

        if (isBeginner)
            ProgressionSpirits.AddRange(Spirits.Where(GameConstants.AvailableProgressionSpirits.Contains));

        // A range of exactly 0 to 0 skips the attempts; adversary and scenario are then still null
        // from Clear.
        if (GameConstants.AvailableAdversaries.Count == 0 || (minDifficulty, maxDifficulty) == (0, 0))
        {
            Log.Debug("No extra setup for difficulty 0 game");
            UseBoards(balancedBoards, layout, isThematic: false);
            yield break;
        }

        Log.Debug($"Looking for a game with difficulty between {minDifficulty} and {maxDifficulty}");

        for (int attempt = 1; attempt <= MaxAttempts; attempt++)
        {
            var (difficulty, isThematic) = DrawDifficulty(maxDifficulty, random);
            Log.Debug($"Made a setup with difficulty {difficulty} - {Adversary} {AdversaryLevel} {Scenario} thematic: {isThematic}");

            if (difficulty >= minDifficulty && (maxDifficulty == -1 || difficulty <= maxDifficulty))
            {
                UseBoards(isThematic ? thematicBoards : balancedBoards, isThematic ? null : layout, isThematic);
                Log.Debug("Success!");
                yield break;
            }

            // Hands control back between attempts; after the last one there is nothing to wait
            // for.
            if (attempt < MaxAttempts)
                yield return null;
        }

        Log.Warning("Sanity check!");
        UseBoards(balancedBoards, layout, isThematic: false);
    }

    internal static Complexity FindComplexity(string spirit) => DefinitionCache.FindDefinitionByIdentifier<SpiritDefinition>(spirit)!.Complexity;

    /// <summary>None more complex than allowed, as long as there are enough of those.</summary>
    private static IEnumerable<string> DrawSpirits(int count, Complexity maxComplexity, GameRandom random)
    {
        // If four are wanted and only three fit, all three are taken and the least complex of the
        // others fills the fourth place.
        var fitting = GameConstants.AvailableSpirits.Where(spirit => FindComplexity(spirit) <= maxComplexity).ToList();
        var drawn = fitting.TakeRandom(Math.Min(count, fitting.Count), random);
        return [.. drawn, .. GameConstants.AvailableSpirits.Except(fitting).OrderBy(FindComplexity).Take(count - drawn.Count)];
    }

    private (int Difficulty, bool IsThematic) DrawDifficulty(int maxDifficulty, GameRandom random)
    {
        Adversary = GameConstants.AvailableAdversaries.TakeRandomFirstOrDefault(random);
        // Level 0 stands for the adversary without a level: it is stored as null and counts 1.
        // Level 3 reads the entry at index 2, as the definitions begin with level 1.
        int level = random.Next(0, GameConstants.MaxAdversaryLevel + 1);
        AdversaryLevel = level == 0 ? null : level;
        int difficulty = level == 0
            ? BaseLevelDifficulty
            : DefinitionCache.FindDefinitionByIdentifier<AdversaryDefinition>(Adversary)!.AdversaryLevelDefinitions[level - 1].Difficulty;

        Scenario = GameConstants.AvailableScenarios.Count > 0 && random.Next(2) == 0 ? GameConstants.AvailableScenarios.TakeRandomFirstOrDefault(random) : null;

        if (Scenario != null)
            difficulty += DefinitionCache.FindDefinitionByIdentifier<ScenarioDefinition>(Scenario)!.Difficulty;

        // The pattern covers both -1 and 4 or more, and only then is a coin tossed. The limit of 4
        // is the least that such a map reaches without level and scenario: 1 + 3.
        bool isThematic = maxDifficulty is -1 or >= MinDifficultyOfThematicMap && random.Next(2) == 0;
        return (difficulty + (isThematic ? ThematicMapDifficulty : 0), isThematic);
    }

    /// <summary>
    /// Adds to Boards, so the list must still be empty from Clear. The boards have to be in place
    /// before EnsureLegalThematicBoards, which exchanges one of them in that list.
    /// </summary>
    private void UseBoards(IEnumerable<string> boards, IReadOnlyList<(string BottomSide, string TopSide)>? layout, bool isThematic)
    {
        Boards.AddRange(boards);
        BoardLayout = layout?.ToList();
        TypedPreferences.SetBool(GameConstants.UsingThematicMapKey, isThematic);

        if (isThematic)
            EnsureLegalThematicBoards();
    }
}

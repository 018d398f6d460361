/*
 * Rates the difficulty, scores a finished game and adds up damage, fear and elements over the
 * whole game. The score is built as lines of points and text whose sum is the result, from the
 * cards, the island and the ending as they stand at the call. The totals are added up from the
 * journal anew with each call.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// What a game was worth, and the numbers of the whole game, which the journal knows.
public partial class GameController
{
    private const int DifficultyOfThematicBoards = 3;

    /// <summary>
    /// A scenario of 2, no adversary and two thematic boards give 2 + 0 + 3 = 5: the boards count
    /// once together.
    /// </summary>
    public int GetDifficultyRating() =>
        (ScenarioController?.Difficulty ?? 0)
        + (AdversaryController?.Difficulty ?? 0)
        + (_islandBoardControllers.Values.Any(board => board.IsThematic) ? DifficultyOfThematicBoards : 0);

    public int GetGameScore() => GetGameScore(out _);

    /// <summary>The sum of its lines; -1 without lines before the end of the game.</summary>
    public int GetGameScore(out List<(int Points, string Text)> breakdown)
    {
        if (!IsGameOver)
        {
            breakdown = [];
            return -1;
        }

        int difficulty = GetDifficultyRating();
        int cardsInDeck = ExploreSlot.NumberOfCards;
        int cardsUsed = FindInvaderCardControllers(card => card.OwnerLocationController != ExploreSlot).Count();
        int zezir = IslandController.Zezir.Count();
        int blight = IslandController.LandControllers.Sum(land => land.NumberOfBlight);

        // A win at difficulty 4 with 3 cards left in the deck starts with 10 + 20 + 6 = 36.
        // EndingResult has to be set by the time the game is over.
        breakdown = GameOverAction.IsWin(EndingResult!.Value)
            ? [(10, "Victory"), (5 * difficulty, $"+5x Difficulty ({difficulty})"), (2 * cardsInDeck, $"+2 per Invader Card in deck ({cardsInDeck})")]
            : [(0, "Defeat"), (3 * difficulty, $"+3x Difficulty ({difficulty})"), (cardsUsed, $"+1 per Invader Card not in deck ({cardsUsed})")];

        // Whole division: with 2 spirits, 7 Zezir give 3 points and 5 blight cost 2.
        breakdown.Add((zezir / NumberOfSpirits, $"+1 per {NumberOfSpirits} living Zezir ({zezir})"));
        breakdown.Add((-(blight / NumberOfSpirits), $"-1 per {NumberOfSpirits} Blight on the Island ({blight})"));
        return breakdown.Sum(line => line.Points);
    }

    public int GetAllDamageToZezirThisGame() => SumDamageTo(nameof(IslandPieceType.Zezir));

    public int GetAllDamageToInvadersThisGame() => SumDamageTo(nameof(IslandPieceType.Explorer), nameof(IslandPieceType.Town), nameof(IslandPieceType.City));

    public int GetAllDamageToLandsThisGame() =>
        SumDamageTo(nameof(LandType.Sands), nameof(LandType.Mountain), nameof(LandType.Jungle), nameof(LandType.Wetland));

    /// <summary>
    /// Entries with negative amounts are left out instead of being subtracted.
    /// </summary>
    public int GetAllFearGeneratedThisGame() =>
        Journal.FindJournalEntries<AdjustFearGeneratedJournalEntry>(entry => entry.AmountOfFearGenerated > 0).Sum(entry => entry.AmountOfFearGenerated);

    public int GetAllElementsGainedThisGame(ElementType elementType) =>
        Journal.FindJournalEntries<GainElementsJournalEntry>().Sum(entry => entry.Elements.Count(element => element == elementType));

    /// <summary>Targets are known by their identifiers: a piece has its kind in it, a land its terrain.</summary>
    private int SumDamageTo(params string[] kinds)
    {
        bool IsOfKind(string identifier) => kinds.Any(identifier.Contains);

        // One entry may hit several kinds, so its distribution is filtered again: 3 to a Town and
        // 2 to a Zezir count as 3 for the invaders. Without a distribution it counts 0.
        return Journal.FindJournalEntries<DealDamageJournalEntry>(entry => entry.DamageTargetIdentifiers.Exists(IsOfKind))
            .Sum(entry => entry.DamageDistribution?.Where(damage => IsOfKind(damage.Key)).Sum(damage => damage.Value) ?? 0);
    }
}

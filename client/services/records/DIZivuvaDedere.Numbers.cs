/*
 * Works out the counters of one game anew from its controller and journal, instead of reading the
 * stored totals. GetStatFromGame chooses the source by the counter's name and leaves names it
 * doesn't know to GetElementsFromGame. IncrementStatsFromGame goes through all these counters and
 * adds the results to the stored ones.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View;

// The numbers of a single game, which its journal knows. They are right after an undo, too.
public sealed partial class DIZivuvaDedere
{
    /// <summary>None for what isn't counted.</summary>
    public static int? GetStatFromGame(GameController gameController, string identifier)
    {
        var journal = gameController.Journal;

        // Amounts are summed, while used powers are counted by entries. For destroyed invaders one
        // entry can hold several pieces: entries with 2 and 3 invaders make 5, and other pieces
        // add nothing.
        return identifier switch
        {
            Stat_FearGenerated => gameController.GetAllFearGeneratedThisGame(),
            Stat_DamageTakenLand => gameController.GetAllDamageToLandsThisGame(),
            Stat_DamageTakenZezir => gameController.GetAllDamageToZezirThisGame(),
            Stat_DamageTakenInvaders => gameController.GetAllDamageToInvadersThisGame(),
            Stat_InvadersDestroyed => journal.FindJournalEntries<DestroyPiecesJournalEntry>()
                .Sum(static entry => entry.Destroys.Count(static destroy => destroy.Piece is IslandPiece { IsInvader: true })),
            Stat_PowersUsed => journal.FindJournalEntries<UsePowerJournalEntry>().Count,
            Stat_BlightAdded => journal.FindJournalEntries<AddBlightJournalEntry>().Sum(static entry => entry.AmountOfBlight),
            Stat_BlightRemoved => journal.FindJournalEntries<RemoveBlightJournalEntry>().Sum(static entry => entry.AmountOfBlight),
            Stat_EnergyGained => journal.FindJournalEntries<GainEnergyJournalEntry>().Sum(static entry => entry.Amount),
            _ => GetElementsFromGame(gameController, identifier),
        };
    }

    /// <summary>For developers: adds the whole game once more.</summary>
    public static void IncrementStatsFromGame(GameController gameController)
    {
        // The elements are appended because StatTitles leaves them out.
        foreach (string identifier in StatTitles.Keys.Concat(Constants.AllElementTypes.Select(GetElementStat)))
        {
            int? value = GetStatFromGame(gameController, identifier);
            Log.Debug($"IncrementStatsFromGame: {identifier} = {value}");

            // Goes through TryIncrementStat, so the amounts also become deeds of the running game
            // and can be taken back with it. Zero is passed on, only null is left out.
            if (value != null)
                TryIncrementStat(identifier, value.Value);
        }
    }

    /// <summary>
    /// Removes the suffix and reads the rest as an element. A name without the suffix, such as one
    /// that starts with Wins_, or with a rest that is no element, gives null.
    /// </summary>
    private static int? GetElementsFromGame(GameController gameController, string identifier) =>
        identifier.Contains(Stat_ElementGained_Suffix) && Enum.TryParse<ElementType>(identifier.Replace(Stat_ElementGained_Suffix, ""), out var element)
            ? gameController.GetAllElementsGainedThisGame(element)
            : null;
}

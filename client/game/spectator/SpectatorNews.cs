/*
 * Turns actions, phases and endings of the rules into short English texts for the spectator's
 * panel. Spectator hands each performed action to Tell and adds a pause only if a text comes back,
 * so null means that the step passes without news. The state text is asked for again while the
 * game runs, the ending once it is over. Nothing is stored here, so the order of calls doesn't
 * matter.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Tells in a few words what has just happened.</summary>
internal static class SpectatorNews
{
    /// <summary>None for steps that a spectator doesn't care about.</summary>
    public static string? Tell(GameAction action) => action switch
    {
        BuildAction or ExploreAction or PlayPowerCardAction or UsePowerAction or ResolveFearCardAction => action.ToFriendlyString(pastTense: true),
        AddBlightAction { AmountOfBlightActuallyAdded: > 0 } blight => $"Blight spreads to {blight.LandDestination}.",
        MovePresenceAction presence => Tell(presence),
        DestroyPiecesAction { PiecesBeingDestroyed.Count: > 0 } destroyed => $"Destroyed: {destroyed.PiecesBeingDestroyed.ToCommaList(useWordAnd: true, selectPredicate: Name)}.",
        _ => null,
    };

    public static string DescribeState(GameController rules)
    {
        // Without a state the name stays empty, and only the year is told. TurnIndex counts from
        // zero, so index 0 reads "Year 1".
        var state = rules.Game.State;
        string name = state?.PhaseType == PhaseType.Invader ? SplitWords($"{state.StateType}") : state?.Title ?? "";
        return $"Year {rules.TurnIndex + 1} · {name}";
    }

    public static string Describe(EndingResult ending) => ending switch
    {
        EndingResult.WinInvadersDestroyed => "The invaders are driven out.",
        EndingResult.WinTerrorVictory => "The invaders flee in terror.",
        EndingResult.WinSacrificeVictory => "The spirits are destroyed, but the island lives.",
        EndingResult.LoseSpiritDestroyed => "A spirit has lost its last presence.",
        EndingResult.LoseTimeRunsOut => "The invaders stayed too long: time has run out.",
        EndingResult.LoseTooMuchBlight => "The island is blighted.",
        _ => "The game is over.",
    };

    /// <summary>
    /// Destinations that aren't lands are skipped, and only the first land is named. Without one
    /// the result is null, and there is no news.
    /// </summary>
    private static string? Tell(MovePresenceAction action) =>
        action.PieceDestinations.OfType<LandController>().FirstOrDefault() is { } land
            ? $"{action.SpiritsMovingPresence.ToCommaList(useWordAnd: true, selectPredicate: spirit => spirit.ShortTitle)} gains ground in {land}."
            : null;

    private static string Name(PieceController piece) => piece switch
    {
        IslandPieceController island => $"{island.IslandPieceType}",
        PresenceController presence => $"presence of {presence.OwnerSpiritController?.ShortTitle}",
        _ => $"{piece.PieceType}",
    };

    /// <summary>
    /// Puts a space before each capital but the first letter: "BuildTown" becomes "Build Town".
    /// Capitals in a row are parted too, so "AB" becomes "A B".
    /// </summary>
    private static string SplitWords(string name) => string.Concat(name.Select((letter, i) => i > 0 && char.IsUpper(letter) ? " " + letter : letter.ToString()));
}

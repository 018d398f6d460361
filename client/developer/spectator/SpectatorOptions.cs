/*
 * Turns the program's arguments into a checked choice of game and creates that game on demand.
 * Parse lets Read sort the raw arguments by option name, then FindList and FindSeed turn the text
 * into values. A missing list of boards or spirits is filled from the length of the other, and the
 * finished lists are checked against each other last. Whatever doesn't fit ends in a
 * FormatException, whose message SpectatorScene shows above Usage.
 */
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.View;

/// <summary>Which game is watched, as the program's arguments say it.</summary>
public sealed record SpectatorOptions(int Seed, IReadOnlyList<string> Boards, IReadOnlyList<string> Spirits, bool IsFlat)
{
    private const string SeedName = "--seed", BoardsName = "--boards", SpiritsName = "--spirits", FlatName = "--2d";
    private const int UsualBoards = 2;

    public static string Usage { get; } = $"""
        Emberveil [{SeedName} 7] [{BoardsName} A,C] [{SpiritsName} {PlayableContent.SpiritIdentifiers[0]}] [{FlatName}]
        shows a game that plays itself.

          {SeedName}      equal numbers play equal games
          {BoardsName}    1 to {GameConstants.AvailableBalancedBoards.Count} of {GameConstants.AvailableBalancedBoards.ToCommaList(useWordAnd: true)}, or of the old map: {GameConstants.AvailableThematicBoards.ToCommaList(useWordAnd: true)}
          {SpiritsName}   not more than boards: {PlayableContent.SpiritIdentifiers.ToCommaList(useWordAnd: true)}
          {FlatName}        a flat map instead of the solid island
          --help      this text

        Space lets you play, and again the game itself. N shows the next game, M is for silence.
        Drag the island or use the arrows to move it; the wheel, + and - bring it near.
        """;

    /// <exception cref="FormatException">The arguments make no game; the message says why.</exception>
    public static SpectatorOptions Parse(IReadOnlyList<string> arguments)
    {
        var values = Read(arguments);
        var boards = FindList(values, BoardsName, [.. GameConstants.AvailableBalancedBoards, .. GameConstants.AvailableThematicBoards]);
        var spirits = FindList(values, SpiritsName, PlayableContent.SpiritIdentifiers);
        // Boards come first, because the spirits below are counted by them. With neither option
        // there are two of each; three spirits alone get the first three balanced boards.
        boards ??= [.. GameConstants.AvailableBalancedBoards.Take(spirits?.Count ?? UsualBoards)];
        spirits ??= [.. PlayableContent.SpiritIdentifiers.Take(boards.Count)];

        if (boards.Count < spirits.Count)
            throw new FormatException($"Each spirit needs a board of its own. Boards: {boards.Count}, spirits: {spirits.Count}.");

        // Each board becomes true or false for the old map, so two distinct values mean a mixture.
        if (boards.Select(GameConstants.AvailableThematicBoards.Contains).Distinct().Count() > 1)
            throw new FormatException($"{GameConstants.AvailableBalancedBoards.ToCommaList(useWordAnd: true)} don't lie beside boards of the old map.");

        return new(FindSeed(values), boards, spirits, values.ContainsKey(FlatName));
    }

    /// <summary>An island may be larger than its spirits need; a warning would only puzzle the player.</summary>
    public Game CreateGame()
    {
        // The level belongs to the whole program, so it is put back even when creating the game
        // throws.
        var level = Log.Level;
        Log.Level = LogLevel.Error;

        try
        {
            return PlayableContent.CreateGame(Seed, Boards, Spirits);
        }
        finally
        {
            Log.Level = level;
        }
    }

    private static Dictionary<string, string> Read(IReadOnlyList<string> arguments)
    {
        var values = new Dictionary<string, string>();

        for (int i = 0; i < arguments.Count; i++)
        {
            string name = arguments[i];

            // "--help" would be refused here too: SpectatorScene answers it before it calls Parse.
            if (name is not (SeedName or BoardsName or SpiritsName or FlatName))
                throw new FormatException($"\"{name}\" is unknown.");

            // Only the presence of this key counts. Other options take the next argument whatever
            // it looks like, and a repeated option keeps its last value.
            if (name == FlatName)
                values[name] = "";
            else if (++i < arguments.Count)
                values[name] = arguments[i];
            else
                throw new FormatException($"{name} needs a value.");
        }

        return values;
    }

    private static int FindSeed(Dictionary<string, string> values)
    {
        if (!values.TryGetValue(SeedName, out string? text))
            return 1;

        // Negative numbers pass; 3000000000 doesn't fit an int and is refused like a word.
        return int.TryParse(text, out int seed) ? seed : throw new FormatException($"{SeedName} needs a whole number, not \"{text}\".");
    }

    /// <summary>
    /// Null means that the option wasn't given, which lets Parse choose a default. "A, C" gives A
    /// and C; upper and lower case differ.
    /// </summary>
    private static List<string>? FindList(Dictionary<string, string> values, string name, IReadOnlyList<string> legal)
    {
        if (!values.TryGetValue(name, out string? text))
            return null;

        List<string> found = [.. text.Split(',', StringSplitOptions.TrimEntries)];

        if (found.Find(value => !legal.Contains(value)) is { } unknown)
            throw new FormatException($"{name} can't be \"{unknown}\". Legal are {legal.ToCommaList(useWordAnd: true)}.");

        return found.Distinct().Count() == found.Count ? found : throw new FormatException($"{name} names something twice.");
    }
}

/*
 * Turns the program's arguments into a record that can create its game. Parse first collects the
 * raw values by name, then checks the lists, fills in whichever is missing, and compares boards
 * with spirits; whatever doesn't fit ends in a FormatException with a message for the user. These
 * checks belong to Parse alone: a copy made using "with", as Spectator does for the next seed,
 * doesn't run them again.
 */
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.View;

/// <summary>Which game is watched, as the program's arguments say it.</summary>
public sealed record SpectatorOptions(int Seed, IReadOnlyList<string> Boards, IReadOnlyList<string> Spirits, bool IsFlat)
{
    public const string Usage = """
        Emberveil [--seed 7] [--boards A,C] [--spirits RiverSurgesInSunlight,VitalStrengthOfTheEarth] [--2d]
        shows a game that plays itself. Each spirit has a board of its own; equal seeds play equal games.
        """;

    private const string SeedName = "--seed", BoardsName = "--boards", SpiritsName = "--spirits", FlatName = "--2d";
    private const int MostBoards = 4;
    private const int UsualBoards = 2;

    /// <exception cref="FormatException">The arguments make no game; the message says why.</exception>
    public static SpectatorOptions Parse(IReadOnlyList<string> arguments)
    {
        var values = Read(arguments);
        // Null means that the name wasn't given, and only then is a list filled in below.
        var boards = FindList(values, BoardsName, [.. GameConstants.AvailableBalancedBoards, .. GameConstants.AvailableThematicBoards]);
        var spirits = FindList(values, SpiritsName, PlayableContent.SpiritIdentifiers);
        // The list that was given sets the length of the missing one; boards count first, then
        // spirits, then the usual two. Three boards alone bring the first three spirits. More
        // boards than there are spirits end in the comparison of the counts below.
        int number = Math.Min(boards?.Count ?? spirits?.Count ?? UsualBoards, PlayableContent.SpiritIdentifiers.Count);

        if (number > MostBoards)
            throw new FormatException($"An island has 1 to {MostBoards} boards.");

        boards ??= [.. GameConstants.AvailableBalancedBoards.Take(number)];
        spirits ??= [.. PlayableContent.SpiritIdentifiers.Take(number)];

        if (boards.Count != spirits.Count)
            throw new FormatException($"Each spirit needs a board of its own. Boards: {boards.Count}, spirits: {spirits.Count}.");

        // Each board becomes true or false for belonging to the thematic ones. A mixed list yields
        // both values, so two distinct ones mean that the maps don't match.
        if (boards.Select(GameConstants.AvailableThematicBoards.Contains).Distinct().Count() > 1)
            throw new FormatException($"{GameConstants.AvailableBalancedBoards.ToCommaList(useWordAnd: true)} don't lie beside boards of the old map.");

        return new(FindSeed(values), boards, spirits, values.ContainsKey(FlatName));
    }

    public Game CreateGame() => PlayableContent.CreateGame(Seed, Boards, Spirits);

    private static Dictionary<string, string> Read(IReadOnlyList<string> arguments)
    {
        var values = new Dictionary<string, string>();

        for (int i = 0; i < arguments.Count; i++)
        {
            string name = arguments[i];

            if (name is not (SeedName or BoardsName or SpiritsName or FlatName))
                throw new FormatException($"\"{name}\" is unknown.");

            // The flag stands alone, and its presence is all that counts. Each other name takes
            // the next argument whatever it looks like, so "--seed --2d" gives the seed the text
            // "--2d", which FindSeed then refuses. A name given twice keeps its last value.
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

        // Text such as "7.5" or a number beyond the range of int fails here as well.
        return int.TryParse(text, out int seed) ? seed : throw new FormatException($"{SeedName} needs a whole number, not \"{text}\".");
    }

    private static List<string>? FindList(Dictionary<string, string> values, string name, IReadOnlyList<string> legal)
    {
        if (!values.TryGetValue(name, out string? text))
            return null;

        // Blanks around the names go, but empty entries stay: "A,,C" gives three, and the middle
        // one has to pass the check as well.
        List<string> found = [.. text.Split(',', StringSplitOptions.TrimEntries)];

        if (found.Find(value => !legal.Contains(value)) is { } unknown)
            throw new FormatException($"{name} can't be \"{unknown}\". Legal are {legal.ToCommaList(useWordAnd: true)}.");

        return found.Distinct().Count() == found.Count ? found : throw new FormatException($"{name} names something twice.");
    }
}

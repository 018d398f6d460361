/*
 * Turns board names into an island by looking up their definitions. Names without a definition, or
 * whose definition has no lands, are logged and left out.
 */
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine;

/// <summary>Builds the island out of the names of its boards.</summary>
public static class IslandBoardFactory
{
    /// <summary>
    /// Filtering comes before numbering, so board numbers have no gaps: if the second of three
    /// names is unknown, the others get 0 and 1.
    /// </summary>
    public static Island CreateIsland(IEnumerable<string> boardIdentifiers, IEnumerable<(string First, string Second)>? boardLayout) =>
        new(boardIdentifiers.Where(IsKnown).Select(CreateIslandBoard), boardLayout);

    /// <summary>
    /// The identifier must be a known one, since the IslandBoard constructor reads the definition
    /// at once.
    /// </summary>
    public static IslandBoard CreateIslandBoard(string boardIdentifier, int boardNumber) =>
        new(DefinitionCache.FindDefinitionByIdentifier<IslandBoardDefinition>(boardIdentifier)!, boardNumber);

    private static bool IsKnown(string boardIdentifier)
    {
        if (DefinitionCache.FindDefinitionByIdentifier<IslandBoardDefinition>(boardIdentifier) is { LandDefinitions.Count: > 0 })
            return true;

        Log.Warning($"Unknown board identifier: {boardIdentifier} - ignoring.");
        return false;
    }
}

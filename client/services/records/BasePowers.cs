/*
 * Builds, at the first request, one list of the powers on cards and spirits whose definitions have
 * no Expansion, and answers both counts from it. Cards come from the minor, major and unique
 * identifiers, innate powers from the spirits themselves. DIZivuvaDedere takes the counts as the
 * sizes of its two collections that grow during a game.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.View;

/// <summary>How many powers the base game has, and how many thresholds on them. Two achievements collect them all, so a new card counts by itself.</summary>
internal static class BasePowers
{
    private static readonly Lazy<IReadOnlyList<PowerDefinition>> _all = new(static () => [.. FindAll()]);

    public static int Count => _all.Value.Count;

    /// <summary>
    /// Each option is one threshold, and a power without a list adds nothing: 2, none and 3 make 5.
    /// </summary>
    public static int ThresholdCount => _all.Value.Sum(static power => power.PowerElementOptionDefinitions?.Count ?? 0);

    private static IEnumerable<PowerDefinition> FindAll()
    {
        var spirits = Find<SpiritDefinition>(Constants.AvailableSpiritIdentifiers);
        var cards = Constants.AvailableMinorPowerCardIdentifiers
            .Concat(Constants.AvailableMajorPowerCardIdentifiers)
            .Concat(spirits.SelectMany(static spirit => spirit.UniquePowerCardIdentifiers));
        return Find<PowerCardDefinition>(cards).Select(static card => card.PowerDefinition!).Concat(spirits.SelectMany(static spirit => spirit.InnatePowerDefinitions));
    }

    private static List<T> Find<T>(IEnumerable<string> identifiers)
        where T : BaseDefinition, new() => [.. identifiers.Select(static identifier => DefinitionCache.FindDefinitionByIdentifier<T>(identifier)!).Where(static definition => definition.Expansion == null)];
}

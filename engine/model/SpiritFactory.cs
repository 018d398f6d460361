/*
 * Turns spirit identifiers into spirits in the given order, logging and leaving out those without
 * a titled definition.
 */
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>Makes the spirits of a new game.</summary>
public static class SpiritFactory
{
    /// <summary>
    /// The result can be shorter than the input, so don't match the two by index. Null for the
    /// progression list means that no spirit uses it.
    /// </summary>
    public static List<Spirit> CreateSpirits(IEnumerable<string> spiritIdentifiers, IEnumerable<string>? spiritsUsingPowerProgression)
    {
        List<string> progressionSpirits = [.. spiritsUsingPowerProgression ?? []];
        var spirits = new List<Spirit>();

        foreach (string identifier in spiritIdentifiers)
        {
            var definition = DefinitionCache.FindDefinitionByIdentifier<SpiritDefinition>(identifier);

            if (definition?.Title == null)
                Log.Warning($"Unknown spirit identifier: {identifier} - ignoring.");
            else
                spirits.Add(new Spirit(definition, progressionSpirits.Contains(identifier)));
        }

        return spirits;
    }
}

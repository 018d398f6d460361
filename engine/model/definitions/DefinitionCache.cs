using System.Collections.Concurrent;

namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>The one place to get definitions from. Each is loaded once and shared by all games, on whatever thread they run.</summary>
public static class DefinitionCache
{
    private static readonly ConcurrentDictionary<Type, ConcurrentDictionary<string, BaseDefinition>> _cache = new();
    private static readonly Lock _loading = new();

    /// <summary>For an identifier that no data file knows: a definition without content, and an error in the log the first time.</summary>
    public static T? FindDefinitionByIdentifier<T>(string? identifier)
        where T : BaseDefinition, new()
    {
        if (identifier == null)
        {
            Log.Error("DefinitionCache.FindDefinitionByIdentifier() was called with a null identifier!");
            return null;
        }

        var definitions = DefinitionsOf<T>();
        return (T)(definitions.TryGetValue(identifier, out var definition) ? definition : Load<T>(definitions, identifier));
    }

    /// <summary>Registers a definition made by hand in place of the one from the data file.</summary>
    public static void AddDefinition<T>(T definition)
        where T : BaseDefinition
    {
        string identifier = definition.Identifier
            ?? throw new ArgumentException("A definition without an identifier can't be found again.", nameof(definition));

        DefinitionsOf<T>()[identifier] = definition;
    }

    private static ConcurrentDictionary<string, BaseDefinition> DefinitionsOf<T>() => _cache.GetOrAdd(typeof(T), _ => new());

    /// <summary>One at a time, so that two threads never get two objects for one identifier, nor the same error twice.</summary>
    private static BaseDefinition Load<T>(ConcurrentDictionary<string, BaseDefinition> definitions, string identifier)
        where T : BaseDefinition, new()
    {
        lock (_loading)
            return definitions.GetOrAdd(identifier, BaseDefinition.FindDefinitionByIdentifier<T>);
    }
}

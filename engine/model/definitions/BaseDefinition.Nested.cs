/*
 * Builds definitions out of JSON that is part of another entry. Inner objects are turned into new
 * definitions by setting the identifier and then calling LoadJSON, while lists of identifiers are
 * resolved through DefinitionCache to shared ones.
 */
using System.Text.Json;

namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>The readers of definitions that stand inside others.</summary>
public abstract partial class BaseDefinition
{
    /// <summary>
    /// The identifier is set before LoadJSON runs because the readers quote it in their error
    /// messages; it stays null if the object has none.
    /// </summary>
    public static T CreateDefinition<T>(JsonElement jsonObject)
        where T : BaseDefinition, new()
    {
        var definition = new T();
        definition.SetIdentifier(GetString(jsonObject, "identifier"));
        definition.LoadJSON(jsonObject);
        return definition;
    }

    /// <summary>The new definition takes its identifier from the outer object.</summary>
    public T? CreateDefinition<T>(JsonElement jsonObject, string key, bool isOptional)
        where T : BaseDefinition, new()
    {
        if (GetObject(jsonObject, key, isOptional) is not { } inner)
        {
            // A missing required key has already thrown in GetObject, so this reports a value that
            // is there but is no object.
            if (!isOptional)
                Log.Error($"Could not find parse {typeof(T).FullName} with key \"{key}\", which is not optional.");

            return null;
        }

        var definition = new T();
        definition.SetIdentifier(GetString(jsonObject, "identifier"));
        definition.LoadJSON(inner);
        return definition;
    }

    /// <summary>
    /// Unlike CreateDefinition with a key, this takes the identifier from the inner object.
    /// </summary>
    public T? GetDefinition<T>(JsonElement jsonObject, string key, bool isOptional = true)
        where T : BaseDefinition, new()
    {
        if (GetObject(jsonObject, key, isOptional) is { } inner)
            return CreateDefinition<T>(inner);

        if (!isOptional)
            Log.Error($"Could not find a {typeof(T).FullName} with identifier: {key}");

        return null;
    }

    public IReadOnlyList<T>? GetArrayDefinition<T>(JsonElement jsonObject, string key, bool isOptional = true)
        where T : BaseDefinition, new()
    {
        return GetArrayObj(jsonObject, key, isOptional)?.Select(CreateDefinition<T>).ToArray();
    }

    public IReadOnlyList<T> CreateArrayDefinition<T>(JsonElement jsonObject, string key)
        where T : BaseDefinition, new()
    {
        // An absent key gives an empty list, but a value that is no list still throws.
        return GetArrayDefinition<T>(jsonObject, key) ?? [];
    }

    /// <summary>
    /// Keeps the order of the identifiers; one that is listed twice gives the same shared object
    /// twice.
    /// </summary>
    public IReadOnlyList<T> GetArrayDefinitionByIdentifier<T>(JsonElement jsonObject, string key)
        where T : BaseDefinition, new()
    {
        var definitions = new List<T>();

        foreach (string identifier in GetArrayStr(jsonObject, key) ?? [])
        {
            if (DefinitionCache.FindDefinitionByIdentifier<T>(identifier) is { } definition)
                definitions.Add(definition);
            else
                Log.Error($"Could not find a {typeof(T).FullName} with identifier: {identifier}");
        }

        return definitions;
    }

    protected IReadOnlyList<T> RequireDefinitions<T>(JsonElement jsonObject, string key)
        where T : BaseDefinition, new()
    {
        // A missing key throws before the fallback is reached, whereas a list that is present but
        // empty is accepted.
        return GetArrayDefinition<T>(jsonObject, key, isOptional: false) ?? [];
    }
}

using System.Collections.Concurrent;
using System.Text.Json;

namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>Content of the game, read once from a data file and never changed afterwards.</summary>
public abstract partial class BaseDefinition
{
    /// <summary>The parsed data files. Every lookup of a new identifier walks one of them.</summary>
    private static readonly ConcurrentDictionary<string, JsonElement> _files = new();

    protected BaseDefinition()
    {
    }

    protected BaseDefinition(JsonElement jsonObject, bool requireIdentifier)
    {
        if (requireIdentifier)
            Identifier = RequireString(jsonObject, "identifier");

        LoadJSON(jsonObject);
    }

    protected BaseDefinition(string identifier) => LookupByIdentifier(identifier, loadJSON: true);

    /// <summary>False for what no data file knows: such a definition has an identifier and nothing else.</summary>
    public bool WasDefinitionFound { get; private set; }

    public string? Identifier { get; private set; }

    /// <summary>The content pack that the content belongs to; none for the base game.</summary>
    public string? Expansion { get; protected set; }

    /// <summary>The data file that lists definitions of this class; none for those that stand inside others.</summary>
    public abstract string? JSONFilename { get; }

    /// <summary>The name of the array inside the data file.</summary>
    public abstract string? JSONBaseObjectName { get; }

    public abstract void LoadJSON(JsonElement jsonObject);

    public void SetIdentifier(string? identifier) => Identifier = identifier;

    public void LookupByIdentifier(string identifier, bool loadJSON)
    {
        Identifier = identifier;

        if (loadJSON)
            LoadByIdentifier(identifier);
    }

    public void LoadByIdentifier(string identifier)
    {
        if (LoadJSONArray() is not { } entries)
        {
            Log.Error($"LoadByIdentifier could not find JSON file with filename {JSONFilename} or base object name {JSONBaseObjectName}.");
            return;
        }

        foreach (var entry in entries.EnumerateArray())
        {
            if (GetString(entry, "identifier") != identifier)
                continue;

            LoadJSON(entry);
            WasDefinitionFound = true;
            return;
        }

        Log.Error($"LoadByIdentifier could not load definition with identifier: {identifier}");
    }

    public JsonElement? LoadJSONArray() =>
        JSONFilename != null && JSONBaseObjectName != null ? LoadJSONArray(JSONFilename, JSONBaseObjectName) : null;

    public static JsonElement? LoadJSONArray(string filename, string baseObjectName)
    {
        if (!_files.TryGetValue(filename, out var file))
        {
            if (ParseFile(ReadFile(filename), filename, baseObjectName) is not { } parsed)
                return null;

            file = _files.GetOrAdd(filename, parsed);
        }

        return GetArray(file, baseObjectName);
    }

    /// <summary>Reads the definition anew; everyone else asks the <see cref="DefinitionCache"/>.</summary>
    public static T FindDefinitionByIdentifier<T>(string identifier)
        where T : BaseDefinition, new()
    {
        var definition = new T();
        definition.LookupByIdentifier(identifier, loadJSON: true);
        return definition;
    }

    internal static JsonElement? ParseFile(string text, string filename, string baseObjectName)
    {
        try
        {
            var file = JsonElement.Parse(text);

            if (file.ValueKind == JsonValueKind.Object)
                return file;
        }
        catch (JsonException error)
        {
            Log.Debug($"{filename}: {error.Message}");
        }

        Log.Warning($"LoadJSONArray could not load jsonObject of filename={filename}, baseObjectName={baseObjectName}. Try validating the JSON file.");
        return null;
    }

    private static string ReadFile(string filename)
    {
        string name = $"{Constants.DefinitionNamespace}.{filename}.{Constants.DefinitionFileExtension}";
        using var resource = typeof(BaseDefinition).Assembly.GetManifestResourceStream(name)
            ?? throw new FileNotFoundException($"LoadJSONArray() Could not load resource named: {name}. Did you set the Build Action to EmbeddedResource?");
        using var reader = new StreamReader(resource);
        string text = reader.ReadToEnd();

        return text.Length > 0
            ? text
            : throw new InvalidDataException($"LoadJSONArray() Could not load JSON from resource for FileName: {filename}");
    }
}

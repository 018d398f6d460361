using System.Text.Json;

namespace Quillmarsh.Emberveil.View;

/// <summary>Reads the values of the tutorial's script. What may be left out is none then; a value of the wrong kind ends the reading.</summary>
internal static class ScriptValues
{
    public static string? GetText(this JsonElement entry, string key) => entry.TryGetProperty(key, out var value) ? value.GetString() : null;

    public static bool GetFlag(this JsonElement entry, string key) => entry.TryGetProperty(key, out var value) && value.GetBoolean();

    public static float? GetNumber(this JsonElement entry, string key) => entry.TryGetProperty(key, out var value) ? value.GetSingle() : null;

    /// <summary>A fraction is cut off.</summary>
    public static int? GetCount(this JsonElement entry, string key) => (int?)entry.GetNumber(key);

    public static IReadOnlyList<string>? GetTexts(this JsonElement entry, string key) => entry.TryGetProperty(key, out var value) ? value.ReadTexts() : null;

    /// <summary>In the order of the script: the first key that fits counts.</summary>
    public static OrderedDictionary<string, T> GetTable<T>(this JsonElement entry, string key, Func<JsonElement, T> read)
    {
        var table = new OrderedDictionary<string, T>();

        if (entry.TryGetProperty(key, out var value))
            foreach (var property in value.EnumerateObject())
                table[property.Name] = read(property.Value);

        return table;
    }

    public static IReadOnlyList<string> ReadTexts(this JsonElement list) => [.. list.EnumerateArray().Select(static text => text.GetString() ?? "")];

    /// <summary>Exactly as the enumeration spells it.</summary>
    public static T ReadName<T>(string name)
        where T : struct, Enum =>
        Enum.IsDefined(typeof(T), name) ? Enum.Parse<T>(name) : throw new FormatException($"'{name}' is no {typeof(T).Name}.");
}

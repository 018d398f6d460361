using System.Text.Json;

namespace Quillmarsh.Emberveil.View;

/// <summary>A record as the news come: each field may be missing or be of another kind than expected.</summary>
public class BaseParseObject(JsonElement record)
{
    /// <summary>By it a record is found again.</summary>
    public string ObjectId => GetValue("objectId", "") ?? "";

    public bool HasValue(string key) => record.TryGetProperty(key, out var value) && value.ValueKind != JsonValueKind.Null;

    /// <summary>Reads texts, whole numbers and points in time.</summary>
    public T? GetValue<T>(string key, T? missing = default) => record.TryGetProperty(key, out var value) && Read(value, typeof(T)) is T found ? found : missing;

    /// <summary>Empty unless the field is a list.</summary>
    public IReadOnlyList<string> GetStringList(string key) =>
        record.TryGetProperty(key, out var value) && value.ValueKind == JsonValueKind.Array ? [.. value.EnumerateArray().Select(static element => element.ToString())] : [];

    private static object? Read(JsonElement value, Type type) => value.ValueKind switch
    {
        JsonValueKind.String when type == typeof(string) => value.GetString(),
        JsonValueKind.String when type == typeof(DateTime?) => value.TryGetDateTimeOffset(out var time) ? time.UtcDateTime : null,
        JsonValueKind.Number when type == typeof(int) || type == typeof(int?) => value.TryGetInt32(out int number) ? number : null,
        _ => null,
    };
}

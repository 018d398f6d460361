/*
 * Reads typed values from JSON entries, with TryGet as the common first step. Find decides whether
 * a missing key means null or an exception, FindIn also rejects a source that is no object, and
 * Expect rejects a value of the wrong kind. The list readers share Convert, where one wrong
 * element fails the whole list. GetString, GetObject and the static GetArray are more lenient:
 * they answer a value of the wrong kind with null.
 */
using System.Text.Json;

namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>
/// The readers that turn the keys of an entry into values. `Require...` wants the key to be there, `Get...` leaves that
/// to its argument. Lists are built at once: a broken entry is noticed when it is loaded, not in the middle of a game.
/// </summary>
public abstract partial class BaseDefinition
{
    public static string? GetString(JsonElement jsonObject, string key, bool isOptional = true, bool outputToLower = false)
    {
        if (!TryGet(jsonObject, key, out var value))
        {
            // Being static, the method has no Identifier to quote and reads it from the entry.
            // That inner call is optional, so it can't throw in turn.
            return isOptional
                ? null
                : throw new InvalidDataException($"JSONObject does not contain key {key}, which is not optional: {GetString(jsonObject, "identifier")}");
        }

        // A number, a JSON null or any other kind reads as null, so "title": 5 gives no text; only
        // a required key leaves an error in the log.
        if (value.ValueKind != JsonValueKind.String)
        {
            if (!isOptional)
                Log.Error($"GetString() found key {key}, but the resulting string was null.");

            return null;
        }

        string text = Clean(value);
        return outputToLower ? text.ToLowerInvariant() : text;
    }

    /// <summary>
    /// The default stands in for an absent key only: a JSON null is neither true nor false and
    /// throws. Because it uses Find, an optional read from something that is no object also gives
    /// the default, where the number readers throw.
    /// </summary>
    public bool? GetBoolean(JsonElement jsonObject, string key, bool isOptional = true, bool? defautValueIfUnspecified = null) =>
        Find(jsonObject, key, isOptional) is { } value
            ? Expect(value, key, value.ValueKind is JsonValueKind.True or JsonValueKind.False, "true or false").GetBoolean()
            : defautValueIfUnspecified;

    /// <summary>A fraction is cut off.</summary>
    public int? GetInteger(JsonElement jsonObject, string key, bool isOptional = true, int? valueIfNull = null) =>
        FindIn(jsonObject, key, isOptional, "integer") is { } value ? ToInteger(value, key) : valueIfNull;

    public float? GetFloat(JsonElement jsonObject, string key, bool isOptional = true) =>
        FindIn(jsonObject, key, isOptional, "float") is { } value ? ExpectNumber(value, key).GetSingle() : null;

    /// <summary>
    /// A number too large for a decimal throws a FormatException.
    /// </summary>
    public decimal? GetDecimal(JsonElement jsonObject, string key, bool isOptional = true) =>
        FindIn(jsonObject, key, isOptional, "decimal") is { } value ? ExpectNumber(value, key).GetDecimal() : null;

    /// <summary>
    /// A value of another kind gives null even if the key is required, so callers have to check the
    /// result.
    /// </summary>
    public JsonElement? GetObject(JsonElement jsonObject, string key, bool isOptional = true)
    {
        if (TryGet(jsonObject, key, out var value))
            return value.ValueKind == JsonValueKind.Object ? value : null;

        return isOptional
            ? null
            : throw new InvalidDataException($"JSONObject for {Identifier} does not contain object key {key}, which is not optional.");
    }

    /// <summary>The value with exactly this name; numbers and other spellings are no names.</summary>
    public T GetEnum<T>(string? text)
        where T : struct, Enum
    {
        // IsDefined has to come first, as Enum.Parse alone would also accept "3" or "A, B".
        return text != null && Enum.IsDefined(typeof(T), text)
            ? Enum.Parse<T>(text)
            : throw new InvalidDataException($"{Identifier}: Provided value of {text}, which could not be converted to a {typeof(T).FullName}.");
    }

    public T? GetEnum<T>(JsonElement jsonObject, string key, bool isOptional = true, T? valueIfNull = null)
        where T : struct, Enum
    {
        // FindIn only tells whether the key is there. If its value is no text, GetString returns
        // null and the other GetEnum throws, so valueIfNull covers nothing but an absent key.
        return FindIn(jsonObject, key, isOptional, "enum") is null
            ? valueIfNull
            : GetEnum<T>(GetString(jsonObject, key, isOptional));
    }

    /// <summary>
    /// A missing key throws, but a value that is no text is logged and becomes "".
    /// </summary>
    protected static string RequireString(JsonElement jsonObject, string key) => GetString(jsonObject, key, isOptional: false) ?? "";

    /// <summary>
    /// A missing key or a wrong kind has thrown by now, so the comparison merely turns bool? into
    /// bool.
    /// </summary>
    protected bool RequireBoolean(JsonElement jsonObject, string key) => GetBoolean(jsonObject, key, isOptional: false) == true;

    protected int RequireInteger(JsonElement jsonObject, string key) => GetInteger(jsonObject, key, isOptional: false) ?? 0;

    protected T RequireEnum<T>(JsonElement jsonObject, string key)
        where T : struct, Enum
    {
        return GetEnum<T>(jsonObject, key, isOptional: false) ?? default;
    }

    /// <summary>
    /// Chosen by leaving out the third argument. LoadJSONArray relies on the null for a missing or
    /// wrong value to report the problem itself.
    /// </summary>
    public static JsonElement? GetArray(JsonElement jsonObject, string key) =>
        TryGet(jsonObject, key, out var value) && value.ValueKind == JsonValueKind.Array ? value : null;

    /// <summary>
    /// Here a value that is no list throws, even if the key is optional.
    /// </summary>
    public JsonElement? GetArray(JsonElement jsonObject, string key, bool isOptional) =>
        FindIn(jsonObject, key, isOptional, "array") is { } value
            ? Expect(value, key, value.ValueKind == JsonValueKind.Array, "a list")
            : null;

    public IReadOnlyList<string>? GetArrayStr(JsonElement jsonObject, string key, bool isOptional = true) =>
        Convert(jsonObject, key, isOptional, e => Clean(Expect(e, key, e.ValueKind == JsonValueKind.String, "texts")));

    public IReadOnlyList<int>? GetArrayInt(JsonElement jsonObject, string key, bool isOptional = true) =>
        Convert(jsonObject, key, isOptional, e => ToInteger(e, key));

    public IReadOnlyList<JsonElement>? GetArrayObj(JsonElement jsonObject, string key, bool isOptional = true) =>
        Convert(jsonObject, key, isOptional, e => Expect(e, key, e.ValueKind == JsonValueKind.Object, "objects"));

    /// <summary>
    /// Checks only that each element is a list; what the inner lists hold is left to the caller.
    /// </summary>
    public IReadOnlyList<JsonElement>? GetArrayArray(JsonElement jsonObject, string key, bool isOptional = true) =>
        Convert(jsonObject, key, isOptional, e => Expect(e, key, e.ValueKind == JsonValueKind.Array, "lists"));

    /// <summary>An empty list reads like an absent one.</summary>
    public IReadOnlyList<T>? GetArrayEnum<T>(JsonElement jsonObject, string key, bool isOptional = true)
        where T : struct, Enum
    {
        // This also applies to a required key: an empty list gives null, not an error.
        return GetArrayStr(jsonObject, key, isOptional) is { Count: > 0 } names ? names.Select(GetEnum<T>).ToArray() : null;
    }

    protected IReadOnlyList<string> RequireStrings(JsonElement jsonObject, string key) => GetArrayStr(jsonObject, key, isOptional: false) ?? [];

    protected IReadOnlyList<int> RequireIntegers(JsonElement jsonObject, string key) => GetArrayInt(jsonObject, key, isOptional: false) ?? [];

    private static bool TryGet(JsonElement jsonObject, string key, out JsonElement value)
    {
        // Assigned up front because the && may skip TryGetProperty, which throws on anything but
        // an object.
        value = default;
        return jsonObject.ValueKind == JsonValueKind.Object && jsonObject.TryGetProperty(key, out value);
    }

    private JsonElement? Find(JsonElement jsonObject, string key, bool isOptional)
    {
        // A JSON null counts as found; the callers then judge its kind.
        if (TryGet(jsonObject, key, out var value))
            return value;

        return isOptional
            ? null
            : throw new InvalidDataException($"JSONObject for {Identifier} does not contain key {key}, which is not optional.");
    }

    private JsonElement? FindIn(JsonElement jsonObject, string key, bool isOptional, string kind)
    {
        return jsonObject.ValueKind == JsonValueKind.Object
            ? Find(jsonObject, key, isOptional)
            : throw new InvalidDataException($"{Identifier}'s provided JSONObject was null! Could not get {kind}: {key}");
    }

    /// <summary>
    /// Null comes only from an absent optional key; an empty list gives an empty array.
    /// </summary>
    private T[]? Convert<T>(JsonElement jsonObject, string key, bool isOptional, Func<JsonElement, T> convert) =>
        GetArray(jsonObject, key, isOptional)?.EnumerateArray().Select(convert).ToArray();

    private JsonElement Expect(JsonElement value, string key, bool isRight, string expected) =>
        isRight ? value : throw new InvalidDataException($"JSONObject for {Identifier} must have {expected} under key {key}, not: {value}");

    private JsonElement ExpectNumber(JsonElement value, string key) => Expect(value, key, value.ValueKind == JsonValueKind.Number, "a number");

    /// <summary>
    /// Goes through double because GetInt32 would refuse 2.0. The cast cuts toward zero: 2.9
    /// becomes 2 and -2.9 becomes -2.
    /// </summary>
    private int ToInteger(JsonElement value, string key) => (int)ExpectNumber(value, key).GetDouble();

    /// <summary>Texts may have been escaped twice on their way into the data file.</summary>
    private static string Clean(JsonElement text) => text.GetString()!.Replace("\\\"", "\"");
}

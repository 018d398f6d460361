/*
 * A small language for describing JSON rows. A RowShape maps each key to a ValueCheck and to
 * whether the key is needed; Needs, May and Like change the shape and return it, so calls can be
 * chained. RowShape.Check has the signature of a ValueCheck itself, so shapes nest, directly or
 * through ListOf. Checks report and carry on instead of throwing, and the place grows on the way
 * down, as in innatePowers[0].speed.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>Looks at one value of a data row and reports what is wrong with it; the place names the value.</summary>
internal delegate void ValueCheck(JsonElement value, string place, Action<string> report);

/// <summary>The keys that one kind of data row may have, and what each of them holds.</summary>
internal sealed partial class RowShape
{
    // Every token needs a picture of its name in the texts of the client.
    private static readonly HashSet<string> Tokens =
    [
        "Explorer", "Town", "City", "Zezir", "Blight", "Presence", "SacredSite", "Spirit", "Beast", "Wild", "Disease", "Strife",
        "Fear", "Energy", "RangeArrow", "OR", "BR", "bullet", "endbullet", .. Enum.GetNames<ElementType>(),
    ];

    private readonly Dictionary<string, (bool IsNeeded, ValueCheck Check)> _keys = [];

    public RowShape Needs(string key, ValueCheck check) => Add(key, true, check);

    public RowShape May(string key, ValueCheck check) => Add(key, false, check);

    /// <summary>
    /// Copies the entries as they are at this moment; keys added to the other shape later don't
    /// follow. A key present in both takes the other's check.
    /// </summary>
    public RowShape Like(RowShape other)
    {
        foreach (var (key, value) in other._keys)
            _keys[key] = value;
        return this;
    }

    public void Check(JsonElement row, string place, Action<string> report)
    {
        if (row.ValueKind != JsonValueKind.Object)
        {
            report($"{At(place)}should be an object");
            return;
        }

        var seen = new HashSet<string>();

        foreach (var property in row.EnumerateObject())
        {
            string inside = place.Length == 0 ? property.Name : $"{place}.{property.Name}";

            // JSON allows a repeated key and the enumeration shows both, whereas a lookup by name
            // would hide one. The second value is not checked.
            if (!seen.Add(property.Name))
                report($"{At(place)}key '{property.Name}' stands there twice");
            else if (_keys.TryGetValue(property.Name, out var key))
                key.Check(property.Value, inside, report);
            else
                report($"{At(place)}unknown key '{property.Name}'");
        }

        // A key with a wrong value has been seen, so it isn't reported as missing as well.
        foreach (var (key, _) in _keys.Where(entry => entry.Value.IsNeeded && !seen.Contains(entry.Key)))
            report($"{At(place)}key '{key}' is missing");
    }

    public static void Flag(JsonElement value, string place, Action<string> report)
    {
        if (value.ValueKind is not (JsonValueKind.True or JsonValueKind.False))
            report($"{At(place)}should be true or false");
    }

    public static void Number(JsonElement value, string place, Action<string> report)
    {
        // The kind comes first because TryGetInt32 throws on anything but a number. It returns
        // false for 1.5 and for values beyond 32 bits.
        if (value.ValueKind != JsonValueKind.Number || !value.TryGetInt32(out _))
            report($"{At(place)}should be a whole number");
    }

    public static void Word(JsonElement value, string place, Action<string> report)
    {
        if (value.ValueKind != JsonValueKind.String || !WordPattern().IsMatch(value.GetString()!))
            report($"{At(place)}should be one word");
    }

    /// <summary>A text for the player: something to read, with tokens that exist.</summary>
    public static void Text(JsonElement value, string place, Action<string> report)
    {
        if (value.ValueKind != JsonValueKind.String || string.IsNullOrWhiteSpace(value.GetString()))
        {
            report($"{At(place)}should be a text");
            return;
        }

        string text = value.GetString()!;

        foreach (Match token in TokenPattern().Matches(text))
        {
            if (!Tokens.Contains(token.Groups[1].Value))
                report($"{At(place)}unknown token '{token.Value}'");
        }

        // Well-formed tokens are taken out first, known or not, so {Towns} is reported once, as
        // unknown. What remains, such as the brace of "{Town", has no partner.
        if (TokenPattern().Replace(text, "").IndexOfAny(['{', '}']) >= 0)
            report($"{At(place)}a brace without its partner");
    }

    public static ValueCheck Name<T>(params T[] except) where T : struct, Enum => (value, place, report) =>
    {
        // A value that is no string is compared by its raw text: the number 3 becomes "3", matches
        // no name and is still shown in the message. Case counts, so "sun" is no ElementType.
        string? name = value.ValueKind == JsonValueKind.String ? value.GetString() : value.GetRawText();

        if (!Enum.GetNames<T>().Except(except.Select(item => item.ToString())).Contains(name))
            report($"{At(place)}'{name}' is no {typeof(T).Name} for this place");
    };

    public static ValueCheck Matching(Regex pattern) => (value, place, report) =>
    {
        if (value.ValueKind != JsonValueKind.String || !pattern.IsMatch(value.GetString()!))
            report($"{At(place)}should look like {pattern}");
    };

    /// <summary>
    /// Both limits are inclusive, and by default an empty list is refused. The entries are checked
    /// even if their count is wrong, so one run shows both problems.
    /// </summary>
    public static ValueCheck ListOf(ValueCheck item, int atLeast = 1, int atMost = int.MaxValue) => (value, place, report) =>
    {
        if (value.ValueKind != JsonValueKind.Array)
        {
            report($"{At(place)}should be a list");
            return;
        }

        if (value.GetArrayLength() < atLeast || value.GetArrayLength() > atMost)
            report($"{At(place)}has {value.GetArrayLength()} entries");

        foreach (var (index, entry) in value.EnumerateArray().Index())
            item(entry, $"{place}[{index}]", report);
    };

    /// <summary>
    /// Dictionary.Add throws on a key that is already there, so a shape that names one twice fails
    /// while it is being built.
    /// </summary>
    private RowShape Add(string key, bool isNeeded, ValueCheck check)
    {
        _keys.Add(key, (isNeeded, check));
        return this;
    }

    private static string At(string place) => place.Length == 0 ? "" : $"{place}: ";

    /// <summary>
    /// Letters, digits and underscores only, so a space or hyphen is refused.
    /// </summary>
    [GeneratedRegex(@"^\w+$")]
    private static partial Regex WordPattern();

    /// <summary>
    /// The lazy group leaves trailing digits to \d*, so {Town2} is looked up as "Town".
    /// </summary>
    [GeneratedRegex(@"\{(\w+?)\d*\}")]
    private static partial Regex TokenPattern();
}

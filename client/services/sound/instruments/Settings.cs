using System.Globalization;

namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>The settings of one line of a table, written as pairs ("ring 2.5  bright 0.4").</summary>
internal sealed class Settings
{
    private readonly Dictionary<string, string> _values = [];
    private readonly HashSet<string> _known = [];

    public Settings(IReadOnlyList<string> words)
    {
        if (words.Count % 2 != 0)
            throw new FormatException($"Settings come in pairs, unlike these: {string.Join(' ', words)}");

        for (int i = 0; i < words.Count; i += 2)
            _values[words[i]] = words[i + 1];
    }

    public double this[string name, double otherwise] => Find(name) is { } text ? Number(text) : otherwise;

    public static double Number(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) ? number : throw new FormatException($"\"{text}\" is no number.");

    public T Choice<T>(string name, string otherwise, IReadOnlyDictionary<string, T> choices)
    {
        string word = Word(name, otherwise);
        return choices.TryGetValue(word, out var chosen) ? chosen : throw new FormatException($"There is no {name} \"{word}\".");
    }

    public string Word(string name, string otherwise) => Find(name) ?? otherwise;

    /// <summary>A misspelt setting would silently do nothing, so whoever has read all settings asks for this.</summary>
    public void RefuseUnknown()
    {
        if (_values.Keys.FirstOrDefault(name => !_known.Contains(name)) is { } unknown)
            throw new FormatException($"There is no setting \"{unknown}\".");
    }

    private string? Find(string name)
    {
        _known.Add(name);
        return _values.GetValueOrDefault(name);
    }
}

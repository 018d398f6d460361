namespace Quillmarsh.Emberveil.Simulate;

/// <summary>The arguments behind a verb: names with two hyphens, each followed by its value.</summary>
internal sealed class Options
{
    private readonly Dictionary<string, string> _values = [];
    private readonly List<string> _known = [];

    public Options(IReadOnlyList<string> arguments)
    {
        for (int i = 0; i < arguments.Count; i += 2)
        {
            string name = arguments[i];

            if (!name.StartsWith("--", StringComparison.Ordinal))
                throw new UsageException($"\"{name}\" stands where a name like --seed belongs.");

            if (i + 1 == arguments.Count || arguments[i + 1].StartsWith("--", StringComparison.Ordinal))
                throw new UsageException($"{name} needs a value.");

            if (!_values.TryAdd(name[2..], arguments[i + 1]))
                throw new UsageException($"{name} is given twice.");
        }
    }

    public string? Find(string name)
    {
        _known.Add(name);
        return _values.GetValueOrDefault(name);
    }

    public string Get(string name) => Find(name) ?? throw new UsageException($"--{name} is missing.");

    public int GetNumber(string name) => ToNumber(name, Get(name));

    public int? FindNumber(string name) => Find(name) is { } value ? ToNumber(name, value) : null;

    /// <summary>One of the legal values, or none when the option isn't given.</summary>
    public string? FindOneOf(string name, IEnumerable<string> legal) => Find(name) is { } value ? Check(name, value, legal) : null;

    /// <summary>Legal values separated by commas, none of them twice.</summary>
    public List<string> GetSeveralOf(string name, IEnumerable<string> legal)
    {
        List<string> values = [.. Get(name).Split(',').Select(v => Check(name, v.Trim(), legal))];

        return values.Distinct().Count() == values.Count
            ? values
            : throw new UsageException($"--{name} names something twice.");
    }

    /// <summary>Call it when all options have been asked for: what is left over was misspelt.</summary>
    public void RejectUnknown()
    {
        if (_values.Keys.FirstOrDefault(n => !_known.Contains(n)) is { } unknown)
            throw new UsageException($"--{unknown} is unknown. Known are {_known.ToCommaList(useWordAnd: true, selectPredicate: n => "--" + n)}.");
    }

    private static int ToNumber(string name, string value) =>
        int.TryParse(value, out int number) ? number : throw new UsageException($"--{name} needs a whole number, not \"{value}\".");

    private static string Check(string name, string value, IEnumerable<string> legal) =>
        legal.Contains(value) ? value : throw new UsageException($"--{name} can't be \"{value}\". Legal are {legal.ToCommaList(useWordAnd: true)}.");
}

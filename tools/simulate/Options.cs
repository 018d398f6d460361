namespace Quillmarsh.Emberveil.Simulate;

/// <summary>The arguments behind a verb: names with two hyphens, most of them followed by a value.</summary>
internal sealed class Options
{
    private readonly Dictionary<string, string?> _values = [];
    private readonly List<string> _known = [];

    public Options(IReadOnlyList<string> arguments)
    {
        for (int i = 0; i < arguments.Count; i++)
        {
            string name = arguments[i];

            if (!IsName(name))
                throw new UsageException($"\"{name}\" stands where a name like --seed belongs.");

            string? value = i + 1 < arguments.Count && !IsName(arguments[i + 1]) ? arguments[++i] : null;

            if (!_values.TryAdd(name[2..], value))
                throw new UsageException($"{name} is given twice.");
        }
    }

    public string? Find(string name)
    {
        if (!IsGiven(name))
            return null;

        return _values[name] ?? throw new UsageException($"--{name} needs a value.");
    }

    /// <summary>For a name that may stand without a value.</summary>
    public bool IsGiven(string name)
    {
        _known.Add(name);
        return _values.ContainsKey(name);
    }

    public bool Is(string name, string value) => IsGiven(name) && _values[name] == value;

    public bool HasValue(string name) => IsGiven(name) && _values[name] != null;

    public bool GetFlag(string name) =>
        HasValue(name) ? throw new UsageException($"--{name} has no value.") : IsGiven(name);

    public int? FindNumber(string name) => Find(name) is { } value ? ToNumber(name, value) : null;

    public int GetNumber(string name, int usual, int least) => (FindNumber(name) ?? usual) is var number && number >= least
        ? number
        : throw new UsageException($"--{name} can't be less than {least}.");

    /// <summary>One of the legal values, or none when the option isn't given.</summary>
    public string? FindOneOf(string name, IEnumerable<string> legal) => Find(name) is { } value ? Check(name, value, legal) : null;

    /// <summary>Legal values separated by commas, none of them twice; none when the option isn't given.</summary>
    public List<string>? FindSeveralOf(string name, IEnumerable<string> legal)
    {
        if (Find(name) is not { } text)
            return null;

        List<string> values = [.. text.Split(',').Select(value => Check(name, value.Trim(), legal))];

        return values.Distinct().Count() == values.Count
            ? values
            : throw new UsageException($"--{name} names something twice.");
    }

    /// <summary>Call it when all options have been asked for: what is left over was misspelt.</summary>
    public void RejectUnknown()
    {
        if (_values.Keys.FirstOrDefault(n => !_known.Contains(n)) is { } unknown)
            throw new UsageException($"--{unknown} is unknown. Known are {_known.Distinct().ToCommaList(useWordAnd: true, selectPredicate: n => "--" + n)}.");
    }

    private static bool IsName(string argument) => argument.StartsWith("--", StringComparison.Ordinal);

    private static int ToNumber(string name, string value) =>
        int.TryParse(value, out int number) ? number : throw new UsageException($"--{name} needs a whole number, not \"{value}\".");

    private static string Check(string name, string value, IEnumerable<string> legal) =>
        legal.Contains(value) ? value : throw new UsageException($"--{name} can't be \"{value}\". Legal are {legal.ToCommaList(useWordAnd: true)}.");
}

namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>The instruments by name, read from a table with a family and its settings in each line.</summary>
internal sealed class Orchestra
{
    private static readonly Dictionary<string, Func<Settings, Instrument>> Families = new()
    {
        ["string"] = settings => new PluckedString(settings),
        ["bar"] = settings => new StruckBar(settings),
        ["pipe"] = settings => new Pipe(settings),
        ["voice"] = settings => new Singer(settings),
        ["bow"] = settings => new Bow(settings),
        ["drum"] = settings => new Drum(settings),
        ["air"] = settings => new Air(settings),
    };

    private readonly Dictionary<string, Instrument> _instruments = [];

    public Orchestra(string table)
    {
        foreach (string line in Words.Lines(table))
            Add(Words.Of(line));
    }

    public Instrument this[string name] =>
        _instruments.TryGetValue(name, out var found) ? found : throw new FormatException($"There is no instrument \"{name}\".");

    private void Add(string[] words)
    {
        if (words.Length < 2 || !Families.TryGetValue(words[1], out var build))
            throw new FormatException($"The instrument {words[0]} belongs to no known family.");

        var settings = new Settings(words[2..]);
        _instruments[words[0]] = build(settings);
        settings.RefuseUnknown();
    }
}

namespace Quillmarsh.Stage;

/// <summary>A sound by name, with one or more takes of it.</summary>
public sealed class SoundItem
{
    private readonly Sample[] _takes;
    private int _last = -1;

    public SoundItem(string name, string category, params Sample[] takes)
    {
        if (takes.Length == 0)
            throw new ArgumentException($"The sound {name} has no take.");

        Name = name;
        Category = category;
        _takes = takes;
    }

    public string Name { get; }

    /// <summary>Each category has its own volume.</summary>
    public string Category { get; }

    /// <summary>Begins again without a gap, until it is stopped.</summary>
    public bool Loops { get; init; }

    /// <summary>Seconds. Asked for again within them, the sound that has just begun gets louder instead of sounding twice.</summary>
    public double Gap { get; init; }

    internal IReadOnlyList<Sample> Takes => _takes;

    /// <summary>By chance, but never the same twice in a row.</summary>
    internal Sample Next()
    {
        int next = _last < 0 || _takes.Length == 1 ? Random.Shared.Next(_takes.Length) : Random.Shared.Next(_takes.Length - 1);

        if (_last >= 0 && _takes.Length > 1 && next >= _last)
            next++;

        return _takes[_last = next];
    }
}

namespace Quillmarsh.Stage;

/// <summary>A sound by name, with one or more takes of it.</summary>
public sealed class SoundItem
{
    private readonly Sample[] _takes;
    private int _next;

    public SoundItem(string name, string category, params Sample[] takes)
    {
        if (takes.Length == 0)
            throw new ArgumentException($"The sound {name} has no take.");

        Name = name;
        Category = category;
        _takes = takes;
        _next = Random.Shared.Next(takes.Length);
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
        var take = _takes[_next];

        if (_takes.Length > 1)
            _next = (_next + 1 + Random.Shared.Next(_takes.Length - 1)) % _takes.Length;

        return take;
    }

    /// <summary>The take that comes next will be played at once.</summary>
    internal void Prepare() => _takes[_next].Prepare();
}

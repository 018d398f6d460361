namespace Quillmarsh.Emberveil.Simulate;

/// <summary>Collects what the rules complain about while a game is played. Each game has a thread of its own, and so its own lines.</summary>
internal sealed class GameLog : IDisposable
{
    [ThreadStatic]
    private static List<string>? _lines;

    public GameLog() => _lines = [];

    public IReadOnlyList<string> Lines => _lines!;

    /// <summary>False when no game is played on this thread.</summary>
    public static bool TryAdd(string line)
    {
        _lines?.Add(line);
        return _lines != null;
    }

    public void Dispose() => _lines = null;
}

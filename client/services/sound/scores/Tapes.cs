namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>What a piece is mixed on. A stem needs 110 MB of it, so the next one of the same length uses it again.</summary>
internal sealed class Tapes : IDisposable
{
    /// <summary>Notes that are played before they are mixed.</summary>
    public const int Ahead = 8;

    private readonly Tape?[] _notes = new Tape?[Ahead];

    public Clip Mix { get; private set; } = new(0);

    // What goes into the room and the echo.
    public Clip Room { get; private set; } = new(0);
    public Clip Echo { get; private set; } = new(0);

    public void Dispose()
    {
        Mix.Dispose();
        Room.Dispose();
        Echo.Dispose();

        foreach (var note in _notes)
            note?.Dispose();
    }

    /// <summary>Silence everywhere.</summary>
    public void Prepare(int length, bool isLoop)
    {
        if (Mix.Length == length && Mix.IsLoop == isLoop)
        {
            Mix.Clear();
            Room.Clear();
            Echo.Clear();
            return;
        }

        Mix.Dispose();
        Room.Dispose();
        Echo.Dispose();
        (Mix, Room, Echo) = (new(length, isLoop), new(length, isLoop), new(length, isLoop));
    }

    /// <summary>For one of the notes, silent as far as it reaches.</summary>
    public Tape PrepareNote(int index, int length)
    {
        if (_notes[index] is { } tape && tape.Length >= length)
        {
            tape.Sound[..length].Clear();
            return tape;
        }

        _notes[index]?.Dispose();
        return _notes[index] = new(length);
    }
}

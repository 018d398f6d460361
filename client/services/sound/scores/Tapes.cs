namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>What a piece is mixed on. It takes some memory, so the next piece uses it again.</summary>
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
    public void Prepare(int length, bool isRing)
    {
        if (Mix.Length == length && Mix.IsRing == isRing)
        {
            Mix.Clear();
            Room.Clear();
            Echo.Clear();
            return;
        }

        Mix.Dispose();
        Room.Dispose();
        Echo.Dispose();
        (Mix, Room, Echo) = (new(length, isRing), new(length, isRing), new(length, isRing));
    }

    /// <summary>Silence again in a stretch that has been mixed.</summary>
    public void Clear(int from, int count)
    {
        Mix.Clear(from, count);
        Room.Clear(from, count);
        Echo.Clear(from, count);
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

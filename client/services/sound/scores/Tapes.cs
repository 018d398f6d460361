namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>What a piece is mixed on. A stem needs 110 MB of it, so the next one of the same length uses it again.</summary>
internal sealed class Tapes : IDisposable
{
    /// <summary>Notes that are played before they are mixed.</summary>
    public const int Ahead = 8;

    private readonly float[][] _notes = [.. Enumerable.Repeat<float[]>([], Ahead)];

    public Clip Mix { get; private set; } = new(0);

    // What goes into the room and the echo.
    public Clip Room { get; private set; } = new(0);
    public Clip Echo { get; private set; } = new(0);

    public void Dispose()
    {
        Mix.Dispose();
        Room.Dispose();
        Echo.Dispose();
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

        Dispose();
        (Mix, Room, Echo) = (new(length, isLoop), new(length, isLoop), new(length, isLoop));
    }

    /// <summary>A silent stretch for one of the notes.</summary>
    public Memory<float> PrepareNote(int index, int length)
    {
        if (_notes[index].Length < length)
            _notes[index] = new float[length];
        else
            Array.Clear(_notes[index], 0, length);

        return _notes[index].AsMemory(0, length);
    }
}

namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>What one instrument plays, and its place in the mix.</summary>
internal sealed class Part(Instrument instrument, Settings settings, IReadOnlyList<ScoreNote> notes)
{
    public Instrument Instrument => instrument;
    public IReadOnlyList<ScoreNote> Notes => notes;

    /// <summary>Decibels.</summary>
    public double Level { get; } = settings["level", 0];

    /// <summary>From −1, left, to 1, right.</summary>
    public double Place { get; } = settings["place", 0];

    /// <summary>How far several players stand to the left and right of their place.</summary>
    public double Width { get; } = settings["width", 0.3];

    // Shares that go into the room and the echo.
    public double Room { get; } = settings["room", 0.3];
    public double Echo { get; } = settings["echo", 0];

    /// <summary>Seconds that the players come late on average.</summary>
    public double Loose { get; } = settings["loose", 0.004];

    /// <summary>When its last note has died away.</summary>
    public double End => notes.Max(note => note.Start + note.Length) + instrument.Release;
}

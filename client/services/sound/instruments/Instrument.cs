using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>Turns a note into sound. It remembers nothing between notes, so several threads may play it at once.</summary>
internal abstract class Instrument(Settings settings)
{
    /// <summary>Seconds that a note sounds on after its written end.</summary>
    public double Release { get; } = settings["release", 0.25];

    /// <summary>How many players play each note, slightly out of tune with each other.</summary>
    public int Players { get; } = (int)settings["players", 1];

    /// <summary>Between the outermost players and the note, in hundredths of a half step.</summary>
    public double Detune { get; } = settings["detune", 7];

    /// <summary>Adds the note to a silent stretch that is as long as the note with its release.</summary>
    public abstract void Play(in Note note, Span<float> sound);

    /// <summary>A hand laid on the string: from the written end on, what rings dies within the release.</summary>
    protected static void Damp(in Note note, Span<float> sound)
    {
        int from = Math.Min(sound.Length, (int)(note.Seconds * Mixer.Rate));
        int length = sound.Length - from;

        for (int i = 0; i < length; i++)
        {
            float left = 1 - (float)i / length;
            sound[from + i] *= left * left * left;
        }
    }
}

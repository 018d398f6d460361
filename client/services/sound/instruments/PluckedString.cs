using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>Harps and lutes: a delay as long as one period, which loses its highs first, as a string does.</summary>
internal sealed class PluckedString(Settings settings) : Instrument(settings)
{
    private readonly double _ring = settings["ring", 3];
    private readonly double _sparkle = settings["sparkle", 0.5];
    private readonly double _place = settings["place", 0.21];
    private readonly double _soft = settings["soft", 1.3];
    private readonly double _nail = settings["nail", 0.1];

    public override void Play(in Note note, Span<float> sound)
    {
        double angle = 2 * Math.PI * note.Frequency / Mixer.Rate;
        double smooth = LoopSmoothing(note.Frequency);
        double rest = 1 - smooth;
        double loss = smooth / Math.Sqrt(1 - 2 * rest * Math.Cos(angle) + rest * rest);
        float keep = (float)Math.Min(0.9999, Math.Pow(10, -3 / (note.Frequency * _ring)) / loss);
        double late = Math.Atan2(rest * Math.Sin(angle), 1 - rest * Math.Cos(angle)) / angle;

        // The whole samples of the period are the line; an all-pass filter gives the rest, or high notes would be out of tune.
        double period = Mixer.Rate / note.Frequency - late;
        float[] line = new float[(int)(period - 0.2)];
        double fraction = period - line.Length;
        float allPass = (float)((1 - fraction) / (1 + fraction));
        float[] shape = Pluck(note, line.Length);
        float low = 0, before = 0, tuned = 0;

        for (int i = 0, at = 0; i < sound.Length; i++)
        {
            float value = line[at];

            // The finger lets go over two periods. A string that swung at once would click at the end of its first one.
            if (i < 2 * line.Length)
                value += shape[at] * (0.5f - 0.5f * Wave.Sine(0.25 + 0.5 * i / line.Length));

            low += (float)smooth * (value - low);
            float next = keep * low;
            tuned = allPass * (next - tuned) + before;
            before = next;
            line[at] = tuned;
            sound[i] += value;

            if (++at == line.Length)
                at = 0;
        }

        Damp(note, sound);
    }

    /// <summary>Chosen so that 2 kHz rings equally long at every pitch; otherwise the bass would buzz and the treble be dull.</summary>
    private double LoopSmoothing(double frequency)
    {
        double q = 6.9 / _sparkle / (frequency * 0.0343);
        return Math.Clamp((Math.Sqrt(1 + 4 * q) - 1) / (2 * q), 0.05, 0.98);
    }

    /// <summary>The shape of a string drawn aside at one place, with a little scratch of the nail.</summary>
    private float[] Pluck(in Note note, int length)
    {
        float[] line = new float[length];
        var noise = new Noise(note.Seed);
        double tilt = _soft + 0.6 * (1 - note.Strength);
        int harmonics = Math.Min(48, length / 3);

        for (int harmonic = 1; harmonic <= harmonics; harmonic++)
        {
            float level = (float)(Math.Sin(harmonic * Math.PI * _place) / Math.Pow(harmonic, tilt));

            // Harmonics that start together make a spike that eats the headroom and sounds no different.
            float shift = noise.Next();

            for (int i = 0; i < length; i++)
                line[i] += level * Wave.Sine((double)harmonic * i / length + shift);
        }

        float scratch = 0;

        for (int i = 0; i < length; i++)
        {
            scratch += 0.25f * (noise.Next() - scratch);
            line[i] = note.Strength * 0.6f * (line[i] + (float)_nail * scratch);
        }

        // Whatever is left in the middle would ring as a push of the speaker that nobody hears.
        float middle = line.Average();

        for (int i = 0; i < length; i++)
            line[i] -= middle;

        return line;
    }
}

using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>Wooden bars, tongues, glass and bells: a few partials that die at their own speed, and the knock of the mallet.</summary>
internal sealed class StruckBar(Settings settings) : Instrument(settings)
{
    /// <summary>Ratio to the note and level. Upper partials lie near octaves, fifths and thirds: bars of a scale, not scrap metal.</summary>
    private static readonly Dictionary<string, (double Ratio, double Level)[]> Materials = new()
    {
        ["wood"] = [(1, 1), (4, 0.28), (10, 0.08)],
        ["tongue"] = [(1, 1), (2, 0.12), (5.98, 0.16), (12, 0.04)],
        ["glass"] = [(1, 1), (2, 0.22), (3, 0.1), (4.02, 0.16), (8.03, 0.06)],
        ["bell"] = [(0.5, 0.35), (1, 1), (1.5, 0.22), (2, 0.5), (3.01, 0.25), (4.02, 0.2), (6.02, 0.08)],
        ["stone"] = [(1, 1), (2.0, 0.4), (2.99, 0.3), (6.1, 0.2)],
    };

    private readonly (double Ratio, double Level)[] _partials = settings.Choice("material", "wood", Materials);
    private readonly double _ring = settings["ring", 1];
    private readonly double _fade = settings["fade", 0.8];
    private readonly double _knock = settings["knock", 0.15];
    private readonly double _hardness = settings["hard", 0.6];

    public override void Play(in Note note, Span<float> sound)
    {
        foreach (var (ratio, level) in _partials)
        {
            double frequency = note.Frequency * ratio;

            if (frequency > 16000)
                continue;

            // Small bars ring shorter than large ones, and the upper partials of each bar die first.
            double ring = _ring * Math.Pow(440 / Math.Max(110, note.Frequency), 0.35) / Math.Pow(Math.Max(1, ratio), _fade);
            double bright = ratio <= 1 ? 1 : Math.Pow(_hardness * (0.5 + note.Strength), Math.Log2(ratio) * 0.6);
            Ring(sound, frequency, ring, note.Strength * 0.5 * level * bright);
        }

        Knock(note, sound);
        Damp(note, sound);
    }

    /// <summary>A dying sine. It starts at zero and takes a millisecond to rise, as the mallet leaves the bar: no click.</summary>
    private static void Ring(Span<float> sound, double frequency, double seconds, double level)
    {
        double angle = 2 * Math.PI * frequency / Mixer.Rate;
        double keep = Math.Pow(10, -3 / (seconds * Mixer.Rate));
        double turn = 2 * keep * Math.Cos(angle), fall = keep * keep;
        double before = -level * Math.Sin(angle) / keep, value = 0;
        int length = Math.Min(sound.Length, (int)(seconds * 1.4 * Mixer.Rate));

        for (int i = 0; i < length; i++)
        {
            sound[i] += (float)value * Math.Min(1, i / 48f);
            (before, value) = (value, turn * value - fall * before);
        }
    }

    private void Knock(in Note note, Span<float> sound)
    {
        var noise = new Noise(note.Seed);
        var filter = new Filter();
        filter.Tune(Math.Min(6000, 700 + 1.5 * note.Frequency), 1.2);
        int length = Math.Min(sound.Length, Mixer.Rate / 40);

        for (int i = 0; i < length; i++)
        {
            float left = 1 - (float)i / length;
            filter.Feed(noise.Next() * Math.Min(1, i / 40f));
            sound[i] += filter.Band * left * left * left * note.Strength * (float)_knock;
        }
    }
}

using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>Skins: the pitch falls as the skin comes to rest, over the slap of the hand.</summary>
internal sealed class Drum(Settings settings) : Instrument(settings)
{
    private static readonly (double Ratio, double Level)[] Modes = [(1, 1), (1.5, 0.35), (2, 0.25), (3, 0.1)];

    private readonly double _ring = settings["ring", 0.5];
    private readonly double _drop = settings["drop", 0.5];
    private readonly double _slap = settings["slap", 0.3];
    private readonly double _skin = settings["skin", 900];

    public override void Play(in Note note, Span<float> sound)
    {
        var noise = new Noise(note.Seed);
        var hand = new Filter();
        hand.Tune(_skin * (0.7 + 0.6 * note.Strength), 0.9);
        Span<double> phases = stackalloc double[Modes.Length];

        for (int i = 0; i < sound.Length; i++)
        {
            double time = (double)i / Mixer.Rate;
            double step = note.Frequency * (1 + _drop * note.Strength * Math.Exp(-time * 45)) / Mixer.Rate;
            double fall = Math.Exp(-time * 6.9 / _ring);
            double tone = 0, partial = fall;

            for (int mode = 0; mode < Modes.Length; mode++, partial *= fall)
            {
                phases[mode] += step * Modes[mode].Ratio;
                tone += Modes[mode].Level * partial * Wave.Sine(phases[mode]);
            }

            hand.Feed(noise.Next());
            float rise = Math.Min(1, i / 48f);
            sound[i] += note.Strength * 0.55f * rise * (float)(tone + _slap * 3 * hand.Band * Math.Exp(-time * 90));
        }

        Damp(note, sound);
    }
}

using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>Wind, surf, leaves, sand and crackling fire: noise around a pitch that may move from one note to the next.</summary>
internal sealed class Air(Settings settings) : Instrument(settings)
{
    private readonly double _attack = settings["attack", 0.3];
    private readonly double _sharp = settings["sharp", 1.5];
    private readonly double _grains = settings["grains", 0];
    private readonly double _grain = settings["grain", 0.004];

    public override void Play(in Note note, Span<float> sound)
    {
        var noise = new Noise(note.Seed);
        Filter filter = new(), steep = new();
        double from = note.SlideFrom > 0 ? note.SlideFrom : note.Frequency;
        double attack = Math.Min(_attack, note.Seconds * 0.7);
        float keep = (float)Math.Exp(-1 / (_grain * Mixer.Rate));
        float pulse = 0;

        for (int i = 0; i < sound.Length; i++)
        {
            double time = (double)i / Mixer.Rate;

            if (i % 32 == 0)
            {
                double frequency = from * Math.Pow(note.Frequency / from, Math.Min(1, time / note.Seconds));
                filter.Tune(frequency, _sharp);
                steep.Tune(frequency, _sharp);
            }

            float source = noise.Next();

            if (_grains > 0)
                source *= 3 * Crackle(ref pulse, keep, ref noise);

            filter.Feed(source);
            steep.Feed(filter.Band);
            double level = Math.Min(1, time / attack) * Math.Clamp(1 - (time - note.Seconds) / Release, 0, 1);
            sound[i] += note.Strength * (float)(level * level) * 1.6f * steep.Band;
        }
    }

    /// <summary>Short bursts that come by chance.</summary>
    private float Crackle(ref float pulse, float keep, ref Noise noise)
    {
        if (Math.Abs(noise.Next()) < _grains / Mixer.Rate)
            pulse = 0.3f + 0.3f * Math.Abs(noise.Next());

        return pulse *= keep;
    }
}

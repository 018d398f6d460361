namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>Voices without words: a buzzing source, shaped by the resonances of a vowel.</summary>
internal sealed class Singer(Settings settings) : Instrument(settings)
{
    private static readonly Dictionary<string, (double Frequency, double Level)[]> Vowels = new()
    {
        ["oo"] = [(320, 1), (780, 0.3), (2300, 0.03)],
        ["oh"] = [(450, 1), (820, 0.55), (2500, 0.05)],
        ["ah"] = [(680, 1), (1120, 0.5), (2600, 0.07)],
        ["hm"] = [(240, 1), (1000, 0.06), (2200, 0.02)],
    };

    private readonly (double Frequency, double Level)[] _vowel = settings.Choice("vowel", "oo", Vowels);
    private readonly double _breath = settings["breath", 0.03];
    private readonly double _chest = settings["chest", 0.35];
    private readonly Manner _manner = new(settings);

    public override void Play(in Note note, Span<float> sound)
    {
        var gesture = new Gesture(note, _manner, Release);
        var noise = new Noise(note.Seed + 1);

        // No two throats are alike.
        double size = 1 + 0.05 * noise.Next();
        Filter first = new(), second = new(), third = new();

        // A singer tunes the lowest resonance up to the note when the note lies above it.
        first.Tune(Math.Max(_vowel[0].Frequency * size, note.Frequency), 4);
        second.Tune(Math.Max(_vowel[1].Frequency * size, note.Frequency * 2), 6);
        third.Tune(_vowel[2].Frequency * size, 8);
        double phase = 0.5 + 0.5 * noise.Next();

        for (int i = 0; i < sound.Length; i++)
        {
            gesture.Next();
            phase += gesture.Step;

            if (phase >= 1)
                phase -= 1;

            float source = Wave.Saw(phase, gesture.Step) + (float)_breath * noise.Next();
            first.Feed(source);
            second.Feed(source);
            third.Feed(source);
            float tone = first.Band + (float)_vowel[1].Level * second.Band + (float)_vowel[2].Level * third.Band + (float)_chest * Wave.Sine(phase);
            sound[i] += note.Strength * 0.35f * gesture.Level * (tone + gesture.Air);
        }
    }
}

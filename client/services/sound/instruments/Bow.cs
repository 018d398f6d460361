namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>Bowed strings, horns and reeds: a full wave behind a filter that opens as the tone grows.</summary>
internal sealed class Bow(Settings settings) : Instrument(settings)
{
    private readonly double _dark = settings["dark", 2];
    private readonly double _open = settings["open", 6];
    private readonly double _reed = settings["reed", 0];
    private readonly double _rough = settings["rough", 0.02];
    private readonly Manner _manner = new(settings);

    public override void Play(in Note note, Span<float> sound)
    {
        var gesture = new Gesture(note, _manner, Release);
        var noise = new Noise(note.Seed + 1);
        Filter filter = new(), edge = new();
        double phase = 0.5 + 0.5 * noise.Next();

        for (int i = 0; i < sound.Length; i++)
        {
            gesture.Next();

            if (i % 32 == 0)
            {
                double cut = note.Frequency * (_dark + _open * gesture.Level * note.Strength);
                filter.Tune(cut, 0.7);
                edge.Tune(cut * 1.6, 0.7);
            }

            phase += gesture.Step * (1 + _rough * noise.Next());

            if (phase >= 1)
                phase -= 1;

            // A reed closes for half of each period, which takes away the even harmonics.
            double half = phase < 0.5 ? phase + 0.5 : phase - 0.5;
            filter.Feed(Wave.Saw(phase, gesture.Step) - (float)_reed * Wave.Saw(half, gesture.Step));
            edge.Feed(filter.Low);
            sound[i] += note.Strength * 0.3f * gesture.Level * (edge.Low + gesture.Air);
        }
    }
}

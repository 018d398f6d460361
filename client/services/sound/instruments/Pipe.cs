namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>Flutes: few harmonics, and breath that blows in the pipe's own pitch.</summary>
internal sealed class Pipe(Settings settings) : Instrument(settings)
{
    private readonly double _bright = settings["bright", 0.4];
    private readonly double _breath = settings["breath", 0.25];
    private readonly double _hollow = settings["hollow", 0.5];
    private readonly Manner _manner = new(settings);

    public override void Play(in Note note, Span<float> sound)
    {
        var gesture = new Gesture(note, _manner, Release);
        var noise = new Noise(note.Seed + 1);
        var air = new Filter();
        air.Tune(note.Frequency * 2, 4);
        float second = (float)(_bright * (1 - _hollow));
        float third = (float)(_bright * 0.6);
        float fourth = (float)(_bright * _bright * 0.3);
        double phase = 0;

        for (int i = 0; i < sound.Length; i++)
        {
            gesture.Next();
            phase += gesture.Step;

            // Blown harder, a pipe gains overtones faster than loudness.
            float press = gesture.Level * (0.5f + note.Strength);
            float tone = Wave.Sine(phase) + press * (second * Wave.Sine(2 * phase) + third * Wave.Sine(3 * phase) + fourth * Wave.Sine(4 * phase));
            air.Feed(noise.Next());
            float chiff = 1 + 2 * Math.Max(0, 1 - i / 3000f);
            sound[i] += note.Strength * 0.4f * gesture.Level * (tone + (float)_breath * chiff * air.Band);
        }
    }
}

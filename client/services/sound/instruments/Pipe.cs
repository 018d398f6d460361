namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>Flutes: few harmonics, and breath that blows in the pipe's own pitch.</summary>
internal sealed class Pipe : Instrument
{
    private readonly float _breath;
    private readonly float[] _overtones;
    private readonly Manner _manner;

    public Pipe(Settings settings)
        : base(settings)
    {
        double bright = settings["bright", 0.4], hollow = settings["hollow", 0.5];

        // The edge that splits the breath adds a row of fine overtones.
        double edge = settings["edge", 0] * bright;
        _breath = (float)settings["breath", 0.25];
        _overtones = Wave.Draw(0, bright * (1 - hollow), bright * 0.6, bright * bright * 0.3, edge / 25, edge / 36, edge / 49, edge / 64, edge / 81);
        _manner = new(settings);
    }

    public override void Play(in Note note, Span<float> sound)
    {
        var gesture = new Gesture(note, _manner, Release);
        var noise = new Noise(note.Seed + 1);
        var air = new Filter();
        air.Tune(note.Frequency * 2, 4);
        double phase = 0;

        for (int i = 0; i < sound.Length; i++)
        {
            gesture.Next();
            phase += gesture.Step;

            // Blown harder, a pipe gains overtones faster than loudness.
            float press = gesture.Level * (0.5f + note.Strength);
            float tone = Wave.Sine(phase) + press * Wave.Read(_overtones, phase);
            air.Feed(noise.Next());
            float chiff = 1 + 2 * Math.Max(0, 1 - i / 3000f);
            sound[i] += note.Strength * 0.4f * gesture.Level * (tone + _breath * chiff * air.Band + gesture.Air);
        }
    }
}

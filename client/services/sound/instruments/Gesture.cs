using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>What a player does with a held note: slide into it, let it swell and die, add vibrato once it stands.</summary>
internal struct Gesture
{
    /// <summary>Samples between two looks at the slow movements.</summary>
    private const int Control = 16;

    /// <summary>Hertz. The hiss of all players lies there, however deep they play.</summary>
    private const double AirPitch = 5000;

    private const float HeldBreath = 0.15f;

    private readonly Note _note;
    private readonly Manner _manner;
    private readonly double _attack, _release, _rate, _offset;
    private Noise _noise;
    private Filter _air, _soft;
    private double _drift;
    private float _slope, _breath;
    private int _time;

    public Gesture(in Note note, Manner manner, double release)
    {
        _note = note;
        _manner = manner;
        _release = release;
        _noise = new(note.Seed);
        _offset = _noise.Next();
        _air.Tune(AirPitch, 0.6);
        _soft.Tune(AirPitch, 0.6);

        // A slurred note starts at once, and no note may be over before it has begun.
        _attack = Math.Min(note.SlideFrom > 0 ? 0.03 : manner.Attack, Math.Max(0.01, 0.6 * note.Seconds));
        _rate = manner.Rate * (1 + 0.06 * _offset);
    }

    /// <summary>Periods for each sample, ready to add to a phase.</summary>
    public double Step { get; private set; }

    /// <summary>Loudness from 0 to 1, without jumps.</summary>
    public float Level { get; private set; }

    /// <summary>Hiss to add to the tone before its loudness. It dies faster than the tone, or it would stay between the notes.</summary>
    public readonly float Air => Level * _breath * _soft.Band;

    public void Next()
    {
        if (_time % Control == 0)
        {
            Step = _note.Frequency * Math.Pow(2, Cents((double)_time / Mixer.Rate) / 1200) / Mixer.Rate;
            _slope = (LevelAt((double)(_time + Control) / Mixer.Rate) - Level) / Control;
            _breath = _manner.Air * BreathAt((double)_time / Mixer.Rate);
        }

        Level += _slope;
        _time++;

        if (_manner.Air > 0)
        {
            _air.Feed(_noise.Next());
            _soft.Feed(_air.Band);
        }
    }

    private static double Ease(double x)
    {
        x = Math.Clamp(x, 0, 1);
        return x * x * (3 - 2 * x);
    }

    /// <summary>How far the pitch lies beside the note, in hundredths of a half step.</summary>
    private double Cents(double time)
    {
        _drift += 0.002 * (_noise.Next() * 60 - _drift);
        double wide = _manner.Vibrato * Math.Clamp((time - 0.25) / 0.5, 0, 1);
        double cents = _drift + wide * Wave.Sine(_rate * time + _offset);

        return _note.SlideFrom > 0
            ? cents + 1200 * Math.Log2(_note.SlideFrom / _note.Frequency) * Ease(1 - time / 0.08)
            : cents - _manner.Scoop * Ease(1 - time / 0.12);
    }

    /// <summary>The tongue or the bow strikes; what follows is much softer, and so is a slurred note from its beginning.</summary>
    private readonly float BreathAt(double time) => _note.SlideFrom > 0 ? HeldBreath : HeldBreath + (float)(2 * Math.Exp(-8 * time));

    private readonly float LevelAt(double time)
    {
        double level = Ease(time / _attack) * Ease(1 - (time - _note.Seconds) / _release);
        double middle = Math.Clamp(time / _note.Seconds, 0, 1);
        level *= 1 - _manner.Arch * (1 - 4 * middle * (1 - middle));

        if (_manner.Flicker > 0)
            level *= 1 - _manner.Flicker * (0.5 + 0.5 * Wave.Sine(time * 5.333 + 0.25));

        return (float)level;
    }
}

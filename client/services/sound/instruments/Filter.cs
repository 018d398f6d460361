using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>Low and band pass at once. It may be tuned anew while it runs without a click.</summary>
internal struct Filter
{
    private float _a1, _a2, _a3, _damping, _band, _low;

    public float Low { get; private set; }

    /// <summary>At full height in the middle of the band.</summary>
    public float Band { get; private set; }

    public void Tune(double frequency, double sharpness)
    {
        double g = Math.Tan(Math.PI * Math.Clamp(frequency, 10, 0.45 * Mixer.Rate) / Mixer.Rate);
        _damping = (float)(1 / sharpness);
        _a1 = (float)(1 / (1 + g * (g + _damping)));
        _a2 = (float)(g * _a1);
        _a3 = (float)(g * _a2);
    }

    public void Feed(float input)
    {
        float rest = input - _low;
        float band = _a1 * _band + _a2 * rest;
        float low = _low + _a2 * _band + _a3 * rest;
        _band = 2 * band - _band;
        _low = 2 * low - _low;
        Low = low;
        Band = band * _damping;
    }
}

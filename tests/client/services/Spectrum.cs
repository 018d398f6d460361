using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Services;

/// <summary>What a sound is made of.</summary>
internal static class Spectrum
{
    private const int Size = 8192;

    /// <summary>The mean frequency, each weighed with its amplitude: what the ear calls bright or dark.</summary>
    public static double Center(float[] sound)
    {
        double[] power = new double[Size / 2];

        for (int start = 0; start == 0 || start + Size <= sound.Length; start += Size / 2)
        {
            var window = Transform([.. Enumerable.Range(0, Size).Select(i => new Complex(start + i < sound.Length ? sound[start + i] * (0.5 - 0.5 * Math.Cos(2 * Math.PI * i / Size)) : 0, 0))]);

            for (int k = 3; k < power.Length; k++)
                power[k] += window[k].Real * window[k].Real + window[k].Imaginary * window[k].Imaginary;
        }

        double floor = 1e-5 * power.Max();
        var heard = power.Select((value, k) => (Level: Math.Sqrt(value), Frequency: (double)k * Mixer.Rate / Size)).Where(part => part.Level * part.Level >= floor).ToList();
        return heard.Sum(part => part.Level * part.Frequency) / heard.Sum(part => part.Level);
    }

    private static Complex[] Transform(Complex[] values)
    {
        if (values.Length == 1)
            return values;

        var even = Transform([.. values.Where((_, i) => i % 2 == 0)]);
        var odd = Transform([.. values.Where((_, i) => i % 2 == 1)]);
        var result = new Complex[values.Length];

        for (int k = 0; k < even.Length; k++)
        {
            var turned = odd[k] * Complex.FromPolarCoordinates(1, -2 * Math.PI * k / values.Length);
            (result[k], result[k + even.Length]) = (even[k] + turned, even[k] - turned);
        }

        return result;
    }
}

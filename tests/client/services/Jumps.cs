using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Services;

/// <summary>What would be heard as a click.</summary>
internal static class Jumps
{
    /// <summary>The jump from the last sample to the first, or its break in slope, against the largest within 20 ms around: above 1 it may click.</summary>
    public static double MeasureSeam(float[] sound)
    {
        const int around = Mixer.Rate / 50;
        float At(int i) => sound[(i + sound.Length) % sound.Length];
        float Jump(int i) => Math.Abs(At(i) - At(i - 1));
        float Break(int i) => Math.Abs(At(i) - 2 * At(i - 1) + At(i - 2));
        int[] near = [.. Enumerable.Range(2, around), .. Enumerable.Range(-around, around)];
        return Math.Max(Jump(0) / (near.Max(Jump) + 1e-5), Math.Max(Break(0), Break(1)) / (near.Max(Break) + 1e-5));
    }

    /// <summary>The sharpest break in slope against the mean of those in the 10 ms around: an attack stays below 40, a missing sample reaches hundreds.</summary>
    public static double FindSharpest(float[] sound)
    {
        const int around = Mixer.Rate / 100;
        var blocks = new List<(float Most, float Mean)>();

        for (int start = 2; start + around <= sound.Length; start += around)
        {
            float most = 0, sum = 0;

            for (int i = start; i < start + around; i++)
            {
                float value = Math.Abs(sound[i] - 2 * sound[i - 1] + sound[i - 2]);
                (most, sum) = (Math.Max(most, value), sum + value);
            }

            blocks.Add((most, sum / around));
        }

        return Enumerable.Range(1, blocks.Count - 2).Max(i => blocks[i].Most / (Math.Max(blocks[i].Mean / 2, Math.Max(blocks[i - 1].Mean, blocks[i + 1].Mean)) + 1e-4));
    }
}

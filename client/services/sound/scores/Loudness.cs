using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>How loud a clip is to the ear, in LUFS (ITU-R BS.1770).</summary>
internal static class Loudness
{
    private const double Silence = -120;
    private const int Tenth = Mixer.Rate / 10;

    /// <summary>That of its loudest 0.4 seconds. What is shorter is followed by silence, as it is in the game.</summary>
    public static double Loudest(Clip clip) => Level(Windows(clip).Max());

    /// <summary>That of music as a whole: rests and what is much softer than the rest don't count.</summary>
    public static double Mean(Clip clip)
    {
        var heard = Windows(clip).Where(power => Level(power) > -70).ToList();

        if (heard.Count == 0)
            return Silence;

        double floor = Level(heard.Average()) - 10;
        return Level(heard.Where(power => Level(power) > floor).Average());
    }

    private static double Level(double power) => power > 1e-12 ? -0.691 + 10 * Math.Log10(power) : Silence;

    /// <summary>The mean power of each 0.4 seconds; a new window begins every tenth.</summary>
    private static IEnumerable<double> Windows(Clip clip)
    {
        double[] power = new double[(clip.Length + Tenth - 1) / Tenth];
        Weigh(clip.Left, power);
        Weigh(clip.Right, power);
        return Enumerable.Range(0, Math.Max(1, power.Length - 3)).Select(i => power.Skip(i).Take(4).Sum() / (4 * Tenth));
    }

    /// <summary>Adds the energy of each tenth of a second as the ear weighs it: a shelf for the head, a high pass for the bass.</summary>
    private static void Weigh(ReadOnlySpan<float> sound, double[] power)
    {
        double a1 = 0, a2 = 0, b1 = 0, b2 = 0;

        for (int i = 0; i < sound.Length; i++)
        {
            double a = sound[i] + 1.69065929318241 * a1 - 0.73248077421585 * a2;
            double shelf = 1.53512485958697 * a - 2.69169618940638 * a1 + 1.19839281085285 * a2;
            (a2, a1) = (a1, a);
            double b = shelf + 1.99004745483398 * b1 - 0.99007225036621 * b2;
            double value = b - 2 * b1 + b2;
            (b2, b1) = (b1, b);
            power[i / Tenth] += value * value;
        }
    }
}

using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>How loud a sound is to the ear, in LUFS (ITU-R BS.1770). It may be heard in stretches.</summary>
/// <param name="length">Samples of the whole sound.</param>
internal sealed class Loudness(int length)
{
    private const double Silence = -120;
    private const int Tenth = Mixer.Rate / 10;

    /// <summary>Of each tenth of a second.</summary>
    private readonly double[] _power = new double[(length + Tenth - 1) / Tenth];

    private Ear _left, _right;

    /// <summary>That of its loudest 0.4 seconds. What is shorter is followed by silence, as it is in the game.</summary>
    public double Loudest => Level(Windows.Max());

    /// <summary>That of music as a whole: rests and what is much softer than the rest don't count.</summary>
    public double Mean
    {
        get
        {
            var heard = Windows.Where(static power => Level(power) > -70).ToList();

            if (heard.Count == 0)
                return Silence;

            double floor = Level(heard.Average()) - 10;
            return Level(heard.Where(power => Level(power) > floor).Average());
        }
    }

    /// <summary>The mean power of each 0.4 seconds; a new window begins every tenth.</summary>
    private IEnumerable<double> Windows => Enumerable.Range(0, Math.Max(1, _power.Length - 3)).Select(i => _power.Skip(i).Take(4).Sum() / (4 * Tenth));

    public static Loudness Of(Clip clip)
    {
        var loudness = new Loudness(clip.Length);
        loudness.Listen(0, clip.Left, clip.Right);
        return loudness;
    }

    /// <param name="first">Where the stretch begins.</param>
    /// <param name="left">As long as the other side.</param>
    /// <param name="right">Of the same stretch.</param>
    public void Listen(int first, ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        _left.Listen(first, left, _power);
        _right.Listen(first, right, _power);
    }

    private static double Level(double power) => power > 1e-12 ? -0.691 + 10 * Math.Log10(power) : Silence;

    /// <summary>Adds the energy of each tenth of a second as the ear weighs it: a shelf for the head, a high pass for the bass.</summary>
    private struct Ear
    {
        private double _a1, _a2, _b1, _b2;

        public void Listen(int first, ReadOnlySpan<float> sound, double[] power)
        {
            var (a1, a2, b1, b2) = (_a1, _a2, _b1, _b2);

            for (int i = 0; i < sound.Length; i++)
            {
                double a = sound[i] + 1.69065929318241 * a1 - 0.73248077421585 * a2;
                double shelf = 1.53512485958697 * a - 2.69169618940638 * a1 + 1.19839281085285 * a2;
                (a2, a1) = (a1, a);
                double b = shelf + 1.99004745483398 * b1 - 0.99007225036621 * b2;
                double value = b - 2 * b1 + b2;
                (b2, b1) = (b1, b);
                power[(first + i) / Tenth] += value * value;
            }

            (_a1, _a2, _b1, _b2) = (a1, a2, b1, b2);
        }
    }
}

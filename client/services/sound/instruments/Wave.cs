namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>Oscillators. A phase runs from 0 to 1 for each period.</summary>
internal static class Wave
{
    private const int Steps = 4096;

    /// <summary>Instruments need hundreds of millions of sines, so they are read from a table.</summary>
    private static readonly float[] Pure = Draw(1);

    /// <summary>One period of a tone with these levels of its harmonics.</summary>
    public static float[] Draw(params double[] levels) =>
        [.. Enumerable.Range(0, Steps + 2).Select(i => (float)levels.Select((level, index) => level * Math.Sin(2 * Math.PI * (index + 1) * i / Steps)).Sum())];

    public static float Sine(double phase) => Read(Pure, phase);

    public static float Read(float[] period, double phase)
    {
        float place = (float)((phase - Math.Floor(phase)) * Steps);
        int index = (int)place;
        return period[index] + (place - index) * (period[index + 1] - period[index]);
    }

    /// <summary>The edge of the saw is rounded over two samples, or high notes would ring falsely.</summary>
    public static float Saw(double phase, double step)
    {
        double value = 2 * phase - 1;

        if (phase < step)
        {
            double t = phase / step;
            value -= t + t - t * t - 1;
        }
        else if (phase > 1 - step)
        {
            double t = (phase - 1) / step;
            value -= t * t + t + t + 1;
        }

        return (float)value;
    }
}

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>A smooth random line that repeats after 64.</summary>
internal sealed class SceneNoise
{
    private readonly double[] _values = new double[64];

    public SceneNoise(SceneRandom random)
    {
        for (int i = 0; i < _values.Length; i++)
            _values[i] = random.Between(-1, 1);
    }

    /// <summary>Several layers, each with half the height and about twice the detail of the one before.</summary>
    public double At(double x, int layers = 3)
    {
        double sum = 0, height = 1, detail = 1, highest = 0;
        for (int i = 0; i < layers; i++)
        {
            sum += height * Single(x * detail);
            highest += height;
            height *= 0.5;
            detail *= 2.03;
        }

        return sum / highest;
    }

    private double Single(double x)
    {
        int whole = (int)Math.Floor(x);
        double t = x - whole;
        t = t * t * (3 - 2 * t);
        double from = _values[whole & 63], to = _values[whole + 1 & 63];
        return from + (to - from) * t;
    }
}

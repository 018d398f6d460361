using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>The dusk around the instruments: eight delays that feed each other and lose their highs on the way. What it has heard rings on in the next stretch.</summary>
internal sealed class Room
{
    private const double Seconds = 2.6;
    private const float Open = 0.65f;

    /// <summary>Without a common divisor, so that the returns never fall together into a tone.</summary>
    private static readonly int[] Lengths = [1433, 1601, 1867, 2053, 2251, 2399, 2617, 2797];

    private readonly float[][] _lines = [.. Lengths.Select(static length => new float[length])];
    private readonly float[] _keep = [.. Lengths.Select(static length => (float)Math.Pow(10, -3.0 * length / (Seconds * Mixer.Rate)))];
    private readonly int[] _places = new int[Lengths.Length];
    private readonly float[] _dulled = new float[Lengths.Length];
    private readonly Blur _left = new(347, 113), _right = new(359, 127);

    public void Add(Clip send, Clip target, int from, int count)
    {
        var (lines, keep, places, dulled) = (_lines, _keep, _places, _dulled);
        ReadOnlySpan<float> sendLeft = send.Left.Slice(from, count), sendRight = send.Right.Slice(from, count);
        Span<float> targetLeft = target.Left.Slice(from, count), targetRight = target.Right.Slice(from, count);

        for (int i = 0; i < count; i++)
        {
            float inLeft = _left.Next(sendLeft[i]), inRight = _right.Next(sendRight[i]);
            float sum = 0;

            for (int k = 0; k < lines.Length; k++)
            {
                dulled[k] += Open * (lines[k][places[k]] - dulled[k]);
                sum += dulled[k];
            }

            targetLeft[i] += 0.35f * (dulled[0] - dulled[2] + dulled[4] - dulled[6]);
            targetRight[i] += 0.35f * (dulled[1] - dulled[3] + dulled[5] - dulled[7]);

            // Each line gets back what all lines hold, less its own part: energy is kept, and none is favoured.
            sum *= 0.25f;

            for (int k = 0; k < lines.Length; k++)
            {
                lines[k][places[k]] = keep[k] * (dulled[k] - sum) + ((k & 1) == 0 ? inLeft : inRight);

                if (++places[k] == lines[k].Length)
                    places[k] = 0;
            }
        }
    }

    /// <summary>Two all-pass filters in a row: they smear a click into a soft burst before it enters the room.</summary>
    private sealed class Blur(int first, int second)
    {
        private readonly float[] _first = new float[first], _second = new float[second];
        private int _firstPlace, _secondPlace;

        public float Next(float input) => Pass(_second, ref _secondPlace, Pass(_first, ref _firstPlace, input));

        private static float Pass(float[] line, ref int at, float input)
        {
            float old = line[at];
            float fed = input + 0.6f * old;
            line[at] = fed;

            if (++at == line.Length)
                at = 0;

            return old - 0.6f * fed;
        }
    }
}

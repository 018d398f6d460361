using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>An echo that walks from side to side and grows darker with each return.</summary>
internal static class Echo
{
    private const int Delay = (int)(0.5625 * Mixer.Rate);
    private const float Again = 0.38f;
    private const int Returns = 8;

    public static void Add(Clip send, Clip target)
    {
        float[] left = new float[Delay], right = new float[Delay];
        float dullLeft = 0, dullRight = 0;
        Span<float> sendLeft = send.Left, sendRight = send.Right, targetLeft = target.Left, targetRight = target.Right;

        // A loop has no first sample: its end is played in silence first, so that the echoes of the end are already there.
        for (int i = send.IsLoop ? -Math.Min(send.Length, Returns * Delay) : 0; i < send.Length; i++)
        {
            int at = (i + Returns * Delay) % Delay;
            int from = i < 0 ? i + send.Length : i;
            dullLeft += 0.35f * (right[at] - dullLeft);
            dullRight += 0.35f * (left[at] - dullRight);

            if (i >= 0)
            {
                targetLeft[i] += dullLeft;
                targetRight[i] += dullRight;
            }

            left[at] = sendLeft[from] + Again * dullLeft;
            right[at] = sendRight[from] * 0.4f + Again * dullRight;
        }
    }
}

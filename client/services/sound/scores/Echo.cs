using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>An echo that walks from side to side and grows darker with each return. It remembers what it has heard, so a piece may come to it in stretches.</summary>
internal sealed class Echo
{
    private const int Delay = (int)(0.5625 * Mixer.Rate);
    private const float Again = 0.38f;

    private readonly float[] _left = new float[Delay], _right = new float[Delay];
    private float _dullLeft, _dullRight;
    private int _at;

    /// <summary>Adds the echoes of one stretch to another.</summary>
    public void Add(Clip send, Clip target, int from, int count)
    {
        ReadOnlySpan<float> sendLeft = send.Left.Slice(from, count), sendRight = send.Right.Slice(from, count);
        Span<float> targetLeft = target.Left.Slice(from, count), targetRight = target.Right.Slice(from, count);

        for (int i = 0; i < count; i++)
        {
            _dullLeft += 0.35f * (_right[_at] - _dullLeft);
            _dullRight += 0.35f * (_left[_at] - _dullRight);
            targetLeft[i] += _dullLeft;
            targetRight[i] += _dullRight;
            _left[_at] = sendLeft[i] + Again * _dullLeft;
            _right[_at] = sendRight[i] * 0.4f + Again * _dullRight;

            if (++_at == Delay)
                _at = 0;
        }
    }
}

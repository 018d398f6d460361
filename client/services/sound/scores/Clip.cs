namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>A stretch of stereo sound under construction. A loop is a ring: what rings on past its end is heard at its beginning.</summary>
internal sealed class Clip(int length, bool isLoop = false) : IDisposable
{
    private const float Silence = 0.0004f;

    private readonly Tape _left = new(length);
    private readonly Tape _right = new(length);

    public Span<float> Left => _left.Sound[..Length];
    public Span<float> Right => _right.Sound[..Length];
    public int Length { get; private set; } = length;
    public bool IsLoop => isLoop;

    public void Dispose()
    {
        _left.Dispose();
        _right.Dispose();
        Length = 0;
    }

    /// <summary>Mixes a single line of sound in, at a place from −1 (left) to 1 (right).</summary>
    public void Add(ReadOnlySpan<float> sound, int start, float level, double place)
    {
        // Equal power: a sound keeps its loudness wherever it stands.
        double angle = (Math.Clamp(place, -1, 1) + 1) * Math.PI / 4;
        float toLeft = level * (float)Math.Cos(angle), toRight = level * (float)Math.Sin(angle);
        int at = isLoop ? (start % Length + Length) % Length : Math.Max(0, start);
        Span<float> left = Left, right = Right;

        foreach (float value in sound)
        {
            if (at >= left.Length)
            {
                if (!isLoop)
                    return;

                at = 0;
            }

            left[at] += value * toLeft;
            right[at++] += value * toRight;
        }
    }

    public void Clear()
    {
        Left.Clear();
        Right.Clear();
    }

    public void Scale(float factor)
    {
        foreach (ref float value in Left)
            value *= factor;

        foreach (ref float value in Right)
            value *= factor;
    }

    /// <summary>Leaves everything below the knee as it is and bends what is above it, so that nothing reaches the ceiling.</summary>
    public void Limit(float knee, float ceiling)
    {
        Limit(Left, knee, ceiling - knee);
        Limit(Right, knee, ceiling - knee);
    }

    /// <summary>The silence after the sound is no longer part of it.</summary>
    public void CutSilence()
    {
        Span<float> left = Left, right = Right;
        int end = Length;

        while (end > 1 && Math.Abs(left[end - 1]) < Silence && Math.Abs(right[end - 1]) < Silence)
            end--;

        Length = end;
    }

    /// <summary>Lets the last quarter, but at most this many samples, die away.</summary>
    public void FadeEnd(int most)
    {
        int fade = Math.Min(Length / 4, most);

        for (int i = 0; i < fade; i++)
        {
            float left = (float)i / fade;
            Left[^(i + 1)] *= left * left;
            Right[^(i + 1)] *= left * left;
        }
    }

    private static void Limit(Span<float> sound, float knee, float room)
    {
        foreach (ref float value in sound)
            if (Math.Abs(value) > knee)
                value = Math.Sign(value) * (knee + room * MathF.Tanh((Math.Abs(value) - knee) / room));
    }
}

namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>A stretch of stereo sound under construction. A loop is a ring: what rings on past its end is heard at its beginning.</summary>
internal sealed class Clip(int length, bool isLoop = false)
{
    private const float Silence = 0.0004f;

    public float[] Left { get; } = new float[length];
    public float[] Right { get; } = new float[length];
    public int Length => length;
    public bool IsLoop => isLoop;

    /// <summary>Mixes a single line of sound in, at a place from −1 (left) to 1 (right).</summary>
    public void Add(ReadOnlySpan<float> sound, int start, float level, double place)
    {
        // Equal power: a sound keeps its loudness wherever it stands.
        double angle = (Math.Clamp(place, -1, 1) + 1) * Math.PI / 4;
        float left = level * (float)Math.Cos(angle), right = level * (float)Math.Sin(angle);
        int at = isLoop ? (start % length + length) % length : Math.Max(0, start);

        foreach (float value in sound)
        {
            if (at >= length)
            {
                if (!isLoop)
                    return;

                at = 0;
            }

            Left[at] += value * left;
            Right[at++] += value * right;
        }
    }

    public void Clear()
    {
        Array.Clear(Left);
        Array.Clear(Right);
    }

    public void Scale(float factor)
    {
        for (int i = 0; i < length; i++)
        {
            Left[i] *= factor;
            Right[i] *= factor;
        }
    }

    /// <summary>Leaves everything below the knee as it is and bends what is above it, so that nothing reaches the ceiling.</summary>
    public void Limit(float knee, float ceiling)
    {
        float room = ceiling - knee;
        float Bend(float x) => Math.Abs(x) <= knee ? x : Math.Sign(x) * (knee + room * MathF.Tanh((Math.Abs(x) - knee) / room));

        for (int i = 0; i < length; i++)
        {
            Left[i] = Bend(Left[i]);
            Right[i] = Bend(Right[i]);
        }
    }

    /// <summary>The same sound without the silence after it.</summary>
    public Clip CutSilence()
    {
        int end = length;

        while (end > 1 && Math.Abs(Left[end - 1]) < Silence && Math.Abs(Right[end - 1]) < Silence)
            end--;

        var clip = new Clip(end);
        Left.AsSpan(0, end).CopyTo(clip.Left);
        Right.AsSpan(0, end).CopyTo(clip.Right);
        return clip;
    }

    /// <summary>Lets the last quarter, but at most this many samples, die away.</summary>
    public void FadeEnd(int most)
    {
        int fade = Math.Min(length / 4, most);

        for (int i = 0; i < fade; i++)
        {
            float left = (float)i / fade;
            Left[^(i + 1)] *= left * left;
            Right[^(i + 1)] *= left * left;
        }
    }
}

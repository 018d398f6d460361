using System.Numerics;

namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>A stretch of stereo sound under construction. A ring goes on at its beginning when its end is reached.</summary>
internal sealed class Clip(int length, bool isRing = false) : IDisposable
{
    private const float Silence = 0.0004f;

    private readonly Tape _left = new(length);
    private readonly Tape _right = new(length);

    public Span<float> Left => _left.Sound[..Length];
    public Span<float> Right => _right.Sound[..Length];
    public int Length { get; private set; } = length;
    public bool IsRing => isRing;

    public void Dispose()
    {
        _left.Dispose();
        _right.Dispose();
        Length = 0;
    }

    public static void Add(ReadOnlySpan<float> sound, Span<float> side, float level)
    {
        int done = 0;

        for (; done <= sound.Length - Vector<float>.Count; done += Vector<float>.Count)
            (new Vector<float>(side[done..]) + new Vector<float>(sound[done..]) * level).CopyTo(side[done..]);

        for (; done < sound.Length; done++)
            side[done] += sound[done] * level;
    }

    public static void Scale(Span<float> side, float factor)
    {
        foreach (ref float value in side)
            value *= factor;
    }

    /// <summary>Mixes a single line of sound in, at a place from −1 (left) to 1 (right).</summary>
    public void Add(ReadOnlySpan<float> sound, int start, float level, double place)
    {
        // Equal power: a sound keeps its loudness wherever it stands.
        double angle = (Math.Clamp(place, -1, 1) + 1) * Math.PI / 4;
        float toLeft = level * (float)Math.Cos(angle), toRight = level * (float)Math.Sin(angle);
        int at = isRing ? start % Length : start;

        while (!sound.IsEmpty && at < Length)
        {
            int count = Math.Min(sound.Length, Length - at);
            Add(sound[..count], Left.Slice(at, count), toLeft);
            Add(sound[..count], Right.Slice(at, count), toRight);
            sound = sound[count..];
            at = isRing ? 0 : Length;
        }
    }

    public void Clear() => Clear(0, Length);

    public void Clear(int from, int count)
    {
        Left.Slice(from, count).Clear();
        Right.Slice(from, count).Clear();
    }

    public void Scale(float factor)
    {
        Scale(Left, factor);
        Scale(Right, factor);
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

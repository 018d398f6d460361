namespace Quillmarsh.Stage;

/// <summary>A finished sound, ready for mixing: 16 bits, left and right by turns. Any number of voices may play it.</summary>
public sealed class Sample
{
    internal const float Loudest = short.MaxValue;

    /// <summary>Frames that are read at once: a third of a second.</summary>
    internal const int Stretch = 1 << 14;

    /// <summary>None if it lies in a file.</summary>
    private readonly short[]? _data;

    private readonly SampleFile? _file;
    private short[]? _beginning;

    /// <summary>From −1 to 1, at the mixer's rate. May run on a worker.</summary>
    public Sample(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        if (left.Length != right.Length || left.Length == 0)
            throw new ArgumentException($"A sound needs two sides of equal length, not {left.Length} and {right.Length}.");

        Length = left.Length;
        _data = new short[left.Length * 2];
        Join(left, right, _data);
    }

    /// <summary>Left and right by turns.</summary>
    internal Sample(short[] frames)
    {
        _data = frames;
        Length = frames.Length / 2;
    }

    /// <summary>Each voice reads it while it plays, and holds only what sounds next.</summary>
    internal Sample(SampleFile file, int length)
    {
        _file = file;
        Length = length;
    }

    /// <summary>In frames: one value for each side.</summary>
    public int Length { get; }

    public double Seconds => Length / (double)Mixer.Rate;

    /// <summary>All frames; from a file they are read each time.</summary>
    internal short[] Data => _data ?? Read(Length);

    internal bool IsInFile => _file != null;

    /// <summary>It will be played at once. The stream of sound must not wait for the disk.</summary>
    internal void Prepare()
    {
        if (_file != null)
            _beginning ??= Read(Math.Min(Stretch, Length));
    }

    /// <summary>For a voice of its own: all frames, or the first ones and room for those that follow.</summary>
    internal short[] Open() => _data ?? Interlocked.Exchange(ref _beginning, null) ?? Read(Math.Min(Stretch, Length));

    /// <summary>Only out of a file.</summary>
    internal void Read(long first, Span<short> frames) => _file!.Read(first, frames);

    private short[] Read(int count)
    {
        short[] frames = new short[2 * count];
        Read(0, frames);
        return frames;
    }

    /// <summary>Two sides into frames.</summary>
    internal static void Join(ReadOnlySpan<float> left, ReadOnlySpan<float> right, Span<short> frames)
    {
        for (int i = 0; i < left.Length; i++)
        {
            frames[2 * i] = Whole(left[i]);
            frames[2 * i + 1] = Whole(right[i]);
        }
    }

    private static short Whole(float value) => (short)MathF.Round(Math.Clamp(value, -1, 1) * Loudest);
}

namespace Quillmarsh.Stage;

/// <summary>A finished sound, ready for mixing: 16 bits, left and right by turns. Any number of voices may play it.</summary>
public sealed class Sample
{
    internal const float Loudest = short.MaxValue;

    /// <summary>Frames of a long sound that are read at once: a third of a second.</summary>
    internal const int Stretch = 1 << 14;

    /// <summary>None if it lies in a file.</summary>
    private readonly short[]? _data;

    private readonly Func<short[]>? _read;
    private readonly SampleFile? _file;
    private readonly WeakReference<short[]?> _lastRead = new(null);

    /// <summary>From −1 to 1, at the mixer's rate. May run on a worker.</summary>
    public Sample(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        CheckSides(left, right);
        Length = left.Length;
        _data = new short[left.Length * 2];
        Join(left, right, _data);
    }

    private Sample(SampleFile file, int length)
    {
        _file = file;
        Length = length;
        _read = () =>
        {
            short[] data = new short[length * 2];
            file.Read(0, data);
            return data;
        };
    }

    /// <summary>Read when it is played. It stays in memory only as long as a voice needs it, or until the collector comes by: the next time it is read again.</summary>
    internal Sample(int length, Func<short[]> read)
    {
        Length = length;
        _read = read;
    }

    /// <summary>In frames: one value for each side.</summary>
    public int Length { get; }

    public double Seconds => Length / (double)Mixer.Rate;

    internal short[] Data => _data ?? Read();

    /// <summary>Voices read it stretch by stretch.</summary>
    internal bool IsLong => _file != null;

    /// <summary>For music: a few pieces of it would take as much memory as the whole game, and only the next moment is needed. It lies on the disk as long as it may be played.</summary>
    /// <param name="left">From −1 to 1, at the mixer's rate.</param>
    /// <param name="right">The same for the other side.</param>
    /// <param name="folder">Where there is room for it. If there is none, the music stays in memory.</param>
    public static Sample CreateLong(ReadOnlySpan<float> left, ReadOnlySpan<float> right, string folder)
    {
        CheckSides(left, right);
        return SampleFile.TryWrite(folder, left, right) is { } file ? new(file, left.Length) : new(left, right);
    }

    /// <summary>Only of a long one.</summary>
    internal void Read(long first, Span<short> frames) => _file!.Read(first, frames);

    private short[] Read()
    {
        if (!_lastRead.TryGetTarget(out short[]? data))
            _lastRead.SetTarget(data = _read!());

        return data;
    }

    private static void CheckSides(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        if (left.Length != right.Length || left.Length == 0)
            throw new ArgumentException($"A sound needs two sides of equal length, not {left.Length} and {right.Length}.");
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

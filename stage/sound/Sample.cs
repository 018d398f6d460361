namespace Quillmarsh.Stage;

/// <summary>A finished sound, ready for mixing: 16 bits, left and right by turns. Any number of voices may play it.</summary>
public sealed class Sample
{
    internal const float Loudest = short.MaxValue;

    /// <summary>None if it lies in a file.</summary>
    private readonly short[]? _data;

    private readonly Func<short[]>? _read;
    private readonly WeakReference<short[]?> _lastRead = new(null);

    /// <summary>From −1 to 1, at the mixer's rate. May run on a worker.</summary>
    public Sample(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        if (left.Length != right.Length || left.Length == 0)
            throw new ArgumentException($"A sound needs two sides of equal length, not {left.Length} and {right.Length}.");

        Length = left.Length;

        // Music is large: it must not be moved when memory is tidied up.
        _data = GC.AllocateUninitializedArray<short>(left.Length * 2, pinned: true);

        for (int i = 0; i < left.Length; i++)
        {
            _data[2 * i] = Whole(left[i]);
            _data[2 * i + 1] = Whole(right[i]);
        }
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

    private short[] Read()
    {
        if (!_lastRead.TryGetTarget(out short[]? data))
            _lastRead.SetTarget(data = _read!());

        return data;
    }

    private static short Whole(float value) => (short)MathF.Round(Math.Clamp(value, -1, 1) * Loudest);
}

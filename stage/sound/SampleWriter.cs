using System.Runtime.InteropServices;

namespace Quillmarsh.Stage;

/// <summary>
/// Takes a long sound in parts, and gives them back until it is finished. It lies on the disk, since a few pieces of music would take as much memory as the whole game;
/// without room there it stays in memory.
/// </summary>
/// <param name="folder">Where there is room for it. Made if necessary.</param>
/// <param name="length">Frames of the whole sound.</param>
public sealed class SampleWriter(string folder, int length)
{
    private readonly short[] _frames = new short[2 * Sample.Stretch];
    private SampleFile? _file = SampleFile.TryCreate(folder, length);

    /// <summary>All frames, if there is no file.</summary>
    private short[]? _data;

    public int Length => length;

    /// <param name="first">The frame with which the part begins.</param>
    /// <param name="left">From −1 to 1, at the mixer's rate.</param>
    /// <param name="right">The same for the other side.</param>
    public void Write(int first, ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        for (int done = 0; done < left.Length; done += Sample.Stretch)
        {
            int count = Math.Min(Sample.Stretch, left.Length - done);
            var next = _frames.AsSpan(0, 2 * count);
            Sample.Join(left.Slice(done, count), right.Slice(done, count), next);

            if (_file?.TryWrite(first + done, next) != true)
                next.CopyTo(TakeIntoMemory().AsSpan(2 * (first + done)));
        }
    }

    public void Read(int first, Span<float> left, Span<float> right)
    {
        for (int done = 0; done < left.Length; done += Sample.Stretch)
        {
            int count = Math.Min(Sample.Stretch, left.Length - done);
            var next = _frames.AsSpan(0, 2 * count);

            if (_file != null)
                _file.Read(first + done, next);
            else
                TakeIntoMemory().AsSpan(2 * (first + done), next.Length).CopyTo(next);

            for (int i = 0; i < count; i++)
                (left[done + i], right[done + i]) = (next[2 * i] / Sample.Loudest, next[2 * i + 1] / Sample.Loudest);
        }
    }

    /// <summary>Nothing may be written afterwards.</summary>
    public Sample Finish() => _file != null ? new(_file, length) : new(TakeIntoMemory());

    /// <summary>Also what the file holds already, if the disk is full only now.</summary>
    private short[] TakeIntoMemory()
    {
        if (_data != null)
            return _data;

        _data = new short[2 * length];
        _file?.Read(0, _data);
        _file?.Dispose();
        _file = null;
        return _data;
    }
}

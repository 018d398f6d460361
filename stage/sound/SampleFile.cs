using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Quillmarsh.Stage;

/// <summary>A file with one long sound that nobody else knows. It goes when the sound goes, or at the latest with the program.</summary>
internal sealed class SampleFile
{
    public const int FrameBytes = 2 * sizeof(short);

    private readonly SafeFileHandle _file;

    private SampleFile(SafeFileHandle file) => _file = file;

    /// <summary>None without room on the disk; the log says why.</summary>
    /// <param name="folder">Made if necessary.</param>
    /// <param name="left">As long as the other side.</param>
    /// <param name="right">From −1 to 1.</param>
    public static SampleFile? TryWrite(string folder, ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        string path = Path.Combine(folder, $"{Guid.NewGuid():N}.tmp");

        try
        {
            Directory.CreateDirectory(folder);
            var options = OperatingSystem.IsWindows() ? FileOptions.DeleteOnClose : FileOptions.None;
            var file = File.OpenHandle(path, FileMode.CreateNew, FileAccess.ReadWrite, FileShare.Delete, options, (long)left.Length * FrameBytes);

            // Elsewhere an open file needs no name. So nothing stays behind, even if the program is killed.
            if (!OperatingSystem.IsWindows())
                File.Delete(path);

            Write(file, left, right);
            return new(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Music can't be laid on the disk and stays in memory. {error.Message}");
            return null;
        }
    }

    /// <summary>Silence if the disk fails: the game goes on.</summary>
    public static void Read(SafeFileHandle file, long place, Span<short> frames)
    {
        var bytes = MemoryMarshal.AsBytes(frames);

        try
        {
            for (int read; !bytes.IsEmpty && (read = RandomAccess.Read(file, bytes, place)) > 0; place += read)
                bytes = bytes[read..];
        }
        catch (IOException error)
        {
            Log.Error($"A sound can't be read. {error.Message}");
        }

        bytes.Clear();
    }

    public void Read(long first, Span<short> frames) => Read(_file, first * FrameBytes, frames);

    private static void Write(SafeFileHandle file, ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        short[] frames = new short[2 * Sample.Stretch];

        for (int first = 0; first < left.Length; first += Sample.Stretch)
        {
            int count = Math.Min(Sample.Stretch, left.Length - first);
            var next = frames.AsSpan(0, 2 * count);
            Sample.Join(left.Slice(first, count), right.Slice(first, count), next);
            RandomAccess.Write(file, MemoryMarshal.AsBytes(next), (long)first * FrameBytes);
        }
    }
}

using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Quillmarsh.Stage;

/// <summary>Where a finished sound lies on the disk.</summary>
/// <param name="file">Stays open as long as there is a sound that may be read from it.</param>
/// <param name="place">Of the first frame, in bytes.</param>
internal sealed class SampleFile(SafeFileHandle file, long place)
{
    public const int FrameBytes = 2 * sizeof(short);

    /// <summary>Into a file that nobody else knows; it goes when the sound goes, or at the latest with the program. None without room on the disk: the log says why.</summary>
    /// <param name="folder">Made if necessary.</param>
    /// <param name="left">As long as the other side.</param>
    /// <param name="right">From −1 to 1.</param>
    public static SampleFile? TryWrite(string folder, ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        string path = Path.Combine(folder, $"{Guid.NewGuid():N}.tmp");
        SafeFileHandle? file = null;

        try
        {
            Directory.CreateDirectory(folder);
            var options = OperatingSystem.IsWindows() ? FileOptions.DeleteOnClose : FileOptions.None;
            file = File.OpenHandle(path, FileMode.CreateNew, FileAccess.ReadWrite, FileShare.Delete, options, (long)left.Length * FrameBytes);

            // Elsewhere an open file needs no name. So nothing stays behind, even if the program is killed.
            if (!OperatingSystem.IsWindows())
                File.Delete(path);

            Write(file, left, right);
            return new(file, 0);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // What was begun takes the last room on the disk.
            file?.Dispose();
            Log.Warning($"Music can't be laid on the disk and stays in memory. {error.Message}");
            return null;
        }
    }

    /// <summary>Silence if the disk fails: the game goes on.</summary>
    public void Read(long first, Span<short> frames)
    {
        var bytes = MemoryMarshal.AsBytes(frames);
        long at = place + first * FrameBytes;

        try
        {
            for (int read; !bytes.IsEmpty && (read = RandomAccess.Read(file, bytes, at)) > 0; at += read)
                bytes = bytes[read..];
        }
        catch (IOException error)
        {
            Log.Error($"A sound can't be read. {error.Message}");
        }

        bytes.Clear();
    }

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

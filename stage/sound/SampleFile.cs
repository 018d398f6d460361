using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Quillmarsh.Stage;

/// <summary>Where a finished sound lies on the disk.</summary>
/// <param name="file">Stays open as long as there is a sound that may be read from it.</param>
/// <param name="place">Of the first frame, in bytes.</param>
internal sealed class SampleFile(SafeFileHandle file, long place) : IDisposable
{
    public const int FrameBytes = 2 * sizeof(short);

    /// <summary>A file that nobody else knows; it goes when the sound goes, or at the latest with the program. None without room on the disk: the log says why.</summary>
    /// <param name="folder">Made if necessary.</param>
    /// <param name="length">Frames to keep room for.</param>
    public static SampleFile? TryCreate(string folder, int length)
    {
        string path = Path.Combine(folder, $"{Guid.NewGuid():N}.tmp");
        SafeFileHandle? file = null;

        try
        {
            Directory.CreateDirectory(folder);
            var options = OperatingSystem.IsWindows() ? FileOptions.DeleteOnClose : FileOptions.None;
            file = File.OpenHandle(path, FileMode.CreateNew, FileAccess.ReadWrite, FileShare.Delete, options, (long)length * FrameBytes);

            // Elsewhere an open file needs no name. So nothing stays behind, even if the program is killed.
            if (!OperatingSystem.IsWindows())
                File.Delete(path);

            return new(file, 0);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            file?.Dispose();
            WarnOfFullDisk(error);
            return null;
        }
    }

    /// <summary>False if the disk is full: the log says so.</summary>
    public bool TryWrite(long first, ReadOnlySpan<short> frames)
    {
        try
        {
            RandomAccess.Write(file, MemoryMarshal.AsBytes(frames), place + first * FrameBytes);
            return true;
        }
        catch (IOException error)
        {
            WarnOfFullDisk(error);
            return false;
        }
    }

    public void Dispose() => file.Dispose();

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

    private static void WarnOfFullDisk(Exception error) => Log.Warning($"Music can't be laid on the disk and stays in memory. {error.Message}");
}

using System.Security.Cryptography;
using System.Text;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// Only one program may be open on a player's folder: a second one would write its options and statistics over those of the first.
/// The system takes the mark back when a program is gone, however it ended.
/// </summary>
internal static class OnlyCopy
{
    /// <summary>A copy that is just closing still has to save.</summary>
    private static readonly TimeSpan Moment = TimeSpan.FromSeconds(2);

    /// <summary>Bytes; far more than a mark takes.</summary>
    private const int LeastRoom = 1 << 16;

    private static Mutex? _mark;

    /// <summary>Before anything is read from the folder. Where no mark can be made, the program opens without one.</summary>
    /// <returns>False if another copy is open.</returns>
    public static bool TryBegin(string folder)
    {
        Mutex? mark = null;

        try
        {
            // Elsewhere the mark lies in a mapped file: without room for it the system would end the program. A /tmp without a limit tells no size.
            if (!OperatingSystem.IsWindows() && new DriveInfo("/tmp") is { TotalSize: > 0, AvailableFreeSpace: < LeastRoom })
                throw new IOException("There is no room in /tmp.");

            // A name can't hold a path.
            string name = "Emberveil-" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Path.GetFullPath(folder))));
            mark = new(initiallyOwned: false, name, new NamedWaitHandleOptions { CurrentUserOnly = true, CurrentSessionOnly = false });

            if (!mark.WaitOne(Moment))
                return false;
        }
        catch (AbandonedMutexException)
        {
            // The last copy was stopped before it could give the mark back. This one has it.
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or WaitHandleCannotBeOpenedException)
        {
            Log.Warning($"A second copy of the program won't be noticed. {error.Message}");
            mark = null;
        }

        _mark = mark;
        return true;
    }

    /// <summary>When everything is saved, on the thread that began.</summary>
    public static void End()
    {
        _mark?.ReleaseMutex();
        _mark = null;
    }
}

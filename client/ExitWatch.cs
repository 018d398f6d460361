using System.Diagnostics;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// Ends the program if it doesn't end by itself after its window has closed: a library that waits for what never comes would keep it running unseen.
/// What has to last is on the disk before.
/// </summary>
internal static class ExitWatch
{
    /// <summary>Usually it takes less than one, even on a busy machine.</summary>
    private const int Seconds = 10;

    public static void Begin() => new Thread(End) { Name = "Exit", IsBackground = true }.Start();

    private static void End()
    {
        Thread.Sleep(TimeSpan.FromSeconds(Seconds));
        Log.Error($"The program was still running {Seconds} seconds after its window had closed, so it was stopped.");
        using var program = Process.GetCurrentProcess();
        program.Kill();
    }
}

using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.Services;

/// <summary>Keeps the tests away from the saved games and preferences of whoever runs them, and from other tests that run at the same time.</summary>
internal static class PlayerFolder
{
#pragma warning disable CA2255 // It has to stand before the first test touches a preference.
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void Replace()
    {
        var players = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "players"));

        // Folders before processes: those of tests that begin right now aren't taken for old ones.
        var folders = players.GetDirectories();
        var others = Process.GetProcesses().Select(static process => process.Id).Where(static id => id != Environment.ProcessId);
        var running = others.Select(static id => id.ToString(CultureInfo.InvariantCulture)).ToHashSet();

        foreach (var folder in folders.Where(folder => !running.Contains(folder.Name)))
            Delete(folder);

        GameSerializer.PersistentDataPath = Path.Combine(players.FullName, Environment.ProcessId.ToString(CultureInfo.InvariantCulture));

        // They stay in the folder in which they were first asked for, and a test may have one of its own.
        _ = TypedPreferences.HasKey("");
    }

    private static void Delete(DirectoryInfo folder)
    {
        try
        {
            folder.Delete(recursive: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Other tests have begun in the same moment, and tidy up, too.
        }
    }
}

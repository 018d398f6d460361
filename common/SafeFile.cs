namespace Quillmarsh.Emberveil.Common;

/// <summary>Writes files so that no interruption leaves half of one: the old file stays until the new one is complete.</summary>
public static class SafeFile
{
    // Two programs may run at once, so each has a file of its own to write into. No search for saved games finds the name.
    private static readonly string UnfinishedName = $"unfinished-{Environment.ProcessId}.tmp";

    /// <summary>Longer than any program writes on one file.</summary>
    private static readonly TimeSpan AgeOfLeftovers = TimeSpan.FromDays(1);

    private static readonly Lock OneAtATime = new();

    // One for each thread: what a worker has waited for in vain, the player's game may still get.
    [ThreadStatic]
    private static Patience? _patience;

    /// <summary>Makes the folder if necessary. What goes wrong is thrown; the old file is untouched then.</summary>
    public static void Replace(string path, ReadOnlySpan<byte> content) => Replace(path, content, static (file, content) => file.Write(content));

    /// <summary>For files without which the game goes on: a failure is logged.</summary>
    public static bool TryReplace(string path, ReadOnlySpan<byte> content) => TryReplace(path, content, static (file, content) => file.Write(content));

    /// <summary>The same for what is too large to be held in memory.</summary>
    public static bool TryReplace(string path, Action<Stream> write) => TryReplace(path, write, static (file, write) => write(file));

    public static byte[] Read(string path) => Patience.Try(() => File.ReadAllBytes(path));

    /// <summary>Nothing happens if there is no such file.</summary>
    public static void Delete(string path) => Patience.Try(() => File.Delete(path));

    /// <summary>For a file that can't be read: a person may still get something out of it, so it makes room under another name.</summary>
    /// <returns>Whether nothing is lost when a new file takes the old name.</returns>
    public static bool TrySetAside(string path, string name)
    {
        try
        {
            if (File.Exists(path))
            {
                Patience.Try(() => File.Move(path, Path.Combine(Path.GetDirectoryName(path)!, name), overwrite: true));
                Log.Warning($"The damaged {Path.GetFileName(path)} is kept as {name}.");
            }

            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The damaged {Path.GetFileName(path)} can't be set aside. {error.Message}");
            return false;
        }
    }

    /// <summary>A program that is ended while it writes leaves its unfinished file behind. Call it once at the start.</summary>
    public static void DeleteLeftovers(string folder)
    {
        if (!Directory.Exists(folder))
            return;

        try
        {
            foreach (string path in Directory.GetFiles(folder, "unfinished-*.tmp"))
                if (DateTime.UtcNow - File.GetLastWriteTimeUtc(path) > AgeOfLeftovers)
                    Discard(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Failed to look for unfinished files. Reason: {error.Message}");
        }
    }

    private static Patience Patience => _patience ??= new(OperatingSystem.IsWindows());

    private static void Replace<T>(string path, T content, Action<Stream, T> write)
        where T : allows ref struct
    {
        string folder = Path.GetDirectoryName(Path.GetFullPath(path))!;
        string unfinished = Path.Combine(folder, UnfinishedName);

        lock (OneAtATime)
        {
            try
            {
                Directory.CreateDirectory(folder);
                WriteToDisk(unfinished, content, write);
                Patience.Try(() => File.Move(unfinished, path, overwrite: true));
            }
            catch
            {
                Discard(unfinished);
                throw;
            }
        }
    }

    private static bool TryReplace<T>(string path, T content, Action<Stream, T> write)
        where T : allows ref struct
    {
        try
        {
            Replace(path, content, write);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Could not write {Path.GetFileName(path)}. {error.Message}");
            return false;
        }
    }

    private static void WriteToDisk<T>(string path, T content, Action<Stream, T> write)
        where T : allows ref struct
    {
        using var file = Patience.Try(() => new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.None));
        write(file, content);
        file.Flush(flushToDisk: true);
    }

    /// <summary>On a full disk, what was begun would keep the next file from its place.</summary>
    private static void Discard(string unfinished)
    {
        try
        {
            if (File.Exists(unfinished))
                Delete(unfinished);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Failed to delete an unfinished file. Reason: {error.Message}");
        }
    }
}

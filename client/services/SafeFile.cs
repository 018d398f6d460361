namespace Quillmarsh.Emberveil.View;

/// <summary>Writes files so that an interruption never leaves half of one: the old file stays until the new one is complete.</summary>
internal static class SafeFile
{
    private const string UnfinishedExtension = ".tmp";

    /// <summary>Makes the folder if necessary. A failure is logged.</summary>
    public static bool TryReplace(string path, ReadOnlySpan<byte> content)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);

            using (var file = new FileStream(path + UnfinishedExtension, FileMode.Create, FileAccess.Write, FileShare.None))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }

            File.Move(path + UnfinishedExtension, path, overwrite: true);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Could not write {Path.GetFileName(path)}. {error.Message}");
            return false;
        }
    }
}

using System.Text;
using System.Text.Json;

namespace Quillmarsh.Emberveil.View;

/// <summary>Keeps the events in a file on this machine, one JSON line each. Nothing ever leaves it.</summary>
internal sealed class LocalAnalytics(string folder) : IAnalyticsService
{
    public const string FileName = "analytics.jsonl";

    /// <summary>Bytes. The older half makes room for new lines.</summary>
    public const int LargestSize = 1024 * 1024;

    private string FilePath => Path.Combine(folder, FileName);

    public AnalyticsResult Send(AnalyticsEvent kind, string? name = null, IReadOnlyDictionary<string, object>? parameters = null)
    {
        byte[] line = Encoding.UTF8.GetBytes(JsonSerializer.Serialize(new { time = DateTime.UtcNow, kind = kind.ToString(), name, parameters }) + "\n");

        try
        {
            Directory.CreateDirectory(folder);
            MakeRoom(line.Length);
            using var file = new FileStream(FilePath, FileMode.Append, FileAccess.Write, FileShare.Read);
            file.Write(line);
            return AnalyticsResult.Ok;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return AnalyticsResult.NotWritten;
        }
    }

    private void MakeRoom(int length)
    {
        if (new FileInfo(FilePath) is not { Exists: true } file || file.Length + length <= LargestSize)
            return;

        byte[] lines = File.ReadAllBytes(FilePath);
        int half = Array.IndexOf(lines, (byte)'\n', lines.Length - LargestSize / 2) + 1;
        SafeFile.TryReplace(FilePath, lines.AsSpan(half));
    }
}

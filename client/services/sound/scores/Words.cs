namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>Reads tables of text: one thing a line, "//" begins a remark.</summary>
internal static class Words
{
    public static IEnumerable<string> Lines(string text) =>
        text.Split('\n').Select(line => line.Split("//")[0].TrimEnd()).Where(line => line.Length > 0);

    public static string[] Of(string line) => line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>What stands before the first bar line, and then each bar.</summary>
    public static string[] Bars(string line) => line.Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
}

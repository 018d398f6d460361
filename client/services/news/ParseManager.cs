using System.Text.Json;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Where the news come from: a file that is part of the game. It is ready at once and needs no network.</summary>
public sealed class ParseManager
{
    public const string NewsFile = "texts/news";

    public static ParseManager Instance { get; } = new();
    public static ParseManager Client => Instance;
    public static bool Initialized => true;

    public static DateTime UnixTimeStampToDateTime(double seconds) => DateTime.UnixEpoch.AddSeconds(seconds);

    /// <summary>Only records that may be shown at all. Damaged ones are reported and left out; without any the menu stays as it is.</summary>
    public IReadOnlyList<NewsItem> FindNews()
    {
        try
        {
            if (Assets.Text(NewsFile) is not { } text)
                return [];

            using var file = JsonDocument.Parse(text);
            return [.. file.RootElement.EnumerateArray().Where(static record => record.ValueKind == JsonValueKind.Object).Select(static record => new NewsItem(record.Clone())).Where(static item => item.Weight > 0)];
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or IOException)
        {
            Log.Warning("The news can't be read. " + error.Message);
            return [];
        }
    }
}

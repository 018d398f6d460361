using System.Globalization;

namespace Quillmarsh.Emberveil.View;

/// <summary>Values that a service may change from afar. The game runs without one: what arrives are always the defaults.</summary>
public sealed class RemoteSettings
{
    public enum Source
    {
        Default,
        Cached,
        Remote
    }

    public static event Action<RemoteSettings>? FetchCompleted;

    public Source Origin { get; init; }
    public string Status { get; init; } = "None";
    public string EnvironmentID { get; init; } = "";
    public IReadOnlyDictionary<string, string> Values { get; init; } = new Dictionary<string, string>();

    public static void Fetch() => FetchCompleted?.Invoke(new());

    public float GetFloat(string key, float defaultValue) =>
        float.TryParse(Values.GetValueOrDefault(key), CultureInfo.InvariantCulture, out float value) ? value : defaultValue;
}

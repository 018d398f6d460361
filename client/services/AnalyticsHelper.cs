/*
 * Passes usage events to an analytics service and notes them in the log. Standard events, custom
 * events and the first interaction take separate paths that all end in Send. Send drops everything
 * until Initialize has enabled the service, and nothing is queued, so earlier events are lost.
 * Custom events get as far as Send only when marked important. The service itself is created with
 * the first event that is really sent.
 */
using System.Globalization;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Reports how the program is used. Before it is initialized, and for unimportant events, there is only a line in the log.</summary>
public abstract class AnalyticsHelper
{
    private const string FirstInteractionKey = "FirstInteraction";

    private static bool _initialized;

    public static bool ServiceEnabled { get; private set; }

    /// <summary>
    /// One that is set before the first event is kept, since Send creates its own only when this is
    /// null.
    /// </summary>
    internal static IAnalyticsService? Service { get; set; }

    /// <summary>Only the first call counts.</summary>
    public static void Initialize(bool enableService)
    {
        if (_initialized)
            return;

        Log.Debug("AnalyticsHelper Initialize");
        _initialized = true;
        ServiceEnabled = enableService;
    }

    public static void LogStartupEvent(string platform, string store, bool isProduction, bool isBeta) => Send(AnalyticsEvent.Custom, "Startup", new Dictionary<string, object>
    {
        ["platform"] = platform,
        ["store"] = store,
        ["production"] = isProduction,
        ["beta"] = isBeta,
    });

    /// <summary>
    /// The scene is the one active at the time of the call: "Open" in a scene named Menu becomes
    /// "Menu Open".
    /// </summary>
    public static void LogEvent(string name, bool prependSceneName = false, bool important = false) =>
        LogCustomEvent(prependSceneName ? $"{Scenes.Active?.Name} {name}" : name, null, important);

    public static void LogEvent(string name, IReadOnlyDictionary<string, object> parameters, bool important = false) => LogCustomEvent(name, parameters, important);

    public static void LogBooleanEvent(string name, bool value, bool important = false) =>
        LogEvent(name, new Dictionary<string, object> { ["value"] = value }, important);

    /// <summary>Only the first one of an installation is sent.</summary>
    public static void LogFirstInteraction(string name)
    {
        Log.Debug("Analytics LogFirstInteraction: " + name);

        // The service is checked before the key, so an interaction while it is off doesn't use up
        // the only one that counts.
        if (!ServiceEnabled || TypedPreferences.HasKey(FirstInteractionKey))
            return;

        // Marked and saved before sending, so an event that can't be written is not tried again at
        // the next interaction.
        TypedPreferences.SetString(FirstInteractionKey, name);
        TypedPreferences.Save();
        Log.Debug("Analytics LogFirstInteraction actually logging the event for the first time.");
        Send(AnalyticsEvent.FirstInteraction, name);
    }

    public static void LogAchievementUnlocked(string achievement) => LogStandardEvent(AnalyticsEvent.AchievementUnlocked, achievement);
    public static void LogScreenVisit(string screenName) => LogStandardEvent(AnalyticsEvent.ScreenVisit, screenName);
    public static void LogTutorialStart() => LogStandardEvent(AnalyticsEvent.TutorialStart);
    /// <summary>
    /// The index travels as the event's name, in the same digits whatever the language of the
    /// system.
    /// </summary>
    public static void LogTutorialStep(int stepIndex) => LogStandardEvent(AnalyticsEvent.TutorialStep, stepIndex.ToString(CultureInfo.InvariantCulture));
    public static void LogTutorialSkip() => LogStandardEvent(AnalyticsEvent.TutorialSkip);
    public static void LogTutorialComplete() => LogStandardEvent(AnalyticsEvent.TutorialComplete);

    /// <summary>Back to the state before <see cref="Initialize"/>, for tests.</summary>
    internal static void Reset()
    {
        _initialized = false;
        ServiceEnabled = false;
        Service = null;
    }

    protected static void Send(AnalyticsEvent kind, string? name = null, IReadOnlyDictionary<string, object>? parameters = null)
    {
        if (!ServiceEnabled)
            return;

        Service ??= new LocalAnalytics(GameSerializer.PersistentDataPath);

        // A failure ends as a warning in the log; callers get no result and go on.
        if (Service.Send(kind, name, parameters) is var result and not AnalyticsResult.Ok)
            Log.Warning($"The analytics event {kind} {name} failed: {result}");
    }

    private static void LogStandardEvent(AnalyticsEvent kind, string? name = null)
    {
        // Send makes the same check, but without this one the log would show events that go
        // nowhere.
        if (!ServiceEnabled)
            return;

        Log.Debug(name == null ? $"Analytics Log{kind}" : $"Analytics Log{kind}: {name}");
        Send(kind, name);
    }

    private static void LogCustomEvent(string name, IReadOnlyDictionary<string, object>? parameters, bool important)
    {
        Log.Debug("Analytics event: " + name);

        // Only the name was logged above; the parameters are seen by the service alone, and only
        // for important events.
        if (important)
            Send(AnalyticsEvent.Custom, name, parameters);
    }
}

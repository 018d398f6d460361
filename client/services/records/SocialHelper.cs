using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// What any game needs to remember a player's deeds: achievements, which a games service keeps, and counters among the preferences.
/// The game itself derives from it and names them.
/// </summary>
public partial class SocialHelper
{
    private static readonly Queue<Action<bool, string?>> _authCallbacks = new();

    private static SocialHelper? _instance;
    private static bool _initialized;
    private static bool _authenticating;

    // Both ways between the service's names of achievements and our own.
    private static Dictionary<string, string>? _serviceIDMap;
    private static Dictionary<string, string>? _serviceIDReverseMap;

    public static SocialHelper? Instance => _instance;

    /// <summary>Not in a game that was started without the menus: such a game counts for nobody.</summary>
    public static bool IsInitialized => _initialized;

    internal static IGamesService? Service { get; set; }

    public static void SetInstanceIfNull(SocialHelper instance) => _instance ??= instance;

    /// <summary>Only the first call counts.</summary>
    public static void InitializeStuff()
    {
        if (_instance == null)
            Log.Error("SocialHelper.InitializeStuff called without setting instance!");

        if (_initialized)
            return;

        Service ??= LocalGamesService.Open();
        SetupIDMappings();
        _initialized = true;
    }

    public static void SetupIDMappings()
    {
        if (_serviceIDMap != null || _serviceIDReverseMap != null || _instance == null)
            return;

        (_serviceIDMap, _serviceIDReverseMap) = ([], []);
        _instance.AddServiceAchievementMappings();
        _instance.AddServiceLeaderboardMappings();
        _instance.AddDesktopLeaderboardMappings();
    }

    public static void AddServiceMapping(string serviceID, string ourID)
    {
        _serviceIDMap![serviceID] = ourID;
        _serviceIDReverseMap![ourID] = serviceID;
    }

    /// <summary>Without a name of its own at the service, an achievement is called the same there.</summary>
    public static string GetServiceID(string ourID) => _serviceIDReverseMap?.GetValueOrDefault(ourID) ?? ourID;

    public static string GetOurID(string serviceID) => _serviceIDMap?.GetValueOrDefault(serviceID) ?? serviceID;

    public static List<string> GetOurIDs() => [.. (_serviceIDReverseMap?.Keys ?? Enumerable.Empty<string>()).Order(StringComparer.Ordinal)];

    public static bool IsAuthenticated()
    {
        if (_initialized)
            return Service is { HasLocalUser: true, IsAuthenticated: true, UserID.Length: > 0, UserName.Length: > 0 };

        Log.Error("SocialHelper.IsAuthenticated called before initialization!");
        return false;
    }

    public static void AuthenticateIfNecessary(Action<bool, string?>? callback)
    {
        if (!_initialized)
        {
            Log.Error("SocialHelper.AuthenticateIfNecessary called before initialization!");
            return;
        }

        if (IsAuthenticated())
        {
            Log.Debug("SocialHelper.AuthenticateIfNecessary already authenticated, just calling back.");
            callback?.Invoke(true, null);
            return;
        }

        Log.Debug("SocialHelper.AuthenticateIfNecessary not authenticated, running Authenticate.");
        Authenticate(callback);
    }

    /// <summary>One sign-in at a time: whoever asks meanwhile gets its answer.</summary>
    public static void Authenticate(Action<bool, string?>? callback)
    {
        if (!_initialized)
        {
            Log.Error("SocialHelper.Authenticate called before initialization!");
            return;
        }

        if (Service is not { HasLocalUser: true })
        {
            const string problem = "SocialHelper.Authenticate: the local user is missing.";
            Log.Error(problem);
            callback?.Invoke(false, problem);
            return;
        }

        if (callback != null)
        {
            Log.Debug("SocialHelper.Authenticate recording callback.");
            _authCallbacks.Enqueue(callback);
        }

        if (_authenticating)
        {
            Log.Debug("SocialHelper.Authenticate is already authenticating, doing nothing.");
            return;
        }

        _authenticating = true;
        Log.Debug("SocialHelper.Authenticate initiating authentication.");
        Service.Authenticate(HandleAuthenticate);
    }

    /// <summary>Callbacks that come while the others are called are answered, too.</summary>
    public static void HandleAuthenticate(bool success, string? error)
    {
        Log.Debug($"SocialHelper.HandleAuthenticate: Authenticate result: {success} {error}");
        Log.Debug($"SocialHelper.HandleAuthenticate: Number of callbacks: {_authCallbacks.Count}");

        while (_authCallbacks.TryDequeue(out var callback))
            callback(success, error);

        Log.Debug("SocialHelper.HandleAuthenticate: Authentication callbacks finished.");
        _authenticating = false;
    }

    /// <summary>Back to the state before <see cref="InitializeStuff"/>, for tests.</summary>
    internal static void Reset()
    {
        (_instance, Service, _serviceIDMap, _serviceIDReverseMap) = (null, null, null, null);
        (_initialized, _authenticating) = (false, false);
        _authCallbacks.Clear();
    }

    protected virtual void AddServiceAchievementMappings()
    {
    }

    protected virtual void AddServiceLeaderboardMappings()
    {
    }

    protected virtual void AddDesktopLeaderboardMappings()
    {
    }
}

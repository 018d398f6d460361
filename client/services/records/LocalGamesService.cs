using System.Text.Json;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Keeps the achievements in a file on this machine, whose player needs no account.</summary>
internal sealed class LocalGamesService : IGamesService
{
    public const string FileName = "achievements.json";
    public const string DamagedFileName = "achievements-damaged.json";
    private const double Complete = 100;

    private static readonly JsonSerializerOptions Layout = new() { WriteIndented = true };

    private readonly string _folder;
    private readonly SortedDictionary<string, double> _percents;

    // The last attempt may come from the thread that ends the program.
    private readonly Lock _oneAtATime = new();
    private bool _hasChanged;

    /// <summary>The old file can't be read, and another program may keep it where it is.</summary>
    private bool _isUnread;

    /// <summary>A file that can't be read is set aside.</summary>
    public LocalGamesService(string folder)
    {
        _folder = folder;
        _percents = Read();
    }

    /// <summary>The player's own, in the folder of his saved games. What couldn't be written is tried once more when the program ends.</summary>
    public static LocalGamesService Open()
    {
        var service = new LocalGamesService(GameSerializer.PersistentDataPath);
        AppDomain.CurrentDomain.ProcessExit += (_, _) => service.SaveChanges();
        return service;
    }

    public bool HasLocalUser => true;
    public bool IsAuthenticated => true;
    public string UserID => "local";
    public string UserName => "Player";

    /// <summary>The old file couldn't be read and was set aside.</summary>
    public bool WasDamaged { get; private set; }

    private string FilePath => Path.Combine(_folder, FileName);

    /// <summary>Answers in the next frame, as whoever asks expects of a service.</summary>
    public void Authenticate(Action<bool, string?> callback)
    {
        var answer = new Node(nameof(Authenticate));
        Scenes.Keep(answer);
        answer.Add<CanvasGroup>().Schedule(nameof(Authenticate), 0, () =>
        {
            answer.Destroy();
            callback(true, null);
        });
    }

    /// <summary>What a full disk has refused is tried again with the next report.</summary>
    public void ReportProgress(string achievement, double percent, Action<bool> callback)
    {
        lock (_oneAtATime)
        {
            if (percent > GetProgress(achievement))
            {
                _percents[achievement] = Math.Min(percent, Complete);
                _hasChanged = true;
            }
        }

        callback(SaveChanges());
    }

    public void CorrectProgress(string achievement, double percent)
    {
        lock (_oneAtATime)
        {
            double before = GetProgress(achievement);

            if (before >= Complete || before == percent)
                return;

            _percents[achievement] = percent;
            _hasChanged = true;
        }

        SaveChanges();
    }

    public double GetProgress(string achievement) => _percents.GetValueOrDefault(achievement);

    /// <summary>False if something is still only in memory.</summary>
    public bool SaveChanges()
    {
        lock (_oneAtATime)
        {
            if (_hasChanged)
                _hasChanged = !(MakeRoom() && SafeFile.TryReplace(FilePath, JsonSerializer.SerializeToUtf8Bytes(_percents, Layout)));

            return !_hasChanged;
        }
    }

    private SortedDictionary<string, double> Read()
    {
        try
        {
            if (File.Exists(FilePath))
                return new(JsonSerializer.Deserialize<Dictionary<string, double>>(SafeFile.Read(FilePath)) ?? [], StringComparer.Ordinal);
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            _isUnread = true;
            Log.Error($"The achievements can't be read. {error.Message}");
            _ = MakeRoom();
        }

        return new(StringComparer.Ordinal);
    }

    /// <returns>Whether a new file may take the place of the old one.</returns>
    private bool MakeRoom()
    {
        if (_isUnread && SafeFile.TrySetAside(FilePath, DamagedFileName))
            (_isUnread, WasDamaged) = (false, true);

        return !_isUnread;
    }
}

using System.Collections.Concurrent;
using System.Text.Json;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// Texts, whole numbers and fractions under their keys, kept in one file that a person can read.
/// A fraction always has a point or an exponent, which tells it from a whole number.
/// </summary>
internal sealed class PreferenceStore
{
    public const string FileName = "preferences.json";
    public const string DamagedFileName = "preferences-damaged.json";

    private static readonly JsonWriterOptions Layout = new() { Indented = true };
    private static PreferenceStore? _current;

    private readonly string _folder;

    // The last save may come from the thread that ends the program.
    private readonly ConcurrentDictionary<string, object> _values = [];
    private bool _hasChanged;

    /// <summary>The old file can't be read, and another program may keep it where it is.</summary>
    private bool _isUnread;

    /// <summary>A file that can't be read is set aside; the game goes on with its defaults.</summary>
    public PreferenceStore(string folder)
    {
        _folder = folder;

        if (!File.Exists(FilePath))
            return;

        try
        {
            Read(SafeFile.Read(FilePath));
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or InvalidDataException or IOException or UnauthorizedAccessException)
        {
            _values.Clear();
            _isUnread = true;
            Log.Error($"The preferences can't be read, so the defaults apply. {error.Message}");
            _ = MakeRoom();
        }
    }

    /// <summary>The player's own, in the folder of his saved games. What has changed is written at the latest when the program ends.</summary>
    public static PreferenceStore Current
    {
        get
        {
            if (_current != null)
                return _current;

            SafeFile.DeleteLeftovers(GameSerializer.PersistentDataPath);
            _current = new(GameSerializer.PersistentDataPath);
            AppDomain.CurrentDomain.ProcessExit += (_, _) => _current.SaveChanges();
            return _current;
        }
    }

    /// <summary>The last attempt was in vain, and what has changed is only in memory.</summary>
    public bool HasFailedToSave { get; private set; }

    /// <summary>The old file couldn't be read and was set aside.</summary>
    public bool WasDamaged { get; private set; }

    private string FilePath => Path.Combine(_folder, FileName);

    public object? Find(string key) => _values.GetValueOrDefault(key);

    public void Set(string key, object value)
    {
        if (value is float number && !float.IsFinite(number))
        {
            Log.Error($"The preference {key} can't be {number}.");
            return;
        }

        _values[key] = value;
        _hasChanged = true;
    }

    public void Remove(string key) => _hasChanged |= _values.TryRemove(key, out _);

    public void Clear()
    {
        _values.Clear();
        _hasChanged = true;
    }

    public void Save() => _hasChanged = HasFailedToSave = !(MakeRoom() && SafeFile.TryReplace(FilePath, Write()));

    private void SaveChanges()
    {
        if (_hasChanged)
            Save();
    }

    private void Read(byte[] file)
    {
        using var document = JsonDocument.Parse(file);

        if (document.RootElement.ValueKind != JsonValueKind.Object)
            throw new InvalidDataException("The file holds no list of preferences.");

        foreach (var entry in document.RootElement.EnumerateObject())
        {
            if (Value(entry.Value) is { } value)
                _values[entry.Name] = value;
            else
                Log.Warning($"The preference {entry.Name} has a value that makes no sense: {entry.Value.GetRawText()}");
        }
    }

    private static object? Value(JsonElement element)
    {
        if (element.ValueKind == JsonValueKind.String)
            return element.GetString();

        if (element.ValueKind != JsonValueKind.Number)
            return null;

        bool isFraction = element.GetRawText().AsSpan().ContainsAny('.', 'e', 'E');

        if (!isFraction)
            return element.TryGetInt32(out int number) ? number : null;

        return element.TryGetSingle(out float fraction) && float.IsFinite(fraction) ? fraction : null;
    }

    private byte[] Write()
    {
        using var file = new MemoryStream();

        using (var writer = new Utf8JsonWriter(file, Layout))
        {
            writer.WriteStartObject();

            foreach (var (key, value) in _values.OrderBy(entry => entry.Key, StringComparer.Ordinal))
                WriteEntry(writer, key, value);

            writer.WriteEndObject();
        }

        return file.ToArray();
    }

    private static void WriteEntry(Utf8JsonWriter writer, string key, object value)
    {
        if (value is string text)
            writer.WriteString(key, text);
        else if (value is int number)
            writer.WriteNumber(key, number);
        else
        {
            string digits = $"{value:R}";
            writer.WritePropertyName(key);
            writer.WriteRawValue(digits.AsSpan().ContainsAny('.', 'E') ? digits : digits + ".0");
        }
    }

    /// <returns>Whether a new file may take the place of the old one.</returns>
    private bool MakeRoom()
    {
        if (_isUnread && SafeFile.TrySetAside(FilePath, DamagedFileName))
            (_isUnread, WasDamaged) = (false, true);

        return !_isUnread;
    }
}

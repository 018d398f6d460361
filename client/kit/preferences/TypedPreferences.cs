using System.Globalization;

namespace Quillmarsh.Emberveil.View;

/// <summary>The way to every setting, counter and remembered choice of the player.</summary>
public static class TypedPreferences
{
    private const string EditorPrefix = "editor-";

    /// <summary>Keeps what a developer's tools remember apart from the player's own preferences.</summary>
    public static bool IsEditor { get; set; }

    public static bool HasFailedToSave => Store.HasFailedToSave;

    public static bool WereDamaged => Store.WasDamaged;

    private static PreferenceStore Store => PreferenceStore.Current;

    /// <summary>The key that is really used.</summary>
    public static string TransformKey(string key) => IsEditor ? EditorPrefix + key : key;

    public static bool HasKey(string key) => Store.Find(TransformKey(key)) != null;
    public static void DeleteKey(string key) => Store.Remove(TransformKey(key));
    public static void DeleteAll() => Store.Clear();
    public static void Save() => Store.Save();

    public static string GetString(string key) => GetString(key, "");
    public static string GetString(string key, string defaultValue) => Store.Find(TransformKey(key)) as string ?? defaultValue;
    public static void SetString(string key, string value) => Store.Set(TransformKey(key), value);

    public static int GetInt(string key, int defaultValue = 0) => Store.Find(TransformKey(key)) is int value ? value : defaultValue;
    public static void SetInt(string key, int value) => Store.Set(TransformKey(key), value);

    /// <summary>A whole number counts, too: that is how a person writes it into the file.</summary>
    public static float GetFloat(string key, float defaultValue = 0) => Store.Find(TransformKey(key)) switch
    {
        float value => value,
        int value => value,
        _ => defaultValue,
    };

    public static void SetFloat(string key, float value) => Store.Set(TransformKey(key), value);

    /// <summary>Only the number 1 is true.</summary>
    public static bool GetBool(string key, bool defaultValue = false) => GetInt(key, defaultValue ? 1 : 0) == 1;

    public static void SetBool(string key, bool value) => SetInt(key, value ? 1 : 0);

    /// <summary>None if there is no such key, or for a type that preferences can't have.</summary>
    public static object? GetValue(string key, Type type)
    {
        if (!HasKey(key))
            return null;

        return Type.GetTypeCode(type) switch
        {
            TypeCode.Boolean => GetBool(key),
            TypeCode.Int32 => GetInt(key),
            TypeCode.Single => GetFloat(key),
            TypeCode.Double => (double)GetFloat(key),
            TypeCode.String => GetString(key),
            _ => null,
        };
    }

    public static void SetValue(string key, object value)
    {
        switch (value)
        {
            case bool flag:
                SetBool(key, flag);
                break;
            case int number:
                SetInt(key, number);
                break;
            case float number:
                SetFloat(key, number);
                break;
            case double number:
                SetFloat(key, (float)number);
                break;
            default:
                SetString(key, value.ToString() ?? "");
                break;
        }
    }

    /// <summary>Hidden from a curious look into the file, not safe: no place for secrets.</summary>
    public static string? GetProtectedString(string key, string? defaultValue = null)
    {
        string stored = GetString(key);
        return stored.Length == 0 ? defaultValue : new MyObfuscator().Unobfuscate(stored);
    }

    /// <summary>What can't be hidden isn't stored at all.</summary>
    public static void SetProtectedString(string key, string text)
    {
        if (new MyObfuscator().Obfuscate(text) is { } hidden)
            SetString(key, hidden);
    }

    /// <summary>The default only stands for a missing value; one that is no number is 0.</summary>
    public static int GetProtectedInt(string key, int defaultValue)
    {
        string? text = GetProtectedString(key);

        if (string.IsNullOrEmpty(text))
            return defaultValue;

        return int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value) ? value : 0;
    }

    public static void SetProtectedInt(string key, int value) => SetProtectedString(key, value.ToString(CultureInfo.InvariantCulture));
}

namespace Quillmarsh.Emberveil.Common.Serialization;

/// <summary>Writes and reads single values of a saved object.</summary>
public static class SerializationHelper
{
    /// <summary>The field in which the compiler keeps the value of an automatic property. Saved games hold these names.</summary>
    public static string GetFieldName(string propertyName) => $"<{propertyName}>k__BackingField";

    public static void SaveField<T>(SerializationRecord info, string fieldName, T? value) => info.Add(fieldName, typeof(T), value);

    public static void SaveProperty<T>(SerializationRecord info, string propertyName, T? value) =>
        SaveField(info, GetFieldName(propertyName), value);

    /// <summary>The default stands in for an optional value that is not there or of another type; a required one throws.</summary>
    public static T? TryLoadProperty<T>(SerializationRecord info, string propertyName, bool optional = false, T? defaultValue = default)
    {
        string name = GetFieldName(propertyName);
        return optional && !info.Holds<T>(name) ? defaultValue : info.Get<T>(name);
    }

    public static void PrintInfo(SerializationRecord info) =>
        Log.Debug($"Info has {info.Count} keys: {string.Concat(info.Names.Select(name => name + ", "))}");
}

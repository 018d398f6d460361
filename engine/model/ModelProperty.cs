namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>One named value that a rule keeps on a model object.</summary>
public sealed class ModelProperty(string key, int? intValue = null, bool? boolValue = null, string? stringValue = null)
{
    public string Key = key;
    public int? IntValue = intValue;
    public bool? BoolValue = boolValue;
    public string? StringValue = stringValue;

    public string ToFriendlyString() => $"{Key}: {IntValue?.ToString() ?? BoolValue?.ToString() ?? StringValue ?? "No Value"}";
}

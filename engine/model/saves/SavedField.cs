using System.Reflection;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>One field of a class that is saved.</summary>
internal sealed class SavedField(FieldInfo field, bool isRequired)
{
    /// <summary>It stands in the files.</summary>
    public string Name => field.Name;

    /// <summary>The game can't do without a value here.</summary>
    public bool IsRequired => isRequired;

    public SavedValue Value { get; } = SavedValue.For(field.FieldType);

    public object? Get(object owner) => field.GetValue(owner);

    public void Set(object owner, object? value) => field.SetValue(owner, value);
}

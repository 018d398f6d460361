using System.Reflection;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>One field of a class that is saved.</summary>
internal sealed class SavedField(FieldInfo info, bool isRequired)
{
    /// <summary>It stands in the files.</summary>
    public string Name => info.Name;

    /// <summary>For messages: the name without what the compiler puts around that of a property.</summary>
    public string Title => Name.TrimStart('<', '_').Split('>')[0];

    /// <summary>The game can't do without a value here.</summary>
    public bool IsRequired => isRequired;

    public SavedValue Value { get; } = SavedValue.For(info.FieldType);

    public object? Get(object owner) => info.GetValue(owner);

    public void Set(object owner, object? value) => info.SetValue(owner, value);
}

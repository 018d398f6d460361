namespace Quillmarsh;

/// <summary>Materials by name that a tool may change.</summary>
public sealed class EditableOrderedDictionary_string_Material
{
    public OrderedDictionary_string_Material Dictionary = [];
}

namespace Quillmarsh;

/// <summary>Colours by name that a tool may change.</summary>
public sealed class EditableOrderedDictionary_string_Color
{
    public OrderedDictionary_string_Color Dictionary = [];
}

namespace Quillmarsh;

/// <summary>Materials by name.</summary>
public sealed class MaterialLibrary
{
    public OrderedDictionary_string_Material materials = [];
}

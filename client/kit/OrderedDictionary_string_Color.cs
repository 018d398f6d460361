using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>Colours by name, in the order in which they were added.</summary>
public sealed class OrderedDictionary_string_Color : OrderedDictionary<string, Color>;

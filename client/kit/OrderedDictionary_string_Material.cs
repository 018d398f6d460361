using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>Materials by name, in the order in which they were added.</summary>
public sealed class OrderedDictionary_string_Material : OrderedDictionary<string, Material>;

namespace Quillmarsh.Stage;

/// <summary>How a piece of a text looks: what the open tags make of the label's own look.</summary>
internal readonly record struct TextStyle(Weight Weight, float Size = 1, Color? Color = null, TextLength Rise = default, bool IsSlanted = false, bool IsSmallCaps = false);

namespace Quillmarsh.Stage;

/// <summary>The smallest part of a text that lines are built from.</summary>
internal readonly record struct TextPiece(TextPieceKind Kind, TextStyle Style, int Start, ShapedText? Shape = null, Sprite? Icon = null, TextLength Length = default);

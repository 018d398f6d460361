namespace Quillmarsh.Stage;

/// <summary>A piece of text as glyphs: their numbers, advances in shares of the size, and the characters they stand for.</summary>
internal sealed record ShapedText(ushort[] Glyphs, float[] Advances, int[] Characters, float Width);

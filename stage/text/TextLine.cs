namespace Quillmarsh.Stage;

/// <summary>One laid line: its signs, its characters, its width, and its places below the top of the text.</summary>
internal readonly record struct TextLine(int FirstSign, int SignCount, int FirstCharacter, int EndCharacter, float Width, float Top, float Height, float Baseline);

namespace Quillmarsh.Stage;

/// <summary>A length inside a text: canvas units plus a share of the text's size.</summary>
internal readonly record struct TextLength(float Units, float Em)
{
    public float At(float size) => Units + Em * size;

    public static TextLength operator +(TextLength a, TextLength b) => new(a.Units + b.Units, a.Em + b.Em);

    /// <summary>"15", "0.5em", "-1em", "20px".</summary>
    public static bool TryRead(ReadOnlySpan<char> text, out TextLength length)
    {
        bool isEm = text.EndsWith("em");

        if (isEm || text.EndsWith("px"))
            text = text[..^2];

        bool isNumber = float.TryParse(text, out float value) && float.IsFinite(value);
        length = isEm ? new(0, value) : new(value, 0);
        return isNumber;
    }
}

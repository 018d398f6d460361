namespace Quillmarsh.Stage;

/// <summary>A glyph or icon in its place: the pen's distance from the line's left end and below the top of the text. Without a colour it takes the label's.</summary>
internal struct TextSign
{
    public Face? Face;
    public Sprite? Icon;
    public ushort Glyph;
    public bool IsSlanted;
    public float X, Baseline;

    /// <summary>Of a glyph: the size of its text. Of an icon: its height.</summary>
    public float Size;
    public float Width;
    public Color? Color;

    /// <summary>The character it stands for.</summary>
    public int Character;
}

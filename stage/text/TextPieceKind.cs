namespace Quillmarsh.Stage;

/// <summary>What a piece of a text does to the line.</summary>
internal enum TextPieceKind
{
    Word,
    Icon,
    /// A line may end here.
    Blank,
    /// Moves the pen, backwards too.
    Move,
    /// This line goes on at a distance from the left side, and the next ones begin there.
    Indent,
    LineEnd
}

namespace Quillmarsh.Stage;

/// <summary>What a piece of a text does to the line.</summary>
internal enum TextPieceKind
{
    Word,
    Icon,

    /// <summary>A line may end here.</summary>
    Blank,

    /// <summary>Moves the pen, backwards too.</summary>
    Move,

    /// <summary>This line goes on at a distance from the left side, and the next ones begin there.</summary>
    Indent,
    LineEnd
}

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A kind of piece as card texts name it: which pieces it means, and the token that stands for it in texts.</summary>
public sealed record PieceKind(string Text, Func<PieceController, bool> Includes, IslandPieceType? IslandPieceType = null, TokenType? TokenType = null)
{
    /// <summary>"{Explorer}/{Town}"</summary>
    public static string GetText(IEnumerable<PieceKind> kinds) => string.Join("/", kinds.Select(kind => kind.Text));

    public static Func<PieceController, bool> AnyOf(PieceKind[] kinds) => piece => Array.Exists(kinds, kind => kind.Includes(piece));
}

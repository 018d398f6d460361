/*
 * Ties the wording for a piece in card texts to a test on live pieces, so that one value serves
 * both prompts and filters. GetText joins the wordings with a slash, while IsAny and AnyOf join
 * the tests with "or". IslandPieceType and TokenType stay null where a kind has no single such
 * type, as with Invader.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A kind of piece as card texts name it: which pieces it means, and the token that stands for it in texts.</summary>
public sealed record PieceKind(string Text, Func<PieceController, bool> Includes, IslandPieceType? IslandPieceType = null, TokenType? TokenType = null)
{
    /// <summary>
    /// The bare name would mean the record's own nullable property here, hence the Engine prefix.
    /// </summary>
    public static readonly PieceKind Explorer = new("{Explorer}", piece => piece.IsExplorer, Engine.IslandPieceType.Explorer);
    public static readonly PieceKind Town = new("{Town}", piece => piece.IsTown, Engine.IslandPieceType.Town);
    public static readonly PieceKind City = new("{City}", piece => piece.IsCity, Engine.IslandPieceType.City);
    public static readonly PieceKind Zezir = new("{Zezir}", piece => piece.IsZezir, Engine.IslandPieceType.Zezir);
    public static readonly PieceKind Invader = new("Invaders", piece => piece.IsInvader);
    public static readonly PieceKind Blight = new("{Blight}", piece => piece.IsBlight);
    public static readonly PieceKind Beast = new("{Beast}", piece => piece.IsBeast, TokenType: Engine.TokenType.Beast);
    public static readonly PieceKind Wild = new("{Wild}", piece => piece.IsWild, TokenType: Engine.TokenType.Wild);
    public static readonly PieceKind Disease = new("{Disease}", piece => piece.IsDisease, TokenType: Engine.TokenType.Disease);
    public static readonly PieceKind Strife = new("{Strife}", piece => piece.IsStrife, TokenType: Engine.TokenType.Strife);

    /// <summary>"{Explorer}/{Town}"</summary>
    public static string GetText(IEnumerable<PieceKind> kinds) => string.Join("/", kinds.Select(kind => kind.Text));

    /// <summary>
    /// An empty array matches no piece.
    /// </summary>
    public static bool IsAny(PieceController piece, PieceKind[] kinds) => Array.Exists(kinds, kind => kind.Includes(piece));

    /// <summary>
    /// Each call of the result tests the piece as it is then, so the filter can be kept while the
    /// game moves on.
    /// </summary>
    public static Func<PieceController, bool> AnyOf(PieceKind[] kinds) => piece => IsAny(piece, kinds);
}

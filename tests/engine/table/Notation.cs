using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>
/// Lands and their pieces in short: "C 2T Es' Z" is a city, two towns, an explorer with a strife and a damage, and one of the Zezir.
/// B is blight, A a beast, W a wild, D a disease, S a token of the scenario; P is presence of the first spirit, Q of the second.
/// </summary>
internal static class Notation
{
    /// <summary>In the order in which they are written down.</summary>
    private const string Letters = "CTEZBPQAWDS";

    private static readonly Dictionary<char, IslandPieceType> IslandPieces = Enum.GetValues<IslandPieceType>().ToDictionary(type => $"{type}"[0]);

    private static readonly Dictionary<char, TokenType> Tokens = new()
    {
        ['A'] = TokenType.Beast,
        ['W'] = TokenType.Wild,
        ['D'] = TokenType.Disease,
        ['S'] = TokenType.Scenario,
    };

    /// <summary>"2T Es" holds two T and one Es.</summary>
    public static IEnumerable<(int Count, string What)> Read(string text) =>
        from word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        let what = word.TrimStart([.. "0123456789"])
        select (what == word ? 1 : int.Parse(word[..^what.Length]), what);

    public static LandController Put(this LandController land, string pieces)
    {
        foreach (var (count, piece) in Read(pieces))
            for (int i = 0; i < count; i++)
                land.Land.AddPiece(Create(land.GameController!, piece));

        return land;
    }

    /// <summary>Puts pieces down for a test that goes on with them.</summary>
    public static List<IslandPieceController> Has(this LandController land, int number, IslandPieceType type) =>
        [.. land.Put($"{number}{type.ToString()[0]}").AllIslandPieceControllers.TakeLast(number)];

    public static IslandPieceController Has(this LandController land, IslandPieceType type) => land.Has(1, type)[0];

    public static string Look(this LandController land) => string.Join(
        ' ',
        land.AllPieceControllers
            .CountBy(Write)
            .OrderBy(piece => Letters.IndexOf(piece.Key[0]))
            .ThenBy(piece => piece.Key, StringComparer.Ordinal)
            .Select(piece => piece.Value == 1 ? piece.Key : $"{piece.Value}{piece.Key}"));

    /// <summary>"A3", and "A0" for the ocean.</summary>
    public static string Name(this LandController land) => land.ShortTitle!.Replace("Ocean", "");

    public static string Names(this IEnumerable<LandController> lands) => string.Join(' ', lands.Select(Name));

    private static Piece Create(GameController rules, string piece)
    {
        char letter = piece[0];

        if (Tokens.TryGetValue(letter, out var token))
            return rules.CreateToken(token).Piece;

        if (letter == 'B')
            return rules.Game.BlightCard.BlightLocation.Pieces[0];

        if (letter is 'P' or 'Q')
            return FindPresence(rules.Game.Spirits[letter - 'P']);

        var created = rules.CreateIslandPiece(IslandPieces[letter]);
        created.IslandPiece.SetDamageTaken(piece.Count(mark => mark == '\''));

        for (int i = 0; i < piece.Count(mark => mark == 's'); i++)
            created.TokenLocation.Location.AddPiece(rules.CreateToken(TokenType.Strife).Piece);

        return created.Piece;
    }

    /// <summary>The tracks stay covered as long as there is presence beside them.</summary>
    private static Presence FindPresence(Spirit spirit) =>
        spirit.Presence.Where(presence => presence.OwnerLocation is not Land).MinBy(presence => presence.OwnerLocation is PresenceTrackNode)!;

    private static string Write(PieceController piece) => piece switch
    {
        IslandPieceController created => $"{created.IslandPieceType}"[0] + new string('s', created.NumberOfStrifes) + new string('\'', created.DamageTaken),
        PresenceController presence => presence.OwnerSpiritController == presence.GameController!.SpiritControllers[0] ? "P" : "Q",
        TokenController token => $"{Tokens.First(pair => pair.Value == token.Token.TokenType).Key}",
        _ => "B",
    };
}

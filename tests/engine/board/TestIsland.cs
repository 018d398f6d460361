/*
 * Sets up a game without a player and offers short ways to place pieces on it. The constructor
 * creates the model and then its controller, and the other methods go through that pair. Pieces,
 * tokens and presence are moved with the locations' own methods, so the rules see them as they
 * would in play.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>The island of a new game that nobody plays: pieces are put on it by hand and the rules are asked about it.</summary>
internal sealed class TestIsland
{
    public TestIsland(params string[] boards)
    {
        // One spirit is taken per board, and there are two names, so a third board would get no
        // spirit of its own.
        string[] spirits = ["VitalStrengthOfTheEarth", "RiverSurgesInSunlight"];
        // The fixed seed keeps random choices the same from run to run.
        Game = new Game(boards, DefaultBoardLayout.Create(boards), spirits.Take(boards.Length), "Blight", randomSeed: 1);
        Rules = new GameController(Game);
    }

    public Game Game { get; }
    public GameController Rules { get; }

    /// <summary>By its short name, like "A3".</summary>
    public LandController this[string land] => Rules.FindLandController(land, includeOutOfPlay: true)!;

    /// <summary>
    /// Moves the pieces out of the game instead of deleting them, and returns the island so that
    /// calls can be chained.
    /// </summary>
    public TestIsland Clear()
    {
        foreach (var land in Rules.IslandController.LandControllers)
            Rules.OutOfGame.Location.AddPieces(land.Location.Pieces);

        return this;
    }

    public IslandPieceController Add(IslandPieceType type, string land, int strifes = 0, int damage = 0)
    {
        var piece = Rules.CreateIslandPiece(type);
        this[land].Location.AddPiece(piece.Piece);
        piece.IslandPiece.SetDamageTaken(damage);

        // Strife is placed on the piece's own token location and not in the land, so it belongs to
        // that invader.
        for (int i = 0; i < strifes; i++)
            piece.TokenLocation.Location.AddPiece(Rules.CreateToken(TokenType.Strife).Piece);

        return piece;
    }

    public TokenController Add(TokenType type, string land)
    {
        var token = Rules.CreateToken(type);
        this[land].Location.AddPiece(token.Piece);
        return token;
    }

    public PresenceController AddPresence(string land, int spirit = 0)
    {
        // Takes the first presence that isn't on a land, so repeated calls place different ones.
        // First throws once they are all on the island.
        var presence = Rules.SpiritControllers[spirit].Spirit.Presence.First(p => p.OwnerLocation is not Land);
        this[land].Location.AddPiece(presence);
        return (PresenceController)Rules.FindPieceController(presence)!;
    }

    public string Names(IEnumerable<LandController> lands) => string.Join(' ', lands.Select(land => land.ShortTitle!.Replace("Ocean", "")));
}

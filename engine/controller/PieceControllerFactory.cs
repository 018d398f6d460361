/*
 * Chooses a controller class by the class of the model piece and constructs it. The general method
 * dispatches to the specific ones, which can also be called directly when the class is known.
 * Nothing is remembered between calls: a second call for the same piece gives a second controller,
 * with its own flags such as WasMovedThisRuleAction.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Makes the controller that fits a piece.</summary>
public static class PieceControllerFactory
{
    /// <summary>
    /// Null matches none of the class patterns, so it ends in the last case and gives null, as does
    /// a piece of another class.
    /// </summary>
    public static PieceController? CreatePieceController(GameController gameController, Piece? piece) => piece switch
    {
        IslandPiece islandPiece => CreateIslandPieceController(gameController, islandPiece),
        BlightPiece blight => CreateBlightPieceController(gameController, blight),
        Presence presence => CreatePresenceController(gameController, presence),
        Token token => CreateTokenController(gameController, token),
        _ => null,
    };

    /// <summary>
    /// The result keeps order and length, with null where no controller fits.
    /// </summary>
    public static List<PieceController?> CreatePieceControllers(GameController gameController, IEnumerable<Piece?> pieces) =>
        [.. pieces.Select(piece => CreatePieceController(gameController, piece))];

    public static IslandPieceController CreateIslandPieceController(GameController gameController, IslandPiece piece) => new(gameController, piece);

    public static BlightPieceController CreateBlightPieceController(GameController gameController, BlightPiece blightPiece) => new(gameController, blightPiece);

    /// <summary>
    /// Takes one piece and gives one controller, despite the plural.
    /// </summary>
    public static BlightPieceController CreateBlightPieceControllers(GameController gameController, BlightPiece blightPiece) =>
        CreateBlightPieceController(gameController, blightPiece);

    public static PresenceController CreatePresenceController(GameController gameController, Presence presence) => new(gameController, presence);

    public static TokenController CreateTokenController(GameController gameController, Token token) => new(gameController, token);
}

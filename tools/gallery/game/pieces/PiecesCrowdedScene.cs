/*
 * Fills up the lands of a played game until each holds a wanted number of pieces, then adds
 * presence on top of that. Every piece goes through Add, which changes the game and the view
 * together.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Four boards late in a bad game: some lands hold five pieces, some ten, some twenty.</summary>
public sealed class PiecesCrowdedScene() : IslandScene("pieces-crowded", "A B C D")
{
    private static readonly IslandPieceType[] Kinds =
        [IslandPieceType.Explorer, IslandPieceType.Town, IslandPieceType.Zezir, IslandPieceType.Explorer, IslandPieceType.City, IslandPieceType.Zezir, IslandPieceType.Town];

    protected override void Arrange()
    {
        foreach (var land in Game.IslandController.LandControllers.Where(land => !land.IsOcean))
        {
            int wanted = land.LandNumber switch { 3 or 6 => 20, 2 or 7 => 10, _ => 5 };

            // Pieces that the game has already put there count, so a land that is full enough gets
            // none. Every fifth place, i = 4, 9, 14 and 19, is for blight.
            for (int i = land.AllPieceControllers.Count(); i < wanted; i++)
                Add(land, i % 5 == 4 ? FindBlight() : Game.CreateIslandPiece(Kinds[i % Kinds.Length]));

            foreach (var spirit in Game.SpiritControllers.Where((_, i) => (land.LandNumber + i) % 3 == 0))
                if (spirit.PresenceControllers.FirstOrDefault(presence => !presence.IsOnIsland) is { } presence)
                    Add(land, presence);

            Island.FindLandView(land)!.UpdateAllPieceViews();
        }
    }

    /// <summary>
    /// The supply of blight can run out with so many lands to fill; an explorer then takes the
    /// place.
    /// </summary>
    private PieceController FindBlight() =>
        (PieceController?)Game.BlightCardController!.BlightLocation.AllBlightPieceControllers.FirstOrDefault() ?? Game.CreateIslandPiece(IslandPieceType.Explorer);

    private void Add(LandController land, PieceController piece)
    {
        land.Location.AddPiece(piece.Piece);
        Island.AddPiece(piece, land, updateCountLabel: true);
    }
}

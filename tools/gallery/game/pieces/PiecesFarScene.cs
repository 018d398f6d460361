/*
 * Puts the same line of pieces on each strip, a whole and a hurt one of each type and then blight,
 * and ends it with that row's share of the spirits.
 */
using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Every piece as small as it gets: four boards lie on the screen.</summary>
public sealed class PiecesFarScene : PieceScene
{
    public override string Name => "pieces-far";

    protected override float Distance => 31;

    protected override void PlacePieces()
    {
        for (int row = 0; row < Rows; row++)
        {
            float x = -6;

            foreach (var type in Enum.GetValues<IslandPieceType>())
            {
                Place(Create(type), row, x);
                Place(Create(type, damage: type == IslandPieceType.Explorer ? 0 : 1), row, x + 1);
                x += 2;
            }

            Place(FindBlight(), row, x);

            // The step comes before the call, so the first presence stands one to the right of the
            // blight.
            foreach (string spirit in SpiritsOf(row))
                PlacePresence(spirit, row, x += 1, number: 1);
        }
    }
}

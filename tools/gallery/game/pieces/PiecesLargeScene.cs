/*
 * Shows one column for each type, with its condition changing from strip to strip, and a last
 * column of blight.
 */
using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Every piece from near: sound, hurt, with more health than usual, and with damage that is being assigned.</summary>
public sealed class PiecesLargeScene : PieceScene
{
    private const float First = -2.6f, Step = 1.25f;

    public override string Name => "pieces-large";

    protected override float Distance => 6.3f;

    protected override void PlacePieces()
    {
        float x = First;

        // The number is the usual health. Row 1 leaves one point of it, so the explorer there is
        // unhurt; row 2 takes all of it but adds 2, so 2 remain; row 3 gets one damage mark for
        // each point.
        foreach (var (type, health) in new[] { (IslandPieceType.Explorer, 1), (IslandPieceType.Town, 2), (IslandPieceType.City, 3), (IslandPieceType.Zezir, 2) })
        {
            Place(Create(type), 0, x);
            Place(Create(type, damage: health - 1), 1, x);
            Place(Create(type, damage: health, extraHealth: 2), 2, x);
            var view = Place(Create(type), 3, x);

            for (int i = 0; i < health; i++)
                view.AddDamageSelectionIndicator();

            x += Step;
        }

        for (int row = 0; row < Rows; row++)
            Place(FindBlight(), row, x);
    }
}

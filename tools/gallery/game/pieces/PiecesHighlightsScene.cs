/*
 * Gives each strip one highlight and shows it on every type of piece, on blight and on that row's
 * share of the spirits, so a column compares the highlights on one type.
 */
using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Pieces at the peak of every highlight: can be clicked, selected, mouse over, mouse down.</summary>
public sealed class PiecesHighlightsScene : PieceScene
{
    /// <summary>
    /// The row is the index, so there must be as many entries as PieceScene has Rows.
    /// </summary>
    private static readonly int[] Highlights =
        [PieceView.CanClickHighlightIndex, PieceView.SelectedHighlightIndex, PieceView.ClickMouseOverHighlightIndex, PieceView.ClickMouseDownHighlightIndex];

    public override string Name => "pieces-highlights";
    public override float Seconds => 1;

    protected override float Distance => 8;

    protected override void PlacePieces()
    {
        for (int row = 0; row < Rows; row++)
        {
            float x = -3.4f;

            foreach (var type in Enum.GetValues<IslandPieceType>())
            {
                Place(Create(type), row, x).SetHighlighted(true, Highlights[row]);
                x += 1.1f;
            }

            Place(FindBlight(), row, x).SetHighlighted(true, Highlights[row]);

            // Moves on before placing, which keeps the first presence off the blight at the old x.
            foreach (string spirit in SpiritsOf(row))
                PlacePresence(spirit, row, x += 0.9f, number: 1).SetHighlighted(true, Highlights[row]);
        }
    }
}

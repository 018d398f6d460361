namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Presence of all spirits: alone, and in piles of two and three, which are sacred sites.</summary>
public sealed class PiecesPresenceScene : PieceScene
{
    private const float First = -3.2f, Step = 0.8f;

    public override string Name => "pieces-presence";

    protected override float Distance => 7;

    protected override void PlacePieces()
    {
        for (int row = 0; row < Rows; row++)
        {
            float x = First;

            foreach (string spirit in SpiritsOf(row))
            {
                for (int number = 1; number <= 3; number++, x += Step)
                    PlacePresence(spirit, row, x, number);
            }
        }
    }
}

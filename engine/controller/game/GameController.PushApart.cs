namespace Quillmarsh.Emberveil.Engine.Controller;

// Pieces that must leave a land in different directions.
public partial class GameController
{
    /// <summary>
    /// All pieces of the kind leave the land. While there are fewer of them than adjacent lands, each goes to a land of its own.
    /// Otherwise each land first gets its share, one piece or as many as divide evenly, and the player pushes the rest.
    /// </summary>
    public Routine ActivatePushPiecesToDifferentLands(BaseController? source, LandController targetLand, IslandPieceType pieceType, bool distributeEvenly)
    {
        List<LandController> lands = [.. targetLand.GetAdjacentLands(source)];
        var pieces = targetLand.IslandPieceControllersInPlay.Where(piece => piece.IslandPieceType == pieceType).ToList();
        var spirit = (source as BaseControllerSourced)?.SourceSpiritController;

        if (lands.Count == 0)
            yield break;

        if (pieces.Count < lands.Count)
        {
            yield return Run(PushOneByOne(source, spirit, targetLand, pieceType, pieces.Count, lands));
            yield break;
        }

        int share = distributeEvenly ? pieces.Count / lands.Count : 1;
        var destinations = lands.SelectMany(land => Enumerable.Repeat((LocationController)land, share));
        yield return Run(DoAction(MovePieces(source, new(pieces.Zip(destinations, (piece, land) => KeyValuePair.Create((PieceController)piece, land))))));
        int remaining = pieces.Count - (share * lands.Count);

        if (distributeEvenly)
            yield return Run(PushOneByOne(source, spirit, targetLand, pieceType, remaining, lands));
        else if (remaining > 0)
            yield return Run(ActivatePush(source, spirit, targetLand, IsOfType(pieceType), remaining, remaining));
    }

    public Routine EvenlyPushPiece(BaseController? source, LandController destination, List<IslandPieceController> remainingPieces)
    {
        var piece = remainingPieces[0];
        yield return Run(DoAction(MovePiece(source, piece, destination)));
        remainingPieces.Remove(piece);
    }

    private static Func<PieceController, bool> IsOfType(IslandPieceType type) =>
        piece => piece is IslandPieceController islandPiece && islandPiece.IslandPieceType == type;

    /// <summary>No land receives two of the pieces.</summary>
    private Routine PushOneByOne(
        BaseController? source, SpiritController? spirit, LandController targetLand, IslandPieceType pieceType, int numberOfPieces, List<LandController> lands)
    {
        for (int i = 0; i < numberOfPieces; i++)
        {
            var prompts = new List<PushPiecesActivation>();
            yield return Run(ActivatePush(source, spirit, targetLand, IsOfType(pieceType), 1, 1, prompts, lands.Contains));

            if (prompts.FirstOrDefault()?.LandsPushedInto is [var land, ..])
                lands.Remove(land);
        }
    }
}

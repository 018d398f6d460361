namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Cards or pieces change their place.</summary>
public abstract class MoveAction(GameController gameController, BaseController? source) : GameAction(gameController, source)
{
    public override bool ShouldUseRoutines => false;
    public override bool ShouldCallAfterAction => true;

    /// <summary>Pieces that go from one land to another. None when cards move.</summary>
    public virtual IEnumerable<(PieceController Piece, LandController From, LandController To)> MovementsBetweenLands => [];

    /// <summary>Each piece once, in the order of the locations. A place out of the game holds pieces rightly.</summary>
    protected static List<IslandPieceController> FindIslandPiecesOutOfPlay(IEnumerable<LocationController?> locations) =>
    [
        .. locations
            .OfType<LocationController>()
            .Distinct()
            .Where(location => !location.IsOutOfGame)
            .SelectMany(location => location.AllIslandPieceControllers)
            .Where(piece => !piece.IsInPlay),
    ];

    protected static bool HasLeftPlay(LocationController? from, LocationController? to) => from is { IsPlayArea: true } && to is { IsPlayArea: false };

    protected static void Place(PieceController piece, LocationController destination)
    {
        destination.Location.AddPiece(piece.Piece);
        piece.SetPieceMovedThisRuleAction();
        piece.AddToAskList(AskType.HasRuleActionFlag);
    }

    /// <summary>The player moves each piece to the nearest land where it may stand. Without such a land it stays.</summary>
    protected Routine MoveToLegalLands(IEnumerable<IslandPieceController> pieces)
    {
        foreach (var piece in pieces)
            yield return Run(Rules.ActivateExclusive(this, [CreateMoveToLegalLandActivation(piece)]));
    }

    private SelectLocationActivation CreateMoveToLegalLandActivation(IslandPieceController piece)
    {
        var lands = Rules.FindNearestLands(this, piece.OwnerLandController, piece.IsLandLegalForIslandPiece, out _);

        return Rules.CreateSelectLocationActivation(
            this,
            decisionMakers: null,
            lands,
            SelectLocationReason.MovePieceToLegalPosition,
            prompt => Rules.DoAction(Rules.MovePiece(this, piece, prompt.SelectedLocation!)),
            associatedPieces: [piece]);
    }
}

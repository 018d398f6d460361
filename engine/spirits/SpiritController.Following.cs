namespace Quillmarsh.Emberveil.Engine.Controller;

// Presence that goes along with other pieces, for the spirits whose special rule says so.
public abstract partial class SpiritController
{
    /// <summary>
    /// Whenever pieces that meet the criterion leave a land with presence of the spirit for another land, as many presence may follow them.
    /// A move by the spirit itself doesn't count, or the presence would follow its own followers.
    /// </summary>
    public void AddMovePresenceWithPieceTriggers(Func<PieceController, bool> pieceCriteria)
    {
        After<MovePieceAction>(CanFollow, action => MovePresenceWithTriggeringPiecesResponse(action, pieceCriteria));
        After<MovePiecesAction>(CanFollow, action => MovePresenceWithTriggeringPiecesResponse(action, pieceCriteria));

        bool CanFollow(MoveAction action) =>
            GetMovementsBetweenLands(action, pieceCriteria).Any(movement => movement.From.HasPresenceOfSpirit(this)) && !action.SourceChain.Contains(this);
    }

    public Routine MovePresenceWithTriggeringPiecesResponse(GameAction ga, Func<PieceController, bool> pieceCriteria)
    {
        var movements = GetMovementsBetweenLands(ga, pieceCriteria).ToList();
        var origins = movements.Select(movement => movement.From).Distinct().ToList();

        if (movements.Select(movement => movement.To).Distinct().Take(2).ToList() is [var onlyDestination])
        {
            var followers = origins.SelectMany(origin => GetOwnPresence(origin).Take(movements.Count(movement => movement.From == origin))).ToList();
            yield return Run(SelectPresenceToFollow(followers, followers.Count, onlyDestination));
            yield break;
        }

        foreach (var origin in origins)
            yield return Run(FollowFrom(origin, [.. movements.Where(movement => movement.From == origin).Select(movement => movement.To)]));
    }

    /// <summary>One destination for each piece that has left the land. The player goes through the lands in the order that he picks.</summary>
    private Routine FollowFrom(LandController origin, List<LandController> destinationOfEachPiece)
    {
        var destinations = destinationOfEachPiece.Distinct().ToList();
        bool hasChoice = destinations.Count > 1;

        while (destinations.Count > 0 && GetOwnPresence(origin).Any())
        {
            LandController? destination = destinations[0];

            if (hasChoice)
            {
                var prompts = new List<SelectLocationActivation>();
                yield return Run(Rules.ActivateSelectLocation(
                    this, ToArray(), destinations, SelectLocationReason.MovePresence, prompts, isOptional: true));
                destination = GetSelectedLocation(prompts) as LandController;
            }

            if (destination == null)
                yield break;

            yield return Run(SelectPresenceToFollow([.. GetOwnPresence(origin)], destinationOfEachPiece.Count(land => land == destination), destination));
            _ = destinations.Remove(destination);
        }
    }

    private Routine SelectPresenceToFollow(List<PresenceController> presence, int most, LandController destination)
    {
        if (presence.Count == 0)
            yield break;

        var prompts = new List<SelectPiecesActivation>();
        yield return Run(Rules.ActivateSelectPieces(this, ToArray(), presence, SelectPieceReason.MovePresence, prompts, 0, most));

        if (GetSelectedPieces(prompts)?.ToList() is { Count: > 0 } followers)
            yield return Do(Rules.MovePieces(this, followers, destination));
    }

    /// <summary>Presence that the spirit may count as its own, but that belongs to another one, stays.</summary>
    protected IEnumerable<PresenceController> GetOwnPresence(LandController land) =>
        land.PresenceControllersInPlay.Where(presence => presence.OwnerSpiritController == this);

    private static IEnumerable<(PieceController Piece, LandController From, LandController To)> GetMovementsBetweenLands(
        GameAction action, Func<PieceController, bool> pieceCriteria) =>
        action is MoveAction move ? move.MovementsBetweenLands.Where(movement => pieceCriteria(movement.Piece)) : [];
}

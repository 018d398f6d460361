using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.Thunderspeaker;

/// <summary>When Zezir move, presence may go with them. When a ravage kills Zezir, as many presence within range 1 are destroyed.</summary>
public sealed class ThunderspeakerSpiritController(GameController gameController, Spirit spirit) : SpiritController(gameController, spirit)
{
    public override void AddTriggers()
    {
        base.AddTriggers();
        ByRule("SharedLoss", () => After<RavageAction>(ravage => ravage.NumberOfZezirDestroyed > 0, DestroyPresenceResponse));
        ByRule("MarchTogether", () => AddMovePresenceWithPieceTriggers(piece => piece.IsZezir));
    }

    /// <summary>It begins in the land with the most Zezir and in the next. The player decides only where lands are equal.</summary>
    public override Routine Setup()
    {
        var landsByZezir = StartingIslandBoardController.LandControllers
            .GroupBy(land => land.NumberOfZezir)
            .OrderByDescending(lands => lands.Key)
            .Select(lands => lands.ToList())
            .ToList();
        var most = landsByZezir[0];

        if (most.Count > 2)
        {
            yield return LetPlaceInOneOf(most, isHome: true);
            yield return LetPlaceInOneOf(most, isHome: false);
            yield break;
        }

        yield return PlacePresence(most[0]);
        var next = most.Count == 2 ? [most[1]] : landsByZezir[1];
        yield return next.Count == 1 ? PlacePresence(next[0], isHome: false) : LetPlaceInOneOf(next, isHome: false);
    }

    /// <summary>The player decides only where it makes a difference.</summary>
    public Routine DestroyPresenceResponse(RavageAction r)
    {
        var presence = Rules.GetLandsWithinRange(this, [r.LandBeingRavaged], 1).SelectMany(GetOwnPresence).ToList();
        int number = r.NumberOfZezirDestroyed;

        if (presence.Count <= number || presence.TrueForAll(piece => piece.OwnerLocationController == presence[0].OwnerLocationController))
        {
            yield return Do(Rules.DestroyPieces(this, presence.Take(number)));
            yield break;
        }

        yield return Run(Rules.SelectPiecesAndDoAction(
            this,
            presence.Contains,
            (prompt, piece) => Rules.DoAction(Rules.DestroyPiece(prompt, piece)),
            SelectPieceReason.DestroyPiece,
            numberOfPieces: number,
            decisionMakers: ToArray(),
            criteriaDescription: "{Presence}",
            eliminateOptions: true));
    }

    private Handle LetPlaceInOneOf(List<LandController> lands, bool isHome) =>
        LetPlacePresence(land => lands.Contains(land) && !land.HasPresenceOfSpirit(this), "lands with the most {Zezir}", isHome);
}

/*
 * Brings presence to one destination and settles what its spirits gain from it. The work rests on
 * comparing before and after: the constructor notes card plays and sacred sites while the pieces
 * still stand at their origins, so the action must be built before anything moves. DoAction moves
 * the pieces and notes the sites again; AfterAction writes the journal, handles the uncovered
 * track nodes, grants added card plays and sets homes.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Presence is placed from a track or moves between lands.</summary>
public class MovePresenceAction : MovePiecesAction
{
    public MovePresenceAction(
        GameController gameController, BaseController? source, IEnumerable<PresenceController> presences, LocationController destination, bool isSpiritHome)
        : base(gameController, source, presences, destination, isGather: false, isPush: false)
    {
        IsSpiritHome = isSpiritHome;
        // The spirits come from a Distinct query, so two presences of one spirit don't produce the
        // same key twice.
        NumberOfCardPlaysBeforeMovingPresence = new(SpiritsMovingPresence.Select(spirit => KeyValuePair.Create(spirit, spirit.GetCardPlaysPerTurn())));
        AffectedSacredSitesBeforeAction = FindAffectedSacredSites();
    }

    public OrderedDictionary<SpiritController, int> NumberOfCardPlaysBeforeMovingPresence { get; }

    /// <summary>A land stands here once for each presence that leaves or enters it.</summary>
    public List<(LandController Land, SpiritController Spirit)> AffectedSacredSitesBeforeAction { get; }

    /// <summary>None until the presence has moved.</summary>
    public List<(LandController Land, SpiritController Spirit)>? AffectedSacredSitesAfterAction { get; private set; }

    /// <summary>The destination becomes the home of each spirit whose presence moves.</summary>
    public bool IsSpiritHome { get; }

    public IEnumerable<PresenceController> PresenceControllers => PiecesBeingMoved.OfType<PresenceController>();
    public IEnumerable<SpiritController> SpiritsMovingPresence =>
        PresenceControllers.Select(presence => presence.OwnerSpiritController).OfType<SpiritController>().Distinct();

    public override void DoAction()
    {
        // The base call has to come first, or the second list of sites would only repeat the
        // first.
        base.DoAction();
        AffectedSacredSitesAfterAction = FindAffectedSacredSites();
    }

    /// <summary>Presence has no health and no land that it must leave, so nothing of what follows other moves applies.</summary>
    public override Routine AfterAction()
    {
        if (!IsSuccessful)
            yield break;

        RecordJournalEntry();
        // Origins that are lands drop out here, so a move between lands uncovers nothing.
        var uncoveredNodes = PieceOrigins.OfType<PresenceTrackNodeController>().ToList();

        if (uncoveredNodes.Count > 0)
            yield return Run(Rules.CheckPresenceTrackNodesForElements(this, uncoveredNodes, shouldAllowElementChoiceImmediately: true));

        // Only a rise counts: from 2 plays to 3 the spirit gains 1, while an equal or lower number
        // changes nothing. The lookup finds its key because RemovePiecesFromMove can only shrink
        // the set of spirits noted at construction.
        foreach (var spirit in SpiritsMovingPresence.ToList())
            if (spirit.GetCardPlaysPerTurn() - NumberOfCardPlaysBeforeMovingPresence[spirit] is var gained and > 0)
                yield return Do(Rules.AdjustCardPlays(this, spirit, gained));

        if (IsSpiritHome)
            SetSpiritHomes();
    }

    public override string ToFriendlyString(bool pastTense) =>
        $"{string.Join(", ", PiecesBeingMoved.Select(piece => piece.Identifier))} moves to {PieceDestinations.FirstOrDefault()?.Title}.";

    /// <summary>
    /// Track nodes are filtered out, and a land without a sacred site adds no entry.
    /// </summary>
    private List<(LandController Land, SpiritController Spirit)> FindAffectedSacredSites() =>
    [
        .. PieceOrigins
            .Concat(PieceDestinations)
            .OfType<LandController>()
            .SelectMany(land => Rules.GetSpiritsWithSacredSitesInLand(land, forPowerTargeting: false), (land, spirit) => (land, spirit)),
    ];

    private void RecordJournalEntry() =>
        Journal.RecordMovePresenceJournalEntry(
            SourceModel,
            [.. SpiritsMovingPresence.Select(spirit => spirit.Spirit)],
            [.. PieceMovements.Select(movement => ((Presence)movement.Piece.Piece, movement.From?.Location, movement.To.Location))]);

    private void SetSpiritHomes()
    {
        // The cast to Presence relies on the constructor accepting only presence controllers. A
        // destination that is no land sets no home.
        foreach (var (piece, _, destination) in PieceMovements)
            if (destination is LandController land)
                land.Land.SetHomeOfSpirit(((Presence)piece.Piece).OwnerSpirit);
    }
}

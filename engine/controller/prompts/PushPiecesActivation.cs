/*
 * Asks which pieces leave a land and where each one goes, then moves them together. The answer is
 * one dictionary from piece to destination, which GiveInfo stores unchecked whether it comes from
 * the view, a decider or AutoResolve. GetWarningOutput holds it against the current choices and
 * limits, so it belongs between the answer and the use. DoActivation needs PushDistribution to be
 * set and publishes the pieces and lands only after the move.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The player sends pieces out of a land, each into an adjacent land of his choice.</summary>
public class PushPiecesActivation : Activation
{
    /// <summary>
    /// The full list as handed in. PieceChoices filters it anew at each read, so its result can
    /// shrink while this list stays the same.
    /// </summary>
    private readonly List<PieceController> _piecesThatCanBePushed;

    public PushPiecesActivation(
        GameController gameController,
        List<BaseController> sources,
        IEnumerable<SpiritController>? decisionMakers,
        LandController landToPushFrom,
        IEnumerable<PieceController> piecesThatCanBePushed,
        int? minNumberToPush,
        int? maxNumberToPush,
        IEnumerable<LandController> pushDestinationChoices)
        : base(
            gameController,
            sources,
            decisionMakers,
            isPersistent: false,
            isExclusive: true,
            isOptional: minNumberToPush is null or 0,
            isGrowthIcon: false,
            skipToAutoResolve: false)
    {
        LandToPushFrom = landToPushFrom;
        _piecesThatCanBePushed = [.. piecesThatCanBePushed];
        PushDestinationChoices = [.. pushDestinationChoices];
        // The limits are cut once, against the full list: a minimum of 4 with 3 pieces becomes 3.
        // A missing limit stays missing.
        MinNumberOfPiecesToPush = minNumberToPush > _piecesThatCanBePushed.Count ? _piecesThatCanBePushed.Count : minNumberToPush;
        MaxNumberOfPiecesToPush = maxNumberToPush > _piecesThatCanBePushed.Count ? _piecesThatCanBePushed.Count : maxNumberToPush;
    }

    public LandController LandToPushFrom { get; }
    public IReadOnlyList<LandController> PushDestinationChoices { get; }

    /// <summary>Pieces may leave the land while the prompt is on offer beside others.</summary>
    public IReadOnlyList<PieceController> PieceChoices => _piecesThatCanBePushed.FindAll(piece => piece.IsInLand(LandToPushFrom));
    public int? MinNumberOfPiecesToPush { get; }
    public int? MaxNumberOfPiecesToPush { get; }
    public int? MinNumberOfPiecesPerLand { get; }
    public int? MaxNumberOfPiecesPerLand { get; }

    /// <summary>The answer.</summary>
    public OrderedDictionary<PieceController, LocationController>? PushDistribution { get; private set; }

    /// <summary>None until the prompt was used. Pieces that a rule has held back stand here, too.</summary>
    public IReadOnlyList<PieceController>? PiecesPushed { get; private set; }
    public IReadOnlyList<LandController>? LandsPushedInto { get; private set; }
    public int NumberOfPiecesPushed => PiecesPushed?.Count ?? 0;

    public override string ActivationString =>
        $"PushPieces-{LandToPushFrom.Identifier}-{MinNumberOfPiecesToPush}-{MaxNumberOfPiecesToPush}-"
        + $"{PieceChoices.ToCommaList(selectPredicate: piece => piece.Identifier)}-{PushDestinationChoices.ToCommaList(selectPredicate: land => land.Identifier)}-";

    public override bool CanAutoResolve => true;
    public override bool DoesAffectIsland => true;

    /// <summary>No answer means that nothing is pushed, where that is allowed.</summary>
    public void GiveInfo(OrderedDictionary<PieceController, LocationController>? pushDistribution)
    {
        // An empty distribution is a valid way to push nothing, while null marks an answer that is
        // still owed. That is why null is replaced only where the prompt is optional.
        PushDistribution = pushDistribution ?? (IsOptional ? [] : null);
        HasViewGivenInfo = true;
    }

    public override void TakeAnswer(IReadOnlyList<object?>? information) =>
        GiveInfo(TakeFirst<OrderedDictionary<PieceController, LocationController>>(information));

    public override IReadOnlyList<object> FindChoices() => PieceChoices;

    public override IReadOnlyList<object> FindTargets(object choice) => PushDestinationChoices;

    public override void AnswerBy(IDecider decider)
    {
        // The pieces are settled first, then a destination is asked for each in turn, so several
        // may go to the same land. ChooseSome takes a chosen piece off its list, which keeps the
        // keys distinct as the dictionary requires.
        var pieces = decider.ChooseSome(this, PieceChoices, MinNumberOfPiecesToPush, MaxNumberOfPiecesToPush);
        GiveInfo(new(pieces.Select(piece => KeyValuePair.Create(piece, (LocationController)decider.Choose(this, PushDestinationChoices)))));
    }

    public override string? GetWarningOutput()
    {
        if (PushDistribution == null)
            return $"{nameof(PushDistribution)} is null";

        // PieceChoices is read afresh here, so a piece that has left the land since the answer was
        // given is reported too.
        foreach (var (piece, destination) in PushDistribution)
        {
            if (!PieceChoices.Contains(piece))
                return $"{piece} was chosen as a piece to move even though it is not one of the {nameof(PieceChoices)}";

            if (!PushDestinationChoices.Contains(destination))
                return $"{destination} was chosen as a destination even though it is not one of the {nameof(PushDestinationChoices)}";
        }

        // A limit that is missing compares as false and objects to nothing.
        return PushDistribution.Count < MinNumberOfPiecesToPush || PushDistribution.Count > MaxNumberOfPiecesToPush
            ? $"{PushDistribution.Count} pieces were chosen. Min: {MinNumberOfPiecesToPush}, Max: {MaxNumberOfPiecesToPush}"
            : null;
    }

    public override bool ShouldAutoResolve() => !IsOptional && MaxNumberOfPiecesToPush >= PieceChoices.Count && PushDestinationChoices.Count == 1;

    /// <summary>
    /// Sends all the pieces still in the land to the first destination, so there must be one if any
    /// piece is left. The cast gives the pairs the value type that the dictionary expects.
    /// </summary>
    public override void AutoResolve() => GiveInfo(new(PieceChoices.Select(piece => KeyValuePair.Create(piece, (LocationController)PushDestinationChoices[0]))));

    public override string ToFriendlyString() =>
        $"Push pieces out of {LandToPushFrom.Title}: [{PieceChoices.ToCommaList(selectPredicate: piece => piece.Identifier)}] "
        + $"to [{PushDestinationChoices.ToCommaList(selectPredicate: land => land.Title)}]";

    public override string ToString() => $"{GetType().Name}: LandToPushFrom={LandToPushFrom.Identifier}]";

    protected override void ClearAnswer()
    {
        base.ClearAnswer();
        PushDistribution = null;
    }

    protected override Routine DoActivation()
    {
        // Kept in a local because ClearAnswer can drop PushDistribution, and the results below are
        // still read from it after the move.
        var distribution = PushDistribution!;
        RecordUseActivationJournalEntry();
        DeactivateSelf();
        yield return Do(Rules.MovePieces(SourceController, distribution, isPush: true));
        PiecesPushed = [.. distribution.Keys];
        // Each land is listed once: A and B into one land and C into another give three pieces but
        // two lands. Destinations that are not lands are left out.
        LandsPushedInto = [.. distribution.Values.OfType<LandController>().Distinct()];
    }
}

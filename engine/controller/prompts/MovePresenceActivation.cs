namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The player takes one presence of a spirit, from a track or from a land, and puts it into a land.</summary>
public class MovePresenceActivation : Activation
{
    private readonly List<LocationController>? _givenDestinations;
    private bool _hasAnswer;

    // The choices follow the board. They are worked out when they are read: most prompts are asked only whether they are enabled.
    private IReadOnlyList<PresenceController>? _presenceChoices;
    private IReadOnlyList<LocationController>? _destinationChoices;
    private bool? _hasLegalMove;

    public MovePresenceActivation(
        GameController gameController,
        BaseController? source,
        SpiritController spiritMovingPresence,
        bool isGrowthIcon,
        int? range,
        Func<LandController, bool>? landCriteria,
        bool ignoreLandTypeRestrictions,
        Func<PresenceController, bool>? presenceCriteria,
        bool isOptional,
        bool allowRepositioning,
        IEnumerable<LocationController>? overrideDestinationChoices)
        : base(gameController, source, [spiritMovingPresence], isPersistent: false, isExclusive: false, isOptional, isGrowthIcon, skipToAutoResolve: false)
    {
        SpiritMovingPresence = spiritMovingPresence;
        Range = range;
        LandCriteria = landCriteria;
        IgnoreLandTypeRestrictions = ignoreLandTypeRestrictions;
        PresenceCriteria = presenceCriteria;
        AllowRepositioning = allowRepositioning;
        _givenDestinations = overrideDestinationChoices?.ToList();
    }

    public SpiritController SpiritMovingPresence { get; }
    public IReadOnlyList<PresenceController> PresenceChoices => _presenceChoices ??= FindPresenceChoices();
    public IReadOnlyList<LocationController> DestinationChoices => _givenDestinations ?? (_destinationChoices ??= FindLandsWithinRange());
    public PresenceController? SelectedPresence { get; private set; }
    public LocationController? SelectedDestination { get; private set; }

    /// <summary>How far a destination may lie from the spirit's presence; none for anywhere.</summary>
    public int? Range { get; }
    public Func<LandController, bool>? LandCriteria { get; }
    public bool IgnoreLandTypeRestrictions { get; }

    /// <summary>False when the destinations were given and stay as they are.</summary>
    public bool AllowUpdatedDestinations => _givenDestinations == null;
    public Func<PresenceController, bool>? PresenceCriteria { get; }

    /// <summary>The range counts from any presence of the spirit, not from the one that moves.</summary>
    public bool AllowRepositioning { get; }

    /// <summary>Where no presence can move, the prompt must not hold the game back.</summary>
    public override bool IsOptional => base.IsOptional || !HasLegalMove;

    /// <summary>Only an accepted answer counts, whatever the client says about it.</summary>
    public override bool HasViewGivenInfo
    {
        get => _hasAnswer;
        set => _hasAnswer &= value;
    }

    public override string ActivationString => $"MovePresenceActivation-{SpiritMovingPresence.Identifier}-{Range}-";
    public override bool DoesRequireViewToCallGiveInfo => true;
    public override bool DoesAffectIsland => true;

    private bool HasLegalMove => _hasLegalMove ??= PresenceChoices.Any(presence => FindDestinations(presence).Any());

    /// <summary>The player's answer; without both, he skips. The presence may be left out when there is only one.</summary>
    public void GiveInfo(PresenceController? presenceToMove, LocationController? destination)
    {
        ClearAnswer();

        if (presenceToMove == null && destination == null && IsOptional)
        {
            _hasAnswer = true;
            return;
        }

        if (PresenceChoices.Count == 1)
            presenceToMove ??= PresenceChoices[0];

        if (FindObjection(presenceToMove, destination) is { } objection)
        {
            Log.Warning($"{GetType().Name}.{nameof(GiveInfo)}: {objection}");
            return;
        }

        SelectedPresence = presenceToMove;
        SelectedDestination = destination;
        _hasAnswer = true;
    }

    /// <summary>Both or none.</summary>
    public override void TakeAnswer(IReadOnlyList<object?>? information)
    {
        if (information is [PresenceController presence, LocationController destination])
            GiveInfo(presence, destination);
        else
            GiveInfo(null, null);
    }

    public override IReadOnlyList<object> FindChoices() => PresenceChoices;

    /// <summary>Its own land only where that is all there is.</summary>
    public override IReadOnlyList<object> FindTargets(object choice)
    {
        if (choice is not PresenceController presence)
            return [];

        var destinations = FindLegalDestinations(presence);
        return destinations.Count == 1 ? destinations : destinations.FindAll(land => land != presence.OwnerLandController);
    }

    public override void AnswerBy(IDecider decider)
    {
        var movable = PresenceChoices.Where(presence => FindLegalDestinations(presence).Count > 0).ToList();

        if (movable.Count == 0 || (IsOptional && decider.WantsToSkip(this)))
        {
            GiveInfo(null, null);
            return;
        }

        var moved = decider.Choose(this, movable);
        GiveInfo(moved, decider.Choose(this, FindLegalDestinations(moved)));
    }

    /// <summary>The position has changed.</summary>
    public void UpdateChoices()
    {
        _presenceChoices = null;
        _destinationChoices = null;
        _hasLegalMove = null;
    }

    public bool CanPresenceBeMovedToDestination(PresenceController presence, LocationController destination) =>
        IsMeasuredFromItsOwnLand(presence)
            ? FindDestinations(presence).Contains(destination)
            : PresenceChoices.Contains(presence) && DestinationChoices.Contains(destination);

    public override bool ShouldBeEnabledNow()
    {
        UpdateChoices();
        return base.ShouldBeEnabledNow();
    }

    public override string ToFriendlyString() =>
        SelectedPresence != null && SelectedDestination != null
            ? $"Move {SelectedPresence.Identifier} to {SelectedDestination.Title}."
            : $"Move {SpiritMovingPresence.ShortTitle}'s Presence: [{PresenceChoices.ToCommaList(selectPredicate: presence => $"{presence.InstanceIdentifier}")}] "
                + $"to [{DestinationChoices.ToCommaList(selectPredicate: land => land.ShortTitle)}]";

    protected override void ClearAnswer()
    {
        _hasAnswer = false;
        SelectedPresence = null;
        SelectedDestination = null;
    }

    protected override Routine DoActivation()
    {
        var (presence, destination) = (SelectedPresence, SelectedDestination);
        DeactivateSelf();

        if (presence != null && destination != null)
            yield return Run(IsGrowthIcon
                ? Rules.PerformRuleAction(this, source => Move(source, presence, destination), RuleActionType.SpiritAction)
                : Move(this, presence, destination));

        foreach (var other in FindActivations<MovePresenceActivation>())
            other.UpdateChoices();
    }

    private Routine Move(BaseController source, PresenceController presence, LocationController destination)
    {
        yield return Do(Rules.MovePresence(source, [presence], destination));
    }

    private List<PresenceController> FindPresenceChoices() =>
    [
        .. SpiritMovingPresence.PresenceControllers
            .Where(presence => presence.IsOnIsland)
            .Concat(SpiritMovingPresence.GetAddablePresence(this))
            .Where(presence => PresenceCriteria?.Invoke(presence) ?? true),
    ];

    private IReadOnlyList<LandController> FindLandsWithinRange() =>
        Rules.GetLandsWithinRangeOfSpiritsPresence(
            this,
            SpiritMovingPresence,
            Range,
            LandCriteria,
            forPowerTargeting: false,
            IgnoreLandTypeRestrictions,
            overrideSpiritPlacingPresence: null,
            forPlacingPresence: true);

    private bool IsMeasuredFromItsOwnLand(PresenceController presence) => !AllowRepositioning && Range.HasValue && presence.OwnerLandController != null;

    private IEnumerable<LocationController> FindDestinations(PresenceController presence) =>
        IsMeasuredFromItsOwnLand(presence)
            ? Rules.GetLandsWithinRange(this, [presence.OwnerLandController!], Range, DestinationChoices.Contains)
            : DestinationChoices;

    private List<LocationController> FindLegalDestinations(PresenceController presence) =>
        [.. DestinationChoices.Where(land => CanPresenceBeMovedToDestination(presence, land))];

    /// <summary>None for a good answer.</summary>
    private string? FindObjection(PresenceController? presence, LocationController? destination)
    {
        string destinations = DestinationChoices.ToCommaList(selectPredicate: land => land.Identifier);

        if (presence == null)
            return destination == null ? "Both presence and destination are null!" : $"Presence is null for {destination.Identifier}.";

        if (destination == null)
            return $"Destination was null for {presence.Identifier}. Valid Destinations: {destinations}";

        if (!CanPresenceBeMovedToDestination(presence, destination))
            return $"{presence.Identifier} cannot be moved to {destination.Identifier}. "
                + $"Valid Presence: {PresenceChoices.ToCommaList(selectPredicate: choice => choice.Identifier)}, Valid Destinations: {destinations}";

        return PresenceChoices.Contains(presence)
            ? null
            : $"View provided Destination {destination.Identifier}, which is not a legal move for that presence: {presence.Identifier}.";
    }
}

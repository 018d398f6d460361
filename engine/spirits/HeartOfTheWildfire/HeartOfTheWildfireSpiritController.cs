using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.HeartOfTheWildfire;

/// <summary>
/// A land that its presence enters takes 1 damage for each fire space uncovered on its tracks, from 2 on also 1 blight; beasts and Zezir
/// flee. Blight that spirits add doesn't destroy its presence.
/// </summary>
public sealed class HeartOfTheWildfireSpiritController(GameController gameController, Spirit spirit) : SpiritController(gameController, spirit)
{
    private const int FireThatLeavesBlight = 2;

    /// <summary>Lands that presence has entered in a rule action that is still under way. No game is saved within one.</summary>
    private readonly List<(GameAction RuleAction, LandController Land)> _landsToBurn = [];

    public override void AddTriggers()
    {
        base.AddTriggers();
        ByRule("WhereItFalls", () =>
        {
            After<MovePiecesAction>(move => Rules.HasSetupCompleted && FindLandsEntered(move).Any(), RememberLands);
            After<GameAction>(ShouldDealPresenceDamage, DealDamageWithPresenceResponse);
        });
        ByRule("BornOfAsh", () => Before<DestroyPiecesAction>(
            destroy => destroy.PiecesBeingDestroyed.Any(IsOwnPresence) && destroy.SourceAddBlightAction is { } blight && IsFromSpiritAction(blight),
            PreventPresenceDestroyResponse));
    }

    public override bool EnduresBlightOf(BaseControllerSourced source) => source.SourceAddBlightAction is { } blight && IsFromSpiritAction(blight);

    public override Routine Setup()
    {
        var home = FindHighestLand(LandType.Sands);
        yield return Do(Rules.MovePieces(this, Rules.CreateBlightPieceControllers(2), home));
        yield return PlacePresence(home, number: 3);
    }

    public bool ShouldDealPresenceDamage(GameAction action) => _landsToBurn.Exists(burning => burning.RuleAction == action);

    private static bool IsFromSpiritAction(AddBlightAction blight) => blight.FindTypeInSourceChain<GameAction>().Exists(action => action.IsSpiritAction);

    private bool IsOwnPresence(PieceController piece) => piece is PresenceController presence && presence.OwnerSpiritController == this;

    private IEnumerable<LandController> FindLandsEntered(MovePiecesAction move) =>
        move.PieceMovements.Where(movement => IsOwnPresence(movement.Piece)).Select(movement => movement.To).OfType<LandController>();

    /// <summary>The fire waits until everything else that belongs to the step has happened. What it drives out itself sets off no other.</summary>
    private Routine RememberLands(MovePiecesAction move)
    {
        if (Rules.UnresolvedGameActions.LastOrDefault(action => action.IsRuleAction) is { } ruleAction && !ruleAction.SourceChain.Contains(this))
            _landsToBurn.AddRange(FindLandsEntered(move).Select(land => (ruleAction, land)));

        yield break;
    }

    /// <summary>Each land burns once, in the order that the player picks.</summary>
    private Routine DealDamageWithPresenceResponse(GameAction ruleAction)
    {
        var lands = _landsToBurn.Where(burning => burning.RuleAction == ruleAction).Select(burning => burning.Land).ToHashSet();
        _ = _landsToBurn.RemoveAll(burning => burning.RuleAction == ruleAction);

        yield return Run(Rules.SelectLocationsAndDoAction(
            this,
            location => location is LandController land && lands.Contains(land),
            (prompt, land) => Rules.PerformRuleAction(prompt, source => DealDamageWithPresence(source, (LandController)land), RuleActionType.SpiritAction),
            SelectLocationReason.DealDamage,
            numberOfLocations: lands.Count,
            eliminateOptions: true,
            criteriaDescription: $"lands where {ShortTitle} moved presence"));
    }

    private Routine DealDamageWithPresence(BaseController source, LandController land)
    {
        int fire = GetAllUncoveredNodesOnTracks(node => node.ElementTypes?.Contains(ElementType.Fire) == true).Count();
        yield return Run(Rules.DistributeDamage(source, [this], fire, land, additionalSources: [this]));

        if (fire >= FireThatLeavesBlight)
            yield return Run(Rules.AddBlight(source, land));

        yield return Run(Rules.ActivatePush(source, this, land, piece => piece.IsBeast, land.NumberOfBeasts, null, additionalSources: [this]));
        yield return Run(Rules.ActivatePush(source, this, land, piece => piece.IsZezir, null, null, additionalSources: [this]));
    }

    private Routine PreventPresenceDestroyResponse(DestroyPiecesAction destroy)
    {
        if (destroy.PiecesBeingDestroyed.All(IsOwnPresence))
            yield return Do(Rules.CancelAction(this, destroy));
        else
            destroy.RemovePiecesFromDestroy([.. destroy.PiecesBeingDestroyed.Where(IsOwnPresence)]);
    }
}

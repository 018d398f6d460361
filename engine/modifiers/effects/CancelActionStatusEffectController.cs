/*
 * Stops one kind of action, or takes the protected pieces out of it, in the lands that meet the
 * conditions of the record. AddTriggers picks a single trigger by CancelActionType; its criteria
 * lead to DoesLandMatchCriteria, and its response cancels the action or shortens its list of
 * targets. Two questions let others learn beforehand that a land can't be ravaged or blighted. The
 * conditions are tested anew each time, so a land can start or stop to qualify while the effect
 * lasts.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>One kind of action doesn't happen, everywhere or where the conditions of the effect hold.</summary>
public sealed class CancelActionStatusEffectController : StatusEffectController
{
    /// <summary>
    /// Both are signed up for whatever the type is, because the base constructor needs them before
    /// the record can be looked at. The answers stay null when the type doesn't fit.
    /// </summary>
    private static readonly AskType[] Questions = [AskType.LandCanBeRavaged, AskType.LandCanBeBlighted];

    public CancelActionStatusEffectController(GameController gameController, CancelActionStatusEffect statusEffect)
        : base(gameController, statusEffect, Questions)
    {
    }

    /// <summary>
    /// The land is stored as its model, and null stays null, which DoesLandMatchCriteria reads as
    /// no limit to one land.
    /// </summary>
    public CancelActionStatusEffectController(
        GameController gameController,
        BaseController sourceController,
        CancelActionType cancelActionType,
        IEnumerable<IslandPieceType>? islandPieceTypes,
        IEnumerable<TargetType>? targetTypes,
        bool zezirOutnumberTownsAndCities,
        int? minimumNumberOfZezir,
        LandController? targetLand,
        bool damageFromRavage,
        CancelActionType? replacementAction,
        int? numberOfUses,
        bool normalActionOnly)
        : base(
            gameController,
            sourceController,
            new CancelActionStatusEffect(
                sourceController.BaseModel,
                cancelActionType,
                islandPieceTypes,
                targetTypes,
                zezirOutnumberTownsAndCities,
                minimumNumberOfZezir,
                targetLand?.Land,
                damageFromRavage,
                replacementAction,
                numberOfUses,
                normalActionOnly),
            Questions)
    {
    }

    public CancelActionStatusEffect CancelActionStatusEffect => (CancelActionStatusEffect)StatusEffect;
    public CancelActionType CancelActionType => CancelActionStatusEffect.CancelActionType;
    public IReadOnlyList<IslandPieceType>? IslandPieceTypesToCancel => CancelActionStatusEffect.IslandPieceTypes;
    public IReadOnlyList<TargetType>? TargetTypes => CancelActionStatusEffect.TargetTypes;
    public bool ZezirOutnumberTownsAndCities => CancelActionStatusEffect.ZezirOutnumberTownsAndCities;
    public int? MinimumNumberOfZezir => CancelActionStatusEffect.MinimumNumberOfZezir;
    public bool DamageFromRavage => CancelActionStatusEffect.DamageFromRavage;
    public CancelActionType? ReplacementAction => CancelActionStatusEffect.ReplacementAction;
    public LandController? TargetLandController => FindLandController(CancelActionStatusEffect.TargetLand);
    /// <summary>
    /// Follows the current numbers of pieces: when Zezir must outnumber towns and cities, a move
    /// can change the result. Don't keep it for later.
    /// </summary>
    public override IEnumerable<LandController>? Lands => FindLandControllers(DoesLandMatchCriteria);
    public override IEnumerable<SpiritController>? Spirits => null;

    /// <summary>
    /// Needs the finished record, so it can't be called from the base constructor. A type without a
    /// case gets no trigger.
    /// </summary>
    public override void AddTriggers()
    {
        base.AddTriggers();

        switch (CancelActionType)
        {
            case CancelActionType.Explore:
                AddCancelTrigger<ExploreAction>(ShouldCancelExplore, CancelActionResponse);
                break;

            case CancelActionType.Build:
                AddCancelTrigger<BuildAction>(ShouldCancelBuild, CancelActionResponse);
                break;

            case CancelActionType.Ravage:
                AddCancelTrigger<RavageAction>(ShouldCancelRavage, CancelActionResponse);
                break;

            case CancelActionType.InvaderActions:
                AddCancelTrigger<InvaderAction>(ShouldCancelInvaderAction, CancelActionResponse);
                break;

            // Only the land decides here. The test for normal actions in ShouldCancel isn't part
            // of this path.
            case CancelActionType.AddBlight:
                AddCancelTrigger<AddBlightAction>(blight => DoesLandMatchCriteria(blight.LandDestination), CancelActionResponse);
                break;

            // The guard makes sure that there is a list of types, which IsProtected takes for
            // granted. If it fails, the error is logged and no case applies, so the effect adds no
            // trigger.
            case CancelActionType.DamageToPiece when HasPiecesToProtect():
                AddCancelTrigger<DealDamageAction>(ShouldCancelDamage, CancelDamage);
                break;

            case CancelActionType.DestroyPiece when HasPiecesToProtect():
                AddCancelTrigger<DestroyPiecesAction>(destruction => destruction.PiecesBeingDestroyed.Any(IsProtected), CancelDestroy);
                break;
        }
    }

    /// <summary>Lets the invader steps leave the land out before they come to it.</summary>
    public override bool? AskIfLandCanBeRavaged(LandController landController) =>
        CancelActionType == CancelActionType.Ravage && DoesLandMatchCriteria(landController) ? false : null;

    /// <summary>
    /// Answers false or null, never true: the effect can forbid blight but doesn't overrule another
    /// effect that forbids it.
    /// </summary>
    public override bool? AskIfLandCanBeBlighted(LandController landController) =>
        CancelActionType == CancelActionType.AddBlight && DoesLandMatchCriteria(landController) ? false : null;

    /// <summary>
    /// Each known kind goes to its own test, so the limit on building types also holds for an
    /// effect on all InvaderActions. Any other value, null included, counts as cancelled without a
    /// look at the land.
    /// </summary>
    public bool ShouldCancelInvaderAction(InvaderAction? action) => action switch
    {
        RavageAction ravage => ShouldCancelRavage(ravage),
        BuildAction build => ShouldCancelBuild(build),
        ExploreAction explore => ShouldCancelExplore(explore),
        _ => true,
    };

    public bool ShouldCancelRavage(RavageAction action) => ShouldCancel(action, CancelActionType.Ravage, StateType.Ravage);

    /// <summary>
    /// Null lets all building types count. With only City listed, a build of a town goes on.
    /// </summary>
    public bool ShouldCancelBuild(BuildAction action) =>
        ShouldCancel(action, CancelActionType.Build, StateType.Build) && (IslandPieceTypesToCancel?.Contains(action.BuildingType) ?? true);

    public bool ShouldCancelExplore(ExploreAction action) => ShouldCancel(action, CancelActionType.Explore, StateType.Explore);

    /// <summary>
    /// All conditions must hold together, and those left open pass. Outnumbering is strict, while
    /// the minimum is inclusive: 2 Zezir against 2 towns fail the first, but satisfy a minimum of
    /// 2.
    /// </summary>
    public bool DoesLandMatchCriteria(LandController land) =>
        DoesLandMatchTargetType(land)
        && (!ZezirOutnumberTownsAndCities || land.NumberOfZezir > land.NumberOfTownsAndCities)
        && (MinimumNumberOfZezir == null || land.NumberOfZezir >= MinimumNumberOfZezir)
        && (CancelActionStatusEffect.TargetLand == null || CancelActionStatusEffect.TargetLand == land.Land);

    /// <summary>
    /// One matching type is enough. Null matches each land, but an empty list matches none.
    /// </summary>
    public bool DoesLandMatchTargetType(LandController land) => TargetTypes?.Any(type => land.DoesMatchTargetType(this, type)) ?? true;

    /// <summary>Whether the piece takes no damage, or survives it.</summary>
    public bool Protects(PieceController piece) =>
        IslandPieceTypesToCancel != null && CancelActionType is CancelActionType.DamageToPiece or CancelActionType.DestroyPiece && IsProtected(piece);

    /// <summary>Only a build can take the place of what was cancelled.</summary>
    public Routine CancelActionResponse(GameAction gameAction)
    {
        // The cancellation comes first, so that the replacement doesn't happen on top of the
        // action. Without a target land nothing is built instead.
        yield return Do(Rules.CancelAction(this, gameAction));

        if (ReplacementAction == CancelActionType.Build && TargetLandController is { } land)
            yield return Do(Rules.BuildLand(this, land));
    }

    /// <summary>The damage goes on against those that aren't protected.</summary>
    public Routine CancelDamage(DealDamageAction damage)
    {
        // Targets that aren't island pieces stay in the list whatever the types say.
        damage.RemoveDamageTargets(target => target is IslandPieceController piece && IsProtected(piece));

        // Only when nobody is left is the whole action cancelled: with three targets, two of them
        // protected, it goes on against the third.
        if (!damage.DamageTargets.Any())
            yield return Do(Rules.CancelAction(this, damage));
    }

    public Routine CancelDestroy(DestroyPiecesAction destruction)
    {
        // The protected pieces are gathered into a collection of their own first, so that the
        // removal doesn't read from the list that it shortens.
        destruction.RemovePiecesFromDestroy([.. destruction.PiecesBeingDestroyed.Where(IsProtected)]);

        if (destruction.PiecesBeingDestroyed.Count == 0)
            yield return Do(Rules.CancelAction(this, destruction));
    }

    /// <summary>
    /// The timing is Before for all types, because the responses need an action that can still be
    /// cancelled or have targets taken out. T decides which actions reach the criteria.
    /// </summary>
    private void AddCancelTrigger<T>(Func<T, bool> criteria, Func<T, Routine?> response)
        where T : GameAction => AddTriggerToStatusEffect(SourceController, criteria, response, TriggerTiming.Before);

    /// <summary>
    /// Has a side effect, the log entry, and so belongs in the set-up of triggers, not in a test
    /// that runs often. Protects makes its own silent check for null.
    /// </summary>
    private bool HasPiecesToProtect()
    {
        if (IslandPieceTypesToCancel == null)
            Log.Error(
                $"{GetType().Name} could not create a status effect controller of type {CancelActionType} because {nameof(IslandPieceTypesToCancel)} was null");

        return IslandPieceTypesToCancel != null;
    }

    /// <summary>An effect on normal actions leaves those alone that a power or a card makes the invaders do.</summary>
    private bool ShouldCancel(InvaderAction action, CancelActionType type, StateType normalState) =>
        (CancelActionType == type || CancelActionType == CancelActionType.InvaderActions)
        && DoesLandMatchCriteria(action.LandTargetForInvaderAction)
        && (!CancelActionStatusEffect.NormalActionOnly || action.SourceChain.OfType<StateController>().Any(state => state.StateType == normalState));

    /// <summary>
    /// One protected target is enough to respond, as CancelDamage sorts out the rest. Actions with
    /// SetDamageInstead are left alone, and with DamageFromRavage so is damage that has no ravage
    /// as its source.
    /// </summary>
    private bool ShouldCancelDamage(DealDamageAction damage) =>
        !damage.SetDamageInstead
        && damage.DamageTargets.OfType<IslandPieceController>().Any(IsProtected)
        && (!DamageFromRavage || damage.SourceRavageAction != null);

    /// <summary>
    /// Only for a list of types that isn't null; the callers check that first. The conditions apply
    /// to the land where the piece stands now, so a piece without a land isn't protected.
    /// </summary>
    private bool IsProtected(PieceController piece) =>
        piece is IslandPieceController islandPiece
        && IslandPieceTypesToCancel!.Contains(islandPiece.IslandPieceType)
        && piece.OwnerLandController is { } land
        && DoesLandMatchCriteria(land);
}

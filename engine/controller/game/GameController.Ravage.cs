using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// Who hurts whom when the invaders ravage, and whether the player has to say in which order.
public partial class GameController
{
    public int GetAmountOfDamageDealtByIslandPiece(IslandPieceController islandPieceController) =>
        (islandPieceController.IslandPiece.DamageToDeal ?? 0)
        + AskForSum(AskType.DamageAmountAdjustment, controller => controller.AskForDamageAmountAdjustment(islandPieceController));

    /// <summary>May be below 0 when the defence is included. Invaders with strife spare the land and the Zezir.</summary>
    public int GetInvaderDamageForLand(LandController land, bool includeDefense, bool damageToZezirOrLand)
    {
        int damage = land.Invaders.Where(invader => !(damageToZezirOrLand && invader.HasStrife)).Sum(invader => invader.DamageToDeal ?? 0);
        return includeDefense ? damage - land.DefenseValue : damage;
    }

    /// <summary>What the next ravage would deal to the land. When the turn ends, only the defence by spirits' own rules stays.</summary>
    public int GetDamageAhead(LandController land)
    {
        int defense = IsTurnEnding
            ? AskForSum(AskType.DefenseValueAdjustment, rule => rule.AskForDefenseValueAdjustment(land), static rule => rule is not StatusEffectController)
            : land.DefenseValue;
        return Math.Max(0, GetInvaderDamageForLand(land, includeDefense: false, damageToZezirOrLand: true) - defense);
    }

    /// <summary>In their step, whose card lies there since the turn began, or because of a power.</summary>
    public bool CanRavageThisTurn =>
        (!IsTurnEnding && RavageSlot.TopCard != null)
        || SpiritControllers.Any(static spirit => spirit.PlayArea.PowerCardControllers.Any(static card => card.PowerController.LetsInvadersRavage));

    public bool DoZezirDealSimultaneousDamage(LandController land) => AskIfZezirDealSimultaneousDamage(land) ?? false;

    /// <summary>By default the land itself, then its Zezir.</summary>
    public List<DamageTargetController> GetRavageTargetsForLand(LandController land)
    {
        var change = AskControllersForFirstAnswer(AskType.ChangeRavageTarget, controller => controller.AskIfRavageTargetShouldBeChanged(land));

        // Any answer counts, also "no": the rule then gives targets of its own all the same.
        return change?.Controller.GetChangedRavageTargets(land) is { Count: > 0 } targets ? targets : [land, .. land.Zezir];
    }

    public bool HasLandBeenRavagedThisState(LandController land) =>
        Journal.FindJournalEntriesThisState<RavageLandJournalEntry>(entry => entry.LandRavaged == land.Land).Count > 0;

    public bool DoAnyStatusEffectsPreventInvaderAction(InvaderAction action, CancelActionType cancelActionType, StateType stateType) =>
        StatusEffectControllers.Any(effect => effect switch
        {
            CancelActionStatusEffectController cancel => cancel.ShouldCancelInvaderAction(action),
            SkipInvaderActionsStatusEffectController skip => skip.ShouldSkip(action, stateType),
            _ => false,
        });

    /// <summary>The invaders of the land will do something else when they would ravage.</summary>
    public bool IsRavageReplaced(LandController land) => !IsTurnEnding && StatusEffectControllers.Any(effect =>
        effect is CancelActionStatusEffectController { CancelActionType: CancelActionType.Ravage, ReplacementAction: not null } cancel
        && cancel.DoesLandMatchCriteria(land));

    public bool IsProtected(PieceController piece) => StatusEffectControllers.OfType<CancelActionStatusEffectController>().Any(effect => effect.Protects(piece));

    /// <summary>Each Zezir strikes with the damage that it really has, unlike in a ravage.</summary>
    public Routine ZezirDealDamageInLand(BaseController source, LandController land, OrderedDictionary<DamageTargetController, int> damageDistribution)
    {
        var damageByZezir = new OrderedDictionary<DamageSourceController, int>();

        foreach (var zezir in land.Zezir)
            damageByZezir.Add(zezir, zezir.DamageToDeal ?? 0);

        yield return Run(DoAction(DealDamage(source, damageByZezir, damageDistribution)));
    }

    /// <summary>The outcome of a ravage, with 2 damage from and for each Zezir.</summary>
    public RavagePreview GetRavagePreviewForLand(LandController land, bool prioritizeLowestHealth, bool ignoreInvaderDamage)
    {
        int invaderDamage = ignoreInvaderDamage
            ? 0
            : Math.Max(0, GetInvaderDamageForLand(land, includeDefense: true, damageToZezirOrLand: true));

        int zezir = land.NumberOfZezir;

        if (!DoZezirDealSimultaneousDamage(land))
            zezir = Math.Max(0, zezir - invaderDamage / RavageAction.DamageOfEachZezir);

        bool willBlight = invaderDamage >= land.MaxHealth && !IsBlightCancelled(land);
        var preview = new RavagePreview(land.NumberOfExplorers, land.NumberOfTowns, land.NumberOfCities, zezir, land.NumberOfBlight + (willBlight ? 1 : 0), Fear: 0);
        return StrikeInvaders(preview, land, zezir * RavageAction.DamageOfEachZezir, prioritizeLowestHealth);
    }

    public bool CanZezirDestroyAllInvaders(LandController land, List<IslandPieceType>? invaderTypes, bool ignoreInvaderDamage)
    {
        var preview = GetRavagePreviewForLand(land, prioritizeLowestHealth: false, ignoreInvaderDamage);
        invaderTypes ??= [IslandPieceType.Explorer, IslandPieceType.Town, IslandPieceType.City];
        return invaderTypes.Where(type => type != IslandPieceType.Zezir).All(type => preview.CountOf(type) == 0);
    }

    public int GetPossibleFearFromRavage(List<LandController> landsToRavage, bool ignoreInvaderDamage) =>
        landsToRavage.Sum(land => GetRavagePreviewForLand(land, prioritizeLowestHealth: false, ignoreInvaderDamage).Fear);

    /// <summary>The order matters when blight spreads, and when one order would win and another lose the game.</summary>
    public bool CanRavagesBeAutoResolved(List<LandController> allLandsToRavage, bool ignoreInvaderDamage)
    {
        var lands = ignoreInvaderDamage ? allLandsToRavage : [.. allLandsToRavage.Where(CanLandBeRavaged)];

        if (lands.Count <= 1)
            return true;

        var previews = lands.ToDictionary(land => land, land => GetRavagePreviewForLand(land, prioritizeLowestHealth: false, ignoreInvaderDamage));
        var landsToBlight = lands.Where(land => previews[land].Blight > land.NumberOfBlight).ToList();

        if (landsToBlight.Any(land => land.HasBlight))
            return false;

        if (AskControllersForFirstAnswer(AskType.PreventsAutoResolvingRavage, controller => controller.AskIfPreventsAutoRavage(lands)) is { } prevention)
            return prevention.Answer;

        return !(CanLoseFromRavages(lands, landsToBlight, ignoreInvaderDamage) && CanWinFromRavages(lands, previews, ignoreInvaderDamage));
    }

    private bool CanLoseFromRavages(List<LandController> lands, List<LandController> landsToBlight, bool ignoreInvaderDamage) =>
        landsToBlight.Count >= BlightCardController!.BlightLocation.NumberOfBlight
        || SpiritControllers.Any(spirit => IslandController.PresenceControllers
            .Where(presence => presence.OwnerSpiritController == spirit)
            .All(presence => presence.OwnerLandController is { } land && landsToBlight.Contains(land)))
        || AskControllersForFirstAnswer(AskType.AddExtraLoseCondition, controller => controller.AskIfCanLoseFromRavage(lands, ignoreInvaderDamage))?.Answer == true;

    private bool CanWinFromRavages(List<LandController> lands, Dictionary<LandController, RavagePreview> previews, bool ignoreInvaderDamage) =>
        IsInvadersDestroyedWinPossible(lands)
        || IsTerrorWinPossible(previews)
        || AskControllersForFirstAnswer(AskType.AddExtraWinCondition, controller => controller.AskIfCanWinFromRavage(lands, ignoreInvaderDamage))?.Answer == true;

    private bool IsBlightCancelled(LandController land) => StatusEffectControllers.Any(effect =>
        effect is CancelActionStatusEffectController { CancelActionType: CancelActionType.AddBlight } cancel && cancel.TargetLandController == land);

    /// <summary>Who is too tough for the damage that is left is passed over: a weaker one may still fall.</summary>
    private static RavagePreview StrikeInvaders(RavagePreview preview, LandController land, int damage, bool prioritizeLowestHealth)
    {
        var invaders = prioritizeLowestHealth
            ? land.Invaders.OrderBy(invader => invader.CurrentHealth)
            : land.Invaders.OrderByDescending(invader => invader.IslandPieceType);

        foreach (var invader in invaders)
        {
            if (damage < invader.CurrentHealth)
                continue;

            damage -= invader.CurrentHealth;
            preview = preview.Without(invader.IslandPieceType, DestroyPiecesAction.GetFearFor(invader));
        }

        return preview;
    }
}

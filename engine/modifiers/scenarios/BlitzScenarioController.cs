using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.Scenarios;

/// <summary>
/// The invaders build and explore once more at the end of the set-up, and each explore brings 1 more explorer to each board. Every power is
/// fast. Those that are printed so give 1 energy back: cards cost 1 less, innate powers give 1. The blight card gets 1 less blight for each spirit.
/// </summary>
public sealed class BlitzScenarioController : ScenarioController
{
    public BlitzScenarioController(GameController gameController, Scenario scenario)
        : base(gameController, scenario)
    {
        FromLine(1, () => AddToAskList(AskType.PowerSpeed));
        FromLine(2, () => AddToAskList(AskType.EnergyCostAdjustment));
        FromLine(6, () => AddToAskList(AskType.BlightCardBlightedIslandNumberPerPlayerAdjustment));
    }

    public override void AddTriggers()
    {
        base.AddTriggers();
        After<RunStateAction>(run => run.StateBeingRun.IsExplore, _ => AdditionalExplorersResponse());
        After<RunStateAction>(run => run.StateBeingRun.IsInvadersStartingActions, _ => StartingBuildExploreResponse());
        FromLine(3, () => Before<UsePowerAction>(
            use => use is { PowerToUse.IsInnate: true, SpiritUsingPower: not null } && IsPrintedFast(use.PowerToUse),
            use => Rules.DoAction(Rules.GainEnergy(this, use.SpiritUsingPower!, 1)),
            TriggerPriority.Low));
        FromLine(1, () => Before<UsePowerAction>(
            use => !use.PowerToUse.Power.Speed && IsCurrentState(StateType.FastPower), MakeSlowPowersFastResponse, TriggerPriority.Low));
        FromLine(4, () => Before<ModifyPowersAction>(IsMadeFastByOthers, FastPowerRebateResponse));
    }

    public override bool? AskForPowerSpeed(BaseController? source, PowerController power) => true;

    public override int? AskForEnergyCostAdjustment(BaseController? source, PowerCardController powerCardController) =>
        IsPrintedFast(powerCardController.PowerController) ? -1 : null;

    public override int? AskForBlightCardBlightedIslandNumberPerPlayerAdjustment(BlightCardController blightCard) => -1;

    /// <summary>Not a slow one that this scenario has made fast: a card was paid in full, and a repeat gives nothing either.</summary>
    private bool IsPrintedFast(PowerController power) => power.Power.Speed && !Rules.WasPowerModifiedBySource(this, power);

    private Routine AdditionalExplorersResponse()
    {
        List<LandController> explored = [.. Rules.GetLandsFromLastResolvedExploreCard()];
        return ByLine(RulesChangesBody, 5, OnEachBoard(
            board => board.LandControllers.Where(explored.Contains), SelectLocationReason.AddingExplorer, "explored lands", AddOne(PieceKind.Explorer)));
    }

    private Routine StartingBuildExploreResponse()
    {
        yield return Run(AdditionalExplorersResponse());
        yield return Tell("<b>Blitz:</b> The Invaders move quickly! They perform an extra set of actions at the end of Setup...");
        yield return Run(Rules.BuildInLands(this, Rules.BuildSlot.TopCard as InvaderCardController));
        yield return Run(Rules.Explore(this));
        yield return Run(Advance(Rules.BuildSlot, Rules.RavageSlot));
        yield return Run(Advance(Rules.ExploreSlot, Rules.BuildSlot));
        yield return Run(AdditionalExplorersResponse());
        Rules.SuggestClearSaves();
    }

    private Routine Advance(LocationController from, LocationController to)
    {
        if (from.TopCard is { } card)
            yield return Do(Rules.MoveCard(this, card, to, MoveCardReason.AdvancingInvaderCards));
    }

    /// <summary>Recorded, so that its price stays what it was.</summary>
    private Routine MakeSlowPowersFastResponse(UsePowerAction use) =>
        Rules.DoAction(Rules.ModifyPowers(this, [use.PowerToUse], resetPower: false, powerSpeed: true));

    private bool IsMadeFastByOthers(ModifyPowersAction modify) =>
        modify is { PowerSpeed: true, ResetPower: false } && modify.SourceController != this && !IsCurrentState(StateType.SpiritPhase);

    /// <summary>These cards were paid as slow ones.</summary>
    private Routine FastPowerRebateResponse(ModifyPowersAction modify)
    {
        var slowCards = modify.PowersToModify.Where(power => !power.Power.Speed && !power.IsInnate).ToList();

        foreach (var cards in slowCards.GroupBy(power => power.OwnerSpiritController))
            if (cards.Key is { } spirit)
                yield return Do(Rules.GainEnergy(this, spirit, cards.Count()));
    }
}

namespace Quillmarsh.Emberveil.Engine.Controller;

// How near the players are to losing by a rule of the scenario or the adversary. This only asks: these rules end the game by themselves.
public partial class GameController
{
    /// <summary>After the last of them their cards move on.</summary>
    private static readonly StateType[] StepsOfInvaders =
        [StateType.HighImmigration, StateType.Ravage, StateType.Build, StateType.Explore, StateType.AdvanceInvaderCards];

    /// <summary>Whose rules add ways to lose.</summary>
    private IEnumerable<GameModifierController> Modifiers => new GameModifierController?[] { ScenarioController, AdversaryController }.OfType<GameModifierController>();

    /// <summary>None where such a piece does no more harm than elsewhere.</summary>
    public GameModifierController? FindRuleLostBy(IslandPieceType piece, LandController land) => Modifiers.FirstOrDefault(rule => rule.IsLostWith(piece, land));

    /// <summary>As things are now. None if the step doesn't lose the game, or is over.</summary>
    public LossAhead? FindLossIn(StateController step) => IsGameOver || IsOver(step) ? null : Modifiers.Select(rule => rule.FindLossIn(step)).FirstOrDefault(static loss => loss != null);

    /// <summary>In the steps between the present one and the next in which the spirits can do something.</summary>
    public LossAhead? FindLossBeforeNextPowers()
    {
        StateType[] steps = StateController?.StateType switch
        {
            StateType.SpiritPhase when HavePowers(isFast: true) => [],
            StateType.SpiritPhase or StateType.FastPower => [StateType.HighImmigration, StateType.Ravage, StateType.Build, StateType.Explore],
            StateType.SlowPower => [StateType.TimePasses],
            _ => [],
        };
        var loss = steps.Select(FindStateController).OfType<StateController>().Select(FindLossIn).FirstOrDefault(static loss => loss != null);

        // What is lost only when the turn ends can still be saved by slow powers.
        return loss is { End.IsTimePasses: true } && !IsCurrentState(StateType.SlowPower) && HavePowers(isFast: false) ? null : loss;
    }

    /// <summary>Where something is still going to be built in the step, a land once for each building.</summary>
    internal IEnumerable<LandController> FindBuildingSites(StateController step)
    {
        if (IsOver(step))
            return [];

        var lands = step.StateType switch
        {
            StateType.Build or StateType.HighImmigration => FindLandsToActIn(step),

            // Some powers let the invaders build there instead.
            StateType.Ravage => FindLandsOf(step, RavageSlot, FindLandsToRavage).FindAll(land => IsRavageReplaced(land) && !IsSpared(BuildLand(step, land), step)),
            _ => [],
        };
        return lands.Where(land => !HasActedIn(step, land)).SelectMany(land => Enumerable.Repeat(land, step.BuildingsInEachLand));
    }

    /// <summary>Whether nothing that lasts stops a building there, for whatever reason it comes.</summary>
    internal bool CanBuildIn(StateController step, LandController land) => !land.HasDiseases && !IsSpared(BuildLand(step, land), step);

    /// <summary>Where the invaders are still going to ravage.</summary>
    internal IEnumerable<LandController> FindLandsStillToRavage() =>
        FindStateController(StateType.Ravage) is { } step && !IsOver(step) ? FindLandsToActIn(step).Where(land => !HasActedIn(step, land)) : [];

    private bool IsOver(StateController step) =>
        StateController is { } current && Array.IndexOf(StepsOfInvaders, step.StateType) is >= 0 and var place && Array.IndexOf(StepsOfInvaders, current.StateType) > place;

    private bool HasActedIn(StateController step, LandController land) => step == StateController
        && (HasLandBeenRavagedThisState(land) || Journal.FindJournalEntriesThisState<Model.AddIslandPiecesJournalEntry>(entry => entry.PieceDestinations.Contains(land.Land)).Count > 0);

    /// <summary>To use in the phase of their speed.</summary>
    private bool HavePowers(bool isFast) => SpiritControllers
        .SelectMany(static spirit => spirit.PlayArea.PowerCardControllers.Select(static card => card.PowerController).Concat(spirit.InnatePowerControllers.Where(static power => power.DoesSpiritHavePowerElements())))
        .Any(power => (isFast ? power.IsFastAhead : power.IsSlowPower) && IsPowerUsable(power, power.OwnerSpiritController) && power.GetPowerTargetChoices().Count > 0);
}

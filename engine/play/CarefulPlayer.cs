using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>Plays to win: in each phase with decisions it tries many ways to go on and takes the best.</summary>
public sealed class CarefulPlayer : PlannedPlayer
{
    // Kept with the game: one that is loaded goes on as planned.
    private const string PlanKey = "CarefulPlayerPlan";
    private const string PhaseKey = "CarefulPlayerPhase";

    private readonly int _seed;

    public CarefulPlayer(GameController rules, int seed)
        : base(rules, rules.Game.GetPropertyString(PlanKey) is { } known ? Plan.Parse(known) : new Plan(seed)) => _seed = seed;

    protected override Activation? ChoosePrompt(List<Activation> usable)
    {
        if (CanPlan(usable))
            MakePlan();

        return base.ChoosePrompt(usable);
    }

    /// <summary>Only between two steps the game can be tried from where it stands.</summary>
    private bool CanPlan(List<Activation> usable) =>
        Rules.HasStartGameCompleted
        && Rules.Game.State?.StateType is StateType.SpiritPhase or StateType.FastPower or StateType.SlowPower
        && !usable.Exists(prompt => prompt.IsExclusive || prompt.IsGrouped)
        && !Rules.UnresolvedGameActions.Any();

    /// <summary>Once in each phase; in the spirit phase also when the spirits have grown. The first plan of a turn is a new one.</summary>
    private void MakePlan()
    {
        bool isGrowing = Rules.SpiritControllers.Any(spirit => spirit.SpiritPhaseStatus == SpiritPhaseStatus.Grow);
        int phase = (2 * Rules.StateIndex) + (isGrowing ? 0 : 1);

        if (Rules.Game.GetPropertyInt(PhaseKey) == phase)
            return;

        int seed = (_seed * 10_007) + phase;
        Rules.Game.SetPropertyInt(PhaseKey, phase);
        Plan = new TurnPlanner(Rules.Game).Improve(isGrowing ? new Plan(seed) : Plan, seed);
        Rules.Game.SetPropertyString(PlanKey, $"{Plan}");
    }
}

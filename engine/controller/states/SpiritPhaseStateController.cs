using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>
/// Every spirit grows, gains energy and plays cards, each at its own pace. The end of one step starts the next one of the same
/// spirit; this state only starts the first, or in a loaded game the step that the spirit had reached.
/// </summary>
public class SpiritPhaseStateController(GameController gameController, State state) : StateController(gameController, state)
{
    public override bool ShouldCallEnterState => true;
    public override bool ShouldCallLeaveState => true;

    /// <summary>Has grown and gained its energy.</summary>
    public static bool IsPlayingCards(SpiritController spirit) => spirit.SpiritPhaseStatus is SpiritPhaseStatus.PlayPayPower or SpiritPhaseStatus.Complete;

    public override StateController? GetNextStateController() => FindStateController(StateType.FastPower);

    public override string ToFriendlyString() => "Each spirit grows, gains energy, and plays power cards, in that order.";

    public override bool IsAllowedToEnterNextState() => SpiritControllers.All(IsPlayingCards);

    public override Routine EnterState()
    {
        foreach (var spirit in SpiritControllers)
            yield return Do(Rules.ChangeSpiritPhaseStatus(this, spirit, SpiritPhaseStatus.Grow));
    }

    public override Routine RunState(bool fromSavedGame)
    {
        foreach (var spirit in SpiritControllers)
            if (FindStep(spirit) is { } step)
                yield return Run(step);
    }

    public override Routine LeaveState()
    {
        foreach (var spirit in SpiritControllers)
            yield return Do(Rules.ChangeSpiritPhaseStatus(this, spirit, null));

        yield return null;
    }

    private Routine? FindStep(SpiritController spirit) => spirit.SpiritPhaseStatus switch
    {
        SpiritPhaseStatus.Grow => Find<GrowStateController>(StateType.Grow).GrowForSpirit(spirit),
        SpiritPhaseStatus.GainEnergy => Find<GainEnergyStateController>(StateType.GainEnergy).RunStateForSpirit(spirit),
        SpiritPhaseStatus.PlayPayPower =>
            Find<PlayPayPowerStateController>(StateType.PlayPayPower).RunStateForSpirit(spirit, activateContinue: SpiritControllers.All(IsPlayingCards)),
        _ => null,
    };

    private T Find<T>(StateType type)
        where T : StateController => (T)FindStateController(type)!;
}

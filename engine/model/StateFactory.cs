/*
 * Creates the states that a game steps through. The fixed list gives the normal course, and the
 * two CreateState methods make single states, one from its types and one from an identifier.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>Makes the states of a turn.</summary>
public static class StateFactory
{
    /// <summary>The states that every game has, in the order of play.</summary>
    public static List<State> CreateStates() =>
    [
        CreateState(PhaseType.StartOfGame, StateType.PlayerSetup),
        CreateState(PhaseType.StartOfGame, StateType.InvadersStartingAction),
        CreateState(PhaseType.Spirit, StateType.SpiritPhase),
        CreateState(PhaseType.Spirit, StateType.Grow),
        CreateState(PhaseType.Spirit, StateType.GainEnergy),
        CreateState(PhaseType.Spirit, StateType.PlayPayPower),
        CreateState(PhaseType.FastPower, StateType.FastPower),
        CreateState(PhaseType.Invader, StateType.BlightedIsland),
        CreateState(PhaseType.Invader, StateType.Fear),
        CreateState(PhaseType.Invader, StateType.Ravage),
        CreateState(PhaseType.Invader, StateType.Build),
        CreateState(PhaseType.Invader, StateType.Explore),
        CreateState(PhaseType.Invader, StateType.AdvanceInvaderCards),
        CreateState(PhaseType.SlowPower, StateType.SlowPower),
        CreateState(PhaseType.TimePasses, StateType.TimePasses),
    ];

    /// <summary>
    /// The namespace ends up in State.Namespace, but the title has no effect, because State works
    /// out its own from the phase.
    /// </summary>
    public static State CreateState(PhaseType phaseType, StateType stateType, string? title = null, string? namespaceStr = null) =>
        new(phaseType, stateType, title, namespaceStr);

    /// <summary>A state that only some games have; none for an unknown identifier.</summary>
    public static State? CreateState(string identifier, string? title, string? namespaceStr)
    {
        // The state is only made, not put into a list: the caller must choose its place among the
        // others, since that decides when it is played. It belongs to the invader phase.
        if (identifier == Constants.HighImmigrationIdentifier)
            return CreateState(PhaseType.Invader, StateType.HighImmigration, title, namespaceStr);

        Log.Error($"StateFactory.CreateState could not create state with identifier {identifier}.");
        return null;
    }
}

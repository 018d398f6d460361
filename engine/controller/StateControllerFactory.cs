using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Makes the rules of the states. Their class is found by its name, which is made of the type of the state.</summary>
public static class StateControllerFactory
{
    /// <summary>In the order of the states, with nothing in the place of one that has no rules.</summary>
    public static IReadOnlyList<StateController?> CreateStateControllers(GameController gameController, IEnumerable<State> states) =>
        [.. states.Select(state => CreateStateController(gameController, state))];

    public static StateController? CreateStateController(GameController gameController, State? state)
    {
        if (state == null)
        {
            Log.Error("Could not create a StateController because the State object was null!");
            return null;
        }

        string innerNamespace = string.IsNullOrEmpty(state.Namespace) ? "" : $"{state.Namespace}.";
        string name = $"{typeof(StateController).Namespace}.{innerNamespace}{state.StateType}StateController";

        try
        {
            if (RuleClasses.Find(name) is { } type)
                return RuleClasses.Create<StateController>(type, gameController, state);

            Log.Warning($"StateControllerFactory.CreateInstance(): No class exists for {name}.");
        }
#pragma warning disable CA1031 // A state with a fault is reported and left out; the program goes on.
        catch (Exception error)
#pragma warning restore CA1031
        {
            Log.Error($"Could not load StateController for {state}. Message: {error.Message}");
        }

        return null;
    }
}

/*
 * Declares how the game moves between states: queries for the current and next StateController,
 * the transition itself, and the save suggestions. Transitions appear in two forms, as a Routine
 * and as an action object. Every body throws NotImplementedException, property getters included.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public partial class GameController
{
    /// <summary>
    /// Polling this in a loop or a condition throws on the first read instead of yielding false.
    /// </summary>
    public bool IsReadyToEnterNextState => throw new NotImplementedException();
    public Routine EnterNextState() => throw new NotImplementedException();
    /// <summary>
    /// The return type is nullable whatever allowNull says, so callers need a null check or
    /// assertion even with the default of false.
    /// </summary>
    public StateController? GetNextStateController(bool allowNull = false) => throw new NotImplementedException();
    public StateController? AskForNextStateController(StateController? usualNextStateController) => throw new NotImplementedException();
    public Routine RunCurrentState(bool continuingGame) => throw new NotImplementedException();
    /// <summary>
    /// Returns a ChangeStateAction instead of a Routine, and accepts a null target state.
    /// </summary>
    public ChangeStateAction ChangeState(BaseController? source, StateController? toStateController) => throw new NotImplementedException();
    public CompleteSetupAction? CompleteSetup(BaseController? source) => throw new NotImplementedException();
    public StateController? StateController => throw new NotImplementedException();
    public StateController FirstStateController => throw new NotImplementedException();
    public bool IsCurrentState(StateType stateType) => throw new NotImplementedException();
    /// <summary>
    /// A bare null literal does not choose between this overload and the predicate one; cast it or
    /// pass a typed variable.
    /// </summary>
    public StateController? FindStateController(State? state) => throw new NotImplementedException();
    public StateController? FindStateController(StateType stateType) => throw new NotImplementedException();
    public StateController? FindStateController(Func<StateController, bool> stateCriteria) => throw new NotImplementedException();
    /// <summary>
    /// Though it returns IEnumerable, this is not an iterator, so the exception comes at the call
    /// and not at the first enumeration.
    /// </summary>
    public IEnumerable<StateController> FindStateControllers(Func<StateController, bool> stateCriteria) => throw new NotImplementedException();
    public void RemoveStateController(StateController stateController) => throw new NotImplementedException();
    public void SuggestSaveNow() => throw new NotImplementedException();
    public void SuggestClearSaves() => throw new NotImplementedException();
}

/*
 * Declares how activations are put up, taken down, switched on or off and searched for. Activate
 * and Deactivate return nothing, while ActivateExclusive gives back a Routine that the caller has
 * to pass on. Pending and proceeding activations have their own pairs of add and remove methods,
 * and the pending ones can be read through a list separate from Activations. Searches come in
 * general forms and in generic forms that narrow by activation type.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public partial class GameController
{
    public void Activate(BaseController? source, IEnumerable<Activation> activations) => throw new NotImplementedException();
    /// <summary>
    /// numberOfActivationsToUse defaults to null, which is not the same request as 0.
    /// </summary>
    public Routine ActivateExclusive(BaseController? source, IEnumerable<Activation> activations, int? numberOfActivationsToUse = null, bool isOptional = false) => throw new NotImplementedException();
    public void StartActivation(Activation activation, bool isWaiting) => throw new NotImplementedException();
    public void Deactivate(BaseController? source, Func<Activation, bool>? criteria) => throw new NotImplementedException();
    /// <summary>
    /// A bare null as second argument fits both Deactivate overloads and does not compile; write
    /// criteria: null to pick the other one.
    /// </summary>
    public void Deactivate(BaseController? source, IEnumerable<Activation> activations) => throw new NotImplementedException();
    public void StartDeactivation(Activation activation) => throw new NotImplementedException();
    public void AddPendingActivation(Activation a) => throw new NotImplementedException();
    public void RemovePendingActivation(Activation a) => throw new NotImplementedException();
    public void AddProceedingActivation(Activation a) => throw new NotImplementedException();
    public void RemoveProceedingActivation(Activation a) => throw new NotImplementedException();
    public void EnableActivations(object? source, Func<Activation, bool>? criteria = null) => throw new NotImplementedException();
    public void DisableActivations(object? source, Func<Activation, bool>? criteria = null) => throw new NotImplementedException();
    /// <summary>
    /// ignoreUnsafeMode has no default, so a call with one or two arguments can't reach this
    /// overload by accident.
    /// </summary>
    public void DisableActivations(object? source, Func<Activation, bool>? criteria, bool ignoreUnsafeMode) => throw new NotImplementedException();
    /// <summary>
    /// A lambda selects the criteria overload and a collection selects this one; a bare null
    /// matches both and is rejected by the compiler.
    /// </summary>
    public void DisableActivations(object? source, IEnumerable<Activation> activations) => throw new NotImplementedException();
    public void SetActivationsEnabled(object? source, IEnumerable<Activation> activations, bool setEnabled, bool isSilent) => throw new NotImplementedException();
    public void CheckForActivationEnabledChanges(GameAction? action) => throw new NotImplementedException();
    public IReadOnlyList<Activation> Activations => throw new NotImplementedException();
    public IReadOnlyList<Activation> PendingActivations => throw new NotImplementedException();
    public bool HasActivations(BaseController source) => throw new NotImplementedException();
    public Activation? FindActivation(Func<Activation, bool> criteria) => throw new NotImplementedException();
    public IEnumerable<Activation> FindActivationsWhere(Func<Activation, bool>? criteria = null) => throw new NotImplementedException();
    /// <summary>
    /// Pending activations are left out by default, so a caller who needs them must say so.
    /// </summary>
    public List<T> FindActivations<T>(Func<T, bool>? criteria = null, bool includePendingActivations = false) where T : Activation => throw new NotImplementedException();
    /// <summary>
    /// An untyped lambda without a type argument binds to the non-generic FindActivation, which has
    /// no pending flag; write the type argument to reach this one.
    /// </summary>
    public T? FindActivation<T>(Func<T, bool>? criteria = null, bool includePendingActivations = false) where T : Activation => throw new NotImplementedException();
    public IEnumerable<T> FindActivationsWhere<T>(Func<T, bool>? criteria = null) where T : Activation => throw new NotImplementedException();
    public bool IsActivated<T>(Func<T, bool>? criteria = null) where T : Activation => throw new NotImplementedException();
    public int GetNextActivationNumber(Activation activation) => throw new NotImplementedException();
    public UseActivationJournalEntry? FindUseActivationJournalEntryForConfiguration(Activation activation, bool checkOnlyMidRoutineEntries) => throw new NotImplementedException();
    public bool HasScenarioUniqueActionHappenedThisTurn() => throw new NotImplementedException();
    public int GetNumberOfScenarioActivationsUsedThisState() => throw new NotImplementedException();
}

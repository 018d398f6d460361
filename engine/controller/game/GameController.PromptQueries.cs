/*
 * Searches the prompts on offer, and on request the pending ones too. The typed searches all end
 * in SelectActivations. Those that return IEnumerable read the live list, while FindActivations
 * returns a copy; a loop that offers or withdraws prompts needs the copy, since changing the list
 * would break the enumeration.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// Finding prompts. A search for a class finds exactly that class, none that is derived from it.
public partial class GameController
{
    public bool HasActivations(BaseController source) => _activations.Exists(activation => activation.GetSourcesRecursive().Contains(source));

    public Activation? FindActivation(Func<Activation, bool> criteria) => _activations.FirstOrDefault(criteria);

    /// <summary>A view: it shows what is on offer whenever it is read.</summary>
    public IEnumerable<Activation> FindActivationsWhere(Func<Activation, bool>? criteria = null) =>
        criteria == null ? _activations : _activations.Where(criteria);

    public IEnumerable<T> FindActivationsWhere<T>(Func<T, bool>? criteria = null)
        where T : Activation => SelectActivations(_activations, criteria);

    /// <summary>
    /// Union keeps a prompt found in both lists from appearing twice and puts the offered ones
    /// first, so FindActivation prefers an offered prompt to a pending one.
    /// </summary>
    public List<T> FindActivations<T>(Func<T, bool>? criteria = null, bool includePendingActivations = false)
        where T : Activation =>
        [.. SelectActivations(includePendingActivations ? _activations.Union(_pendingActivations) : _activations, criteria)];

    public T? FindActivation<T>(Func<T, bool>? criteria = null, bool includePendingActivations = false)
        where T : Activation => FindActivations(criteria, includePendingActivations).FirstOrDefault();

    public bool IsActivated<T>(Func<T, bool>? criteria = null)
        where T : Activation => FindActivationsWhere(criteria).Any();

    /// <summary>The start-of-game prompt is always number 0 and uses up no number of the game.</summary>
    public int GetNextActivationNumber(Activation activation) => activation is StartOfGameActivation ? 0 : Game.GetNextActivationNumber();

    public bool HasScenarioUniqueActionHappenedThisTurn() =>
        Game.Scenario is { } scenario
        && Journal.FindJournalEntriesThisTurn<ScenarioUniqueActionJournalEntry>(entry => entry.Scenario == scenario).Count > 0;

    /// <summary>
    /// Counts the actions of the current state whose entry also carries the present turn index.
    /// </summary>
    public int GetNumberOfScenarioActivationsUsedThisState() =>
        Journal.FindJournalEntriesThisState<ScenarioUniqueActionJournalEntry>(entry => entry.TurnIndex == TurnIndex).Count;

    /// <summary>
    /// OfType would let derived classes through, hence the comparison of types. It runs before
    /// Cast, which therefore can't fail, and the criterion sees only prompts of class T.
    /// </summary>
    private static IEnumerable<T> SelectActivations<T>(IEnumerable<Activation> activations, Func<T, bool>? criteria)
        where T : Activation =>
        activations.Where(activation => activation.GetType() == typeof(T)).Cast<T>().Where(criteria ?? (_ => true));
}

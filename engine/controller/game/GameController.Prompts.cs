/*
 * Keeps the lists of pending, offered and proceeding prompts and tells listeners when the offer
 * changes. Activate moves prompts from pending to offered, and Deactivate removes them. Enabling
 * and disabling, whether asked for by a source or found by CheckForActivationEnabledChanges,
 * passes through ChangeActivations. Each event is raised once for a whole batch, after the batch
 * has been dealt with.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// The decisions that the player has before him: offered, enabled and withdrawn.
public partial class GameController
{
    private readonly List<Activation> _activations = [];

    /// <summary>Built for an offer that has not been made yet.</summary>
    private readonly List<Activation> _pendingActivations = [];

    /// <summary>The outermost comes first.</summary>
    private readonly List<Activation> _proceedingActivations = [];

    public IReadOnlyList<Activation> Activations => _activations;
    public IReadOnlyList<Activation> PendingActivations => _pendingActivations;

    /// <summary>Offers without waiting: the prompts stay until they are used or withdrawn.</summary>
    public void Activate(BaseController? source, IEnumerable<Activation> activations)
    {
        // Copied first, because the argument may be a query over the very lists that
        // StartActivation changes, or one that creates prompts anew each time it is read.
        List<Activation> offered = [.. activations];

        if (offered.Count == 0 || IsGameOver)
            return;

        foreach (var activation in offered)
            StartActivation(activation, false);

        OnActivationInvoker?.Invoke(offered);
    }

    /// <summary>
    /// Raises no event, so a caller other than Activate has to announce the prompt itself. The
    /// enabled state is settled before the prompt joins the list, and OnStart runs last, when the
    /// prompt already counts as offered.
    /// </summary>
    public void StartActivation(Activation activation, bool isWaiting)
    {
        activation.EvaluateIsEnabled();
        activation.SetIsWaiting(isWaiting);
        _activations.Add(activation);
        _pendingActivations.Remove(activation);
        activation.OnStart();
    }

    public void Deactivate(BaseController? source, Func<Activation, bool>? criteria) => Deactivate(source, FindActivationsWhere(criteria));

    public void Deactivate(BaseController? source, IEnumerable<Activation> activations)
    {
        // Prompts that are not on offer are skipped, so withdrawing one again does nothing. The
        // copy is needed because the criteria overload passes a live query over the list that is
        // emptied below.
        var withdrawn = activations.Where(_activations.Contains).ToList();

        if (withdrawn.Count == 0)
            return;

        foreach (var activation in withdrawn)
            StartDeactivation(activation);

        // A second loop, so that the whole batch is off the list before any prompt reacts to its
        // withdrawal.
        foreach (var activation in withdrawn)
            activation.OnBaseDeactivation();

        OnDeactivationInvoker?.Invoke(withdrawn);
    }

    public void StartDeactivation(Activation activation) => _activations.Remove(activation);

    public void AddPendingActivation(Activation a)
    {
        if (!_pendingActivations.Contains(a))
            _pendingActivations.Add(a);
    }

    public void RemovePendingActivation(Activation a) => _pendingActivations.Remove(a);

    public void AddProceedingActivation(Activation a) => _proceedingActivations.Add(a);

    public void RemoveProceedingActivation(Activation a) => _proceedingActivations.Remove(a);

    public void EnableActivations(object? source, Func<Activation, bool>? criteria = null) =>
        SetActivationsEnabled(source, FindActivationsWhere(criteria), setEnabled: true, isSilent: false);

    public void DisableActivations(object? source, Func<Activation, bool>? criteria = null) =>
        DisableActivations(source, FindActivationsWhere(criteria));

    /// <summary>The flag changes nothing.</summary>
    public void DisableActivations(object? source, Func<Activation, bool>? criteria, bool ignoreUnsafeMode) => DisableActivations(source, criteria);

    public void DisableActivations(object? source, IEnumerable<Activation> activations) =>
        SetActivationsEnabled(source, activations, setEnabled: false, isSilent: false);

    public void SetActivationsEnabled(object? source, IEnumerable<Activation> activations, bool setEnabled, bool isSilent)
    {
        List<Activation> affected = [.. activations];

        if (affected.Count == 0)
            return;

        // A source that is not a controller is replaced by the source of the first prompt, for the
        // whole batch. A null source stays null.
        var sourceController = source as BaseController ?? (source == null ? null : affected[0].SourceController);
        ChangeActivations(affected, activation => activation.SetEnabled(sourceController, setEnabled, isSilent), setEnabled);
    }

    /// <summary>Lifts everything that the source has disabled, however often it did so.</summary>
    public void ReleaseActivations(BaseController source) =>
        ChangeActivations([.. _activations], activation => activation.ForgetDisabledBy(source), setEnabled: true);

    /// <summary>An action may have changed what the prompts' own conditions look at.</summary>
    public void CheckForActivationEnabledChanges(GameAction? action)
    {
        // The prompts are sorted first and changed afterwards, because a change raises an event
        // whose listeners might alter the list during the loop. It also gives at most one
        // announcement for enabling and one for disabling.
        List<Activation>? toEnable = null;
        List<Activation>? toDisable = null;

        foreach (var activation in _activations)
        {
            bool shouldBeEnabled = activation.BaseShouldBeEnabledNow();

            if (shouldBeEnabled && !activation.IsEnabled)
                (toEnable ??= []).Add(activation);
            else if (!shouldBeEnabled && activation.IsEnabled)
                (toDisable ??= []).Add(activation);
        }

        // An empty list ends the call at once, without an event.
        SetActivationsEnabled(null, toEnable ?? [], setEnabled: true, isSilent: false);
        SetActivationsEnabled(null, toDisable ?? [], setEnabled: false, isSilent: false);
    }

    private void ChangeActivations(List<Activation> activations, Action<Activation> change, bool setEnabled)
    {
        List<Activation>? changed = null;

        foreach (var activation in activations)
        {
            bool wasEnabled = activation.IsEnabled;
            change(activation);

            // Reports only prompts that really moved to the wanted state. One that was already
            // enabled is left out when enabling, and so is one that remains disabled after the
            // change, for instance because another source still holds it.
            if (wasEnabled != setEnabled && activation.IsEnabled != wasEnabled)
                (changed ??= []).Add(activation);
        }

        if (changed != null)
            OnActivationsEnabledChangedInvoker?.Invoke(changed);
    }
}

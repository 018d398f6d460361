using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// Prompts whose choices aren't in sight: cards of a pile that is closed, for example.
public abstract partial class ActivationView
{
    private readonly OrderedDictionary<Activation, bool> _unhandledActivations = [];

    /// <summary>No view shows its choices yet. A window that opens may.</summary>
    public void RecordUnhandledActivation(Activation activation, bool allowProceed) => _unhandledActivations.TryAdd(activation, allowProceed);

    public bool ClearUnhandledActivation(Activation activation) => _unhandledActivations.Remove(activation);

    public void ReactivateUnhandledActivations()
    {
        foreach (var (activation, allowProceed) in _unhandledActivations.ToList())
            Activate(activation, allowProceed);
    }
}

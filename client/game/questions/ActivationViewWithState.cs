using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>For prompts that take several clicks: it remembers for each what has been chosen so far.</summary>
public abstract class ActivationView<TActivation, TState> : ActivationView<TActivation>
    where TActivation : Activation
    where TState : new()
{
    private readonly Dictionary<TActivation, TState> _states = [];

    protected TState StateOf(TActivation activation) => _states.TryGetValue(activation, out var state) ? state : _states[activation] = new();

    /// <summary>A prompt that is presented again begins with nothing.</summary>
    protected override void Begin(TActivation activation) => _states.Remove(activation);

    protected override void End(TActivation activation) => _states.Remove(activation);
}

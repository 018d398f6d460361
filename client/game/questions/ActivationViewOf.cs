using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>What the view of one kind of prompt has to say for itself. Hint, Skip button and dimmer follow from the base.</summary>
public abstract class ActivationView<TActivation> : ActivationView
    where TActivation : Activation
{
    public sealed override Type ActivationType => typeof(TActivation);

    /// <summary>First of all: what hints and buttons will ask for.</summary>
    protected virtual void Begin(TActivation activation)
    {
    }

    /// <summary>Gives each view that shows a choice the call with which it answers. Where one click on one of them is all, nobody has to write more.</summary>
    protected virtual void Arm(TActivation activation) => ArmChoices(activation);

    /// <summary>All choices, also those that were not armed.</summary>
    protected virtual void Disarm(TActivation activation) => DisarmChoices(activation);

    /// <summary>After each change of what can be used.</summary>
    protected virtual void Refresh(TActivation activation) => RefreshChoices(activation);

    /// <summary>Last of all.</summary>
    protected virtual void End(TActivation activation)
    {
    }

    private protected sealed override void BeginActivation(Activation activation) => Begin((TActivation)activation);
    private protected sealed override void ArmActivation(Activation activation) => Arm((TActivation)activation);
    private protected sealed override void DisarmActivation(Activation activation) => Disarm((TActivation)activation);
    private protected sealed override void RefreshActivation(Activation activation) => Refresh((TActivation)activation);
    private protected sealed override void EndActivation(Activation activation) => End((TActivation)activation);
}

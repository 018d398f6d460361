using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class ActivationGroup(GameController gameController, BaseController? source, int? numberOfActivationsToUse) : BaseController(gameController)
{
    public override BaseModel? BaseModel => null;
    public BaseController? SourceController { get; } = source;
    public int? NumberOfActivationsToUse { get; } = numberOfActivationsToUse;
    public int NumberOfActivationsUsed { get; }
    public int GroupIndex { get; }
    public IReadOnlyList<Activation> Activations => throw new NotImplementedException();
    public int? NumberOfActivationsToUseRemaining => throw new NotImplementedException();
    public bool IsFinished => throw new NotImplementedException();
    public void AddActivationToGroup(Activation activation) => throw new NotImplementedException();
    public bool IsInGroup(Activation activation) => throw new NotImplementedException();
    public Routine BeforeUseActivation(Activation activation) => throw new NotImplementedException();
    public Routine AfterUseActivation(Activation activation) => throw new NotImplementedException();
    public bool ShouldEndGroup() => throw new NotImplementedException();
    public void DeactivateOthers(Activation activation) => throw new NotImplementedException();
    public void OnDeactivation(Activation activation) => throw new NotImplementedException();
}

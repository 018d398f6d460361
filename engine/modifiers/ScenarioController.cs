using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class ScenarioController(GameController g, Scenario scenario) : CardController(g, scenario), DamageSourceController
{
    public DamageSource DamageSourceModel => scenario;
    public virtual int? DamageToDeal => null;
    public virtual bool IsIslandPiece => false;
    public virtual bool IsSpirit => false;
    public virtual bool IsPower => false;
    public virtual bool IsScenario => true;
    public LocationController ScenarioLocation => throw new NotImplementedException();
    public int Difficulty => throw new NotImplementedException();
    public string? ScenarioUniqueActionDescription => throw new NotImplementedException();
    public bool UseSpecialFearHandling => throw new NotImplementedException();
    public virtual bool HasAfterSetupAdjustments => false;
    public virtual bool ShouldSaveBeforeUniqueAction => false;
    public virtual bool ShouldSaveAfterUniqueAction => false;
    public virtual bool ShouldDeactivateAfterUse => true;
    public virtual Routine PerformAdditionalInvaderSetup() { yield return null; }
    public virtual Routine MakeAfterSetupAdjustments() { yield return null; }
    public virtual Routine PerformScenarioUniqueAction(LocationController? location) { yield return null; }
    public virtual bool ShouldCreateActivationForState(StateController state) => false;
    public virtual bool ShouldActivationBeEnabled(ScenarioActivation activation) => false;
}

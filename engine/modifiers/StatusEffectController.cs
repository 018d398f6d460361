using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public abstract class StatusEffectController : BaseControllerSourced
{
    protected StatusEffectController(GameController g, StatusEffect statusEffect) : base(g, (IEnumerable<BaseController?>?)null) => StatusEffect = statusEffect;
    protected StatusEffectController(GameController g, BaseController sourceController) : base(g, sourceController) { }
    public StatusEffect StatusEffect { get; protected set; }
    public List<ITrigger> Triggers { get; } = [];
    public override BaseModel? BaseModel => StatusEffect;
    public int? NumberOfUses => throw new NotImplementedException();
    public virtual bool PerformStartGame => false;
    public abstract IEnumerable<LandController>? Lands { get; }
    public abstract IEnumerable<SpiritController>? Spirits { get; }
    public virtual Routine PerformOnCreation() { yield return null; }
    public virtual Routine PerformOnExpiry() { yield return null; }
    public virtual Routine StartGame() { yield return null; }
    public void AddTriggerToStatusEffect<T>(BaseController source, Func<T, bool> criteria, Func<T, Routine?> response, TriggerTiming triggerTiming) where T : GameAction => throw new NotImplementedException();
}

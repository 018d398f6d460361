using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class Trigger<T>(GameController gameController, BaseController? source, Func<T, bool> criteria, Func<T, Routine?> response, TriggerTiming timing, TriggerPriority triggerPriority) : ITrigger where T : GameAction
{
    public Type ActionType => typeof(T);
    public BaseController? Source => source;
    public TriggerTiming TriggerTiming => timing;
    public TriggerPriority TriggerPriority => triggerPriority;
    public string SourceString => throw new NotImplementedException();
    public bool DoesMatchTypeAndCriteria(GameAction action) => action is T t && criteria(t);
    public Routine RunTrigger(GameAction action) => throw new NotImplementedException();
}

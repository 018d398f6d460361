using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public interface ITrigger
{
    Type ActionType { get; }
    BaseController? Source { get; }
    TriggerTiming TriggerTiming { get; }
    TriggerPriority TriggerPriority { get; }
    bool DoesMatchTypeAndCriteria(GameAction action);
    Routine RunTrigger(GameAction action);
}

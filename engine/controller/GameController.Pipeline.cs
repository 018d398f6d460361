/*
 * Declares how actions are run and how triggers on them are registered, notified and removed.
 * Every body throws NotImplementedException, so AddTrigger yields no handle.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public partial class GameController
{
    /// <summary>
    /// The action may be null, and both notifications are on unless switched off; name the flag
    /// when disabling only notifyView.
    /// </summary>
    public Routine DoAction(GameAction? action, bool notifyTriggers = true, bool notifyView = true) => throw new NotImplementedException();
    public Routine PerformRuleAction(BaseController? source, Func<BaseController, Routine> actionToPerform, RuleActionType type, List<BaseController>? additionalSources = null) => throw new NotImplementedException();
    public Routine NotifyTriggers(GameAction action, TriggerTiming timing) => throw new NotImplementedException();
    /// <summary>
    /// T is limited to GameAction types, and lets criteria and response take the concrete action
    /// without casts. Keep the returned ITrigger, since RemoveTrigger takes that object.
    /// </summary>
    public ITrigger AddTrigger<T>(BaseController? source, Func<T, bool> criteria, Func<T, Routine?> response, TriggerTiming triggerTiming, TriggerPriority triggerPriority) where T : GameAction => throw new NotImplementedException();
    public void RemoveTrigger(ITrigger trigger) => throw new NotImplementedException();
    public void ResetAllRuleActionFlags() => throw new NotImplementedException();
}

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A rule that reacts to one kind of action, before or after it happens.</summary>
public class Trigger<T>(
    GameController gameController,
    BaseController? source,
    Func<T, bool> criteria,
    Func<T, Routine?> response,
    TriggerTiming timing,
    TriggerPriority triggerPriority,
    Func<NamedRule?>? findRule = null)
    : ITrigger
    where T : GameAction
{
    public virtual Type ActionType => typeof(T);
    public virtual BaseController? Source => source;
    public virtual NamedRule? Rule => findRule == null ? source?.UsualRule : findRule();
    public virtual TriggerTiming TriggerTiming => timing;
    public virtual TriggerPriority TriggerPriority => triggerPriority;
    public string SourceString => source == null ? nameof(GameController) : source.Title ?? "";

    public override string ToString() => $"[{SourceString}] {typeof(T).Name} => {SourceString}";

    /// <summary>Also for every kind of action that is derived from the wanted one.</summary>
    public virtual bool DoesMatchTypeAndCriteria(GameAction action) => action is T matching && criteria(matching);

    public virtual Routine RunTrigger(GameAction action)
    {
        if (response((T)action) is { } routine)
            yield return gameController.Run(routine);
        else
            Log.Error($"Trigger.ActionPerformed: Response {nameof(Routine)} is null for action {action} (Trigger: {this})");
    }
}

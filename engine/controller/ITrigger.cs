namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A rule that waits for actions.</summary>
public interface ITrigger
{
    Type ActionType { get; }

    /// <summary>Whose rule it is; none for a rule of the game itself.</summary>
    BaseController? Source { get; }

    /// <summary>What players are told when it reacts; none where that is how the game always goes.</summary>
    NamedRule? Rule { get; }
    TriggerTiming TriggerTiming { get; }
    TriggerPriority TriggerPriority { get; }
    bool DoesMatchTypeAndCriteria(GameAction action);
    Routine RunTrigger(GameAction action);
}

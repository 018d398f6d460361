namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>What the journal must know of an action to find out what has happened because of it.</summary>
public interface IJournaledAction
{
    /// <summary>The entry that the action has written; none until then.</summary>
    int? JournalIndex { get; }

    /// <summary>The action is nothing but a frame for others, so its own entry is the one that opens its section.</summary>
    bool IsPlainRuleAction { get; }
}

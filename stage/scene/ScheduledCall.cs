namespace Quillmarsh.Stage;

/// <summary>A call that a component asked for at a later time.</summary>
internal sealed class ScheduledCall(Component owner, string name, Action action)
{
    public string Name => name;
    public bool IsCancelled { get; set; }

    public void Run()
    {
        if (IsCancelled)
            return;

        // Forgotten first: the action may schedule the next call of the same name.
        owner.Forget(this);
        action();
    }
}

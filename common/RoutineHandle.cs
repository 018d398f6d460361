namespace Quillmarsh.Emberveil.Common;

/// <summary>A running routine, owned by whoever may stop it.</summary>
public sealed class RoutineHandle : Handle
{
    internal readonly Routine Body;
    internal readonly object Owner;
    internal readonly Runner Runner;
    internal Handle? Child;

    /// <summary>The routine that was running when this one was resumed, while it runs.</summary>
    internal RoutineHandle? ResumedFrom;

    internal RoutineHandle(Routine body, object owner, Runner runner)
    {
        Body = body;
        Owner = owner;
        Runner = runner;
    }

    public override void Stop()
    {
        if (IsDone)
            return;

        Runner.Forget(this);
        base.Stop();

        // A routine that stops itself is still running; the runner disposes it when it comes back.
        if (!Runner.IsRunning(this))
            Runner.CleanUp(this);
    }
}

namespace Quillmarsh.Emberveil.Common;

/// <summary>Something that ends: a routine, a delay, a tween, a load. Any number of routines may wait for it.</summary>
public class Handle
{
    /// <summary>The first waiter has a field of its own: nearly every handle has exactly one, and a list would be garbage.</summary>
    internal RoutineHandle? FirstWaiter;
    internal List<RoutineHandle>? OtherWaiters;
    internal bool WasErrorSeen;

    /// <summary>A handle that has already ended; waiting for it costs no frame.</summary>
    public static Handle Done { get; } = new() { IsDone = true };

    public bool IsDone { get; protected internal set; }
    public bool WasStopped { get; private set; }
    public Exception? Error { get; internal set; }

    /// <summary>Ends the handle; whoever waits goes on at once.</summary>
    protected internal void Finish()
    {
        if (IsDone)
            return;

        IsDone = true;
        var (first, others) = TakeWaiters();
        first?.Runner.Resume(first);

        if (others != null)
            foreach (var waiter in others)
                waiter.Runner.Resume(waiter);
    }

    /// <summary>Breaks the handle off; whoever waits goes on in the next frame.</summary>
    public virtual void Stop()
    {
        if (IsDone)
            return;

        WasStopped = IsDone = true;
        var (first, others) = TakeWaiters();
        first?.Runner.ResumeLater(first);

        if (others != null)
            foreach (var waiter in others)
                waiter.Runner.ResumeLater(waiter);
    }

    internal void AddWaiter(RoutineHandle waiter)
    {
        if (FirstWaiter == null)
            FirstWaiter = waiter;
        else
            (OtherWaiters ??= []).Add(waiter);
    }

    internal (RoutineHandle? First, List<RoutineHandle>? Others) TakeWaiters()
    {
        var waiters = (FirstWaiter, OtherWaiters);
        FirstWaiter = null;
        OtherWaiters = null;
        return waiters;
    }
}

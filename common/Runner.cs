using System.Runtime.ExceptionServices;

namespace Quillmarsh.Emberveil.Common;

/// <summary>
/// Runs routines. `yield return null` waits for one frame, `yield return handle` until the handle has ended;
/// a handle that has already ended costs no frame. An error ends every routine that waits for the failed one.
/// </summary>
public sealed class Runner
{
    /// <summary>Yield it to go on after the frame was drawn.</summary>
    public static readonly Handle EndOfFrame = new();

    private readonly List<RoutineHandle> _alive = [];
    private readonly List<RoutineHandle> _endOfFrame = [];
    private readonly List<RoutineHandle> _failed = [];
    private readonly PriorityQueue<Delay, (double Time, long Number)> _delays = new();
    private List<RoutineHandle> _next = [];
    private List<RoutineHandle> _due = [];
    private double _now;
    private long _delayCount;
    private RoutineHandle? _current;

    /// <summary>An error that no waiting routine took over. Whoever drives the runner must show it.</summary>
    public event Action<Exception>? Failed;

    /// <summary>How many routines have begun and not ended.</summary>
    public int AliveCount => _alive.Count;

    /// <summary>Runs at once up to the first wait. Without an owner it belongs to the owner of the routine that starts it.</summary>
    public RoutineHandle Start(Routine body, object? owner = null)
    {
        var handle = new RoutineHandle(body, owner ?? _current?.Owner ?? this, this);
        _alive.Add(handle);
        Resume(handle);
        return handle;
    }

    /// <summary>A wait in the runner's time; nothing, which is one frame, for zero or less.</summary>
    public Handle? Seconds(double seconds)
    {
        if (seconds <= 0)
            return null;

        var delay = new Delay();
        _delays.Enqueue(delay, (_now + seconds, _delayCount++));
        return delay;
    }

    public void StopAll(object owner)
    {
        // Stopping one may stop others, so the list may shrink by more than one a round.
        for (int i = _alive.Count - 1; i >= 0; i--)
            if (i < _alive.Count && ReferenceEquals(_alive[i].Owner, owner))
                _alive[i].Stop();
    }

    /// <summary>One frame: routines in the order in which they began to wait, then the delays that have ended.</summary>
    public void Step(double seconds = 0)
    {
        _now += seconds;
        (_due, _next) = (_next, _due);

        foreach (var handle in _due)
            Resume(handle);

        _due.Clear();

        while (_delays.TryPeek(out var delay, out var due) && due.Time <= _now + 1e-6)
        {
            _delays.Dequeue();
            delay.Finish();
        }

        ReportErrors();
    }

    public void FrameEnded()
    {
        int count = _endOfFrame.Count;

        for (int i = 0; i < count; i++)
            Resume(_endOfFrame[i]);

        _endOfFrame.RemoveRange(0, count);
    }

    internal bool IsRunning(RoutineHandle handle)
    {
        for (var running = _current; running != null; running = running.ResumedFrom)
            if (running == handle)
                return true;

        return false;
    }

    internal void ResumeLater(RoutineHandle handle)
    {
        if (!handle.IsDone)
            _next.Add(handle);
    }

    internal void Forget(RoutineHandle handle) => _alive.Remove(handle);

    /// <summary>A loop and no recursion from child to waiter: chains of waiters get long.</summary>
    internal void Resume(RoutineHandle? handle)
    {
        while (handle is { IsDone: false })
        {
            if (!RunToNextWait(handle))
                return;

            handle.Body.Dispose();
            handle.IsDone = true;
            Forget(handle);
            var (first, others) = handle.TakeWaiters();

            if (others != null)
            {
                Resume(first);

                foreach (var waiter in others)
                    Resume(waiter);

                return;
            }

            handle = first;
        }
    }

    /// <summary>True when the routine has ended, false when it waits or was stopped.</summary>
    private bool RunToNextWait(RoutineHandle handle)
    {
        handle.ResumedFrom = _current;
        _current = handle;

        try
        {
            while (true)
            {
                if (handle.Child?.Error is { } error)
                {
                    handle.Child.WasErrorSeen = true;
                    ExceptionDispatchInfo.Throw(error);
                }

                if (!handle.Body.MoveNext())
                    return !handle.IsDone;

                if (handle.IsDone)
                {
                    handle.Body.Dispose();
                    return false;
                }

                handle.Child = handle.Body.Current;

                if (handle.Child == null)
                {
                    _next.Add(handle);
                    return false;
                }

                if (ReferenceEquals(handle.Child, EndOfFrame))
                {
                    handle.Child = null;
                    _endOfFrame.Add(handle);
                    return false;
                }

                if (handle.Child.IsDone)
                    continue;

                handle.Child.AddWaiter(handle);
                return false;
            }
        }
#pragma warning disable CA1031 // Every error is kept and thrown again at whoever waits, or reported at the root.
        catch (Exception error)
#pragma warning restore CA1031
        {
            handle.Error = error;
            _failed.Add(handle);
            return true;
        }
        finally
        {
            _current = handle.ResumedFrom;
            handle.ResumedFrom = null;
        }
    }

    private void ReportErrors()
    {
        if (_failed.Count == 0)
            return;

        var failed = _failed.ToArray();
        _failed.Clear();

        foreach (var handle in failed)
            if (!handle.WasErrorSeen)
                Failed?.Invoke(handle.Error!);
    }
}

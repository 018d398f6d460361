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

    /// <summary>An error that no waiting routine took over. Whoever drives the runner shows it; without a handler it is logged.</summary>
    public event Action<Exception>? Failed;

    /// <summary>How many routines have begun and not ended.</summary>
    public int AliveCount => _alive.Count;

    /// <summary>Seconds until a step has something to do; 0 while a routine waits for the next frame.</summary>
    public double UntilNextWork
    {
        get
        {
            if (_next.Count > 0 || _endOfFrame.Count > 0)
                return 0;

            return _delays.TryPeek(out _, out var due) ? Math.Max(0, due.Time - _now) : double.PositiveInfinity;
        }
    }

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

    /// <summary>Searched from the end: those that began last mostly end first.</summary>
    internal void Forget(RoutineHandle handle)
    {
        int index = _alive.LastIndexOf(handle);

        if (index >= 0)
            _alive.RemoveAt(index);
    }

    /// <summary>Runs what the routine still has to clean up. An error there is reported like any other and disturbs nobody else.</summary>
    internal void CleanUp(RoutineHandle handle)
    {
        try
        {
            handle.Body.Dispose();
        }
#pragma warning disable CA1031 // Kept and reported.
        catch (Exception error)
#pragma warning restore CA1031
        {
            Fail(handle, error);
        }
    }

    /// <summary>A loop and no recursion from child to waiter: chains of waiters get long.</summary>
    internal void Resume(RoutineHandle? handle)
    {
        while (handle is { IsDone: false })
        {
            if (!RunToNextWait(handle))
                return;

            CleanUp(handle);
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
                    CleanUp(handle);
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
            Fail(handle, error);
            return true;
        }
        finally
        {
            _current = handle.ResumedFrom;
            handle.ResumedFrom = null;
        }
    }

    private void Fail(RoutineHandle handle, Exception error)
    {
        if (handle.Error == null)
            _failed.Add(handle);

        // A routine can fail once more while it cleans up; both errors matter.
        handle.Error = handle.Error == null ? error : new AggregateException(handle.Error, error);
    }

    private void ReportErrors()
    {
        // One by one: should a handler throw, the others are reported in the next frame.
        for (int left = _failed.Count; left > 0; left--)
        {
            var handle = _failed[0];
            _failed.RemoveAt(0);

            if (handle.WasErrorSeen)
                continue;

            if (Failed != null)
                Failed(handle.Error!);
            else
                Log.Error($"A routine failed: {handle.Error}");
        }
    }
}

namespace Quillmarsh.Stage;

/// <summary>One frame, in its fixed order.</summary>
public sealed partial class Stage
{
    private const float LongestFrame = 0.1f;

    private readonly List<Component> _fresh = [];
    private readonly List<Component> _steps = [];
    private readonly List<Component> _lateSteps = [];
    private readonly PriorityQueue<ScheduledCall, (double Time, long Number)> _scheduled = new();
    private readonly LayoutPass _layout = new();
    private long _scheduledCount;
    private bool _isArranged;
    private bool _hasGone;

    internal double Now { get; private set; }
    internal float Delta { get; private set; }

    /// <summary>Of this frame, whatever the time scale: for what follows the player's hand.</summary>
    internal float RealDelta { get; private set; }

    internal int Frame { get; private set; }

    /// <summary>When the player last did something with mouse or keyboard.</summary>
    internal double LastInput { get; private set; }

    internal float TimeScale { get; set; } = 1;

    /// <summary>Seconds until something begins by itself, as far as it is known beforehand; 0 while something is under way.</summary>
    internal double UntilNextWork
    {
        get
        {
            if (!Tweens.IsAtRest || _fresh.Count > 0)
                return 0;

            double until = _scheduled.TryPeek(out _, out var due) ? due.Time - Now : double.PositiveInfinity;
            until = Math.Min(until, Routines.UntilNextWork);
            return until > 0 ? until / TimeScale : 0;
        }
    }

    /// <summary>While a layout group places its children, it counts itself what has moved.</summary>
    internal bool IsPlacing { get; set; }

    /// <summary>One frame without painting.</summary>
    public void Advance(float seconds)
    {
        Step(seconds);
        EndFrame();
    }

    /// <summary>The frame up to the point where it is drawn. Whoever paints calls this, <see cref="Draw"/> if something has changed, and then <see cref="EndFrame"/>.</summary>
    /// <param name="seconds">Since the last frame. What moves must not jump after a hold-up, so time stands still for the rest of it.</param>
    /// <param name="rest">As much of them was a wanted rest, in which nothing moved: that counts in full, or timers would come late.</param>
    internal void Step(float seconds, float rest = 0)
    {
        RealDelta = Math.Clamp(seconds, 0, rest + LongestFrame);
        Delta = RealDelta * TimeScale;
        Now += Delta;
        Frame++;

        if (Pointer.HasInput || Keyboard.HasInput)
            LastInput = Now;

        TakePictures();
        Keyboard.BeginFrame(RealDelta);
        Pointer.Run();
        StartComponents();
        RunSteps();
        Routines.Step(Delta);
        RunScheduled();
        Tweens.Step();
        RunLateSteps();
        Arrange();
        SceneList.Change();
        BuryDoomed();
        FindPart<Mixer>()?.EndFrame(RealDelta);
    }

    /// <summary>Routines that waited for the picture go on.</summary>
    internal void EndFrame() => Routines.FrameEnded();

    internal void Enrol(Component component)
    {
        if (component is IStep)
            _steps.Add(component);

        if (component is ILateStep)
            _lateSteps.Add(component);
    }

    internal void StartLater(Component component) => _fresh.Add(component);

    internal void MarkGone() => _hasGone = true;

    internal void Schedule(ScheduledCall call, float seconds) =>
        _scheduled.Enqueue(call, (Now + Math.Max(0, seconds), _scheduledCount++));

    /// <summary>What begins here may create more; those start in the same frame.</summary>
    private void StartComponents()
    {
        for (int i = 0; i < _fresh.Count; i++)
            Try(_fresh[i], static component => component.RunStart());

        _fresh.Clear();
    }

    private void RunSteps()
    {
        for (int i = 0, count = _steps.Count; i < count; i++)
            if (_steps[i] is { IsStarted: true, IsLive: true } component)
                Try((IStep)component, static component => component.Step());
    }

    private void RunLateSteps()
    {
        for (int i = 0, count = _lateSteps.Count; i < count; i++)
            if (_lateSteps[i] is { IsStarted: true, IsLive: true } component)
                Try((ILateStep)component, static component => component.LateStep());
    }

    /// <summary>Calls that are scheduled by these calls wait for the next frame at least.</summary>
    private void RunScheduled()
    {
        long before = _scheduledCount;

        while (_scheduled.TryPeek(out var call, out var due) && due.Time <= Now + 1e-6 && due.Number < before)
        {
            _scheduled.Dequeue();
            Try(call, static call => call.Run());
        }
    }

    /// <summary>Places can only be wrong if something has changed. What the layout itself changes is looked at again in the next frame.</summary>
    private void Arrange()
    {
        if (_isArranged)
            return;

        _isArranged = true;
        _layout.Run(Roots);
    }

    internal void BuryDoomed()
    {
        for (int i = 0; i < Doomed.Count; i++)
            Try(Doomed[i], static node => node.Bury());

        Doomed.Clear();

        if (!_hasGone)
            return;

        _hasGone = false;
        _steps.RemoveAll(static component => component.IsGone);
        _lateSteps.RemoveAll(static component => component.IsGone);
        ForgetEnded();
    }
}

namespace Quillmarsh.Stage;

/// <summary>An ability of a node. Views, pictures, controls and rules of layout are components.</summary>
public abstract class Component
{
    private bool _enabled = true;
    private bool _isCreated;
    private bool _isOn;
    private bool _isGone;
    private bool _waitsForStart;
    private List<ScheduledCall>? _scheduled;

    public Node Node { get; internal set; } = null!;

    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;

            _enabled = value;
            Node.MarkChanged();
            Sync();
        }
    }

    /// <summary>Enabled, and its node active in the scene.</summary>
    public bool IsLive => _enabled && !_isGone && Node.IsActiveInScene;

    /// <summary>Whether <see cref="OnStarted"/> has run: before that, no step does.</summary>
    internal bool IsStarted { get; private set; }

    internal bool IsGone => _isGone;

    /// <summary>Once, when its tree enters a scene; hidden nodes too; parents first.</summary>
    protected virtual void OnCreated()
    {
    }

    protected virtual void OnEnabled()
    {
    }

    /// <summary>Once, before the first step after being enabled.</summary>
    protected virtual void OnStarted()
    {
    }

    protected virtual void OnDisabled()
    {
    }

    protected virtual void OnDestroyed()
    {
    }

    /// <summary>The routine belongs to this component: it ends when the node is hidden or destroyed.</summary>
    public Handle Start(Routine routine)
    {
        if (!_isGone && Node.IsActiveInScene)
            return Node.Stage!.Start(this, routine);

        Log.Warning($"A routine of {GetType().Name} was not started: {Node} is not active in a scene.");
        routine.Dispose();
        return Handle.Done;
    }

    public void StopRoutines() => Node.Stage?.Routines.StopAll(this);

    /// <summary>Replaces a call of the same name; survives hiding, ends with the node.</summary>
    public void Schedule(string name, float seconds, Action action)
    {
        CancelScheduled(name);

        if (_isGone || Node.IsDestroyed)
            return;

        var call = new ScheduledCall(this, name, action);
        (_scheduled ??= []).Add(call);
        Stage.Current.Schedule(call, seconds);
    }

    public void CancelScheduled(string name)
    {
        for (int i = 0; i < (_scheduled?.Count ?? 0); i++)
        {
            if (_scheduled![i].Name != name)
                continue;

            _scheduled[i].IsCancelled = true;
            _scheduled.RemoveAt(i);
            return;
        }
    }

    /// <summary>For setters that change the picture: compare first, then call this.</summary>
    protected internal void MarkChanged() => Node.MarkChanged();

    /// <summary>For what changes by itself for ever: half the frames will do.</summary>
    private protected void MarkPulsing()
    {
        if (Node.Stage is not { } stage)
            return;

        stage.IsPulsing = true;
        MarkChanged();
        stage.IsPulsing = false;
    }

    /// <summary>Only another value changes the picture: otherwise the screen would never come to rest. True if it is one.</summary>
    private protected bool Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return false;

        field = value;
        MarkChanged();
        return true;
    }

    /// <summary>Runs inside <see cref="Node.Add{T}"/>, before any field is set and wherever the node hangs.</summary>
    internal virtual void OnAttached()
    {
    }

    internal void Forget(ScheduledCall call) => _scheduled?.Remove(call);

    internal void Create()
    {
        if (_isCreated || _isGone || Node.IsDestroyed || Node.Stage is not { } stage)
            return;

        _isCreated = true;
        stage.Enrol(this);
        OnCreated();
    }

    /// <summary>Brings the enabled and disabled steps in line with the state of the node.</summary>
    internal void Sync()
    {
        if (!_isCreated || IsLive == _isOn)
            return;

        _isOn = !_isOn;

        if (!_isOn)
        {
            OnTurnedOff();
            OnDisabled();
            return;
        }

        if (!IsStarted && !_waitsForStart)
        {
            _waitsForStart = true;
            Node.Stage!.StartLater(this);
        }

        OnTurnedOn();
        OnEnabled();
    }

    /// <summary>For the stage's own components, whose subclasses need not call the base.</summary>
    internal virtual void OnTurnedOn()
    {
    }

    internal virtual void OnTurnedOff()
    {
    }

    internal virtual void OnEnded()
    {
    }

    internal void RunStart()
    {
        _waitsForStart = false;

        if (IsStarted || !IsLive)
            return;

        IsStarted = true;
        OnStarted();
    }

    /// <summary>The end: after it the component is never called again.</summary>
    internal void End()
    {
        if (_isGone)
            return;

        _isGone = true;
        Sync();
        StopRoutines();
        Node.Stage?.MarkGone();

        foreach (var call in _scheduled ?? [])
            call.IsCancelled = true;

        _scheduled = null;
        OnEnded();

        if (_isCreated)
            OnDestroyed();
    }
}

namespace Quillmarsh.Stage;

/// <summary>A change over time. Routines can wait for it.</summary>
public abstract class Tween : Handle
{
    private const double Tolerance = 1e-6;

    private double _start;
    private double _length;
    private Ease _ease;
    private int _rounds = 1;
    private bool _goesBack;
    private bool _hasBegun;
    private Action? _completed;

    /// <summary>What <see cref="Tweens.Kill"/> asks for.</summary>
    internal object Target { get; private set; } = null!;

    /// <summary>The tween ends with this node.</summary>
    internal Node? Home { get; private set; }

    internal bool IsEndless => _rounds == 0;

    /// <summary>Starts this many seconds later. The start value is read then.</summary>
    public Tween After(float delay)
    {
        _start += Math.Max(0, delay);
        return this;
    }

    public Tween With(Ease ease)
    {
        _ease = ease;
        return this;
    }

    /// <summary>Runs this often; with 'back', every second time is the way back.</summary>
    public Tween Repeat(int times, bool back = true)
    {
        _rounds = Math.Max(1, times);
        _goesBack = back;
        return this;
    }

    public Tween Forever(bool back = true)
    {
        _rounds = 0;
        _goesBack = back;
        return this;
    }

    /// <summary>Not called when the tween is stopped. Called at once if it is complete already.</summary>
    public Tween Then(Action completed)
    {
        if (IsDone && !WasStopped)
            completed();
        else
            _completed += completed;

        return this;
    }

    /// <summary>End value at once, with the callback.</summary>
    public void Complete()
    {
        if (IsDone)
            return;

        BeginOnce();
        Apply(_goesBack && _rounds > 0 && _rounds % 2 == 0 ? 0 : 1);
        End();
    }

    internal void Prepare(object target, Node? home, double now, float seconds)
    {
        Target = target;
        Home = home;
        _start = now;
        _length = seconds;
    }

    internal void Advance(double now)
    {
        if (Home is { IsDestroyed: true } || Target is Component { IsGone: true })
        {
            Stop();
            return;
        }

        double time = now - _start;

        if (time < -Tolerance)
            return;

        if (!IsEndless && time + Tolerance >= _length * _rounds)
        {
            Complete();
            return;
        }

        BeginOnce();
        Apply(Curve(Share(Math.Max(0, time) / _length)));
    }

    /// <summary>Reads the start value.</summary>
    private protected virtual void Begin()
    {
    }

    /// <summary>0 is the start, 1 the end.</summary>
    private protected abstract void Apply(float share);

    private float Share(double rounds)
    {
        double whole = Math.Floor(rounds);
        float share = (float)Math.Clamp(rounds - whole, 0, 1);
        return _goesBack && whole % 2 == 1 ? 1 - share : share;
    }

    private float Curve(float t) => _ease switch
    {
        Ease.Linear => t,
        Ease.CubicIn => t * t * t,
        Ease.CubicOut => 1 - (1 - t) * (1 - t) * (1 - t),
        _ => t * (2 - t)
    };

    private void BeginOnce()
    {
        if (_hasBegun)
            return;

        _hasBegun = true;
        Begin();
    }

    /// <summary>The callback finds the tween done, and comes before the routines that wait.</summary>
    private void End()
    {
        IsDone = true;

        try
        {
            _completed?.Invoke();
        }
        finally
        {
            IsDone = false;
            Finish();
        }
    }
}

namespace Quillmarsh.Stage;

/// <summary>A change over time. Routines can wait for it.</summary>
public abstract class Tween : Handle
{
    private const double Tolerance = 1e-6;

    /// <summary>So long a pulse goes on after it has begun, or after the player's last move.</summary>
    private const double PulseSeconds = 6;

    private double _start;
    private double _length;
    private Ease _ease;
    private int _rounds = 1;
    private bool _goesBack;
    private bool _hasBegun;
    private Action? _completed;

    // Of a pulse: the way at whose end it may rest, since when it does, how long it has rested before, and how far it had come by the last frame.
    private int? _restingWay;
    private double? _restsSince;
    private double _rested;
    private double _lastTime;

    /// <summary>What <see cref="Tweens.Kill"/> asks for.</summary>
    internal object Target { get; private set; } = null!;

    /// <summary>The tween ends with this node.</summary>
    internal Node? Home { get; private set; }

    internal bool IsEndless => _rounds == 0;

    /// <summary>Nothing changes until the player moves.</summary>
    internal bool IsResting => _restsSince != null;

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

    /// <summary>
    /// There and back, to draw the eye to something that waits for the player. He may think for minutes, and every step costs a picture:
    /// after some seconds it rests where it is brightest, and goes on from there when he moves.
    /// </summary>
    public Tween Pulse(bool isBrightestAtStart = false)
    {
        _restingWay = isBrightestAtStart ? 0 : 1;
        return Forever();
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

    /// <param name="now">Seconds.</param>
    /// <param name="lastInput">When the player did something.</param>
    internal void Advance(double now, double lastInput)
    {
        if (Home is { IsDestroyed: true } || Target is Component { IsGone: true })
        {
            Stop();
            return;
        }

        double time = _restingWay is { } way ? FindPulseTime(now, lastInput, way) : now - _start;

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

    private double FindPulseTime(double now, double lastInput, int way)
    {
        bool isWanted = now - Math.Max(lastInput, _start) < PulseSeconds;

        if (isWanted && _restsSince is { } since)
        {
            _rested += now - since;
            _restsSince = null;
        }

        double time = (_restsSince ?? now) - _start - _rested;

        // The last moment at which it was brightest: has it just been?
        double brightest = (Math.Floor((time / _length - way) / 2) * 2 + way) * _length;

        if (!isWanted && _restsSince == null && brightest > _lastTime)
        {
            _restsSince = now - (time - brightest);
            time = brightest;
        }

        _lastTime = time;
        return time;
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
        Ease.Smooth => t * t * (3 - 2 * t),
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

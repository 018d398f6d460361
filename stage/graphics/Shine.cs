namespace Quillmarsh.Stage;

/// <summary>A band of light runs over the image beside it from time to time.</summary>
public class Shine : Component, IStep
{
    private const float RunSeconds = 0.9f;

    private ShineBand? _band;
    private float _started;

    /// <summary>Seconds from the start of one run to that of the next.</summary>
    public float Period { get; set; } = 5;

    internal override void OnTurnedOn()
    {
        _band ??= Node.Add<ShineBand>();
        _started = Clock.Now;
    }

    internal override void OnTurnedOff()
    {
        if (_band != null)
            _band.Place = 1;
    }

    void IStep.Step()
    {
        float time = (Clock.Now - _started) % Math.Max(Period, RunSeconds);
        _band!.Place = Math.Min(time / RunSeconds, 1);
    }
}

using System.Diagnostics;

namespace Quillmarsh.Stage;

/// <summary>Decides how long the program may sleep before the next frame: full speed while something moves, next to nothing on a still screen.</summary>
internal sealed class FramePacer
{
    private const double UntilStill = 1;
    private const double StillFrame = 1 / 20.0;
    private const double PulseFrame = 1 / 30.0;
    private const double BackgroundFrame = 1 / 10.0;

    /// <summary>Whatever follows the player's last move, such as a hint beside the pointer, has come by then.</summary>
    private const double UntilRest = 4;
    private const double RestFrame = 1 / 4.0;

    private double _lastFrame;
    private double _lastInput;

    /// <summary>When something else than a pulse changed the picture.</summary>
    public double LastChange { get; private set; }

    /// <summary>Pictures a second of the display.</summary>
    public int RefreshRate { get; set; } = 60;

    /// <summary>Seconds between two frames at full speed. A display that is much faster gets a picture every second or third time.</summary>
    public double ShortestFrame
    {
        get
        {
            // A little less than a whole number of pictures: waiting for the display itself does the rest, and none is missed.
            const double early = 0.15;
            double rate = RefreshRate is >= 50 and <= 1000 ? RefreshRate : 60;
            return (Math.Max(1, Math.Floor(rate / 60 + 0.1)) - early) / rate;
        }
    }

    /// <summary>Call it when a frame begins; gives the seconds since the last.</summary>
    public double Begin(double now, bool hasInput)
    {
        double passed = now - _lastFrame;
        _lastFrame = now;

        if (hasInput)
            _lastInput = now;

        return passed;
    }

    /// <summary>Seconds from the beginning of the last frame to that of the next, unless the player does something.</summary>
    public double NextFrame(double now, bool hasChanged, bool onlyPulses, bool isInBackground, double untilNextWork)
    {
        if (hasChanged && !onlyPulses)
            LastChange = now;

        double frame = ChooseFrame(now, hasChanged, untilNextWork);
        return isInBackground ? Math.Max(frame, BackgroundFrame) : frame;
    }

    /// <summary>Sleeps, first without regard to input: a nervous mouse must not drive the frame rate.</summary>
    public void Wait(Stopwatch clock, double untilNext, Func<bool> hasInput)
    {
        Sleep(_lastFrame + Math.Min(untilNext, ShortestFrame) - clock.Elapsed.TotalSeconds);
        Sdl.PumpEvents();

        if (!hasInput() && Milliseconds(_lastFrame + untilNext - clock.Elapsed.TotalSeconds) is > 0 and var left)
            Sdl.WaitForEvent(left);
    }

    private static void Sleep(double seconds)
    {
        if (Milliseconds(seconds) is > 0 and var left)
            Thread.Sleep(left);
    }

    private static int Milliseconds(double seconds) => (int)(seconds * 1000);

    private double ChooseFrame(double now, bool hasChanged, double untilNextWork)
    {
        if (now - LastChange < UntilStill)
            return ShortestFrame;

        if (hasChanged)
            return PulseFrame;

        return now - Math.Max(LastChange, _lastInput) < UntilRest ? StillFrame : Math.Clamp(untilNextWork, StillFrame, RestFrame);
    }
}

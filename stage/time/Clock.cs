namespace Quillmarsh.Stage;

/// <summary>The stage's time. Nothing below it reads the real one.</summary>
public static class Clock
{
    /// <summary>Scaled seconds since the stage began.</summary>
    public static float Now => (float)Stage.Current.Now;

    /// <summary>Scaled seconds of this frame.</summary>
    public static float Delta => Stage.Current.Delta;

    /// <summary>Seconds of this frame, whatever the scale: for what the player moves by hand.</summary>
    public static float RealDelta => Stage.Current.RealDelta;

    /// <summary>0 stands still, 2 runs twice as fast.</summary>
    public static float Scale { get => Stage.Current.TimeScale; set => Stage.Current.TimeScale = value; }

    public static int Frame => Stage.Current.Frame;
}

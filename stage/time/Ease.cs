namespace Quillmarsh.Stage;

/// <summary>How a tween runs from its start to its end.</summary>
public enum Ease
{
    /// <summary>Fast at first, then slower.</summary>
    QuadOut,
    Linear,
    CubicIn,
    CubicOut,

    /// <summary>Gathers speed and loses it again: for cameras, which would jerk otherwise.</summary>
    Smooth
}

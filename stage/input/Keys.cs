namespace Quillmarsh.Stage;

/// <summary>The keyboard as it is in this frame. Keys that a text field or an open list has taken are not reported.</summary>
public static class Keys
{
    /// <summary>One notch of the wheel on the axis "Mouse ScrollWheel".</summary>
    private const float WheelNotch = 0.1f;

    private static Keyboard Keyboard => Stage.Current.Keyboard;

    public static bool IsDown(Key key) => Keyboard.IsDown(key);
    public static bool WentDown(Key key) => Keyboard.WentDown(key);

    /// <summary>The back key is Escape, released.</summary>
    public static bool WentUp(Key key) => Keyboard.WentUp(key);

    /// <summary>"MapHorizontal", "MapVertical" and "Zoom" from −1 to 1, "Mouse ScrollWheel" 0.1 a notch.</summary>
    public static float Axis(string name) => name switch
    {
        "MapHorizontal" => Between(Key.Left, Key.A, Key.Right, Key.D),
        "MapVertical" => Between(Key.Down, Key.S, Key.Up, Key.W),
        "Zoom" => Math.Clamp(Between(Key.PageDown, Key.Minus, Key.PageUp, Key.Plus) + Between(Key.NumPadMinus, Key.NumPadMinus, Key.NumPadPlus, Key.NumPadPlus), -1, 1),
        "Mouse ScrollWheel" => Pointer.Wheel * WheelNotch,
        _ => throw new ArgumentException($"There is no axis \"{name}\".")
    };

    private static float Between(Key less, Key orLess, Key more, Key orMore) =>
        (IsDown(more) || IsDown(orMore) ? 1 : 0) - (IsDown(less) || IsDown(orLess) ? 1 : 0);
}

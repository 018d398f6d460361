using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>Help with the looks of buttons.</summary>
public static class ButtonExtensions
{
    /// <summary>Lighter under the pointer, darker while pressed; what is nearly white keeps its colours for both.</summary>
    public static void SetDynamicColors(this Button button, Color color, Color? disabledColor, float lerpFactor, float whiteBoundary)
    {
        var colors = button.Node.Get<ButtonColors>() ?? button.Node.Add<ButtonColors>();
        colors.Normal = color;
        colors.Disabled = disabledColor ?? colors.Disabled;

        if (Math.Min(color.R, Math.Min(color.G, color.B)) >= whiteBoundary)
            return;

        colors.Highlighted = Color.Mix(color, Color.White, lerpFactor);
        colors.Pressed = Color.Mix(color, Color.Black, lerpFactor);
    }
}

using System.Globalization;
using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>Labels that show a number.</summary>
public static class TextLabelExtensions
{
    /// <summary>Returns the new number; 0 if the label shows none, which stays as it is.</summary>
    public static int AdjustNumber(this Label label, int adjustment, int minimum)
    {
        if (!TryRead(label, out int number))
            return 0;

        number = Math.Max(minimum, number + adjustment);
        label.Text = number.ToString(CultureInfo.InvariantCulture);
        return number;
    }

    /// <summary>Counts in single steps. With each of them the label grows for a moment, or shrinks if the number falls.</summary>
    /// <param name="label">Shows the number at which the counting begins.</param>
    /// <param name="number">The last one.</param>
    /// <param name="tickDuration">Seconds for each step.</param>
    /// <param name="scaleFactor">How far it grows.</param>
    /// <param name="scaleTransform">Grows in place of the label.</param>
    public static Routine SetNumberAnimated(this Label label, int number, float tickDuration, float scaleFactor, Node? scaleTransform = null)
    {
        if (!TryRead(label, out int start) || start == number)
            yield break;

        var node = scaleTransform ?? label.Node;
        var scale = node.LocalScale;
        int step = Math.Sign(number - start);
        float scaled = scale.X * (step > 0 ? scaleFactor : 1 / scaleFactor);
        Tween? tween = null;

        try
        {
            for (int ticks = Math.Abs(number - start); ticks > 0; ticks--)
            {
                yield return tween = node.ScaleTo(scaled, tickDuration / 2);
                label.AdjustNumber(step, 0);
                yield return tween = node.ScaleTo(scale.X, tickDuration / 2);
            }
        }
        finally
        {
            // Also when the counting is stopped on its way.
            tween?.Stop();
            node.LocalScale = scale;
        }
    }

    private static bool TryRead(Label label, out int number) => int.TryParse(label.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}

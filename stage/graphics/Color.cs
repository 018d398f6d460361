/*
 * Holds a colour as four floats and reads it from hex digits, where Hex turns a failure of TryHex
 * into an exception. The arithmetic doesn't clamp, so results may leave the range from 0 to 1.
 */
using System.Globalization;

namespace Quillmarsh.Stage;

/// <summary>A colour with components from 0 to 1, not premultiplied; they may exceed 1 while computing.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>From "RRGGBB" or "RRGGBBAA", with or without '#'.</summary>
    public static Color Hex(string digits) =>
        TryHex(digits, out var color) ? color : throw new FormatException($"\"{digits}\" is not a colour; expected RRGGBB or RRGGBBAA.");

    public static bool TryHex(ReadOnlySpan<char> digits, out Color color)
    {
        color = default;
        digits = digits.TrimStart('#');

        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value))
            return false;

        // Without alpha digits the colour is opaque: FF8000 becomes FF8000FF, so red 1, green 128
        // / 255, blue 0, alpha 1.
        if (digits.Length == 6)
            value = value << 8 | 255;

        color = new((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
        return true;
    }

    public Color WithAlpha(float a) => this with { A = a };

    /// <summary>
    /// Colours count in full even where alpha is 0: halfway from White to Clear is grey at alpha
    /// 0.5. Mixing towards WithAlpha(0) of the same colour keeps its hue.
    /// </summary>
    public static Color Mix(Color a, Color b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);

    /// <summary>Scales all four components.</summary>
    public static Color operator *(Color c, float k) => new(c.R * k, c.G * k, c.B * k, c.A * k);
}

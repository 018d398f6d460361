using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>Colours as six hexadecimal digits, RRGGBB, without a sign in front.</summary>
public static class HexColor
{
    private const string Digits = "0123456789ABCDEF";
    private const int Length = 6;

    public static string GetHex(int num) => Digits[num].ToString();

    /// <summary>−1 for anything but a digit.</summary>
    public static int HexToInt(char hexChar) => Digits.IndexOf(char.ToUpperInvariant(hexChar));

    /// <summary>The transparency gets lost.</summary>
    public static string RGBToHex(Color color) => ToHex(color.R) + ToHex(color.G) + ToHex(color.B);

    /// <summary>White for everything that is too short.</summary>
    public static Color HexToRGB(string? color) =>
        color is { Length: >= Length } ? new(Channel(color, 0), Channel(color, 2), Channel(color, 4)) : Color.White;

    private static string ToHex(float channel)
    {
        int value = Math.Clamp((int)MathF.Round(channel * 255), 0, 255);
        return GetHex(value / 16) + GetHex(value % 16);
    }

    private static float Channel(string color, int at) => (HexToInt(color[at]) * 16 + HexToInt(color[at + 1])) / 255f;
}

using SkiaSharp;

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Mixing of colours.</summary>
internal static class Tint
{
    public static SKColor Mix(this SKColor from, SKColor to, double share)
    {
        byte Part(byte a, byte b) => (byte)Math.Clamp(Math.Round(a + (b - a) * share), 0, 255);
        return new(Part(from.Red, to.Red), Part(from.Green, to.Green), Part(from.Blue, to.Blue));
    }

    /// <summary>The colour at a place from 0 to 1 between evenly spaced ones.</summary>
    public static SKColor At(this SKColor[] colors, double place)
    {
        place = Math.Clamp(place, 0, 0.9999) * (colors.Length - 1);
        int first = (int)place;
        return colors[first].Mix(colors[first + 1], place - first);
    }
}

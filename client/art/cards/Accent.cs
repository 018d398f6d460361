/*
 * Turns a name into a pair of colours: Find looks in a fixed table first, then tries the name as a
 * hex colour, and gives null when both fail.
 */
using SkiaSharp;

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>The colour of a hero, and what it becomes where it glows most.</summary>
internal readonly record struct Accent(SKColor Color, SKColor Hot)
{
    private static readonly Dictionary<string, Accent> Named = new()
    {
        ["sun"] = new("#FFC93C", "#FFF8DC"),
        ["moon"] = new("#B9B4FF", "#FFFFFF"),
        ["fire"] = new("#FF6B35", "#FFE27A"),
        ["air"] = new("#A8F0E0", "#FFFFFF"),
        ["water"] = new("#3FB2F2", "#FFFFFF"),
        ["earth"] = new("#D6A56A", "#FFF0CE"),
        ["plant"] = new("#74D66B", "#FFFFFF"),
        ["animal"] = new("#F0708C", "#FFE6DC"),
        ["veil"] = new("#7FE8D4", "#FFFFFF"),
        ["ember"] = new("#FF9A4A", "#FFE9A8"),
        ["raven"] = new("#1C2233", "#05070C")
    };

    /// <summary>
    /// Parse throws on a bad string, and as the table is static, one bad entry would break the
    /// first use of the type.
    /// </summary>
    private Accent(string color, string hot)
        : this(SKColor.Parse(color), SKColor.Parse(hot))
    {
    }

    /// <summary>An element, "veil", "ember", "raven" or "#RRGGBB".</summary>
    public static Accent? Find(string name)
    {
        if (Named.TryGetValue(name, out var accent))
            return accent;
        // TryParse also takes bare digits, so without the test for # a word such as "face" would
        // pass as a colour.
        return name.StartsWith('#') && SKColor.TryParse(name, out var color) ? new(color, SKColors.White) : null;
    }
}

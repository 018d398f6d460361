/*
 * Keeps the fixed palettes that the first word of a picture line chooses from. Each entry has four
 * sky colours and three land colours, and code that reads them by index depends on those counts.
 * Find hands out the same Mood object each time, so its colour arrays are shared between pictures
 * and must not be written to.
 */
using SkiaSharp;

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Weather and hour of a picture: sky from the top to the horizon, land from far to near, and the light.</summary>
internal sealed record Mood(string Name, SKColor[] Sky, SKColor[] Land, SKColor Light, Disc Disc, bool HasStars = false)
{
    /// <summary>
    /// ToDictionary throws on a repeated name, and as this runs in the static initialiser, the
    /// whole type would then fail on first use.
    /// </summary>
    private static readonly Dictionary<string, Mood> All = new[]
    {
        new Mood("dawn", Colors("#27406E #8A6A9C #F0A08C #FFE3B3"), Colors("#C98F95 #5B4A75 #1B2340"), SKColor.Parse("#FFE9BE"), Disc.Sun),
        new Mood("day", Colors("#12557A #3E9DAE #9FD9C4 #FFF3CF"), Colors("#7DBBA6 #23716F #0A3239"), SKColor.Parse("#FFF9DC"), Disc.Sun),
        new Mood("gold", Colors("#5A2B4C #C2554A #FB9D4B #FFE08A"), Colors("#D9804F #7A3348 #26122B"), SKColor.Parse("#FFF0B8"), Disc.Sun),
        new Mood("dusk", Colors("#141B42 #4A2F6E #C4577C #FFB27A"), Colors("#8E4C7B #3A2A60 #0F1230"), SKColor.Parse("#FFD3A0"), Disc.Sun, HasStars: true),
        new Mood("night", Colors("#050D20 #0C2745 #195368 #57A39C"), Colors("#2F7580 #123E55 #04121F"), SKColor.Parse("#E2FFF0"), Disc.Moon, HasStars: true),
        new Mood("storm", Colors("#0C1420 #24364A #4D6B7B #A9C2B8"), Colors("#5C7C86 #2B4353 #0A141E"), SKColor.Parse("#F2FFF4"), Disc.None),
        new Mood("ember", Colors("#1B0915 #5A1524 #C8402A #FFB04E"), Colors("#9C3430 #4A1526 #14060F"), SKColor.Parse("#FFE2A0"), Disc.Sun, HasStars: true),
        new Mood("dream", Colors("#170F3E #46288A #A25CC6 #FFC1DC"), Colors("#7E4FB4 #3C2584 #110A30"), SKColor.Parse("#FFEAF8"), Disc.Moon, HasStars: true),
        new Mood("mist", Colors("#2F565D #5A8C89 #A2C4B1 #EEF0D4"), Colors("#8FB5A6 #3F7372 #0F333A"), SKColor.Parse("#FFFFF0"), Disc.Sun),
        new Mood("ash", Colors("#17151F #40303F #86595A #D8B08C"), Colors("#80595C #45333F #151119"), SKColor.Parse("#FFDDB0"), Disc.Sun),
        new Mood("deep", Colors("#02111F #043A50 #0C7483 #5FD0BF"), Colors("#15788A #07485C #021826"), SKColor.Parse("#DFFFF0"), Disc.None, HasStars: true),
        new Mood("green", Colors("#0A2A26 #1F6146 #7DB45E #F5EFA6"), Colors("#5E9E5B #1F5E46 #06201D"), SKColor.Parse("#FBFFCB"), Disc.Sun)
    }.ToDictionary(m => m.Name);

    /// <summary>
    /// Gives null for an unknown name, which SceneLine.Parse turns into its error; upper and lower
    /// case differ.
    /// </summary>
    public static Mood? Find(string name) => All.GetValueOrDefault(name);

    /// <summary>
    /// Splits at each single space, so a doubled space would leave an empty word that SKColor.Parse
    /// rejects.
    /// </summary>
    private static SKColor[] Colors(string colors) => Array.ConvertAll(colors.Split(' '), SKColor.Parse);
}

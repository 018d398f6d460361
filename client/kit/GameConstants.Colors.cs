/*
 * Turns short strings of hexadecimal digits into colours and tables of colours when the class is
 * initialised. The highlight tables, one for each pairing of 2D or 3D with the usual or the
 * thematic map, lead from a terrain to six colours whose place in the string gives their meaning.
 * LandColors puts such a table together, and Colors splits each string. No initialiser here reads
 * another field of the class, so their order doesn't matter.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Colours of phases, endings and highlighted lands.
public static partial class GameConstants
{
    public const float Land3DHighlightTexturedMultiplier = 1.2f;
    public const float Land3DHighlightClassicMultiplier = 0.5f;
    public const float Land3DThematicHighlightTexturedMultiplier = 1.7f;
    public const float Land3DThematicHighlightClassicMultiplier = 1.6f;

    public static readonly Color FastColor = Color.Hex("EB3234");
    public static readonly Color SlowColor = Color.Hex("3A4C9C");
    /// <summary>
    /// The same digits as SlowColor, but written out again: changing one leaves the other as it is.
    /// </summary>
    public static readonly Color GameOverWinColor = Color.Hex("3A4C9C");
    public static readonly Color GameOverThematicWinColor = Color.Hex("BBD1BD");
    public static readonly Color GameOverLoseColor = Color.White;

    // By terror level.
    public static readonly IReadOnlyList<Color> TerrorLevelFearColors = Colors("efc018 cd3702 820203");
    /// <summary>
    /// Three entries, as in TerrorLevelFearColors; a further level would need one in both.
    /// </summary>
    public static readonly IReadOnlyList<Color> TerrorLevelSmokeColors = Colors("f3ef5b faaa4a ec4647");

    public static readonly Color Land3DDefaultColor = Color.Hex("b2b2b2");
    public static readonly Color Land3DThematicDefaultColor = Color.Hex("ffffff");

    // Each terrain has six colours: can be clicked, takes a drop, dragged over, mouse over, mouse down, tutorial. Bright sands need little light, or they turn lemon.
    public static readonly IReadOnlyDictionary<LandType, IReadOnlyList<Color>> Land3DHighlightColors = LandColors(
        jungle: "aad2bc 347757 ddffa2 46cb46 006900 bbe3cd",
        mountain: "edd7f9 56495e f6e6ff e3b3ff 50395d fee8fa",
        ocean: "ceedff 4077a6 58c2ff 5fc5ff 22506b dffeff",
        sands: "6a5c48 2e2614 4a4434 5c4a2c 935900 6a5c48",
        wetland: "aad2cf 2fa99f 9ab8b6 3caaa1 2d7d76 bbe3df");

    /// <summary>
    /// The six places mean the same as in Land3DHighlightColors: for the jungle, index 3, mouse
    /// over, gives 42ff42.
    /// </summary>
    public static readonly IReadOnlyDictionary<LandType, IReadOnlyList<Color>> Land2DHighlightColors = LandColors(
        jungle: "80ff6b 133d29 80ff6b 42ff42 006900 9aff7c",
        mountain: "f6e6ff 362e3b f6e6ff e3b3ff 50395d f7f7ff",
        ocean: "98d9ff 3d5e7a 58c2ff 5fc5ff 22506b a9eaff",
        sands: "ffce83 6d4913 ffd799 ffb94d 935900 ffdf94",
        wetland: "86fff5 237c75 86fff5 99fff7 3caaa1 97fff6");

    /// <summary>
    /// Sands are kept dark here too, and their first and last colour are the same, so a tutorial
    /// highlight looks like one that can be clicked.
    /// </summary>
    public static readonly IReadOnlyDictionary<LandType, IReadOnlyList<Color>> Land3DThematicHighlightColors = LandColors(
        jungle: "a2cfa4 2a3a25 f0ffd6 c3f8cb 006900 bbe3cd",
        mountain: "edd7f9 362e3b f6e6ff e3b3ff 50395d fee8fa",
        ocean: "ceffe6 a4b8ab 9fe2bb a3dbbd 4f6c5d dffeff",
        sands: "6a5c48 2a1e0c 4a4436 4a4232 935900 6a5c48",
        wetland: "aad2cf 2e5243 e9fffe 3caaa1 2d7d76 bbe3df");

    /// <summary>
    /// The last colour of each terrain, for the tutorial, equals the one in Land2DHighlightColors;
    /// whoever changes one and wants them alike must change both.
    /// </summary>
    public static readonly IReadOnlyDictionary<LandType, IReadOnlyList<Color>> Land2DThematicHighlightColors = LandColors(
        jungle: "80b555 131a12 a5d49d 91d460 006900 9aff7c",
        mountain: "d0c8d5 1e1a20 bcb5c0 b698c7 5a4f60 f7f7ff",
        ocean: "c2ffdc 3d7a71 6adab4 b2e6c8 226b57 a9eaff",
        sands: "e7d48a 39310d e5d490 e0c66a 937600 ffdf94",
        wetland: "87d7bc 1a2e29 7cd1b8 90e1c9 3caa8c 97fff6");

    /// <summary>
    /// Five strings are easily swapped unnoticed, so the callers name each argument. Other land
    /// types get no entry, and indexing a table with one throws.
    /// </summary>
    private static Dictionary<LandType, IReadOnlyList<Color>> LandColors(string jungle, string mountain, string ocean, string sands, string wetland) => new()
    {
        [LandType.Jungle] = Colors(jungle),
        [LandType.Mountain] = Colors(mountain),
        [LandType.Ocean] = Colors(ocean),
        [LandType.Sands] = Colors(sands),
        [LandType.Wetland] = Colors(wetland),
    };

    /// <summary>
    /// Keeps the order of the string, on which the meaning of each index rests. Exactly one space
    /// may stand between two colours, since a second would hand an empty piece to Color.Hex.
    /// </summary>
    private static Color[] Colors(string digits) => [.. digits.Split(' ').Select(Color.Hex)];
}

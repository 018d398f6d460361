using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.View;

// Fixed texts of the phase banner and the cards.
public static partial class GameConstants
{
    /// <summary>By the number of fear cards that were earned; the first one also stands for all higher numbers.</summary>
    public static readonly IReadOnlyList<string> FearStateText =
    [
        "Panic ensues as the Invaders are filled with abject terror...",
        "A growing sense of unease spreads through the Invaders...",
        "The level of fear within the ranks of the Invaders is palpable...",
        "The Invaders struggle to deal with their growing terror...",
    ];

    /// <summary>By blight card, once it is flipped.</summary>
    public static readonly IReadOnlyDictionary<string, string> BlightStateText = new Dictionary<string, string>
    {
        ["DownwardSpiral"] = "The blighted island causes the presence of the spirits to diminish...",
        ["MemoryFadesToDust"] = "The blighted island fades the memories of the spirits...",
    };

    public static readonly IReadOnlyDictionary<LandType, string> LandText = new Dictionary<LandType, string>
    {
        [LandType.Coastal] = "Coastal Lands",
        [LandType.Jungle] = "Jungle",
        [LandType.Mountain] = "Mountains",
        [LandType.Ocean] = "Ocean",
        [LandType.Sands] = "Sands",
        [LandType.Wetland] = "Wetlands",
    };

    /// <summary>By terror level; the first three name the stages of invader cards, too.</summary>
    public static readonly IReadOnlyList<string> TerrorLevelNames = ["I", "II", "III", "Victory"];
}

using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The colours, text sizes and times of the interface. Sizes are canvas units at 1920 × 1080.</summary>
public static class Palette
{
    // Grounds, from the deepest to the lightest.
    public static readonly Color Ink = Color.Hex("08161C");
    public static readonly Color Deep = Color.Hex("0E232B");
    public static readonly Color Lagoon = Color.Hex("16333C");
    public static readonly Color Tide = Color.Hex("2C5963");

    /// <summary>"You may choose this": edges, focus, whatever is touched by spirits.</summary>
    public static readonly Color Veil = Color.Hex("7FE8D4");

    /// <summary>The one main action of a screen.</summary>
    public static readonly Color Ember = Color.Hex("FF9A4A");

    /// <summary>Text on the main button.</summary>
    public static readonly Color OnEmber = Color.Hex("3A1408");

    /// <summary>Energy, reached thresholds, what is selected.</summary>
    public static readonly Color Gold = Color.Hex("FFD27A");

    // Text on dark grounds: main and secondary.
    public static readonly Color Bone = Color.Hex("F6EFDC");
    public static readonly Color Mist = Color.Hex("9FBAB7");

    /// <summary>Rules text on paper.</summary>
    public static readonly Color PaperInk = Color.Hex("14272E");

    public static readonly Color Fast = Color.Hex("FF8A3C");
    public static readonly Color Slow = Color.Hex("8FA6FF");
    public static readonly Color Invader = Color.Hex("D8573C");
    public static readonly Color Danger = Color.Hex("E0445A");
    public static readonly Color Fear = Color.Hex("A98BFF");
    public static readonly Color Blight = Color.Hex("B58CA6");

    /// <summary>A number that differs from what is printed.</summary>
    public static readonly Color Changed = Color.Hex("FFE14D");

    /// <summary>A land that is about to be ravaged.</summary>
    public static readonly Color Threat = Color.Hex("FF6B4A");

    /// <summary>A land that the invaders couldn't harm: blue like a shield, for it is none to choose.</summary>
    public static readonly Color Spared = Color.Hex("6FA8FF");

    /// <summary>The colour of each spirit by its identifier: presence, panel edge, emblem, aiming line.</summary>
    public static readonly IReadOnlyDictionary<string, Color> Spirits = new Dictionary<string, Color>
    {
        ["VitalStrengthOfTheEarth"] = Color.Hex("C98F4E"),
        ["Thunderspeaker"] = Color.Hex("FFD23F"),
        ["RiverSurgesInSunlight"] = Color.Hex("35B8F0"),
        ["BringerOfDreamsAndNightmares"] = Color.Hex("B06CF0"),
        ["VovivarOdozivurirEveviruZodIvezoz"] = Color.Hex("17A89A"),
        ["ShadowsFlickerLikeFlame"] = Color.Hex("6F63B8"),
        ["SharpFangsBehindTheLeaves"] = Color.Hex("E0445A"),
        ["ASpreadOfRampantGreen"] = Color.Hex("5CCB4B"),
        ["KeeperOfTheForbiddenWilds"] = Color.Hex("9DB82F"),
        ["HeartOfTheWildfire"] = Color.Hex("FF6A2B"),
        ["LightningsSwiftStrike"] = Color.Hex("F7F2B2"),
        ["OceansHungryGrasp"] = Color.Hex("2F6FD0"),
    };

    /// <summary>The colour of each kingdom by its identifier.</summary>
    public static readonly IReadOnlyDictionary<string, Color> Adversaries = new Dictionary<string, Color>
    {
        ["TheKingdomOfEngland"] = Color.Hex("F0806A"),
        ["TheKingdomOfBrandenburgPrussia"] = Color.Hex("9CB8DA"),
        ["TheKingdomOfSweden"] = Color.Hex("F4CC62"),
    };

    /// <summary>Behind whatever asks for all attention.</summary>
    public static readonly Color Dimmer = Color.Black.WithAlpha(0.65f);

    // Text sizes. Nothing is smaller than a label, rules are never under SmallestRules.
    public const float ScreenTitle = 44;
    public const float PhaseLabel = 36;
    public const float PanelTitle = 32;
    public const float PanelTitleInGame = 23;
    public const float CardTitle = 31;
    public const float CardTitleOfTwoLines = 27;
    public const float ButtonText = 20;
    public const float MainButtonText = 26;
    public const float Rules = 20;
    public const float SmallestRules = 18;
    public const float LargestRules = 23;
    public const float Caption = 15;
    public const float CaptionTracking = 1.5f;

    /// <summary>A highlight swings between full strength and this.</summary>
    public const float PulseLow = 0.55f;

    /// <summary>Seconds for one way of a highlight's pulse.</summary>
    public const float Pulse = 0.6f;

    /// <summary>Something that can't be used now.</summary>
    public const float Unavailable = 0.4f;

    /// <summary>White for a spirit without a colour of its own.</summary>
    public static Color OfSpirit(string? identifier) => Spirits.GetValueOrDefault(identifier ?? "", Color.White);

    /// <summary>The colour of a spirit, light enough for text on dark ground.</summary>
    public static Color TextOfSpirit(string? identifier) => Color.Mix(OfSpirit(identifier), Color.White, 0.45f);
}

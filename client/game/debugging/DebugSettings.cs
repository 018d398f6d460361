using System.Text.Json;
using System.Text.Json.Serialization;
using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.View;

/// <summary>How a game begins that a developer opens without the menus. As it stands, everything is as usual. 0 is none, too.</summary>
public sealed record DebugSettings
{
    private static readonly JsonSerializerOptions _format = new()
    {
        AllowTrailingCommas = true,
        Converters = { new JsonStringEnumConverter(allowIntegerValues: false) },
        PropertyNameCaseInsensitive = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    /// <summary>Whose settings they are.</summary>
    public string? UserName { get; init; }
    public BoardStyle BoardStyle { get; init; } = BoardStyle.Textured3D;
    public bool AlternateThematicStyle { get; init; }
    public bool AlternateBalancedStyle { get; init; }
    public bool ContinueGame { get; init; }

    /// <summary>The name of a saved game in the player's folder.</summary>
    public string? ContinueFile { get; init; }
    public int? RandomSeed { get; init => field = value == 0 ? null : value; }
    public bool Tutorial { get; init; }

    /// <summary>Off leaves the game at its set-up.</summary>
    public bool StartGame { get; init; } = true;
    public IReadOnlyList<BoardID>? Boards { get; init; }

    // Sides that lie against each other, such as "A1" and "B3": one of each list.
    public IReadOnlyList<string>? LayoutKeys { get; init; }
    public IReadOnlyList<string>? LayoutValues { get; init; }
    public IReadOnlyList<SpiritID>? Spirits { get; init; }
    public IReadOnlyList<SpiritID>? SpiritsUsingProgression { get; init; }
    public string BlightCard { get; init; } = "Blight";
    public AdversaryID Adversary { get; init; }
    public int? AdversaryLevel { get; init => field = value == 0 ? null : value; }
    public ScenarioID Scenario { get; init; }
    public IReadOnlyList<PracticeModeType>? PracticeModes { get; init; }

    // The first of each list lies on top.
    public IReadOnlyList<string>? StackedMinorPowers { get; init; }
    public IReadOnlyList<string>? StackedMajorPowers { get; init; }
    public IReadOnlyList<string>? StackedInvaderCards { get; init; }
    public IReadOnlyList<string>? StackedFearCards { get; init; }
    public bool DiscardAllMinorPowers { get; init; }

    /// <summary>Of the first spirit.</summary>
    public IReadOnlyList<string>? PowersInHand { get; init; }

    /// <summary>Of each spirit, like the energy. An element that is named twice is there twice.</summary>
    public IReadOnlyList<ElementType>? InitialElements { get; init; }
    public int InitialEnergy { get; init; }
    public int InitialFear { get; init; }
    public IReadOnlyList<string>? EarnedFearCards { get; init; }
    public int? InitialTerrorLevel { get; init => field = value <= 0 ? null : value; }

    [JsonIgnore]
    public IReadOnlyList<(string BottomSide, string TopSide)>? Layout => LayoutKeys is { Count: > 0 } ? [.. LayoutKeys.Zip(LayoutValues ?? [])] : null;

    /// <exception cref="FormatException">The message says what is wrong with the text.</exception>
    public static DebugSettings Parse(string json)
    {
        try
        {
            var settings = JsonSerializer.Deserialize<DebugSettings>(json, _format) ?? throw new FormatException("There are no settings.");
            return settings.LayoutKeys?.Count > (settings.LayoutValues?.Count ?? 0) ? throw new FormatException("LayoutValues needs as many entries as LayoutKeys.") : settings;
        }
        catch (JsonException error)
        {
            throw new FormatException(error.Message, error);
        }
    }
}

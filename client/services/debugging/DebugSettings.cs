using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.View;

/// <summary>How a game begins that a developer opens without the menus. As it stands, everything is as usual.</summary>
public sealed record DebugSettings
{
    /// <summary>Whose settings they are.</summary>
    public string? UserName { get; init; }
    public BoardStyle BoardStyle { get; init; } = BoardStyle.Textured3D;
    public bool AlternateThematicStyle { get; init; }
    public bool AlternateBalancedStyle { get; init; }
    public bool ContinueGame { get; init; }
    public string? ContinueFile { get; init; }
    public int? RandomSeed { get; init; }
    public bool Tutorial { get; init; }
    public bool StartGame { get; init; } = true;
    public IReadOnlyList<string>? Boards { get; init; }
    public IReadOnlyList<(string BottomSide, string TopSide)>? Layout { get; init; }
    public IReadOnlyList<string>? Spirits { get; init; }
    public IReadOnlyList<string>? SpiritsUsingProgression { get; init; }
    public string BlightCard { get; init; } = "Blight";
    public string? Adversary { get; init; }
    public int? AdversaryLevel { get; init; }
    public string? Scenario { get; init; }
    public IReadOnlyList<PracticeModeType>? PracticeModes { get; init; }

    // The first of each list lies on top.
    public IReadOnlyList<string>? StackedMinorPowers { get; init; }
    public IReadOnlyList<string>? StackedMajorPowers { get; init; }
    public IReadOnlyList<string>? StackedInvaderCards { get; init; }
    public IReadOnlyList<string>? StackedFearCards { get; init; }
    public bool DiscardAllMinorPowers { get; init; }
    public IReadOnlyList<string>? PowersInHand { get; init; }
    public IReadOnlyList<ElementType>? InitialElements { get; init; }
    public int InitialEnergy { get; init; }
    public int InitialFear { get; init; }
    public IReadOnlyList<string>? EarnedFearCards { get; init; }
    public int? InitialTerrorLevel { get; init; }
}

namespace Quillmarsh.Emberveil.View;

/// <summary>What panels take from the screen above and below the map, in canvas units. The whole island is shown between them.</summary>
public readonly record struct MapRoom(float Above, float Below)
{
    /// <summary>A narrow border of sea at the sides.</summary>
    public const float Rim = 28;

    /// <summary>The near edge of the island needs some water before it.</summary>
    private const float SpiritBand = 245, SpiritBandBelow = 258, DisplayStrip = 210;

    /// <summary>Beside the panels of a running game.</summary>
    public bool IsOnGameScreen { get; private init; }

    public bool HasSpiritsBelow => this == BesideSpirits(areBelow: true);

    /// <summary>As the player wants the next game screen.</summary>
    public static MapRoom OnGameScreen => BesideSpirits(GameConstants.InvertInterface);

    /// <summary>The display strip lies on the other side, with the hints.</summary>
    public static MapRoom BesideSpirits(bool areBelow) =>
        areBelow ? new(DisplayStrip, SpiritBandBelow) { IsOnGameScreen = true } : new(SpiritBand, DisplayStrip) { IsOnGameScreen = true };
}

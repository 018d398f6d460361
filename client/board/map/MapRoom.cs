namespace Quillmarsh.Emberveil.View;

/// <summary>What panels take from the screen above and below the map, in canvas units. The whole island is shown between them.</summary>
public readonly record struct MapRoom(float Above, float Below)
{
    /// <summary>A narrow border of sea at the sides.</summary>
    public const float Rim = 28;

    private const float SpiritBand = 245, DisplayStrip = 210;

    /// <summary>The player may have the spirits at the lower edge.</summary>
    public static MapRoom OnGameScreen => GameConstants.InvertInterface ? new(DisplayStrip, SpiritBand) : new(SpiritBand, DisplayStrip);
}

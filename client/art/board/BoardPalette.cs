using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The colours of an island and the sea around it. There are two: a bright shore, and an old chart in late light.</summary>
public sealed class BoardPalette
{
    public static readonly BoardPalette Balanced = new()
    {
        Jungle = Color.Hex("2C9A62"),
        Mountain = Color.Hex("8A8FB0"),
        Sands = Color.Hex("E6BE63"),
        Wetland = Color.Hex("3AA7A4"),
        Shallows = Color.Hex("49C6C4"),
        Ocean = Color.Hex("2390B4"),
        Deep = Color.Hex("15608E"),
        Sea = [Color.Hex("0B3A55"), Color.Hex("0F5A78"), Color.Hex("06263C")],
        Glow = Color.Hex("54C8C4"),
        Halo = Color.Hex("5FE0D0"),
        Foam = Color.Hex("F2FFFA"),
    };

    public static readonly BoardPalette Thematic = new()
    {
        Jungle = Color.Hex("3F7B4B"),
        Mountain = Color.Hex("A08E92"),
        Sands = Color.Hex("D9B26C"),
        Wetland = Color.Hex("5FA08C"),
        Shallows = Color.Hex("8FC7B2"),
        Ocean = Color.Hex("4C8F92"),
        Deep = Color.Hex("2B636E"),
        Sea = [Color.Hex("1A3C44"), Color.Hex("24535A"), Color.Hex("10262E")],
        Glow = Color.Hex("D9B98A"),
        Halo = Color.Hex("E9D3A0"),
        Foam = Color.Hex("FFF6DF"),
    };

    public required Color Jungle { get; init; }
    public required Color Mountain { get; init; }
    public required Color Sands { get; init; }
    public required Color Wetland { get; init; }

    // The ocean of a board, from the coast outwards.
    public required Color Shallows { get; init; }
    public required Color Ocean { get; init; }
    public required Color Deep { get; init; }

    /// <summary>The open sea, from the far end of the screen to the near one.</summary>
    public required IReadOnlyList<Color> Sea { get; init; }
    public required Color Glow { get; init; }
    public required Color Halo { get; init; }
    public required Color Foam { get; init; }

    public static BoardPalette Get(bool isThematicLook) => isThematicLook ? Thematic : Balanced;

    public Color GetGround(LandType terrain) => terrain switch
    {
        LandType.Jungle => Jungle,
        LandType.Mountain => Mountain,
        LandType.Sands => Sands,
        LandType.Wetland => Wetland,
        _ => Ocean,
    };
}

using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Materials that shine in the colour of a spirit. All presence of the spirit shares them, so that it is drawn together.</summary>
public static class SpiritLight
{
    private static readonly Dictionary<(Material Look, Color Color), Material> Known = [];

    public static Material Of(Material look, Color color)
    {
        if (Known.TryGetValue((look, color), out var lit))
            return lit;

        lit = look.Copy();
        lit.Emission = color;
        return Known[(look, color)] = lit;
    }
}

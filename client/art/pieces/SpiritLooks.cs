using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Colours and materials of presence, by the identifiers of the spirits.</summary>
public static class SpiritLooks
{
    public static ColorLibrary Colors { get; } = CreateColors();

    /// <summary>The body of a solid presence.</summary>
    public static MaterialLibrary Dishes { get; } = CreateMaterials(static color => new() { Tint = color });

    /// <summary>The same while it can be moved.</summary>
    public static MaterialLibrary BrightDishes { get; } = CreateMaterials(static color => new() { Tint = color, Emission = color * 0.35f });

    /// <summary>The sign that stands on it.</summary>
    public static MaterialLibrary Signs { get; } = CreateMaterials(SpiritSign.CreateMaterial);

    private static ColorLibrary CreateColors()
    {
        var library = new ColorLibrary();

        foreach (var (spirit, color) in Palette.Spirits)
            library.colors[spirit] = color;

        return library;
    }

    private static MaterialLibrary CreateMaterials(Func<Color, Material> create)
    {
        var library = new MaterialLibrary();

        foreach (var (spirit, color) in Palette.Spirits)
            library.materials[spirit] = create(color);

        return library;
    }
}

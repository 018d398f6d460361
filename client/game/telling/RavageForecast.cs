using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>How much damage is left of a ravage that is still to come. The defence stands on the land.</summary>
internal sealed class RavageForecast : ForecastSign
{
    private const float Width = 78, IconSize = 32;

    private readonly int _damage, _enough;

    /// <param name="layer">Lies over the island.</param>
    /// <param name="land">That will be ravaged.</param>
    /// <param name="damage">After its defence.</param>
    /// <param name="enough">So much damage leaves blight.</param>
    public RavageForecast(MarkLayer layer, LandView land, int damage, int enough)
        : base(layer, "Ravage Forecast", land, Width, damage >= enough ? Palette.Threat : Palette.Mist)
    {
        (_damage, _enough) = (damage, enough);
        Node.Image("Damage", "frames/damage-marker", 5, (Height - IconSize) / 2, IconSize, IconSize);

        // Some players see red like grey: the number that matters is the brighter one.
        AddNumber(damage.ToString(), 36, 36, 26, damage >= enough ? Color.White : Palette.Mist);
    }

    public override (string Title, string Text) Describe() => DescribeDamage(_damage, _enough);
}

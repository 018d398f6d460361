using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>How much damage is left of a ravage that is still to come. Small, for many lands may have one side by side; their defence stands on them.</summary>
internal sealed class RavageForecast : LandSign
{
    private const float Width = 78, Height = 42, IconSize = 32;
    private const float Fading = 0.15f;

    private static readonly Color Heavy = Color.Mix(Palette.Threat, Color.White, 0.45f);

    private readonly CanvasGroup _group;

    /// <param name="layer">Lies over the island.</param>
    /// <param name="land">That will be ravaged.</param>
    /// <param name="damage">After its defence.</param>
    /// <param name="enough">So much damage leaves blight.</param>
    public RavageForecast(MarkLayer layer, LandView land, int damage, int enough)
        : base(layer, "Ravage Forecast", land, new(Width, Height), damage >= enough ? Palette.Threat : Palette.Mist)
    {
        _group = Node.Add<CanvasGroup>();
        Node.Image("Damage", "frames/damage-marker", 5, (Height - IconSize) / 2, IconSize, IconSize);
        AddNumber(damage.ToString(), 36, 36, 26, damage >= enough ? Heavy : Palette.Bone);
    }

    protected override void Show()
    {
        base.Show();
        float seen = IsLeaving ? Fading - Rest : Math.Min(Fading, Stay);
        IsOver |= seen <= 0 && IsLeaving;
        _group.Alpha = Math.Clamp(seen / Fading, 0, 1);
    }
}

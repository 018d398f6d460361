using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Tells of a land what is still to come, as long as somebody asks. Small, for many lands may have one side by side.</summary>
internal abstract class ForecastSign : LandSign
{
    protected const float Height = 42;
    private const float Fading = 0.15f;

    private readonly CanvasGroup _group;

    protected ForecastSign(MarkLayer layer, string name, LandView land, float width, Color color, float height = Height)
        : base(layer, name, land, new Vector2(width, height), color) => _group = Node.Add<CanvasGroup>();

    protected override void Show()
    {
        base.Show();
        float seen = IsLeaving ? Fading - Rest : Math.Min(Fading, Stay);
        IsOver |= seen <= 0 && IsLeaving;
        _group.Alpha = Math.Clamp(seen / Fading, 0, 1);
    }
}

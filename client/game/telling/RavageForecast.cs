using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>How much damage is left of a ravage that is still to come. Small, for many lands may have one side by side; their defence stands on them.</summary>
internal sealed class RavageForecast : FloatingMark
{
    private const float Width = 78, Height = 42, IconSize = 32;
    private const float Fading = 0.15f;

    private static readonly Color Heavy = Color.Mix(Palette.Threat, Color.White, 0.45f);

    private readonly CanvasGroup _group;
    private float? _end;

    /// <param name="layer">Lies over the island.</param>
    /// <param name="upperEdge">Of the land.</param>
    /// <param name="damage">After its defence.</param>
    /// <param name="enough">So much damage leaves blight.</param>
    public RavageForecast(MarkLayer layer, MarkPlace upperEdge, int damage, int enough)
        : base(layer, "Ravage Forecast", upperEdge)
    {
        // On the border it would seem to belong to the land beyond.
        Offset = new(0, -Height / 2);
        bool isHeavy = damage >= enough;
        _group = Node.Add<CanvasGroup>();
        Node.Rect!.SetSize(Width, Height);
        Node.Cover("Ground").Show(Assets.Sprite(UiPictures.ChipForm)).Color = Palette.Ink.WithAlpha(0.92f);
        Node.Cover("Rim").Show(Assets.Sprite(UiPictures.ChipRim)).Color = isHeavy ? Palette.Threat : Palette.Mist;
        Node.Image("Damage", "frames/damage-marker", 5, (Height - IconSize) / 2, IconSize, IconSize);
        Node.Line(damage.ToString(), 36, 0, 36, Height, 26, Weight.Bold, isHeavy ? Heavy : Palette.Bone);
    }

    /// <summary>What it hides of a piece that has its middle there, in canvas units.</summary>
    public static Box FindArea(Vector2 upperEdge)
    {
        const float piece = 16;
        return new(upperEdge.X - Width / 2 - piece, upperEdge.Y - Height - piece, Width + 2 * piece, Height + 2 * piece);
    }

    public override void Leave() => _end ??= Age;

    protected override void Show()
    {
        base.Show();
        float rest = _end is { } end ? Fading - (Age - end) : Math.Min(Fading, Age);
        IsOver |= rest <= 0 && _end != null;
        _group.Alpha = Math.Clamp(rest / Fading, 0, 1);
    }

    /// <summary>It never hides under a panel.</summary>
    protected override Vector2 Fit(Vector2 position) => Layer.Keep(position, Node.Rect!.Size);
}

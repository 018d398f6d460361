using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Counts what the invaders do to a land: their damage, what is warded off, and the rest.</summary>
internal sealed class RavageBadge : FloatingMark
{
    private const float Height = 54, WideWidth = 216, NarrowWidth = 96, IconSize = 38;
    private const float Arrival = 0.16f, FirstScale = 0.6f, Stay = 1, Fading = 0.2f;

    /// <summary>It stands on its tip, which touches the land: behind it lies another one.</summary>
    private const float TipWidth = 22, TipLength = 26, AboveLand = Height / 2 + TipLength - 8;

    private static readonly Color Result = Color.Mix(Palette.Threat, Color.White, 0.35f);

    private readonly CanvasGroup _group;
    private float? _end;

    /// <summary>Hidden as long as something else must be seen.</summary>
    public Func<bool> IsInTheWay = static () => false;

    public RavageBadge(MarkLayer layer, MarkPlace upperEdge, int damage, int defence)
        : base(layer, "Ravage Badge", upperEdge)
    {
        Offset = new(0, AboveLand);
        _group = Node.Add<CanvasGroup>();
        Node.Rect!.SetSize(defence > 0 ? WideWidth : NarrowWidth, Height);
        AddTip();
        Node.Cover("Ground").Show(Assets.Sprite(UiPictures.ChipForm)).Color = Palette.Ink.WithAlpha(0.92f);
        Node.Cover("Rim").Show(Assets.Sprite(UiPictures.ChipRim)).Color = Palette.Threat;
        Node.Image("Damage", "frames/damage-marker", 8, 8, IconSize, IconSize);
        AddNumber(damage.ToString(), 46, 42, 29, Palette.Bone);

        if (defence <= 0)
            return;

        AddNumber("−", 84, 18, 24, Palette.Mist);
        Node.Image("Defence", "frames/defend-badge", 102, 8, IconSize, IconSize);
        AddNumber(defence.ToString(), 102, IconSize, 18, Palette.Bone);
        AddNumber("=", 143, 20, 24, Palette.Mist);
        AddNumber(Math.Max(0, damage - defence).ToString(), 164, 44, 33, Result);
    }

    /// <summary>It can still be read for a moment.</summary>
    public void End() => _end ??= Age + Stay;

    public override void Leave() => End();

    protected override void Show()
    {
        base.Show();
        float rest = _end is { } end ? end - Age : Fading;
        IsOver |= rest <= 0;
        Node.LocalScale = new(FirstScale + (1 - FirstScale) * (GameConstants.UseInstantAnimations ? 1 : Math.Min(1, Age / Arrival)));
        _group.Alpha = IsInTheWay() ? 0 : Math.Clamp(rest / Fading, 0, 1);
    }

    /// <summary>It never hides under a panel.</summary>
    protected override Vector2 Fit(Vector2 position) => Layer.Keep(position, Node.Rect!.Size);

    private void AddTip()
    {
        // The picture points to the right.
        var tip = Node.Ui("Tip", Node);
        (tip.Rect!.SizeDelta, tip.Rect.AnchoredPosition, tip.LocalEuler) = (new(TipLength, TipWidth), new(0, (4 - Height - TipLength) / 2), new(0, 0, -90));
        tip.Show(Assets.Sprite(UiPictures.Pointer)).Color = Palette.Threat;
    }

    private void AddNumber(string text, float left, float width, float size, Color color) =>
        Node.Line(text, left, 0, width, Height, size, Weight.Bold, color);
}

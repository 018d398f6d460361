/*
 * Lays out up to four stars once, then shrinks them into place and fades them together until their
 * time is up.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Over a piece that is hit: one star for each damage.</summary>
internal sealed class DamageStars : FloatingMark
{
    private const int Most = 4;
    private const float Size = 34, Distance = 25, Seconds = 0.7f, Arrival = 0.16f, FirstScale = 1.7f;

    private readonly CanvasGroup _group;

    public DamageStars(MarkLayer layer, MarkPlace place, int damage)
        : base(layer, "Damage", place)
    {
        int count = Math.Min(damage, Most);
        _group = Node.Add<CanvasGroup>();

        for (int i = 0; i < count; i++)
        {
            var star = Node.Ui("Star", Node);
            star.Rect!.SetSize(Size, Size);
            // Centres the row: three stars lie at -25, 0 and 25, two at -12.5 and 12.5.
            star.Rect.AnchoredPosition = new((i - (count - 1) / 2f) * Distance, 0);
            star.Show(Assets.Sprite("frames/damage-marker"));
        }
    }

    protected override void Show()
    {
        const float fading = 0.15f;
        base.Show();
        // Keeps an end that the base class has already set.
        IsOver |= Age >= Seconds;
        // The scale falls from 1.7 through 1.35 at 0.08 seconds to 1 at 0.16, then stays.
        float share = Math.Min(1, Age / Arrival);
        Node.LocalScale = new((FirstScale + (1 - FirstScale) * share) * SignRoom.FindScale(Layer.Island));
        _group.Alpha = Math.Clamp((Seconds - Age) / fading, 0, 1);
    }
}

using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Counts what the invaders do to a land: their damage, what is warded off, and the rest.</summary>
internal sealed class RavageBadge : LandSign
{
    private const float Height = 54, WideWidth = 216, NarrowWidth = 96, IconSize = 38;
    private const float Arrival = 0.16f, FirstScale = 0.6f, Fading = 0.15f;

    /// <summary>Long enough, however little happens in the land.</summary>
    private const float ReadingTime = 0.5f;

    private static readonly Color Result = Color.Mix(Palette.Threat, Color.White, 0.35f);

    private readonly CanvasGroup _group;
    private readonly int _damage;

    /// <summary>Hidden as long as something else must be seen.</summary>
    public Func<bool> IsInTheWay = static () => false;

    public RavageBadge(MarkLayer layer, LandView land, int damage, int defence)
        : base(layer, "Ravage Badge", land, new(defence > 0 ? WideWidth : NarrowWidth, Height), Palette.Threat)
    {
        (_group, _damage) = (Node.Add<CanvasGroup>(), Math.Max(0, damage - defence));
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

    public bool IsRead => Age >= ReadingTime;

    public override (string Title, string Text) Describe() => DescribeDamage(_damage, Land.Land.MaxHealth);

    /// <summary>It goes with the light of its land, as soon as it has been read.</summary>
    public override void Leave() => LeaveAt(Math.Max(Age, ReadingTime));

    protected override void Show()
    {
        base.Show();
        IsOver |= Rest >= Fading;
        Node.LocalScale = new(Scale * (FirstScale + (1 - FirstScale) * (GameConstants.UseInstantAnimations ? 1 : Math.Min(1, Stay / Arrival))));
        _group.Alpha = IsInTheWay() ? 0 : 1 - Math.Clamp(Rest / Fading, 0, 1);
    }
}

using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A form on the ground that flares up and fades, and may grow meanwhile: dust, breaking ground, the light of a spirit.</summary>
internal sealed class GroundFlash(GroundPicture picture, Color color, float seconds) : Mark(isRead: false)
{
    /// <summary>Shares of the time: until then it comes, and from then on it goes.</summary>
    public float FullFrom, FullUntil;

    /// <summary>Nothing: it keeps its size.</summary>
    public (float From, float To)? Width;

    public override void Remove() => picture.Node.Destroy();

    protected override void Show()
    {
        float share = seconds > 0 ? Age / seconds : 1;

        if (share >= 1 || picture.Node.IsDestroyed)
        {
            IsOver = true;
            return;
        }

        float strength = share < FullFrom ? share / FullFrom : share < FullUntil ? 1 : (1 - share) / (1 - FullUntil);
        picture.Color = color.WithAlpha(color.A * strength);

        if (Width is var (from, to))
            picture.Width = from + (to - from) * (1 - (1 - share) * (1 - share));
    }
}

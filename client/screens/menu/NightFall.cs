using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Lies over the island while the program starts and lifts.</summary>
public sealed class NightFall : Component
{
    private const float Seconds = 1.5f;

    protected override void OnEnabled()
    {
        var shade = Node.Get<Image>() ?? Node.Add<Image>(i => i.CatchesPointer = false);
        shade.Color = Palette.Ink.WithAlpha(0.6f);
        shade.ColorTo(Palette.Ink.WithAlpha(0), Seconds).With(Ease.Linear);
    }
}

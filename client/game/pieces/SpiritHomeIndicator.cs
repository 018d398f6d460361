using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Stones in the colour of the spirit that is at home in a land, around its first place. Its sign would look like one more presence.</summary>
public class SpiritHomeIndicator : BaseView
{
    // Set by the builder: one for the flat map, the other for the world.
    public Image? Image;
    public SpriteRenderer? SpriteRenderer;

    /// <summary>Where a fade leads.</summary>
    public float Opacity = 1;

    public void Configure(string spiritIdentifier)
    {
        const float white = 0.35f;
        var color = Color.Mix(Palette.OfSpirit(spiritIdentifier), Color.White, white).WithAlpha(Opacity);
        Image?.Color = color;
        SpriteRenderer?.Color = color;

        // Painted on the ground, under the pieces.
        if (Image != null)
            Node.ToFirst();
    }
}

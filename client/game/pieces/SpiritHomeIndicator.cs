using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Stones around the sign of the spirit that is at home in a land. It lies flat and pale on the ground: upright and bright, it would look like one more presence.</summary>
public class SpiritHomeIndicator : BaseView
{
    // Set by the builder: one for the flat map, the other for the world.
    public Image? Image;
    public SpriteRenderer? SpriteRenderer;

    /// <summary>A picture for each spirit.</summary>
    public Atlas? SpriteAtlas;

    /// <summary>Where a fade leads.</summary>
    public float Opacity = 1;

    public void Configure(string spiritIdentifier)
    {
        if (SpriteAtlas == null)
            return;

        if (SpriteAtlas[spiritIdentifier] is not { } picture)
        {
            Node.SetActive(false);
            return;
        }

        var color = Color.White.WithAlpha(Opacity);

        if (SpriteRenderer != null)
            (SpriteRenderer.Sprite, SpriteRenderer.Color) = (picture, color);

        if (Image == null)
            return;

        (Image.Sprite, Image.Color) = (picture, color);

        // Painted on the ground, under the pieces.
        Node.ToFirst();
    }
}

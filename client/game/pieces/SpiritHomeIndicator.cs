using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The emblem of the spirit that is at home in a land.</summary>
public class SpiritHomeIndicator : BaseView
{
    // Set by the builder: one for the flat map, the other for the world.
    public Image? Image;
    public SpriteRenderer? SpriteRenderer;

    /// <summary>Where a fade leads: the emblem is pale, so that nobody takes it for a presence.</summary>
    public float Opacity = 1;

    /// <summary>The sign that heads the panel of each spirit, by its identifier.</summary>
    public Atlas? SpriteAtlas;

    public void Configure(string spiritIdentifier)
    {
        if (SpriteAtlas == null)
            return;

        if (SpriteAtlas["Flower_" + spiritIdentifier] is not { } sprite)
        {
            Node.SetActive(false);
            return;
        }

        if (Image != null)
        {
            Image.Sprite = sprite;

            // Painted on the ground, under the pieces.
            Node.ToFirst();
        }

        if (SpriteRenderer != null)
            SpriteRenderer.Sprite = sprite;
    }
}

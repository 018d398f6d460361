/*
 * Draws the growth options of all spirits in two columns.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>How each spirit grows.</summary>
public sealed class GrowthScene : GameScene
{
    private const float Width = 924, Height = 180;

    public override string Name => "growth";

    protected override void Build(Node canvas)
    {
        var spirits = AllSpirits.Create(new GalleryCards().Game);

        // Spirit 2 starts the second row, at left 24 and top 4 + 180 = 184.
        for (int i = 0; i < spirits.Count; i++)
            GrowthTemplates.Create(canvas, 24 + i % 2 * (Width + 24), 4 + i / 2 * Height, Width).Configure(spirits[i]);
    }
}

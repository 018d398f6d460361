using System.Numerics;
using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>White pictures with one clear row above and below, by the number of rows between: they give lines of that many pixels smooth edges. Each has a texture of its own, whose ends are not mixed with a neighbour.</summary>
internal sealed class LineEdges
{
    private const int MostRows = 48;
    private const int Columns = 4;

    private readonly Sprite?[] _sprites = new Sprite?[MostRows + 1];

    public Sprite this[int core] => _sprites[core] ??= Make(core);

    public static int CoreFor(float pixels) => Math.Clamp((int)MathF.Round(pixels), 1, MostRows);

    private static Sprite Make(int core) =>
        new(AssetStore.Current, "Line" + core, new Vector2(Columns, core + 2), canvas => Paint(canvas, core), PictureKind.Picture);

    private static void Paint(SKCanvas canvas, int core)
    {
        using var paint = new SKPaint { Color = SKColors.White };
        canvas.DrawRect(0, 1, Columns, core, paint);
    }
}

using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Two houses with a tower between them: three roofs. Low enough not to hide what stands behind.</summary>
internal static class CityModel
{
    public static readonly Mesh Mesh = PieceShapes.Build(static body =>
    {
        var (cloth, red) = (PieceShapes.Cloth, PieceShapes.Red);
        body.House(new(-0.27f, 0.06f, 0), new(0.32f, 0.34f, 0.3f), 0.16f, cloth, red);
        body.House(new(0.27f, 0.06f, 0), new(0.32f, 0.34f, 0.37f), 0.16f, cloth, red);
        body.Walls(new(0, -0.04f, 0), new(0.28f, 0.27f, 0.55f), cloth);
        body.Spire(new(0, -0.04f, 0.53f), 0.37f, 0.3f, red);
        body.Front(new(0, -0.179f, 0), 0.1f, 0.16f, PieceShapes.Door);
        body.Window(new(0, -0.177f, 0.31f), 0.09f, 0.12f);
        body.Window(new(-0.28f, -0.112f, 0.1f), 0.09f, 0.09f);
        body.Window(new(0.28f, -0.112f, 0.13f), 0.09f, 0.09f);
    });
}

using static Quillmarsh.Emberveil.View.CardArt.Pen;

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Outlines of the houses that several pictures share.</summary>
internal static class Buildings
{
    /// <summary>The Zezir's longhouse: a saddle roof with raised ends, on posts.</summary>
    public static Shape Longhouse(double x, double y, double size)
    {
        (double, double) At(double a, double b) => (x + a * size, y + b * size);
        return new Shape().From(At(-1.3, -1.95))
            .Curve(At(-0.8, -1.42), At(-0.4, -1.34), At(0, -1.34)).Curve(At(0.4, -1.34), At(0.8, -1.42), At(1.3, -1.95)).Curve(At(1.24, -1.3), At(1.08, -0.9), At(0.86, -0.62))
            .Line(At(0.7, -0.62)).Line(At(0.7, 0.2)).Line(At(-0.7, 0.2)).Line(At(-0.7, -0.62)).Line(At(-0.86, -0.62))
            .Curve(At(-1.08, -0.9), At(-1.24, -1.3), At(-1.3, -1.95)).Close();
    }

    /// <summary>A house of the invaders, from its lower left corner.</summary>
    public static Shape Gable(double x, double y, double width, double height, double roof) =>
        Poly((x, y), (x, y - height), (x + width / 2, y - height - roof), (x + width, y - height), (x + width, y));
}

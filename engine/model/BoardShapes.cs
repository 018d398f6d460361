using System.Numerics;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>
/// The shapes of all boards: who touches whom on the screen and in the rules comes from the same plan.
/// A land is what lies nearest to its seed, minus the ocean's strip.
/// </summary>
public static class BoardShapes
{
    /// <summary>A balanced board is a rhombus with corners of 60 and 120 degrees.</summary>
    public const float BalancedSideLength = 8;
    public const float ThematicWidth = 10;
    public const float ThematicHeight = 7;

    /// <summary>Each land side of a balanced board has this number of marks.</summary>
    public const int MarksPerSide = 8;

    private static readonly float RhombusHeight = MathF.Sqrt(3) / 2;

    // Seeds of the lands from number 1: the distance from the ocean's side and the way along it.
    private static readonly Dictionary<string, Lazy<BoardShape>> Shapes = new()
    {
        ["A"] = Balanced((2.69f, 6.62f), (2.05f, 4.24f), (1.1f, 2.82f), (4.47f, 1.63f), (4.63f, 5.18f), (5.35f, 6.66f), (6.85f, 3.52f), (6.51f, 0.83f)),
        ["B"] = Balanced((1.16f, 6.62f), (2.72f, 4.35f), (2.73f, 2.02f), (4.93f, 6.74f), (4.02f, 3.69f), (4.73f, 1.09f), (6.63f, 6.47f), (6.97f, 1.37f)),
        ["C"] = Balanced((2.02f, 5.76f), (2.69f, 3.6f), (2.61f, 0.38f), (4.22f, 5.88f), (5.26f, 0.69f), (5.94f, 4.67f), (6.9f, 6.78f), (6.77f, 0.65f)),
        ["D"] = Balanced((2.31f, 6.45f), (2.72f, 5.18f), (2.23f, 2.33f), (2.39f, 1.22f), (4.05f, 6.67f), (7.05f, 5.89f), (5.21f, 3.54f), (6.76f, 2.29f)),
        ["NorthWest"] = Thematic((2.04f, 0.85f), (2.23f, 2.87f), (1.83f, 6.6f), (6.76f, 6.3f), (5.25f, 3.46f), (3.85f, 0.96f), (9.26f, 6.61f), (7.53f, 4.12f), (7.97f, 1.82f)),
        ["NorthEast"] = Thematic((3.86f, 0.8f), (2.06f, 0.82f), (1.11f, 2.81f), (1.06f, 6), (5.91f, 2.64f), (9.57f, 6.46f), (7.91f, 4.16f), (6.97f, 2.44f), (6.63f, 1.16f)),
        ["West"] = Thematic((2.38f, 1.29f), (2.74f, 2.37f), (2.94f, 6.7f), (6.23f, 6.57f), (4.53f, 3.83f), (7.99f, 6.29f), (7.91f, 4.72f), (7.92f, 2.66f), (4.6f, 1.57f), (7.95f, 1.06f)),
        ["East"] = Thematic((1.18f, 2.65f), (1.72f, 4.14f), (2.84f, 5.91f), (4.87f, 6.4f), (5.62f, 4.23f), (6.77f, 0.77f), (8.31f, 6), (8.8f, 4.81f), (9.17f, 3.14f), (9.58f, 1.37f)),
    };

    public static IReadOnlyCollection<string> BoardIdentifiers => Shapes.Keys;

    public static BoardShape Get(string boardIdentifier) => Shapes[boardIdentifier].Value;

    private static Lazy<BoardShape> Balanced(params (float Inland, float Along)[] seeds) =>
        new(() => new BoardShapeBuilder(seeds, new(MarksPerSide, MarksPerSide), GetBalancedCoast, PlaceOnRhombus, MarksPerSide).Build());

    private static Lazy<BoardShape> Thematic(params (float Inland, float Along)[] seeds) =>
        new(() => new BoardShapeBuilder(seeds, new(ThematicWidth, ThematicHeight), GetThematicCoast, PlaceOnRectangle, null).Build());

    private static float GetBalancedCoast(float along) => 1.25f * GetArch(along / MarksPerSide);

    /// <summary>The strip ends inside the outer corner only on one side: the other end lies against the next board's ocean.</summary>
    private static float GetThematicCoast(float along) => 1.4f * GetArch(along * 0.75f / ThematicHeight);

    private static float GetArch(float share) => MathF.Pow(MathF.Max(0, MathF.Sin(MathF.PI * share)), 0.6f);

    private static Vector2 PlaceOnRhombus(Vector2 point)
    {
        var share = point / MarksPerSide;
        return BalancedSideLength * new Vector2(0.75f - share.X / 2 - share.Y, RhombusHeight * (share.X - 0.5f));
    }

    private static Vector2 PlaceOnRectangle(Vector2 point) => point - new Vector2(ThematicWidth, ThematicHeight) / 2;
}

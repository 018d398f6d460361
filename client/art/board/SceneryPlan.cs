using System.Numerics;
using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// Plants the lands of a board. Scenery keeps to the rim, most of it at the far side: the middle belongs to the pieces,
/// and what stands behind them frames them.
/// </summary>
internal static class SceneryPlan
{
    private const int Tries = 1600;

    /// <summary>Distance from the border.</summary>
    private const float Nearest = 0.13f;
    private const float Farthest = 0.46f;

    /// <summary>How many there are for a unit of border, how high they are, and how far apart in shares of their height.</summary>
    private readonly record struct Recipe(float Density, float Lowest, float Highest, float Distance, float InFront);

    /// <summary>By land number.</summary>
    public static IReadOnlyList<IReadOnlyList<SceneryItem>> Create(BoardPlan plan) =>
        [.. Enumerable.Range(0, plan.Lands.Count).Select(number => Plant(plan, number))];

    private static List<SceneryItem> Plant(BoardPlan plan, int number)
    {
        var terrain = plan.Terrains[number];

        if (terrain == LandType.Ocean)
            return [];

        var face = BoardFace.Get(plan.Board);
        var kind = terrain switch
        {
            LandType.Jungle => face.Tree,
            LandType.Mountain => face.Peak,
            LandType.Wetland => face.Marsh,
            _ => face.Stone,
        };
        return Plant(plan.Lands[number], kind, GetRecipe(kind), plan.CreateRandom(number));
    }

    private static List<SceneryItem> Plant(LandArea land, SceneryKind kind, Recipe recipe, Random random)
    {
        var items = new List<SceneryItem>();
        int wanted = (int)(recipe.Density * GetLength(land.Outline));

        for (int i = 0; i < Tries && items.Count < wanted; i++)
        {
            var place = land.Low + land.Size * new Vector2(random.NextSingle(), random.NextSingle());
            float size = recipe.Lowest + (recipe.Highest - recipe.Lowest) * random.NextSingle() * random.NextSingle();
            float shade = random.NextSingle(), luck = random.NextSingle();

            if (!land.Contains(place))
                continue;

            var way = place - land.FindBorder(place);
            float distance = way.Length();

            if (distance is < Nearest or > Farthest)
                continue;

            // 1 at the far side, 0 at the near one.
            float behind = 0.5f - way.Y / distance / 2;

            if (luck > recipe.InFront + (1 - recipe.InFront) * behind * behind)
                continue;

            size *= 0.7f + 0.3f * behind;

            if (items.TrueForAll(other => Vector2.Distance(other.Place, place) > recipe.Distance * (other.Size + size) / 2))
                items.Add(new(kind, place, size, shade));
        }

        return items;
    }

    private static float GetLength(IReadOnlyList<Vector2> outline) => outline.Select((point, i) => Vector2.Distance(point, outline[(i + 1) % outline.Count])).Sum();

    private static Recipe GetRecipe(SceneryKind kind) => kind switch
    {
        SceneryKind.RoundTree => new(3.4f, 0.2f, 0.44f, 0.74f, 0.16f),
        SceneryKind.Palm => new(2.4f, 0.34f, 0.52f, 0.6f, 0.12f),
        SceneryKind.Cypress => new(4, 0.26f, 0.54f, 0.46f, 0.12f),
        SceneryKind.Parasol => new(2.5f, 0.26f, 0.44f, 0.95f, 0.12f),
        SceneryKind.Peak => new(1.5f, 0.34f, 0.8f, 0.75f, 0.1f),
        SceneryKind.Horn => new(1.4f, 0.4f, 0.95f, 0.66f, 0.08f),
        SceneryKind.Mesa => new(1.1f, 0.26f, 0.52f, 1.4f, 0.1f),
        SceneryKind.Reeds => new(2, 0.16f, 0.34f, 1.1f, 0.3f),
        SceneryKind.Lotus => new(1.3f, 0.12f, 0.2f, 1.8f, 0.4f),
        SceneryKind.Boulder => new(0.7f, 0.08f, 0.2f, 1.4f, 0.4f),
        SceneryKind.StandingStone => new(0.7f, 0.16f, 0.36f, 1, 0.1f),
        _ => new(1.2f, 0.12f, 0.24f, 1.5f, 0.35f),
    };
}

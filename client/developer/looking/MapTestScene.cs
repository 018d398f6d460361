using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the scene with crowded lands.</summary>
internal static class MapTestScene
{
    /// <summary>So many can be seen from near.</summary>
    private const int Boards = 2;

    /// <param name="scene">An empty one.</param>
    /// <param name="choose">Changes what the lands show.</param>
    public static void Build(Scene scene, Action<MapTest>? choose = null) => TestIsland.Build(scene, [.. GameConstants.AvailableBalancedBoards.Take(Boards)], island =>
    {
        foreach (var land in island.Boards.SelectMany(static board => board.LandViews))
            land.Node.Add<LandTest>();

        scene.Add("Map Test").Add<MapTest>(map =>
        {
            (map.Camera, map.IslandBoardViews) = (island.Camera!, [.. island.Boards]);
            (map.SpiritHomeIndicatorPrefab, map.DefendIndicatorPrefab) = (LandBadges.SolidHome, LandBadges.SolidDefence);
            choose?.Invoke(map);
        });
    });
}

using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The border between the menus and the screen on which a game is played.</summary>
public static class GameScreen
{
    /// <summary>None while no game is on the screen.</summary>
    public static GameViewController? Find() => AppScreens.Find<GameViewController>(AppScreens.GameView);

    /// <summary>The camera is switched on when all of it stands.</summary>
    public static bool IsIslandSeen(Scene game)
    {
        var islands = new List<IslandView>();

        foreach (var root in game.Roots)
            root.GetInChildren(islands);

        return islands.Exists(static island => island.Boards.Count > 0 && island.IslandCamera?.IsRendering() != false);
    }
}

/*
 * Leads the player off the set-up screen, back or on into the game. Leaving goes through a popup
 * once boards are laid. StartGame turns an empty island down with a hint; otherwise it takes the
 * order of the boards from OrderBoards, rewrites the container's boards and spirits to match, and
 * only then pushes the loading screen.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// From the island on this screen into the game.
public sealed partial class NewGameViewController
{
    private const float BounceScale = 1.2f;

    public Node LeavingPopup = null!;

    /// <summary>An empty island is soon set up again.</summary>
    public void AskBeforeLeaving()
    {
        if (Container.Boards.Count > 0)
            LeavingPopup.SetActive(true);
        else
            MenuController.GoBack();
    }

    public void StartGame()
    {
        FullCardPanel.Close();

        if (Container.Boards.Count == 0)
        {
            Hint.Warn("An island needs a board.", "Drag one to the middle.");
            BounceView(BoardHint);
            return;
        }

        Log.Debug("Spirits: " + string.Join(", ", Container.Spirits));
        string[] boards = [.. OrderBoards().Select(static view => view.Node.Name)];

        // Every spirit keeps the board on which it stands.
        string[] spirits = [.. boards.Select(static board => Container.Spirits[Container.Boards.IndexOf(board)])];
        // Cleared only now, because the spirits above were looked up by their board's index in the
        // old order. Both lists must stay in step: equal indices belong together.
        Container.Boards.Clear();
        Container.Boards.AddRange(boards);
        Container.Spirits.Clear();
        Container.Spirits.AddRange(spirits);
        Log.Debug("Ordered Spirits: " + string.Join(", ", spirits));
        TypedPreferences.SetBool(GameConstants.UsingThematicMapKey, _usingThematicMap);
        MenuController.PushViewController(AppScreens.Loading);
    }

    public static void BounceView(Node t)
    {
        // A second call during a bounce would otherwise start from a half-grown scale.
        Tweens.Kill(t);
        t.LocalScale = new(1);
        t.ScaleTo(BounceScale, GameConstants.ControlBounceDuration).Repeat(2);
    }

    /// <summary>As one goes around the island: the spirits' panels stand in this order.</summary>
    private NewGameBoardItemView[] OrderBoards()
    {
        // Rounding puts boards at nearly equal heights, such as 99.8 and 100.3, in one row, so
        // that X decides between them.
        var byRow = IslandView.BoardItems
            .OrderByDescending(static view => MathF.Round(view.Node.LocalPosition.Y))
            .ThenBy(static view => MathF.Round(view.Node.LocalPosition.X))
            .ToList();

        // Below three boards the lower group would be empty and lower[0] would throw.
        if (byRow.Count < 3)
            return [.. byRow];

        var upper = byRow.Take(2).OrderBy(static view => view.Node.LocalPosition.X).ToList();
        var lower = byRow.Skip(2).OrderByDescending(static view => view.Node.LocalPosition.X).ToList();
        return [upper[0], lower[0], upper[1], .. lower.Skip(1)];
    }
}

using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// How the boards of the island lie together.
public sealed partial class NewGameViewController
{
    /// <summary>The board hangs on its neighbour by its next side that has room.</summary>
    public void RotateBoard(NewGameBoardItemView view)
    {
        if (IslandView.Geometry.Turn(view.Node.Name, Container.Boards, Container.BoardLayout ?? []) is not { } layout)
        {
            Log.Warning("RotateBoard could not find a valid layout, doing nothing.");
            Hint.Warn("There is no room to turn this board.");
            return;
        }

        Log.Debug("RotateBoard found a good layout: " + string.Join(", ", layout));
        Container.BoardLayout = layout;
        KeepUpright(view.Node.Name);
        RefreshIslandView(animated: true, null);
    }

    /// <summary>A side touches one other side at most.</summary>
    public static bool IsBoardLayoutLegal(IReadOnlyList<(string First, string Second)>? sidePairs)
    {
        if (sidePairs == null || NewGameDataContainer.Instance?.BoardLayout is not { } layout)
            return true;

        var taken = layout.SelectMany(static pair => new[] { pair.BottomSide, pair.TopSide }).ToHashSet();

        if (!sidePairs.Any(pair => taken.Contains(pair.First) || taken.Contains(pair.Second)))
            return true;

        Log.Warning("Cannot add a board to a side that already has a board touching it");
        return false;
    }

    /// <summary>To another place on the island, with its spirit.</summary>
    /// <returns>Whether there is room for it.</returns>
    public bool MoveBoard(NewGameBoardItemView view)
    {
        var pairs = IslandView.GetSidePairs(view, out bool isReset);

        if (pairs == null && !isReset)
        {
            Log.Debug("Cancelling reposition!");
            return false;
        }

        if (isReset)
        {
            ResetLayout(view);
            return true;
        }

        string board = view.Node.Name, spirit = view.SpiritItemView!.Node.Name;
        Container.RemoveBoard(board);
        Container.RemoveSpirit(spirit);
        AddBoardToIsland(board, pairs, spirit, view, refreshIsland: false);
        KeepUpright(board);
        RefreshIslandView(animated: true, view);
        return true;
    }

    /// <summary>All boards of the island lie as usual, the given one last.</summary>
    public void ResetLayout(NewGameBoardItemView view)
    {
        string? spirit = view.SpiritItemView?.Node.Name;
        SetupDefaultIsland(
            animated: true,
            [.. Container.Boards.Where(board => board != view.Node.Name), view.Node.Name],
            [.. Container.Spirits.Where(other => other != spirit), .. new[] { spirit }.OfType<string>()],
            null,
            view);
    }

    /// <summary>Where boards would lie if the held one were let go and nothing on the island decided its place.</summary>
    public IReadOnlyList<PlacedBoard> PlanIsland(NewGameBoardItemView view)
    {
        List<string> boards = [.. Container.Boards.Where(board => board != view.Node.Name), view.Node.Name];

        if (!view.IsThematic)
            return IslandView.Geometry.Center(IslandView.Geometry.Arrange(boards, NewGameDataContainer.GetDefaultBoardLayout(Container.Spirits, boards)));

        // The old map has one place for each board.
        if (boards.Count == 1)
            return [new(view.Node.Name, default)];

        var geometry = new IslandGeometry((bottom, top) => IslandView.JoinTransform(bottom, top, thematic: true), NewGameTemplates.SideLength);
        var planned = geometry.Arrange(boards, IslandBoardFactory.CreateIsland(boards, null).BoardLayout);
        var now = IslandView.PlacedBoards[0];
        var fixedBoard = planned.Single(board => board.Name == now.Name);
        return [new(view.Node.Name, planned.Single(board => board.Name == view.Node.Name).Pose.Follow(fixedBoard.Pose, now.Pose))];
    }

    /// <summary>The island is drawn from a board that lies upright. If one does already, nothing turns that the player hasn't touched.</summary>
    /// <param name="moved">The board that the player moves: all others stay where they are.</param>
    private void KeepUpright(string moved)
    {
        if (Container.BoardLayout is not { Count: > 0 } layout)
            return;

        var planned = IslandView.Geometry.Arrange(Container.Boards, layout);
        var now = IslandView.PlacedBoards.Find(board => board.Name != moved && Container.Boards.Contains(board.Name));
        var fixedBoard = planned.Find(board => board.Name == now.Name);
        Container.BoardLayout = IslandGeometry.Sort(layout, [.. planned.Select(board => board with { Pose = board.Pose.Follow(fixedBoard.Pose, now.Pose) })]);
    }

    /// <summary>A set-up from before.</summary>
    private void ShowContainer()
    {
        _usingThematicMap = GameConstants.AvailableThematicBoards.Contains(Container.Boards[0]);
        ThematicBackgroundImage.Color = Color.White.WithAlpha(_usingThematicMap ? 1 : 0);
        ShowMapSide();
        FillBoardShelf();

        RefreshIslandView(animated: false, null);
    }
}

/*
 * Holds the boards that can still be put on the island, as children of ItemParent. Configure makes
 * one view for each board of the game and names its node after the board's identifier, by which
 * GetBoardView, Remove and Sort find it again. No separate list is kept; BoardViews reads the
 * children anew each time. Whatever changes the number of boards must call Fit afterwards, as
 * Configure, Remove and Take do.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The shelf of boards that aren't on the island. A board that is dropped here leaves the island.</summary>
public sealed class NewGameBoardContainer : Component, IDrop
{
    // Set by the builder.
    public Node ItemParent = null!;
    public Template<IslandBoardView> BoardItemPrefab = null!;

    /// <summary>For all boards that lie here.</summary>
    public float Width;

    /// <summary>On the screen, between two boards.</summary>
    private const float Gap = 24;
    private const float LargestScale = 0.74f;

    public NewGameViewController NewGameViewController { get; set; } = null!;

    public IEnumerable<NewGameBoardItemView> BoardViews => ItemParent.Children.Select(static node => node.Get<NewGameBoardItemView>()).OfType<NewGameBoardItemView>();

    public void Configure(GameController gc)
    {
        Clear();

        foreach (var board in gc.IslandController.IslandBoardControllers)
        {
            // The cast demands that the template builds a NewGameBoardItemView, although its type
            // promises only an IslandBoardView.
            var view = (NewGameBoardItemView)BoardItemPrefab.Create(ItemParent);
            view.Node.Name = board.Identifier!;
            view.SetScreen(NewGameViewController);
            view.Configure(board);
        }

        Fit();
    }

    public void Clear() => ItemParent.DestroyAllChildren();

    /// <summary>Without an identifier any of them.</summary>
    public NewGameBoardItemView? GetBoardView(string? identifier)
    {
        var views = BoardViews.ToList();
        // A name that isn't on the shelf gives null, and so does an empty shelf when any board
        // will do.
        return identifier != null ? views.Find(view => view.Node.Name == identifier) : views.Count == 0 ? null : views[Random.Shared.Next(views.Count)];
    }

    public void Remove(IEnumerable<string> boards)
    {
        foreach (string board in boards)
            GetBoardView(board)?.Node.Destroy();

        Fit();
    }

    public void OnDrop(PointerEvent e)
    {
        if (e.Dragged?.Get<BaseView>() is not { } view)
            return;

        Log.Debug("NewGameBoardContainer view dropped: " + view.Node.Name);

        // A board dropped where it already lies is ignored; otherwise the screen would be told to
        // remove one that isn't on the island.
        if (view is not NewGameBoardItemView board || board.Node.Parent == ItemParent || !board.CanBeDragged())
            return;

        board.ShouldResetOnEndDrag = false;
        Take(board);
        NewGameViewController.RemoveBoardFromIsland(board);
    }

    /// <summary>A board comes back from the island.</summary>
    public void Take(NewGameBoardItemView view)
    {
        view.Node.SetParent(ItemParent, keepWorld: false);
        view.Clear();
        view.ShowOnShelf();
        Sort();
        Fit();
    }

    public void Sort()
    {
        // Sending each board to the end in turn leaves them in the order of the list: B, D, A
        // becomes D, A, B and then A, B, D for the list A, B, D. Boards that the list doesn't name
        // end up in front.
        foreach (string board in GameConstants.AvailableBalancedBoards)
            GetBoardView(board)?.Node.ToLast();
    }

    /// <summary>The fewer boards there are, the larger they lie.</summary>
    private void Fit()
    {
        var boards = BoardViews.ToList();

        if (boards.Count == 0)
            return;

        // The first board decides for the whole shelf, so all are taken to be of one style.
        bool isThematic = boards[0].IsThematic;
        float gap = NewGameTemplates.FindBoardGap(isThematic, Gap);
        float needed = boards.Count * NewGameTemplates.GetBoardSize(isThematic).X + NewGameTemplates.GetLean(isThematic);
        // Gaps keep their size on the screen, so they are taken off the width before the rest is
        // shared among the boards.
        float scale = Math.Min(LargestScale, (Width - (boards.Count - 1) * gap) / needed);
        ItemParent.LocalScale = new(scale);
        // The row is scaled as a whole, so the spacing is divided by the scale: a gap of 24 at
        // scale 0.5 needs 48.
        ItemParent.Get<RowLayout>()!.Spacing = gap / scale;
    }
}

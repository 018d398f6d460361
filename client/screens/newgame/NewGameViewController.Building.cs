using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Boards and spirits come to the island and leave it. The island is drawn anew from the container after each change.
public sealed partial class NewGameViewController
{
    /// <summary>By the player. The others were drawn with their boards.</summary>
    private readonly HashSet<string> _chosenSpirits = [];

    /// <summary>It isn't on the island yet.</summary>
    public bool CanChooseEnlargedSpirit => FindEnlargedSpirit() is { } spirit && !Container.Spirits.Contains(spirit);

    /// <summary>Every board that there is, on the shelf and on the island.</summary>
    public IEnumerable<NewGameBoardItemView> FindAllBoardViews() => [.. BoardContainer.BoardViews, .. IslandView.BoardItems];

    /// <param name="identifier">Of the board.</param>
    /// <param name="boardSidePairs">The sides by which it joins the others; none for the first board and on the old map.</param>
    /// <param name="spiritIdentifier">None draws one.</param>
    /// <param name="droppedView">The board in the player's hand.</param>
    /// <param name="refreshIsland">Off while several boards are added.</param>
    public void AddBoardToIsland(
        string identifier, IReadOnlyList<(string First, string Second)>? boardSidePairs, string? spiritIdentifier, NewGameBoardItemView? droppedView, bool refreshIsland)
    {
        Log.Debug($"AddBoardToIsland: {identifier} {spiritIdentifier}");

        if (boardSidePairs != null)
            EffectsHelper.PlayEffect(GameConstants.EffectPieceEndDrag);

        if (!IsBoardLayoutLegal(boardSidePairs))
        {
            Log.Warning("IsBoardLayoutLegal returned false, doing nothing!");
            return;
        }

        Container.AddBoard(identifier);

        foreach (var (first, second) in boardSidePairs ?? [])
            Container.AddSide(first, second);

        Container.AddSpirit(spiritIdentifier ?? DrawSpirits(1, null, Container.Spirits)[0]);

        if (refreshIsland)
            RefreshIslandView(droppedView != null, droppedView);
    }

    public void AddSideToIsland(string bottomSide, string topSide)
    {
        Container.AddSide(bottomSide, topSide);
        RefreshIslandView(animated: false, null);
    }

    /// <summary>The board has been dropped on the shelf. What it held to the island goes there, too.</summary>
    public void RemoveBoardFromIsland(NewGameBoardItemView boardView)
    {
        Log.Debug("RemoveBoardFromIsland: " + boardView.Node.Name);
        Container.RemoveBoard(boardView.Node.Name);
        ReleaseSpirit(boardView);

        foreach (string board in Container.Boards.ToList())
        {
            if (Container.Boards.Count == 1)
                Container.BoardLayout = null;

            if (Container.BoardLayout?.Exists(pair => pair.BottomSide[..^1] == board || pair.TopSide[..^1] == board) != false)
                continue;

            Log.Debug("RemoveBoardFromIsland removing extra board: " + board);
            Container.RemoveBoard(board);
            var view = IslandView.BoardItems.Single(item => item.Node.Name == board);
            BoardContainer.Take(view);
            ReleaseSpirit(view);
        }

        KeepUpright(boardView.Node.Name);
        RefreshIslandView(animated: true, null);
    }

    /// <summary>The spirit comes from the shelf, or from another board, which gets the old one in exchange.</summary>
    public void ReplaceSpiritOnBoard(NewGameBoardItemView boardView, NewGameSpiritItemView spiritView)
    {
        var replaced = boardView.SpiritItemView!;

        if (IslandView.BoardItems.FirstOrDefault(board => board.SpiritItemView == spiritView) is { } other)
        {
            Container.SwapSpirits(replaced.Node.Name, spiritView.Node.Name);
            Put(replaced, other);
            replaced.Node.MoveTo(default, GameConstants.CardMoveDuration);
        }
        else
        {
            Container.ReplaceSpirit(replaced.Node.Name, spiritView.Node.Name);
            SpiritContainer.Take(replaced);
        }

        Put(spiritView, boardView);
        _chosenSpirits.Add(spiritView.Node.Name);
        spiritView.ShouldResetOnEndDrag = false;
        UpdateDifficulty();
    }

    /// <summary>Bound to the button below an enlarged spirit. It takes the place of one that nobody has chosen, and brings a board if there is none.</summary>
    public void ChooseEnlargedSpirit()
    {
        if (!CanChooseEnlargedSpirit || FindEnlargedSpirit() is not { } spirit || SpiritContainer.GetSpiritView(spirit) is not { } view)
            return;

        FullCardPanel.Close();
        EffectsHelper.PlayEffect("Spirit-" + spirit);

        if (Container.Boards.Count == 0)
        {
            _chosenSpirits.Add(spirit);
            AddBoardToIsland(AvailableBoards[0], null, spirit, null, refreshIsland: true);
            return;
        }

        var boards = IslandView.BoardItems.ToList();
        var board = boards.Find(board => !_chosenSpirits.Contains(board.SpiritItemView!.Node.Name)) ?? boards[^1];
        ReplaceSpiritOnBoard(board, view);
        view.Node.MoveTo(default, GameConstants.CardMoveDuration);
    }

    private string? FindEnlargedSpirit() => EnlargedView?.Spirit?.SpiritController?.Identifier;

    /// <summary>Boards as they usually lie. Spirits that are missing are drawn.</summary>
    public void SetupDefaultIsland(bool animated, IEnumerable<string> boards, IEnumerable<string>? spirits, Complexity? complexity, NewGameBoardItemView? droppedView)
    {
        List<string> boardList = [.. boards], spiritList = [.. spirits ?? Container.Spirits];
        Log.Debug($"SetupDefaultIsland: {boardList.Count} boards {spiritList.Count} spirits");
        Container.ClearBoardsAndSpirits();

        if (boardList.Count > spiritList.Count)
        {
            Log.Debug($"Adding {boardList.Count - spiritList.Count} more random spirits");
            spiritList.AddRange(DrawSpirits(boardList.Count - spiritList.Count, complexity, spiritList));
        }

        Log.Debug("Spirits: " + string.Join(", ", spiritList));
        var layout = NewGameDataContainer.GetDefaultBoardLayout(spiritList, boardList);

        for (int i = 0; i < boardList.Count; i++)
            AddBoardToIsland(boardList[i], i == boardList.Count - 1 ? layout : null, spiritList[i], null, refreshIsland: false);

        RefreshIslandView(animated, droppedView);
    }

    /// <summary>None of the given ones. As complex as wished, as far as there are enough; then simpler ones, then any.</summary>
    public List<string> DrawSpirits(int count, Complexity? complexity, IReadOnlyCollection<string> except)
    {
        var groups = Content.Spirits.Except(except).ToLookup(spirit => complexity == null ? 0 : GetDistance(complexity.Value, NewGameDataContainer.FindComplexity(spirit)));
        List<string> drawn = [];

        foreach (var group in groups.OrderBy(static group => group.Key))
            drawn.AddRange(group.TakeRandom(Math.Min(group.Count(), count - drawn.Count), _rng));

        return drawn.TakeRandom(count, _rng);
    }

    public void RefreshIslandView(bool animated, NewGameBoardItemView? addedBoardView)
    {
        var game = new GameController(new Game(Container.Boards, Container.BoardLayout, Container.Spirits));
        var island = game.IslandController;
        Log.Debug($"RefreshIslandView: boards = {string.Join(", ", game.Game.Island.IslandBoards.Select(board => board.Identifier))} layout = {string.Join(", ", game.Game.Island.BoardLayout ?? [])}");
        var old = IslandView;
        IslandView = NewGameTemplates.Island.Create(old.Node.Parent!);
        IslandView.Node.SiblingIndex = old.Node.SiblingIndex;
        IslandView.NewGameViewController = this;
        IslandView.ShowEmptyPlace(_usingThematicMap);
        IslandView.Configure(island, null, useAlternateMaterial: false);
        IslandView.FinishConfiguration();

        if (animated)
            Start(AnimateChanges(old, addedBoardView));

        // What the island shows is no longer on the shelves.
        old.Node.Destroy();
        BoardContainer.Remove(Container.Boards);
        SpiritContainer.Remove(Container.Spirits);
        Hint.Rest();
        UpdateDifficulty();
    }

    /// <summary>After the player has changed how a spirit gains its cards.</summary>
    public void UpdateProgressionIndicators(string spirit)
    {
        SpiritContainer.GetSpiritView(spirit)?.UpdateProgressionIndicator();

        foreach (var board in IslandView.BoardItems)
            board.SpiritItemView?.UpdateProgressionIndicator();
    }

    /// <summary>As wished, the next simpler one, any other.</summary>
    private static int GetDistance(Complexity wished, Complexity complexity) => complexity == wished ? 0 : complexity == wished - 1 ? 1 : 2;

    private static void Put(NewGameSpiritItemView spirit, NewGameBoardItemView board)
    {
        spirit.Node.SetParent(board.SpiritParent);
        spirit.ShowOnIsland(true);
        board.SpiritItemView = spirit;
    }

    /// <summary>Nothing can be clicked until every board has come to rest.</summary>
    private Routine AnimateChanges(NewGameIslandView old, NewGameBoardItemView? addedBoardView)
    {
        GraphicRaycaster.Enabled = false;

        try
        {
            IslandView.AnimateFromIsland(old, addedBoardView);
            yield return Wait.Seconds(GameConstants.NewGameBoardChangeAnimationDuration);
        }
        finally
        {
            GraphicRaycaster.Enabled = true;
        }
    }

    private void ReleaseSpirit(NewGameBoardItemView boardView)
    {
        if (boardView.SpiritItemView is not { } spirit)
            return;

        Container.RemoveSpirit(spirit.Node.Name);
        boardView.SpiritItemView = null;
        SpiritContainer.Take(spirit);
    }
}

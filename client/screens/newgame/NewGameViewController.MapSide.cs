using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// All boards are turned over: each has a part of the old map on its back.
public sealed partial class NewGameViewController
{
    /// <summary>In seconds. Then the boards come as they are, and get their pictures later.</summary>
    private const float LongestPainting = 2.5f;

    // Set by the builder.
    public Label BoardSideLabel = null!;
    public Button ToggleBoardSideButton = null!;
    public Image BoardSideImage = null!;
    public Sprite? BalancedSideSprite, ThematicSideSprite;
    public Image BalancedBackgroundImage = null!, ThematicBackgroundImage = null!;

    /// <summary>Every visit begins with the usual boards.</summary>
    private bool _usingThematicMap;

    private IReadOnlyList<string> AvailableBoards => _usingThematicMap ? GameConstants.AvailableThematicBoards : GameConstants.AvailableBalancedBoards;

    public void ToggleBoardSide()
    {
        _usingThematicMap = !_usingThematicMap;
        ToggleBoardSideButton.Interactable = false;
        BoardSideLabel.Text = "";
        Start(ChangeBoardSide());
    }

    public (string Title, string Text) DescribeMapSide() => _usingThematicMap
        ? ("Thematic Map", "Each board has its own place on one large island, and some are harder than others. Click to turn all boards over to the Balanced Map.")
        : ("Balanced Map", "All boards are equally hard, and you lay them as you like. Click to turn them over: their backs are parts of one large island, the Thematic Map.");

    /// <summary>With half-changed boards, nothing may be taken or started.</summary>
    public Routine ChangeBoardSide()
    {
        GraphicRaycaster.Enabled = false;

        try
        {
            float half = GameConstants.CardFlipDuration / 2;
            ThematicBackgroundImage.ColorTo(Color.White.WithAlpha(_usingThematicMap ? 1 : 0), 2 * half);

            // They turn over when there is something to see on their backs: a busy computer takes a while.
            var painting = Start(PaintOtherSide());

            for (float patience = LongestPainting; patience > 0 && !painting.IsDone; patience -= Clock.Delta)
                yield return null;

            TurnAway(half);
            yield return Wait.Seconds(half);
            ChangeBoards();
            TurnBack(half);
            yield return Wait.Seconds(half);
        }
        finally
        {
            ToggleBoardSideButton.Interactable = true;
            GraphicRaycaster.Enabled = true;
        }
    }

    private Routine PaintOtherSide()
    {
        var missing = AvailableBoards.Where(board => !Pictures.ContainsKey(board)).ToList();

        // All at once, beside the game.
        foreach (string board in missing)
            BoardLooks.Load(board, turn: 0, _usingThematicMap, isFlat: false);

        foreach (string board in missing)
            yield return Start(PaintBoard(board, turn: 0, _usingThematicMap));
    }

    /// <summary>The picture is in <see cref="Pictures"/> then.</summary>
    internal Routine PaintBoard(string board, int turn, bool isThematic)
    {
        var dress = BoardLooks.Load(board, turn, isThematic, isFlat: false);

        if (!dress.IsCompleted)
            yield return Wait.Until(() => dress.IsCompleted);

        var picture = BoardPictures.Get(board, turn, dress.Result);
        var load = picture.Load();

        if (!load.IsDone)
            yield return load;

        Pictures[board] = (turn, picture);
    }

    private void TurnAway(float seconds)
    {
        foreach (var view in FindAllBoardViews())
            view.Node.TurnBy(new(0, 90, 0), seconds).With(Ease.Linear);
    }

    private void TurnBack(float seconds)
    {
        foreach (var view in FindAllBoardViews())
        {
            var rest = view.Node.LocalEuler;
            view.Node.LocalEuler = rest with { Y = -90 };
            view.Node.TurnToEuler(rest, seconds).With(Ease.Linear);
        }
    }

    /// <summary>While the boards are seen from their edge, they become others.</summary>
    private void ChangeBoards()
    {
        if (Container.Boards.Count > 0)
        {
            TurnBoardsOver();
            RefreshIslandView(animated: false, null);
        }

        FillBoardShelf();
        ShowMapSide();
        UpdateDifficulty();
    }

    /// <summary>However they lay, they come to lie as usual.</summary>
    private void TurnBoardsOver()
    {
        string[] boards = [.. Container.Boards.Select(static board => DefinitionCache.FindDefinitionByIdentifier<IslandBoardDefinition>(board)?.FlipSide ?? board)];
        Container.Boards.Clear();
        Container.Boards.AddRange(boards);
        Container.BoardLayout = null;

        if (_usingThematicMap)
            Container.EnsureLegalThematicBoards();
        else
            Container.BoardLayout = NewGameDataContainer.GetDefaultBoardLayout(Container.Spirits, Container.Boards);
    }

    private void ShowMapSide()
    {
        BoardSideLabel.Text = _usingThematicMap ? "Thematic Map" : "Balanced Map";
        BoardSideImage.Sprite = _usingThematicMap ? ThematicSideSprite : BalancedSideSprite;
        IslandView.ShowEmptyPlace(_usingThematicMap);
    }

    /// <summary>With the boards that aren't on the island.</summary>
    private void FillBoardShelf()
    {
        var boards = AvailableBoards.Except(Container.Boards).ToList();
        BoardContainer.Clear();

        if (boards.Count > 0)
            BoardContainer.Configure(new GameController(new Game(boards, null, Content.Spirits.Take(boards.Count))));
    }
}

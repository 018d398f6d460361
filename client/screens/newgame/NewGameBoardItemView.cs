using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A board on the new-game screen: on the shelf, or on the island with a spirit.</summary>
public partial class NewGameBoardItemView : IslandBoardView
{
    /// <summary>Places in HighlightGraphics: each side by its number, and the whole board, which would take the spirit in the player's hand.</summary>
    public const int TakesSpiritHighlightIndex = 3;

    // Set by the builder.
    public Image ClickImage = null!;
    public Image MainImage = null!;
    public Button RotateButton = null!;
    public Node SpiritParent = null!;
    public ShowFullIslandBoard ShowFullIslandBoard = null!;

    /// <summary>Holds what is read: it stands upright, however the board lies.</summary>
    public Node Upright = null!;

    /// <summary>Light in the water around a single board.</summary>
    public Image Halo = null!;

    private const float RestSeconds = 0.15f;

    private NewGameViewController _screen = null!;

    /// <summary>The spirit that stands on this board.</summary>
    public NewGameSpiritItemView? SpiritItemView { get; set; }

    /// <summary>The island to which the board belongs, or to which it can be brought.</summary>
    public NewGameIslandView IslandView => _screen.IslandView;

    public bool IsThematic => IslandBoard.IsThematic;

    public BoardPose Pose => new(new(Node.LocalPosition.X, Node.LocalPosition.Y), Turn);

    public void SetScreen(NewGameViewController screen) => (_screen, ShowFullIslandBoard.FullCardPanel) = (screen, screen.FullCardPanel);

    public override void Configure(IslandBoardController board)
    {
        base.Configure(board);
        var shape = BoardShapes.Get(board.Identifier!);
        Node.Rect!.SizeDelta = NewGameTemplates.GetBoardSize(board.IsThematic);
        ClickImage.Node.Rect!.SizeDelta = NewGamePictures.GetPlaceSize(board.IsThematic) * UnitsPerLength;
        ClickImage.Outline = [.. shape.Corners.Select(corner => corner * UnitsPerLength)];
        Halo.Sprite = Assets.Sprite(NewGamePictures.GetHalo(board.IsThematic));
        Halo.Node.Rect!.SizeDelta = NewGamePictures.GetHaloSize(board.IsThematic) * UnitsPerLength;

        if (TitleLabel != null)
            TitleLabel.Text = "Board " + board.IslandBoard.ShortTitle;

        StandUpright();
        UpdateRotateButton();
        Start(ShowPicture(board.Identifier!, Turn, board.IsThematic));
    }

    /// <summary>Back on the shelf: nothing lies beside it any more.</summary>
    public void Clear()
    {
        Log.Debug("Clear board view: " + Node.Name);
        Node.LocalRotation = Quaternion.Identity;
        Array.Clear(AdjacentBoards);
        StandUpright();
        UpdateRotateButton();
    }

    /// <summary>Only a board that hangs on a single other one has a choice.</summary>
    public void UpdateRotateButton() => RotateButton.Node.SetActive(!IsThematic && AdjacentBoards.Count(board => board != null) == 1);

    public void RotateClicked() => IslandView.RotateBoard(this);

    /// <summary>On the island the whole island has one light, and the spirit has more to say than the board.</summary>
    public void ShowOnIsland()
    {
        Halo.Node.SetActive(false);
        TitleLabel?.Node.SetActive(false);
    }

    public void ShowOnShelf()
    {
        Halo.Node.SetActive(true);
        TitleLabel?.Node.SetActive(true);
    }

    /// <summary>While the board turns, what is read doesn't turn with it.</summary>
    public override void Step()
    {
        base.Step();
        StandUpright();
        StepDrag();
    }

    private void StandUpright()
    {
        var right = Vector3.Transform(Vector3.UnitX, Node.LocalRotation);
        Upright.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -MathF.Atan2(right.Y, right.X));
    }

    /// <summary>Boards are painted for the way they lie. Until that is done, the board is seen as it was painted last.</summary>
    private Routine ShowPicture(string board, int turn, bool isThematic)
    {
        if (!_screen.Pictures.TryGetValue(board, out var last))
        {
            Show(Assets.Sprite(NewGamePictures.GetPlace(isThematic)), NewGamePictures.GetPlaceSize(isThematic), Palette.Tide);
        }
        else
        {
            Show(last.Picture, BoardPictures.GetSize(board), Color.White);

            if (last.Turn == turn)
                yield break;

            // The player may turn it on at once.
            yield return Wait.Seconds(RestSeconds);
        }

        var painting = Start(_screen.PaintBoard(board, turn, isThematic));

        if (!painting.IsDone)
            yield return painting;

        Show(_screen.Pictures[board].Picture, BoardPictures.GetSize(board), Color.White);
    }

    private void Show(Sprite? picture, Vector2 size, Color color)
    {
        (MainImage.Sprite, MainImage.Color) = (picture, color);
        MainImage.Node.Rect!.SizeDelta = size * UnitsPerLength;
    }
}

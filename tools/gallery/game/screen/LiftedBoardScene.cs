/*
 * Shows the new-game screen while a scripted hand takes hold of board B. Build fills the data
 * container with two boards, two spirits and their layout before it builds the screen, since the
 * template isn't handed that data. A Starter then runs Lift, which waits a second, puts an
 * invisible grip on the board and has the hand carry it towards the button that toggles the board
 * side.
 */
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The player takes a board off the island of the new-game screen.</summary>
public sealed class LiftedBoardScene : GameScene
{
    public override string Name => "new-game-lifted";
    public override bool NeedsGpu => true;
    public override float Seconds => 2;

    protected override void Build(Node canvas)
    {
        var data = NewGameDataContainer.CreateInstance(dontDestroy: true);
        data.Boards.AddRange(["A", "B"]);
        data.Spirits.AddRange(GalleryGame.TwoSpirits);
        data.BoardLayout = NewGameDataContainer.GetDefaultBoardLayout(data.Spirits, data.Boards);
        var screen = NewGameTemplate.Build(canvas.Scene!, NewGameContent.All);
        var hand = canvas.Add<Hand>();
        canvas.Add<Starter>(starter => starter.Begin = () => starter.Start(Lift(starter, screen, hand)));
    }

    private static Routine Lift(Starter starter, NewGameViewController screen, Hand hand)
    {
        yield return Wait.Seconds(1);
        var board = screen.IslandView.BoardItems.First(static view => view.Node.Name == "B");

        // Beside its spirit.
        var grip = Node.Ui("Grip", board.Node);
        (grip.Rect!.SizeDelta, grip.Rect.AnchoredPosition) = (new(10), new(-70, 66));
        // Carry is given components, not nodes, so the bare grip needs one; a clear image adds
        // nothing to the picture.
        var place = grip.Add<Image>(static image => image.Color = Color.Clear);
        yield return starter.Start(hand.Carry(place, screen.ToggleBoardSideButton));
    }
}

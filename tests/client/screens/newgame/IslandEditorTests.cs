/*
 * Edits the island on the new-game screen as a player would and checks that three accounts of it
 * agree: the views on the island, the choices in Data, and the layout of the game that Data
 * creates. One test makes random edits, with Edit choosing and describing each and Compare
 * checking after it. The other records the outline shown during a drag and compares it with the
 * place where the board ends up. Sides are written as the board's name and a number from 0 to 2,
 * such as "A1".
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.ScreensNewGame;

/// <summary>What one sees is the game that one gets.</summary>
public sealed class IslandEditorTests : NewGameTest
{
    private const int Edits = 60;

    /// <summary>
    /// Replaced by the seed of each case, so that a failing run can be repeated edit by edit.
    /// </summary>
    private GameRandom _random = new(0);

    /// <summary>After every edit: what is drawn, what has been chosen and what the rules make of it are the same island.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void EveryEditLeavesTheIslandThatIsSeen(int seed)
    {
        Open();
        _random = new(seed);
        var done = new List<string>();

        for (int i = 0; i < Edits; i++)
        {
            done.Add(Edit());
            // The edits so far serve as the message, so a failure tells the way that led to it.
            Compare(string.Join('\n', done));
        }

        // Otherwise most edits were refused, and the test shows nothing.
        Assert.True(done.Distinct().Count() > 30, string.Join('\n', done));
    }

    /// <summary>The outline under the held board is the place where it lies afterwards, and the lit sides are those that join.</summary>
    [Theory]
    [InlineData(200, 0)]
    [InlineData(-180, 60)]
    [InlineData(-60, 170)]
    [InlineData(90, -150)]
    public void BoardLiesWhereItWasShown(float x, float y)
    {
        Open();
        Drag("A", default);
        (BoardPose Pose, string[] Sides) shown = default;
        // The routine has to run beside the drag, because the outline exists only while the board
        // is held.
        Stage.Routines.Start(Watch());
        Drag("C", new(x, y));

        // C is measured from A, so a shift of the whole island after the drop makes no difference.
        var (a, c) = (FindBoard("A").Pose, FindBoard("C").Pose);
        AssertNear(shown.Pose.Middle, c.Middle - a.Middle, 1);
        Assert.Equal(shown.Pose.Turn, c.Turn, 1f);
        // Both ends of every joint are listed and sorted, so it doesn't matter which board is
        // called the bottom one.
        Assert.Equal(shown.Sides, Data.BoardLayout!.SelectMany(pair => new[] { pair.BottomSide, pair.TopSide }).Order());

        Routine Watch()
        {
            // Ends once the drop has added C to Data. Until then each frame with exactly one
            // active outline overwrites shown, so the last one before the drop is kept.
            while (Data.Boards.Count == 1)
            {
                if (Island.Previews.Where(preview => preview.Node.IsActive).ToList() is [var preview])
                    shown = (new(new(preview.Node.LocalPosition.X, preview.Node.LocalPosition.Y), preview.Node.LocalEuler.Z), [.. FindLitSides().Order()]);

                yield return null;
            }
        }
    }

    private IEnumerable<string> FindLitSides() =>
        from board in Screen.FindAllBoardViews()
        from side in Enumerable.Range(0, 3)
        where board.HighlightGraphics[side]!.IsHighlighted
        select board.Node.Name + side;

    /// <summary>
    /// Picks one of twelve numbers; several numbers for one edit make it more frequent. A case
    /// whose condition fails passes the number on to the next that fits: with an empty shelf, 2
    /// moves a board on the island instead. An empty text means that nothing was done.
    /// </summary>
    private string Edit()
    {
        var onShelf = Screen.BoardContainer.BoardViews.Select(view => view.Node.Name).ToList();
        var onIsland = Island.BoardItems.Select(view => view.Node.Name).ToList();

        switch (_random.Next(12))
        {
            case < 4 when onShelf.Count > 0:
                return DragSomewhere(onShelf.TakeRandom(1, _random)[0]);
            case < 7 when onIsland.Count > 0:
                return DragSomewhere(onIsland.TakeRandom(1, _random)[0]);
            case 7 when onIsland.Count > 0:
                string board = onIsland.TakeRandom(1, _random)[0];
                TakeOff(board);
                return "take off " + board;
            case < 10 when Island.BoardItems.FirstOrDefault(view => view.RotateButton.Node.IsActive) is { } turned:
                Player.Click(turned.RotateButton);
                Frame();
                // The number has no part in the turn. It makes the texts differ, because the test
                // counts distinct ones and "turn A" would count only once.
                return $"turn {turned.Node.Name} {_random.Next(1000)}";
            case 10 when onIsland.Count > 0:
                return MoveSpirit();
            case 11 when _random.Next(3) == 0:
                Player.Click(Screen.ToggleBoardSideButton);
                // The boards are exchanged over some time, and Compare would otherwise look at
                // them halfway.
                Player.Until(() => Screen.ToggleBoardSideButton.Interactable, seconds: 5);
                Frame();
                return "other side";
            default:
                return "";
        }
    }

    private string DragSomewhere(string board)
    {
        // The hand stays between the panels.
        var room = (Island.Node.Rect!.Size - new Vector2(320, 300)) / 2 / Island.Zoom;
        // A whole percentage of that room in each direction: 50 of 480 is 240.
        var place = new Vector2(_random.Next(-100, 101), _random.Next(-100, 101)) / 100 * room;
        Drag(board, place);
        return $"drag {board} to {place}";
    }

    /// <summary>
    /// The spirit may come from the shelf or from another board. The caller makes sure that a board
    /// lies on the island, since one is taken from there.
    /// </summary>
    private string MoveSpirit()
    {
        var spirits = new List<NewGameSpiritItemView>();
        Screen.Node.GetInChildren(spirits);
        var spirit = spirits.TakeRandom(1, _random)[0];
        var board = Island.BoardItems.TakeRandom(1, _random)[0];

        // A spirit dropped on itself would change nothing, so this counts as no edit.
        if (board.SpiritItemView == spirit)
            return "";

        Player.Drag(spirit, board.SpiritItemView!);
        Frame();
        Frame();
        return $"{spirit.Node.Name} to {board.Node.Name}";
    }

    private void Compare(string edits)
    {
        var views = Island.BoardItems.ToList();
        Assert.True(Data.Boards.Order().SequenceEqual(views.Select(view => view.Node.Name).Order()), edits);
        Assert.True(Data.Boards.Count == Data.Spirits.Count, edits);
        // The shelf must offer the rest of the set in play. One thematic board on the island
        // decides it; on an empty island the first board on the shelf does.
        bool isThematic = views.Exists(view => view.IsThematic);
        var available = isThematic || !views.Exists(view => !view.IsThematic) && Screen.BoardContainer.BoardViews.First().IsThematic
            ? GameConstants.AvailableThematicBoards
            : GameConstants.AvailableBalancedBoards;
        Assert.True(available.Except(Data.Boards).Order().SequenceEqual(Screen.BoardContainer.BoardViews.Select(view => view.Node.Name).Order()), edits);

        // Boards and Spirits go together by index: the spirit at 2 plays on the board at 2.
        foreach (var view in views)
            Assert.True(view.SpiritItemView?.Node.Name == Data.Spirits[Data.Boards.IndexOf(view.Node.Name)], edits);

        var shelf = Screen.SpiritContainer.ItemParent.Children.Select(node => node.Name);
        Assert.True(Everything.Spirits.Except(Data.Spirits).Order().SequenceEqual(shelf.Order()), edits);

        if (views.Count == 0)
            return;

        var rules = Describe(Data.CreateGame().Island.BoardLayout);
        // A view knows its own side and the neighbour, but not the neighbour's side: "A1 B".
        var linked = views.SelectMany(view => view.AdjacentBoards.Select((other, side) => other == null ? null : $"{view.Node.Name}{side} {other.Node.Name}")).OfType<string>();
        // Each joint of the rules is therefore read from both ends and loses its last digit: "A1
        // B2" gives "A1 B" and "B2 A".
        Assert.Equal(rules.SelectMany(pair => new[] { pair, string.Join(' ', pair.Split(' ').Reverse()) }).Select(pair => pair[..^1]).Order(), linked.Order());

        // The thematic side has no BoardLayout to compare; its neighbours have been checked above.
        if (isThematic)
            return;

        // Sides that lie against each other on the screen; oceans may meet, but they are no neighbours.
        Assert.Equal(Describe(Island.Geometry.FindLayout(Island.PlacedBoards)), rules);
        Assert.Equal(rules, Describe(Data.BoardLayout));
    }

    /// <summary>
    /// Puts the lesser end first and sorts the joints, so that equal layouts give equal lists:
    /// ("B2", "A1") becomes "A1 B2". No layout gives an empty list.
    /// </summary>
    private static List<string> Describe(IEnumerable<(string First, string Second)>? layout) =>
        [.. (layout ?? []).Select(pair => string.CompareOrdinal(pair.First, pair.Second) < 0 ? $"{pair.First} {pair.Second}" : $"{pair.Second} {pair.First}").Order()];
}

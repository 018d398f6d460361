/*
 * Sets up games with pointer and keys and checks what the screen shows, what Data holds and what
 * game comes of it. Each test opens the screen first, and most lay boards by dragging or through
 * SetupDefaultIsland. After a click, a frame passes before a result that needs one is read. Boards
 * and Spirits in Data belong together by index, which several tests rely on. The helpers at the
 * end operate the list of adversaries, the levels on the enlarged panel and the button for the
 * other side of the map.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.ScreensNewGame;

/// <summary>What the player does on the new-game screen, and the game that comes of it.</summary>
public sealed class NewGameScreenTests : NewGameTest
{
    private const string England = "TheKingdomOfEngland";

    [Fact]
    public void PointerAloneSetsUpAGame()
    {
        Open();
        Assert.Equal("Difficulty: 0", Screen.DifficultyLabel.Text);

        // Four in a row, which nobody would get without arranging them.
        Drag("A", default);
        // Each board is dropped to the right of those before it, so the order of these lines makes
        // the row.
        Drag("B", new(220, 0));
        Drag("C", new(330, 0));
        Drag("D", new(440, 0));
        Assert.Equal(4, Data.Boards.Count);
        // Four boards in a row have three joints; the default ring, seen further down, has four.
        Assert.Equal(3, Data.BoardLayout!.Count);
        Assert.Single(Island.PlacedBoards.Select(board => MathF.Round(board.Pose.Middle.Y)).Distinct());

        string[] spirits = [.. Data.Spirits];
        // Only the two spirits change places, the first with the last; those between stay.
        Player.Drag(FindBoard("A").SpiritItemView!, FindBoard("D").SpiritItemView!);
        Assert.Equal([spirits[3], spirits[1], spirits[2], spirits[0]], Data.Spirits);

        ChooseAdversary(2);
        // A fresh adversary has no level yet, but already counts for the difficulty.
        Assert.Equal((England, null, "Difficulty: 1"), (Data.Adversary, Data.AdversaryLevel, Screen.DifficultyLabel.Text));
        Player.Click(Screen.AdversaryCardParent.Children[0].Get<CardView>()!);
        Frame();
        ClickLevel(4);
        ClickLevel(5);
        // A second click on the same level takes it back by one, so level 4 remains, with four of
        // six indicators lit.
        ClickLevel(5);
        Assert.Equal((4, "Level 4", "Difficulty: 7"), (Data.AdversaryLevel, Screen.AdversaryLevelLabel.Text, Screen.DifficultyLabel.Text));
        Assert.Equal([true, true, true, true, false, false], Screen.EnlargedView.Adversary!.LevelViews.Select(view => view.ActiveIndicator.IsActive));
        // Closes the enlarged panel only; the screen itself stays on top.
        Player.Press(Key.Escape);
        Assert.Equal("NewGame", MenuController.TopViewController);

        ChangeMapSide();
        // The thematic side adds 3 to the 7 from before.
        Assert.Equal("Difficulty: 10", Screen.DifficultyLabel.Text);
        Assert.Equal(["NorthWest", "NorthEast", "West", "East"], Data.Boards);
        Assert.Null(Data.BoardLayout);
        // Turning back doesn't bring back the row: the boards lie in the default ring again.
        ChangeMapSide();
        Assert.Equal([("A1", "B1"), ("B2", "C0"), ("C1", "D1"), ("D2", "A0")], Data.BoardLayout!);

        // Read before the start, because starting may change the order of the boards. Dictionaries
        // compare who plays where, whatever the order.
        var seen = Island.BoardItems.ToDictionary(view => view.Node.Name, view => view.SpiritItemView!.Node.Name);
        Click("Start Game");
        Assert.Equal("Loading", MenuController.TopViewController);
        var game = Data.CreateGame();
        Assert.Equal(seen, game.Island.IslandBoards.Zip(game.Spirits).ToDictionary(pair => pair.First.Identifier!, pair => pair.Second.Identifier!));
        Assert.Equal((England, 4), (game.Adversary!.Identifier, game.Adversary.Level));
    }

    /// <summary>The first one brings a board, the next takes the place of one that nobody has chosen.</summary>
    [Fact]
    public void ASpiritIsChosenFromItsSheet()
    {
        Open();
        // With no board on the island, the choice has to bring one, and that is A.
        Choose("Thunderspeaker");
        Assert.Equal(["A", "Thunderspeaker"], [.. Data.Boards, .. Data.Spirits]);

        Drag("B", new(220, 0));
        // Looked up after B has been laid, since B brings a spirit of its own that must not be the
        // one chosen.
        string missing = Everything.Spirits.First(static spirit => !Data.Spirits.Contains(spirit));
        Choose(missing);
        Assert.Equal(["Thunderspeaker", missing], Data.Spirits);
        Assert.Equal(Data.Spirits, Island.BoardItems.OrderBy(static board => board.Node.Name).Select(static board => board.SpiritItemView!.Node.Name));

        // Opens the sheet directly, without a click on the shelf, and chooses by its button. The
        // start must be out of reach while the sheet is open and back afterwards.
        void Choose(string spirit)
        {
            var spirits = Screen.SpiritContainer.Controllers;
            Screen.FullCardPanel.Node.SetActive(true);
            Screen.FullCardPanel.ShowSpirit(spirits.First(controller => controller.Identifier == spirit), showFront: true, _ => spirits);
            Frame();
            Frame();

            // The game would begin without it.
            Assert.False(Screen.StartButton.IsLive || Screen.StartButtonAbove.IsLive);
            Click("Choose Spirit");
            Frame();
            Assert.True(Screen.StartButton.IsLive);
        }
    }

    /// <summary>The panels of the spirits follow this order: as one goes around the island.</summary>
    [Theory]
    [InlineData("A B", "A B")]
    [InlineData("A B C", "B A C")]
    [InlineData("A B C D", "C A B D")]
    public void BoardsStartInTheirOrderOnTheScreen(string boards, string order)
    {
        Open();
        Screen.SetupDefaultIsland(animated: false, boards.Split(' '), null, null, null);
        // Noted before the click, which sorts the boards: "A B C" becomes "B A C".
        var seen = Island.BoardItems.ToDictionary(view => view.Node.Name, view => view.SpiritItemView!.Node.Name);
        Frame();
        Click("Start Game");
        Assert.Equal(order, string.Join(' ', Data.Boards));
        // The spirits must be sorted along with their boards, or they would begin on the wrong
        // ones.
        Assert.Equal(Data.Boards.Select(board => seen[board]), Data.Spirits);
    }

    /// <summary>A large card is closed by its button, or by the click that starts the game.</summary>
    [Fact]
    public void ALargeCardStandsInNobodysWay()
    {
        Open();
        Screen.SetupDefaultIsland(animated: false, ["A"], null, null, null);
        ChooseAdversary(2);
        ShowAdversary();
        Click("Close");
        Assert.False(Screen.FullCardPanel.Node.IsActive);

        ShowAdversary();
        // Clicks the place of the button while the card is still open, so one click has to do
        // both: get past the card and start the game.
        Player.Click(Player.FindPlace(Screen.StartButton)!.Value);
        Assert.Equal("Loading", MenuController.TopViewController);

        // Needs a chosen adversary, whose card is the first child.
        void ShowAdversary()
        {
            Player.Click(Screen.AdversaryCardParent.Children[0].Get<CardView>()!);
            Frame();
            Assert.True(Screen.FullCardPanel.Node.IsActive);
        }
    }

    /// <summary>The back key closes windows, and then it is pressed once more.</summary>
    [Fact]
    public void TheBackKeyDropsNoIsland()
    {
        Open();
        Screen.SetupDefaultIsland(animated: false, ["A"], null, null, null);
        Frame();

        // The first press opens the question about leaving, the second closes it and the third
        // opens it again. The screen stays on top all the while.
        foreach (bool isAsked in (bool[])[true, false, true])
        {
            Player.Press(Key.Escape);
            Assert.Equal(("NewGame", isAsked), (MenuController.TopViewController, Screen.LeavingPopup.IsActive));
        }
    }

    [Fact]
    public void NothingStartsWithoutABoard()
    {
        Open();
        Click("Start Game");
        // The click is answered with a hint, and the screen doesn't change.
        Assert.Equal(("NewGame", "An island needs a board."), (MenuController.TopViewController, Screen.Hint.MainLabel.Text));
    }

    [Fact]
    public void AnEmptyIslandAsksForABoard()
    {
        var nearCorner = new Vector2(-130, 80);
        Open();
        Assert.True(Island.EmptyPlace.IsLive);
        DragFrom("A", nearCorner);
        Assert.False(Island.EmptyPlace.IsLive);
        TakeOff("A");
        // The invitation has to return with the last board gone, not only greet at the start.
        Assert.True(Island.EmptyPlace.IsLive);
    }

    /// <summary>What belongs to an adversary is seen only with one. The level stays for the next.</summary>
    [Fact]
    public void AnyLevelTakesOneClick()
    {
        Open();
        Assert.False(Screen.AdversaryPlace.IsActive);
        ChooseAdversary(2);

        // Button 0 stands for the base level, which Data holds as null; button 5 is level 5. The
        // order leaps down and up, so no level depends on the one before it.
        foreach (var (level, text) in new (int?, string)[] { (5, "Level 5"), (null, "Base Level"), (3, "Level 3") })
        {
            Player.Click(Screen.AdversaryLevels.Buttons[level ?? 0]);
            Frame();
            Assert.Equal((level, text), (Data.AdversaryLevel, Screen.AdversaryLevelLabel.Text));
        }

        // Row 0 is no adversary. Data keeps level 3 all the same, while its place on the screen is
        // hidden.
        ChooseAdversary(0);
        Assert.Equal((null, 3, false), (Data.Adversary, Data.AdversaryLevel, Screen.AdversaryPlace.IsActive));
    }

    /// <summary>Refused boards lie where they lay, and one reads why.</summary>
    [Fact]
    public void BoardThatHoldsOthersTogetherStays()
    {
        Open();
        Drag("A", default);
        Drag("B", new(220, 0));
        Drag("C", new(330, 0));
        var before = Island.PlacedBoards;
        // Found by its two neighbours rather than by name, so the test doesn't depend on which
        // board ended up in the middle.
        string middle = Island.BoardItems.Single(view => view.AdjacentBoards.Count(board => board != null) == 2).Node.Name;
        TakeOff(middle);
        Assert.Equal(before, Island.PlacedBoards);
        Assert.Equal("Other boards hold on to this one.", Screen.Hint.MainLabel.Text);
    }

    /// <summary>Two spirits are ready: two boards can be played.</summary>
    [Fact]
    public void EveryBoardNeedsASpirit()
    {
        Open(content: Everything with { Spirits = [.. Everything.Spirits.Take(2)] });
        Drag("A", default);
        Drag("B", new(220, 0));
        Drag("C", new(330, 0));
        // The third drag is refused, as each board on the island takes a spirit and none is left.
        Assert.Equal(["A", "B"], Data.Boards);
        Assert.Equal("No spirit is left for another board.", Screen.Hint.MainLabel.Text);
    }

    [Fact]
    public void EasierRulesShowAtOnce()
    {
        Open();
        var label = Screen.ReducedDifficultyButtonLabel;
        Assert.Equal("Reduced Difficulty Options", label.Text);
        // The label lies inside its button, so the click goes to the parent.
        Player.Click(label.Node.Parent!.Get<Button>()!);

        foreach (string key in new[] { GameConstants.NoBlightCardKey, GameConstants.UnlimitedUndoKey })
            Player.Click(Player.Find<NewGameToggle>(toggle => toggle.PreferenceKey == key).Toggle);

        // The label counts the chosen options, and the star marks a difficulty eased by them; the
        // number itself stays.
        Assert.Equal(("Reduced Difficulty Options (2)", "Difficulty: 0*"), (label.Text, Screen.DifficultyLabel.Text));
        Assert.Equal([PracticeModeType.NoBlightCard, PracticeModeType.UnlimitedUndo], Data.PracticeModes);
    }

    /// <summary>On the enlarged panel of a spirit that plays already.</summary>
    [Fact]
    public void SpiritMayGainItsCardsInAFixedOrder()
    {
        const string river = "RiverSurgesInSunlight";
        // With a single spirit in the content, the board can only get this one.
        Open(content: Everything with { Spirits = [river] });
        Drag("A", default);
        // A click on the medal opens the enlarged panel, where the switch is.
        Player.Click(Island.BoardItems.Single().SpiritItemView!.MedalImage);
        Frame();
        Frame();

        Player.Click(Player.Find<PowerProgressionSwitch>().PowerProgressionToggle);
        Assert.Equal([river], Data.ProgressionSpirits);
        Assert.True(Island.BoardItems.Single().SpiritItemView!.ProgressionIndicator.IsActive);
        // The same switch again: it must also remove the spirit from the list.
        Player.Click(Player.Find<PowerProgressionSwitch>().PowerProgressionToggle);
        Assert.Empty(Data.ProgressionSpirits);
    }

    /// <summary>
    /// Counts the rows of the open list from 0, which is no adversary. The frame between the clicks
    /// lets the rows appear before one is searched.
    /// </summary>
    private void ChooseAdversary(int place)
    {
        Player.Click(Screen.AdversaryDropdown);
        Frame();
        Player.Click(Player.Find<Image>(row => row.Node.Name == "Row " + place));
        Frame();
    }

    /// <summary>
    /// Levels count from 1 and their views from 0. The enlarged panel must be open, or there is no
    /// Adversary to click on.
    /// </summary>
    private void ClickLevel(int level)
    {
        Player.Click(Screen.EnlargedView.Adversary!.LevelViews[level - 1].LevelButton);
        Frame();
    }

    /// <summary>
    /// The button can't be used until the boards are exchanged; waiting for it keeps the following
    /// lines from reading a half-changed island. It may take five seconds at most.
    /// </summary>
    private void ChangeMapSide()
    {
        Player.Click(Screen.ToggleBoardSideButton);
        Player.Until(() => Screen.ToggleBoardSideButton.Interactable, seconds: 5);
    }
}

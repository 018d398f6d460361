/*
 * Moves presence with the pointer, by dragging or by two clicks, and checks both the figure on the
 * screen and the land that the rules record for it. Most tests ask for a move at range 1 and take
 * the presence and its target from the spirit and the prompt's own choices. A move that counts
 * ends with Finish or with the next question; one that doesn't must leave the prompt open and the
 * figure where it was. Tests that take presence from the island first switch repositioning on,
 * while presence on a track is taken from the spirit's panel.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameQuestions;

/// <summary>Presence that is moved by hand.</summary>
public sealed class PresenceDraggingTests : DecisionTest
{
    /// <summary>A click, a drop at home and a drop on a land that isn't lit change nothing.</summary>
    [Theory]
    [InlineData(BoardStyle.Textured3D)]
    [InlineData(BoardStyle.Classic2D)]
    public void PresenceIsMovedOnTheIsland(BoardStyle style)
    {
        Play(1, ["A"], [River], style);
        var spirit = Rules.SpiritControllers[0];
        var asked = Ask<MovePresenceActivation>(Rules.ActivateMovePresence(null, spirit, range: 1));
        var prompt = Prompt<MovePresenceActivation>();
        Assert.Contains("to a land to add it.", Hints);
        // The toggle returns true when repositioning is on. The hint changes with it, from adding
        // presence to taking it from a land.
        Assert.True(((MovePresenceActivationView)Screen.ActivationViewFactory!.GetViewForActivation(prompt)!).ToggleMovingPresenceOnBoard(prompt));
        Assert.Contains("from a land to reposition it.", Hints);

        var presence = spirit.PresenceOnIsland.First();
        var home = presence.OwnerLandController!;
        var view = Screen.IslandView!.FindPieceView(presence)!;
        var place = view.Node.Position;
        Player.Click(view);
        Drag(view, Rules.IslandController.LandControllers.First(land => !prompt.DestinationChoices.Contains(land)));
        Drag(view, home);
        Assert.False(asked.IsDone);
        AssertNear(place, view.Node.Position);

        // The home land is left out because a drop there changes nothing, as just seen, and Finish
        // would wait for an answer that never comes.
        var target = (LandController)prompt.DestinationChoices.First(land => land != home);
        Drag(view, target);
        Finish(asked);
        Assert.Same(target, presence.OwnerLandController);
    }

    /// <summary>Another window comes to the front while the presence is held over a land that would take it.</summary>
    [Theory]
    [InlineData(BoardStyle.Textured3D)]
    [InlineData(BoardStyle.Classic2D)]
    public void PresenceReturnsWhenTheMouseIsLost(BoardStyle style)
    {
        Play(1, ["A"], [River], style);
        var spirit = Rules.SpiritControllers[0];
        var asked = Ask<MovePresenceActivation>(Rules.ActivateMovePresence(null, spirit, range: 1));
        var prompt = Prompt<MovePresenceActivation>();
        Player.Click(Screen.FindSpiritView(spirit).PresencePanel!.RepositionButton!);
        var presence = spirit.PresenceOnIsland.First();
        var view = Screen.IslandView!.FindPieceView(presence)!;
        var place = view.Node.Position;
        // The pointer is moved to the land and then to the figure only to read both positions on
        // the screen. The drag below needs points, not views.
        Player.MoveTo(Screen.IslandView.FindLandView((LandController)prompt.DestinationChoices.First(land => land != presence.OwnerLandController))!);
        var target = Pointer.Position;
        Player.MoveTo(view);
        var start = Pointer.Position;

        // The end lies as far beyond the target as the start lies before it, so the halfway point
        // is the target itself. With a start at 100 and a target at 300 the end is 500 and the
        // middle 300. The mouse is thus lost exactly over a land that would take the presence.
        Player.Drag(start, 2 * target - start, halfway: () =>
        {
            Assert.Same(view, BaseView.DraggingView);
            Player.LoseMouse();
            Assert.Null(BaseView.DraggingView);
        });
        Wait(0.5f);
        Assert.False(asked.IsDone);
        // The broken drag mustn't leave the presence chosen either, or the next click on a land
        // would move it.
        Assert.DoesNotContain("Click a land to", Hints);
        AssertNear(place, view.Node.Position);
    }

    /// <summary>First the presence, then its land. Another click puts it back, and the panel may change in between.</summary>
    [Theory]
    [InlineData(BoardStyle.Textured3D, true)]
    [InlineData(BoardStyle.Textured3D, false)]
    [InlineData(BoardStyle.Classic2D, true)]
    [InlineData(BoardStyle.Classic2D, false)]
    public void TwoClicksMovePresence(BoardStyle style, bool isFromTrack)
    {
        Play(2, ["A", "B"], [River, Earth], style);
        var spirit = Rules.SpiritControllers[0];
        ChangeFocus(spirit);
        var asked = Ask<MovePresenceActivation>(Rules.ActivateMovePresence(null, spirit, range: 1));
        var prompt = Prompt<MovePresenceActivation>();

        if (!isFromTrack)
            Player.Click(Screen.FindSpiritView(spirit).PresencePanel!.RepositionButton!);

        // The comparison picks the source under test: if isFromTrack is true, a presence that is
        // not on the island, otherwise one that is.
        var presence = prompt.PresenceChoices.First(presence => presence.IsOnIsland != isFromTrack);
        var target = (LandController)prompt.DestinationChoices.First(land => land != presence.OwnerLandController);
        Click();
        Assert.Contains("Click a land to", Hints);
        Click();
        Assert.DoesNotContain("Click a land to", Hints);
        // The second click has put the presence back, so this click on a valid land must do
        // nothing, and the prompt must still be open.
        Player.Click(Screen.IslandView!.FindLandView(target)!);
        Assert.True(prompt.CanBeUsedByView);

        Click();
        // No further click on the presence follows, so the choice made before this call has to
        // survive it.
        ChangeFocus(spirit);
        Player.Click(Screen.IslandView.FindLandView(target)!);
        Finish(asked);
        Assert.Same(target, presence.OwnerLandController);

        void Click()
        {
            Player.Click(isFromTrack ? Screen.FindSpiritView(spirit).PresencePanel!.FindPresenceView(presence)! : Screen.IslandView!.FindPieceView(presence)!);
            Wait(0.5f);
        }
    }

    /// <summary>Lit presence takes only the left button.</summary>
    [Theory]
    [InlineData(BoardStyle.Textured3D)]
    [InlineData(BoardStyle.Classic2D)]
    public void ARightClickOnPresenceEnlargesItsBoard(BoardStyle style)
    {
        Play(1, ["A"], [River], style);
        Ask<MovePresenceActivation>(Rules.ActivateMovePresence(null, Rules.SpiritControllers[0], range: 1));
        Player.Click(Screen.FindSpiritView(Rules.SpiritControllers[0]).PresencePanel!.RepositionButton!);
        var presence = Rules.SpiritControllers[0].PresenceOnIsland.First();
        Player.Click(Screen.IslandView!.FindPieceView(presence)!, button: 1);
        // If no board is enlarged, the conditional access gives null and the comparison fails.
        Assert.Same(presence.OwnerLandController!.OwnerBoard, Screen.FullCardPanel!.FullIslandBoardView?.IslandBoard);
    }

    /// <summary>It is taken from the panel that shows the spirit now. Let go over a panel, it returns to its track.</summary>
    [Theory]
    [InlineData(BoardStyle.Textured3D)]
    [InlineData(BoardStyle.Classic2D)]
    public void PresenceComesFromATrack(BoardStyle style)
    {
        Play(2, ["A", "B"], [River, Earth], style);
        // A random player goes on until the game itself asks for a move. Which spirit that is
        // isn't known beforehand, so it is read from the prompt.
        LetPlay(rules => new RandomPlayer(rules, 1), until: () => Screen.FindActivations<MovePresenceActivation>().Any());
        var prompt = Prompt<MovePresenceActivation>();
        var spirit = prompt.SpiritMovingPresence;
        ChangeFocus(spirit);
        var presence = prompt.PresenceChoices.First(static presence => !presence.IsOnIsland);
        var view = Screen.FindSpiritView(spirit).PresencePanel!.FindPresenceView(presence)!;
        var place = view.Node.Position;
        Player.Drag(view, Screen.HUDView!.MenuButton!);
        Wait(0.5f);
        // The drop on the menu button must not count as a use. Only the later drop on a land
        // raises the number to 1.
        Assert.Equal(0, prompt.NumberOfTimesUsed);
        AssertNear(place, view.Node.Position);

        var target = (LandController)prompt.DestinationChoices[0];
        Drag(view, target);
        // The question came out of the running game and not from Ask, so there is nothing to
        // finish. The next question shows that the move has gone through.
        WaitForQuestion();
        Assert.Equal(1, prompt.NumberOfTimesUsed);
        Assert.Same(target, presence.OwnerLandController);
    }

    /// <summary>The sheet from which it came closes at once.</summary>
    [Fact]
    public void PresenceIsSeenAllTheWayToItsLand()
    {
        Play(2, ["A"], [River]);
        LetPlay(rules => new RandomPlayer(rules, 1), until: () => Screen.FindActivations<MovePresenceActivation>().Any());
        var prompt = Prompt<MovePresenceActivation>();
        var presence = prompt.PresenceChoices.First(static presence => !presence.IsOnIsland);
        var held = Screen.FindSpiritView(prompt.SpiritMovingPresence).PresencePanel!.FindPresenceView(presence)!;
        Player.Drag(held, Screen.IslandView!.FindLandView((LandController)prompt.DestinationChoices[0])!);

        for (int frame = 0; frame < 60; frame++)
        {
            // In each of the 60 frames one of the two figures must be visible: the one from the
            // panel, as long as it is neither destroyed nor inactive, or the one on the island,
            // which counts only when it has more than half its scale. A gap of a single frame
            // fails the test.
            Assert.True(held.Node is { IsDestroyed: false, IsActiveInScene: true } || Screen.IslandView.FindPieceView(presence)!.Node is { IsActiveInScene: true, LocalScale.X: > 0.5f });
            Frame();
        }
    }

    /// <summary>Each looks for the one that has just arrived. On a slow machine a frame is as long as the way.</summary>
    [Fact]
    public void PresenceThatTravelsTogetherStandsTogether()
    {
        Play(1, ["A"], [Earth]);
        var presence = Rules.SpiritControllers[0].PresenceOnIsland.Take(2).ToList();
        // The land holds no presence yet, so the two can only line up with each other and not with
        // one that was there before.
        var land = Rules.IslandController.LandControllers.First(static land => !land.IsOcean && !land.AllPresenceControllers.Any());
        var moved = Screen.IntentManager!.Drive(Rules.DoAction(Rules.MovePieces(null, presence, land)));

        // Time goes on in steps of 0.1 seconds, so both figures may arrive within one step.
        while (!moved.IsDone)
            Player.Rest(0.1f);

        var views = presence.ConvertAll(piece => Screen.IslandView!.FindPieceView(piece)!.Node.LocalPosition);
        AssertNear(views[0] with { Z = 0 }, views[1] with { Z = 0 });
    }

    /// <summary>
    /// The wait lets the figure come to rest, whether it was accepted or sent back. Positions
    /// compared after a drag depend on it.
    /// </summary>
    private void Drag(PieceView view, LandController land)
    {
        Player.Drag(view, Screen.IslandView!.FindLandView(land)!);
        Wait(0.5f);
    }
}

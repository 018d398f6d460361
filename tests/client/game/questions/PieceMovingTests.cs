/*
 * Plays the push, gather and select prompts with the pointer and checks what the rules end up
 * with. Most tests follow one path: Play sets up the game, Put places pieces, Ask starts an
 * activation and brings up its question, clicks choose, and Finish waits until the answer has gone
 * through. The result is then read with Where, which names the land of each piece in the order of
 * the array, or from the prompt that the rules have put into a list passed to them. Some tests
 * also measure where the figures stand on the screen, since a piece is shown in its new land
 * before the rules move it.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;
using static Quillmarsh.Emberveil.Engine.IslandPieceType;

namespace Quillmarsh.Emberveil.Tests.Client.GameQuestions;

/// <summary>Pieces that are pushed, gathered and chosen by hand.</summary>
public sealed partial class PieceMovingTests : DecisionTest
{
    /// <summary>On a large island they are small. A click far away chooses nobody.</summary>
    [Theory]
    [InlineData(7, true)]
    [InlineData(40, false)]
    public void APieceMissedByAHairIsMeant(float distance, bool isMeant)
    {
        Play(1, ["A", "B", "C", "D"], [River, Earth, "LightningsSwiftStrike", "Thunderspeaker"]);
        var piece = Put("A5", Explorer)[0];
        Ask<PushPiecesActivation>(Rules.ActivatePush(null, [], Land("A5"), [piece], 0, 1));
        var view = Screen.IslandView!.FindPieceView(piece)!;
        var place = Player.FindPlace(view)!.Value;

        // The place starts on the figure and goes left pixel by pixel until the ray no longer
        // meets this view, so it ends just beside the edge. The distance is counted from there: a
        // click 7 pixels further left must still mean the explorer, one 40 pixels away must not.
        while (IsHit())
            place.X--;

        Player.Click(place - new Vector2(distance, 0));
        Wait(1);
        // A4 is a land to push to, and it can be clicked only after a piece has been chosen. So
        // this flag tells whether the click was taken for the explorer.
        Assert.Equal(isMeant, Screen.IslandView.FindLandView(Land("A4"))!.CanBeClicked);

        bool IsHit()
        {
            // The ray may hit a child node of the figure, so the PieceView is looked for among the
            // parents of what was hit.
            var (origin, direction) = Camera.Main!.Ray(place);
            return World.Cast(origin, direction, out var hit, out _) && hit.Node.GetInParents<PieceView>() == view;
        }
    }

    /// <summary>The town is taken back at last, and the city sees another land than it was first meant for.</summary>
    [Theory]
    [InlineData(BoardStyle.Textured3D)]
    [InlineData(BoardStyle.Classic2D)]
    public void PiecesArePushedIntoDifferentLands(BoardStyle style)
    {
        Play(1, ["A"], [River], style);
        var pieces = Put("A5", Town, Explorer, City, Zezir);
        var asked = Ask<PushPiecesActivation>(Rules.ActivatePush(null, [], Land("A5"), pieces, 0, 3));
        Assert.Contains("Click a piece to push it (up to 3).", Hints);

        Click(pieces[0]);
        Assert.Contains("Click a land to push the <sprite name=\"Town\"", Hints);
        Click("A4");
        var place = Screen.IslandView!.FindPieceView(pieces[0])!.Node.Position;
        // Only X and Y are compared, because the ground is a flat area. The height of the figure
        // plays no part.
        Assert.True(Screen.IslandView.FindLandView(Land("A4"))!.FindGround().Contains(new(place.X, place.Y)), "It waits in the land where it will be.");
        // A click on a piece that has its land takes it back, and the next click chooses it again:
        // the city is sent to A6, returns, and goes to A1. The later click on the town only takes
        // it back. That leaves the explorer and the city, two of at most three, hence the hint
        // about one more.
        Click(pieces[2]);
        Click("A6");
        Click(pieces[2]);
        Click(pieces[2]);
        Click("A1");
        Click(pieces[0]);
        Click(pieces[1]);
        Click("A6");
        Assert.Contains("(1 more if you like)", Hints);
        ClickButton("Finish Pushing");
        Finish(asked);
        // In the order of the array: the town stayed in A5, the explorer went to A6, the city to
        // A1, and Zezir was never touched.
        Assert.Equal("A5 A6 A1 A5", Where(pieces));
    }

    [Theory]
    [InlineData(BoardStyle.Textured3D)]
    [InlineData(BoardStyle.Classic2D)]
    public void AClickOnALandThatCantBeChosenIsAnswered(BoardStyle style)
    {
        Play(1, ["A"], [River], style);
        var pieces = Put("A5", Town);
        Ask<PushPiecesActivation>(Rules.ActivatePush(null, [], Land("A5"), pieces, 0, 1));
        // As long as no piece is chosen, no land is asked for, and a click on A3 brings no
        // refusal. Only after the town is picked is the same click a wrong answer.
        Click("A3");
        Assert.Empty(FindAll<Refusal>());

        Click(pieces[0]);
        Click("A3");
        Assert.Contains("lit lands", Assert.Single(FindAll<Label>(Assert.Single(FindAll<Refusal>()).Node)).Text);
        // The last check holds whether the refusal goes away during this wait or with the valid
        // click on A4.
        Wait(3);
        Click("A4");
        Assert.Empty(FindAll<Refusal>());
    }

    /// <summary>Until all are chosen, the player still has to see who stands there.</summary>
    [Theory]
    [InlineData(BoardStyle.Textured3D)]
    [InlineData(BoardStyle.Classic2D)]
    public void PushedPiecesCoverNobodyInACrowdedLand(BoardStyle style)
    {
        Play(1, ["A"], [River], style);
        List<PieceController> there = [.. Put("A4", City, Town, Explorer, Zezir)];
        var pieces = Put("A5", Zezir, Zezir, Zezir, Zezir);
        // Only three of the four are pushed below. The fourth would reach the maximum, which
        // answers the prompt without a button, and the figures would no longer be waiting beside
        // the others.
        Ask<PushPiecesActivation>(Rules.ActivatePush(null, [], Land("A5"), pieces, 0, 4));

        // On the flat map they lie on top of each other.
        foreach (var piece in pieces[1..].Reverse())
        {
            Click(piece);
            Click("A4");
            var view = Screen.IslandView!.FindPieceView(piece)!;
            // The distance between two centres must be greater than the size of the figure. The
            // list grows with each push, so the second and third are also compared with those
            // pushed before them.
            Assert.All(there, other => Assert.True(Vector2.Distance(Find(view), Find(Screen.IslandView.FindPieceView(other)!)) > view.FindSize()));
            there.Add(piece);
        }

        static Vector2 Find(PieceView view) => new(view.Node.Position.X, view.Node.Position.Y);
    }

    /// <summary>Whoever sends a second piece after the first one may well click on that one.</summary>
    [Fact]
    public void APushedPieceStandsForItsNewLand()
    {
        Play(1, ["A"], [River]);
        var pieces = Put("A5", Explorer, Town);
        var asked = Ask<PushPiecesActivation>(Rules.ActivatePush(null, [], Land("A5"), pieces, 0, 2));
        Click(pieces[0]);
        Click("A4");
        Click(pieces[1]);
        // The explorer is shown in A4 by now, so a click on him while the town waits for its land
        // counts as a click on A4. That makes two of two, and the prompt is answered without a
        // button.
        Click(pieces[0]);
        Finish(asked);
        Assert.Equal("A4 A4", Where(pieces));
    }

    /// <summary>It would throw away what has been chosen: as long as that is something, there is no such button.</summary>
    [Fact]
    public void ASkippedPushPutsEverythingBack()
    {
        Play(1, ["A"], [River]);
        var pieces = Put("A5", Town, City);
        var asked = Ask<PushPiecesActivation>(Rules.ActivatePush(null, [], Land("A5"), pieces, 0, 2));
        var view = Screen.IslandView!.FindPieceView(pieces[0])!;
        var home = view.Node.Position;
        Click(pieces[0]);
        Click("A4");
        Assert.NotEqual(home, view.Node.Position);
        Assert.Equal(["Finish Pushing"], FindAll<PromptButton>().Select(static button => button.Label!.Text));

        // A quick hand takes it back, and isn't confused.
        Player.Click(view);
        Player.Click(view);
        // After the two quick clicks the town must no longer count as chosen, and this click
        // mustn't send it away again. If it did, there would be no Skip button to click next.
        Click("A4");
        ClickButton("Skip");
        Finish(asked);
        // The figure needs a moment to travel home, so its position is compared only after this
        // wait.
        Wait(0.5f);
        AssertNear(home, view.Node.Position);
        Assert.Equal("A5 A5", Where(pieces));
    }

    /// <summary>The rules don't accept a piece that has left the land meanwhile. The question is put again, from the beginning.</summary>
    [Fact]
    public void ARefusedAnswerIsGivenAnew()
    {
        Play(1, ["A"], [River]);
        var pieces = Put("A5", Town, City, Zezir);
        var asked = Ask<PushPiecesActivation>(Rules.ActivatePush(null, [], Land("A5"), pieces, 2, 2));
        Click(pieces[0]);
        Click("A4");
        Click(pieces[1]);
        // The town is moved directly in the data of the rules while its way to A4 is only a choice
        // on the screen. The next click gives the second piece its land, which completes the two
        // that are required, and so the answer is sent and refused.
        Land("A1").Location.AddPiece(pieces[0].Piece);
        Click("A4");
        WaitForQuestion();
        Assert.False(asked.IsDone);
        // A1 comes from the move made by the test itself. The city is still in A5, so no part of
        // the refused answer was carried out, and both pieces have to be chosen anew.
        Assert.Equal("A1 A5 A5", Where(pieces));

        Click(pieces[1]);
        Click("A4");
        Click(pieces[2]);
        Click("A6");
        Finish(asked);
        Assert.Equal("A1 A4 A6", Where(pieces));
    }

    /// <summary>The drawer with the hints gives way to the pointer.</summary>
    [Fact]
    public void APieceBehindTheHintsCanBeChosen()
    {
        Play(1, ["A", "B"], [River, Earth]);
        var pieces = Put("B8", Explorer, Town, Town, Explorer);
        var prompts = new List<SelectPiecesActivation>();
        var asked = Ask<SelectPiecesActivation>(Rules.ActivateSelectPieces(null, null, pieces, SelectPieceReason.MovePiece, prompts, 1, 1));
        Screen.HintPanel!.AddOrUpdateHint(Prompt<SelectPiecesActivation>(), "Many\nlines\nlie\nover\nthe\nisland.");
        Wait(1);
        var drawer = Screen.HintPanel.HintParent.Rect!;
        // One of the pieces has to lie behind the drawer, which is why the hint is made six lines
        // long. If none does, Find gives null and there is nothing to point at.
        var hidden = Array.Find(pieces, piece => drawer.Local.Contains(drawer.FromScreen(FindPlace(piece))));
        // The pointer comes first and the click half a second later at the same point, which
        // leaves the drawer time to give way.
        Player.MoveTo(FindPlace(hidden!));
        Wait(0.5f);
        Player.Click(Pointer.Position);
        Finish(asked);
        Assert.Equal([hidden!], prompts[0].SelectedPieces!);

        Vector2 FindPlace(PieceController piece)
        {
            var place = Screen.IslandView!.Camera!.ToScreen(Screen.IslandView.FindPieceView(piece)!.Node.Position);
            return new(place.X, place.Y);
        }
    }

    /// <summary>At the lower edge of the island lies an ocean that may be the only answer.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1920, 1080)]
    public void ALandBehindTheHintsCanBeChosen(int width, int height)
    {
        Stage.Resize(width, height);
        Play(1, ["A", "B", "D"], [River, "OceansHungryGrasp", Earth]);
        // For each ocean the smallest Y among its places on the screen is found, and the ocean
        // with the least of these is taken. With 40 for one and 120 for another, the first is
        // chosen.
        var ocean = Rules.IslandController.LandControllers.Where(static land => land.IsOcean).MinBy(land => FindPlaces(land).Min(static place => place.Y))!;
        var prompts = new List<SelectLocationActivation>();
        var asked = Ask<SelectLocationActivation>(Rules.ActivateSelectLocation(null, [Rules.SpiritControllers[1]], [ocean], SelectLocationReason.Gather, prompts));
        Screen.HintPanel!.AddOrUpdateHint(Prompt<SelectLocationActivation>(), "Many\nlines\nlie\nover\nthe\nisland.");
        Wait(1);
        var drawer = Screen.HintPanel.HintParent.Rect!;
        // First throws if no sampled place of the ocean lies behind the drawer, so the test can't
        // pass without a land that is really covered.
        Player.MoveTo(FindPlaces(ocean).First(place => drawer.Local.Contains(drawer.FromScreen(place))));
        Wait(0.5f);
        Player.Click(Pointer.Position);
        Finish(asked);
        Assert.Same(ocean, prompts[0].SelectedLocation);

        IEnumerable<Vector2> FindPlaces(LandController land)
        {
            const int steps = 9;
            var view = Screen.IslandView!.FindLandView(land)!;
            var area = view.FindGround();
            // The ground area knows only X and Y. The height of the land's centre in the world
            // completes its points before they are projected.
            float height = Vector3.Transform(view.GetCenterLocalPosition(), view.Node.World).Z;
            // Lays a grid of 9 by 9 cells over the bounds of the area, takes the centre of each
            // cell and keeps those that lie within the outline. The remainder gives the column and
            // the whole-number division the row: i = 10 is column 1, row 1, so the point is Low +
            // Size * 1.5 / 9 in both directions.
            return Enumerable.Range(0, steps * steps)
                .Select(i => area.Low + area.Size * (new Vector2(i % steps, i / steps) + new Vector2(0.5f)) / steps)
                .Where(area.Contains)
                .Select(point => Screen.IslandView.Camera!.ToScreen(new(point, height)));
        }
    }

    /// <summary>No power lights it when a fear card moves them.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheLandIsLitToWhichPiecesAreGatheredOrFromWhichTheyArePushed(bool isPush)
    {
        Play(1, ["A"], [River]);
        // The town stands in A4 in both cases: it may be pushed out of this land or gathered from
        // it into A5.
        var pieces = Put("A4", Town);

        if (isPush)
            Ask<PushPiecesActivation>(Rules.ActivatePush(null, [], Land("A4"), pieces, 0, 1));
        else
            Ask<GatherPiecesActivation>(Rules.ActivateGather(null, [], Land("A5"), pieces, 0, 1));

        Assert.False(Screen.Marks!.IsClear);
        // Nothing has been chosen, and both prompts allow that with a minimum of 0. Only the label
        // differs: an empty push is skipped, an empty gathering is finished.
        ClickButton(isPush ? "Skip" : "Finish Gathering");
        Wait(2);
        Assert.True(Screen.Marks.IsClear);
    }

    [Fact]
    public void PiecesAreGatheredAcrossAChangeOfTheFocus()
    {
        Play(2, ["A", "B"], [River, Earth]);
        IslandPieceController[] pieces = [.. Put("A4", Town), .. Put("A6", City), .. Put("A1", Zezir)];
        var asked = Ask<GatherPiecesActivation>(Rules.ActivateGather(null, [], Land("A5"), pieces, 2, 2));
        Click(pieces[0]);
        Click(pieces[1]);
        Finish(asked);
        Assert.Equal("A5 A5 A1", Where(pieces));

        // The choices outlast the change of focus. City and Zezir are picked before it, so the
        // next click on the city takes it back instead of choosing it. Town and Zezir go to A4,
        // and the city stays in A5.
        asked = Ask<GatherPiecesActivation>(Rules.ActivateGather(null, [], Land("A4"), pieces, 0, 3));
        Click(pieces[1]);
        Click(pieces[2]);
        ChangeFocus(Rules.SpiritControllers[1]);
        Click(pieces[1]);
        Click(pieces[0]);
        ClickButton("Finish Gathering");
        Finish(asked);
        Assert.Equal("A4 A5 A4", Where(pieces));
    }

    /// <summary>The player sees one figure with a number: each click takes one more, and only when all are taken does a click give them back.</summary>
    [Theory]
    [InlineData(BoardStyle.Textured3D)]
    [InlineData(BoardStyle.Classic2D)]
    public void PresenceThatStandsAsOneIsChosenClickByClick(BoardStyle style)
    {
        Play(1, ["A"], [River], style);
        var presence = Rules.SpiritControllers[0].PresenceControllers.Where(static piece => !piece.IsOnIsland).Take(4).ToArray();

        foreach (var (piece, land) in presence.Zip(["A4", "A4", "A4", "A6"]))
        {
            // Adding the piece to the location changes the state of the rules without an action
            // that the screen could show, so the island view is given the piece by a call of its
            // own.
            Land(land).Location.AddPiece(piece.Piece);
            Screen.IslandView!.AddPiece(piece, Land(land), updateCountLabel: true);
        }

        var prompts = new List<SelectPiecesActivation>();
        var asked = Ask<SelectPiecesActivation>(Rules.ActivateSelectPieces(null, null, presence, SelectPieceReason.MovePresence, prompts, 0, 4));
        Player.MoveTo(Screen.IslandView!.FindPieceView(presence[2])!);
        // Three presence stand in A4 as one figure; the fourth is alone in A6. Round 0 only reads
        // the label, "3". Clicks 1 to 3 take one more each up to "3/3", click 4 gives them all
        // back, and clicks 5 and 6 end at "2/3", which is why the button says "Move 2".
        Assert.Equal(["3", "1/3", "2/3", "3/3", "3", "1/3", "2/3"], Enumerable.Range(0, 7).Select(click =>
        {
            if (click > 0)
                Player.Click(Pointer.Position);

            Wait(0.5f);
            // A label without a match gives an empty text and is passed over. Single throws unless
            // exactly one live label shows the number of the pile.
            return FindAll<Label>(Screen.IslandView.Node).Select(static label => label.IsLive ? Number().Match(label.Text).Value : "").Single(static number => number != "");
        }));
        ClickButton("Move 2");
        Finish(asked);
        // It is left open which two of the three were taken. They only have to come from the pile
        // in A4.
        Assert.Equal(2, prompts[0].SelectedPieces!.Intersect(presence[..3]).Count());
    }

    [Fact]
    public void AMinimumKeepsTheButtonGreyAndTheMaximumAnswers()
    {
        Play(1, ["A"], [River]);
        var pieces = Put("A5", Town, City, Zezir, Explorer);
        var prompts = new List<SelectPiecesActivation>();
        var asked = Ask<SelectPiecesActivation>(Rules.ActivateSelectPieces(null, null, pieces, SelectPieceReason.MovePiece, prompts, 2, 3));
        Click(pieces[0]);
        // One piece is below the minimum of two. The button is already there, but a click on it
        // must not finish the question.
        ClickButton("Move 1 piece");
        Wait(0.5f);
        Assert.False(asked.IsDone);

        Click(pieces[1]);
        // The second click on the town drops it, which leaves one piece. Zezir and the explorer
        // then bring the count to three, the maximum, and the prompt is answered without the
        // button.
        Click(pieces[0]);
        Click(pieces[2]);
        Click(pieces[3]);
        Finish(asked);
        Assert.Equal([pieces[1], pieces[2], pieces[3]], prompts[0].SelectedPieces!);
    }

    /// <summary>On a figure that stands for three.</summary>
    [GeneratedRegex(@"\b(\d/)?3\b")]
    private static partial Regex Number();

    /// <summary>The pile stays one, whoever of it sets out first.</summary>
    [Fact]
    public void PresenceThatMarchesTogetherStandsTogether()
    {
        Play(1, ["A"], ["Thunderspeaker"]);
        var spirit = Rules.SpiritControllers[0];
        var zezir = Put("A3", Zezir, Zezir);
        Finish(Screen.IntentManager!.Drive(Rules.DoAction(Rules.MovePresence(null, spirit.PresenceOnTracks.Take(2).ToList(), Land("A3")))));
        // The list is made before the march, because afterwards the presence is no longer found in
        // A3.
        var marching = Land("A3").PresenceControllersInPlay.ToList();
        var asked = Ask<SelectPiecesActivation>(Rules.DoAction(Rules.MovePieces(null, zezir.ToList<PieceController>(), Land("A2"))));

        foreach (var presence in marching)
            Click(presence);

        Finish(asked);
        Assert.Equal(2, Land("A2").NumberOfPresence);
        // Z is set to 0, so only the offset within the plane counts. Both figures must stand at
        // the origin of their parent node; one that had been put beside the other would be further
        // away than 0.0001.
        Assert.All(marching, presence => Assert.InRange((Screen.IslandView!.FindPieceView(presence)!.Node.LocalPosition with { Z = 0 }).Length(), 0, 0.0001f));
    }
}

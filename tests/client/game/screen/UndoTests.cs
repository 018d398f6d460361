/*
 * Checks what the undo button brings back, and when it must refuse. A successful undo replaces the
 * game controller, so Undo waits for a different one and then for the question; whatever was taken
 * from the old Rules belongs to the game before. The tests therefore compare things that outlast
 * the change, such as identifiers, positions and names of question types. A failed undo is the
 * opposite case, in which the controller must stay the same.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.GameScreens;

/// <summary>The player takes something back.</summary>
public sealed class UndoTests : GameScreenTest
{
    /// <summary>Whoever has learnt where things are must not look for them again.</summary>
    [Fact]
    public void PiecesStayWhereTheyStood()
    {
        Play(4, ["A", "C"], ["RiverSurgesInSunlight", "Thunderspeaker"]);
        LetPlay(rules => new GreedyPlayer(rules, 4), until: () => Rules.TurnIndex == 4 && FindAll<GrowthGroupView>().Exists(static view => view.HasActivation));
        // Pieces that are still moving would give places that no restored game could match.
        Player.Wait(3);
        var before = FindPlaces();
        Player.Click(FindAll<GrowthGroupView>().First(static view => view.HasActivation));
        WaitForQuestion();

        Undo();
        var after = FindPlaces();
        // The same pieces must be there before places are compared, otherwise the lookup by key
        // below would throw instead of telling what is wrong.
        Assert.Equal(before.Keys.Order(), after.Keys.Order());
        Assert.All(before, piece => Assert.True(Vector3.Distance(piece.Value, after[piece.Key]) < 0.01f, $"{piece.Key} moved from {piece.Value} to {after[piece.Key]}."));
    }

    /// <summary>Ocean gathers into the only ocean within reach, and is asked at once which presence. Who takes that back decides again what he has decided himself.</summary>
    [Fact]
    public void UndoLeadsPastWhatWasNoDecision()
    {
        Play(1, ["A", "B"], ["OceansHungryGrasp", River]);
        LetPlay(static rules => new GreedyPlayer(rules, 1), until: () => Screen.FindActivations<SelectGrowthGroupActivation>().Any());
        var ocean = Rules.SpiritControllers[0];
        // A coastal land on Ocean's own starting board where it has no presence yet, so that the
        // presence moved there comes within its reach.
        var coast = Rules.IslandController.LandControllers.First(land => land.IsCoastal(null) && land.OwnerBoard == ocean.StartingIslandBoardController && !land.HasPresenceOfSpirit(ocean));
        var move = Screen.IntentManager!.Start(Rules.DoAction(Rules.MovePresence(null, [ocean.PresenceControllers.First(static presence => !presence.IsOnIsland)], coast)));
        Player.Until(() => move.IsDone, seconds: 5);
        string before = FindQuestions();
        Screen.IntentManager!.AddIntent(Screen.FindActivations<SelectGrowthGroupActivation>().First(prompt => prompt.SpiritController == ocean), allowProceed: true, ocean.GrowthGroupControllers[0]);
        // The old question is still open right after the intent. Without this wait WaitForQuestion
        // could be content with it.
        Player.Until(() => !Screen.IsWaitingForPlayer, seconds: 1);
        WaitForQuestion();
        // Equal and not Contains: gathering must be the one thing Ocean is asked, with no question
        // before it about where to gather.
        Assert.Equal(nameof(GatherPiecesActivation), FindQuestions());

        Player.Click(Screen.IslandView!.FindPieceView(Prompt<GatherPiecesActivation>().PieceChoices[0])!);
        Player.Until(() => !Screen.IsWaitingForPlayer, seconds: 1);
        WaitForQuestion();
        Assert.Contains(nameof(PlayPowerCardActivation), FindQuestions());

        Undo();
        Assert.Equal(nameof(GatherPiecesActivation), FindQuestions());
        // The first undo takes back the chosen presence, the second the growth. The step between
        // them that decided itself must not cost an undo of its own.
        Undo();
        Assert.Equal(before, FindQuestions());

        // The spirit is read from Rules at every call, because the variable ocean belongs to the
        // controller that an undo replaces.
        string FindQuestions() => string.Join(' ', Screen.FindActivations<Activation>().Where(prompt => prompt.DecisionMakers.Contains(Rules.SpiritControllers[0])).Select(static prompt => prompt.GetType().Name));
    }

    private void Undo()
    {
        var earlier = Rules;
        Player.Click(Screen.HUDView!.UndoButton!);
        // The controller can be null for a while during the change, and until then it is still the
        // earlier one, so both have to be ruled out.
        Player.Until(() => Screen.GameController != null && Screen.GameController != earlier, seconds: 10);
        WaitForQuestion();
    }

    /// <summary>The scenario deals cards after the player has placed his presence.</summary>
    [Fact]
    public void CardsThatWereSeenCannotBeDealtAnew()
    {
        Show(PlayableContent.CreateGame(1, ["A", "B"], ["Thunderspeaker", "VitalStrengthOfTheEarth"], scenario: "GuardTheIslesHeart"));
        LetPlay(static rules => new GreedyPlayer(rules, 1), until: () => Screen.FindActivations<SelectGrowthGroupActivation>().Any());
        // Going back would let the player place his presence again with knowledge of the cards.
        Assert.False(Screen.HUDView!.UndoButton!.Interactable);
    }

    [Fact]
    public void ADamagedCopyIsToldAndTheGameGoesOn()
    {
        using var expected = new LogLines();
        Play(1, ["A"], ["RiverSurgesInSunlight"]);
        LetPlay(static rules => new GreedyPlayer(rules, 1), until: () => Screen.HUDView!.UndoButton!.Interactable);
        var rules = Rules;
        // A single byte takes the place of the saved position, so the file exists but can't be
        // read as a game.
        GameSerializer.WriteBytes(GameSerializer.GetLastUndoFileName()!, [0], expandName: false);

        // However often he tries.
        for (int i = 0; i < 2; i++)
        {
            Player.Click(Screen.HUDView!.UndoButton!);
            Player.Wait(1);
            Assert.Contains(FindAll<RuleNotice>(), static notice => notice.Rule?.Title == "Can't undo");
            // The notice has to be gone before the next round, which then proves that a second try
            // brings a new one.
            Player.Wait(7);
            Assert.Empty(FindAll<RuleNotice>());
        }

        Assert.Same(rules, Rules);
        WaitForQuestion();
    }

    /// <summary>
    /// ToDictionary throws if two views share an identifier, so this also checks that no piece is
    /// shown twice on the island.
    /// </summary>
    private Dictionary<string, Vector3> FindPlaces() => FindAll<PieceView>(Screen.IslandView!.Node).ToDictionary(static view => view.Piece.Identifier!, static view => view.Node.Position);
}

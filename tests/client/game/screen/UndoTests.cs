using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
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
        Player.Wait(3);
        var before = FindPlaces();
        Player.Click(FindAll<GrowthGroupView>().First(static view => view.HasActivation));
        WaitForQuestion();

        var earlier = Rules;
        Player.Click(Screen.HUDView!.UndoButton!);
        Player.Until(() => Screen.GameController != null && Screen.GameController != earlier, seconds: 10);
        WaitForQuestion();
        var after = FindPlaces();
        Assert.Equal(before.Keys.Order(), after.Keys.Order());
        Assert.All(before, piece => Assert.True(Vector3.Distance(piece.Value, after[piece.Key]) < 0.01f, $"{piece.Key} moved from {piece.Value} to {after[piece.Key]}."));
    }

    /// <summary>The scenario deals cards after the player has placed his presence.</summary>
    [Fact]
    public void CardsThatWereSeenCannotBeDealtAnew()
    {
        Show(PlayableContent.CreateGame(1, ["A", "B"], ["Thunderspeaker", "VitalStrengthOfTheEarth"], scenario: "GuardTheIslesHeart"));
        LetPlay(static rules => new GreedyPlayer(rules, 1), until: () => Screen.FindActivations<SelectGrowthGroupActivation>().Any());
        Assert.False(Screen.HUDView!.UndoButton!.Interactable);
    }

    private Dictionary<string, Vector3> FindPlaces() => FindAll<PieceView>(Screen.IslandView!.Node).ToDictionary(static view => view.Piece.Identifier!, static view => view.Node.Position);
}

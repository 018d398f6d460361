/*
 * Checks the signs that lie on the lands while a question is open: the defence badge and the
 * warnings of a loss. Each test brings the pieces into place, opens a question with Ask, and then
 * reads the signs or answers by a click on the island. Finish lets the asked action run to its
 * end, so the results in Rules are only read after it.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.GameQuestions;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameTelling;

/// <summary>What signs on the island say, and whom they warn.</summary>
public sealed class LandSignTests : DecisionTest
{
    /// <summary>The sign catches nothing: a click on it chooses the land.</summary>
    [Theory]
    [InlineData(BoardStyle.Textured3D)]
    [InlineData(BoardStyle.Classic2D)]
    public void ASignExplainsItselfAndLetsTheClickThrough(BoardStyle style)
    {
        Play(1, ["A"], [River], style);
        // The defence is finished before the question opens, so that the badge already lies on a
        // land that can be chosen.
        Finish(Screen.IntentManager!.Drive(Rules.DoAction(Rules.DefendLand(null, Land("A4"), 3))));
        var asked = Ask<SelectLocationActivation>(Rules.CascadeBlight(null, Land("A5")));
        var badge = Screen.IslandView!.FindLandView(Land("A4"))!.DefendIndicator!.DefendLabel!;
        Player.MoveTo(Player.FindPlace(badge)!.Value);
        Wait(1);
        Assert.Contains(FindAll<Label>(), static label => label.Text == "Defend 3");

        // The pointer still rests on the badge, so this click hits the sign and not bare ground.
        // The blight on A4 proves that it reached the land.
        Player.Click(Pointer.Position);
        Finish(asked);
        Assert.Equal(1, Land("A4").NumberOfBlight);
    }

    [Fact]
    public void WhoeverSpreadsBlightSeesWhatHeLoses()
    {
        Play(1, ["A"], [River]);
        var presence = Rules.SpiritControllers[0].PresenceOnIsland.First();
        var land = presence.OwnerLandController!;
        // The blight spreads from a neighbour, which makes the land with the presence one of the
        // choices. Its sign must go once the choice has been made and the presence is lost.
        var asked = Ask<SelectLocationActivation>(Rules.CascadeBlight(null, land.GetAdjacentLands(null, includeOutOfPlayLands: false)[0]));
        Assert.Equal(1, CountLosses());

        Player.Click(Screen.IslandView!.FindLandView(land)!);
        Finish(asked);
        Assert.False(presence.IsOnIsland);
        Assert.Equal(0, CountLosses());
    }

    /// <summary>Only for pieces that end the game there.</summary>
    [Theory]
    [InlineData(IslandPieceType.Town, 1)]
    [InlineData(IslandPieceType.Explorer, 0)]
    public void WhoeverWouldLoseByHisChoiceIsWarned(IslandPieceType type, int signs)
    {
        Show(PlayableContent.CreateGame(1, ["A"], [River], scenario: "GuardTheIslesHeart"));
        var pieces = Put("A5", type);
        Ask<PushPiecesActivation>(Rules.ActivatePush(null, [], Land("A5"), pieces, 0, 1));
        Click(pieces[0]);
        Assert.Equal(signs, CountLosses());
    }

    /// <summary>
    /// A sign is known by the name of its node.
    /// </summary>
    private int CountLosses() => FindAll<CanvasGroup>().Count(static group => group.Node.Name == "Loss");
}

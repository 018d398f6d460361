using Quillmarsh.Emberveil.Tests.Client.GameScreens;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Play;

/// <summary>The player of the command "--play": every question of a game has an answer that a hand can reach.</summary>
public sealed class PointerPlayerTests : GameScreenTest
{
    [Theory]
    [InlineData(8, "A", "RiverSurgesInSunlight")]
    [InlineData(2, "B,C", "VitalStrengthOfTheEarth,LightningsSwiftStrike")]
    [InlineData(35, "A,B,C,D", "LightningsSwiftStrike,RiverSurgesInSunlight,HeartOfTheWildfire,ShadowsFlickerLikeFlame")]
    public void AGameIsPlayedByPointerAlone(int seed, string boards, string spirits)
    {
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, false);
        Play(seed, boards.Split(','), spirits.Split(','));
        Reader.Enabled = false;
        var player = Screen.Node.Add<PointerPlayer>(player => (player.Seed, player.Hand) = (seed, Screen.Node.Add<Hand>()));
        var game = player.Start(player.Play(Screen, until: () => false));
        Player.Until(() => game.IsDone, seconds: 900);
        Assert.True(Rules.IsGameOver);
        Assert.Empty(player.Unanswered);
    }
}

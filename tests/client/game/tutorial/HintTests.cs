using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.GameScreens;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.Tutorials;

/// <summary>Hints of later games come up by themselves, each of them once, and hold up nobody for ever.</summary>
public sealed class HintTests : GameScreenTest
{
    [Fact]
    public void EachHintComesOnceInAllGames()
    {
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, false);
        var seen = new List<string>();

        for (int seed = 1; seed <= 2; seed++)
        {
            Show(PlayableContent.CreateGame(seed, ["A", "B"], [Earth, "LightningsSwiftStrike"], "TheKingdomOfEngland", 3));
            Screen.TutorialManager!.EnablePostTutorialHints(true);
            LetPlay(rules => new RandomPlayer(rules, seed));
            Assert.True(Rules.IsGameOver);
            seen.AddRange(Screen.TutorialManager.Hints.Where(static hint => hint.HasBeenShown).Select(static hint => hint.Text));
        }

        Assert.Equal(seen.Distinct(), seen);
        Assert.InRange(seen.Count, 6, 19);
    }

    public override void Dispose()
    {
        TypedPreferences.DeleteAll();
        base.Dispose();
    }
}

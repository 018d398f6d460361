using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.Tests.Engine.Play;

/// <summary>A copied game is played on without a trace in the first one.</summary>
public sealed class GameCopyTests
{
    /// <summary>The bytes of a saved game hold all that there is.</summary>
    [Fact]
    public void ACopyIsTheSameGameAndSharesNothingWithTheFirst()
    {
        var driver = new GameDriver(PlayableContent.CreateGame(4, ["A", "B"], ["RiverSurgesInSunlight", "VitalStrengthOfTheEarth"]), rules => new RandomPlayer(rules, 4));
        var copies = new List<Game>();

        driver.Rules.OnSuggestSaveInvoker += () =>
        {
            byte[] bytes = SaveFormat.Write(driver.Rules.Game);
            copies.Add(GameCopy.Of(driver.Rules.Game));
            Assert.Equal(bytes, SaveFormat.Write(copies[^1]));

            new GameDriver(GameCopy.Of(driver.Rules.Game), rules => new RandomPlayer(rules, 5), isContinuing: true).PlayToEnd();
            Assert.Equal(bytes, SaveFormat.Write(driver.Rules.Game));
        };

        driver.PlayToEnd();
        Assert.Null(driver.Problem);
        Assert.NotEmpty(copies);
    }
}

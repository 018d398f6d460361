using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.Tests.Engine.Play;

/// <summary>The player that tries its turns before it plays them.</summary>
public sealed class CarefulPlayerTests
{
    private const int TurnsToPlay = 2;

    /// <summary>It looks ahead on copies, and what it has planned is saved with the game.</summary>
    [Fact]
    public void ALoadedGameGoesOnAsPlanned()
    {
        var files = new List<byte[]>();
        var driver = CreateDriver(PlayableContent.CreateGame(2, ["A"], ["VitalStrengthOfTheEarth"]), isContinuing: false);
        driver.Rules.OnSuggestSaveInvoker += () => files.Add(SaveFormat.Write(driver.Rules.Game));
        string end = Play(driver);

        foreach (int i in new[] { files.Count / 3, files.Count / 2, 2 * files.Count / 3 })
            Assert.Equal(end, Play(CreateDriver((Game)SaveFormat.Read(files[i]), isContinuing: true)));
    }

    private static GameDriver CreateDriver(Game game, bool isContinuing) => new(game, rules => new CarefulPlayer(rules, 2), isContinuing);

    private static string Play(GameDriver driver)
    {
        while (!driver.IsOver && driver.Rules.TurnIndex < TurnsToPlay)
            driver.Step();

        Assert.Null(driver.Problem);
        return GamePosition.Describe(driver.Rules);
    }
}
